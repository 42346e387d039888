namespace Ostrel.MurrelKovrel;

/// <summary>A click marks a place on the globe. The mark stays until the globe is damaged or gone.</summary>
public sealed class DrawCrossOnClick : Component, IMouseClick
{
    [Data] SceneObject _cross;
    [Data] GlobalBoolVariable _secretBonusVariable;
    [Data] EndOfDayListenerList _endOfDay;
    [Data] MurrelItem _map;

    public void MouseClick()
    {
        var camera = Camera.Main;
        if (HandCursor.IsOverInterface || camera == null || _map.IsDamaged()) return;
        _cross.Position = camera.ToWorld(HandCursor.PointerPlace.AsVector2(), 0) with { Z = 0 };
        _cross.Active = true;
        _secretBonusVariable.Value = true;
    }

    public void OnEndOfDay()
    {
        if (!_map.IsDamaged() && _map.BaseRuntimeData.IsAvailable) return;
        _secretBonusVariable.Value = false;
        _cross.Active = false;
    }

    protected override void Wake() =>
        _endOfDay.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER, EndOfDayOrders.Reset.MapCross, this, false);

    /// <summary>The place of the mark is not saved, so in a continued game it stands where it was authored.</summary>
    protected override void Start() => _cross.Active = _secretBonusVariable.Value;

    protected override void Disable()
    {
        if (_cross != null) _cross.Active = false;
    }

    protected override void TearDown() => _endOfDay.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER);
}
