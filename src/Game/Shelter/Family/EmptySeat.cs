namespace Ostrel.MurrelKovrel;

/// <summary>What lies on a seat while its member has a status.</summary>
public class SeatSign
{
    [Data(Required = true)] public CharacterStatus Status = null!;
    [Data(Required = true)] public SceneObject Sign = null!;
}

/// <summary>Leaves a sign on the seat of a member who is not drawn. Who never reached the shelter leaves none.</summary>
public class EmptySeat : Component
{
    [Data] CharacterSlot _slot;
    [Data] EndOfDayListenerList _endOfDayListenerList;

    /// <summary>Of several that fit, the last one shows.</summary>
    [Data] List<SeatSign> _signs = [];

    internal CharacterSlot Slot => _slot;
    internal List<SeatSign> Signs => _signs;

    protected override void Start()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(ShowSign, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Seats, this, true);
        ShowSign();
    }

    protected override void TearDown() => _endOfDayListenerList.UnregisterOnEndOfDay(ShowSign, EndOfDayListenerList.VISUALS_LAYER);

    void ShowSign()
    {
        var member = _slot.Member;
        bool away = member != null && !member.RuntimeData.IsDrawnOnShip();
        var shown = away ? _signs.FindLast(sign => member!.RuntimeData.HasStatus(sign.Status.Id)) : null;
        foreach (var sign in _signs) sign.Sign.Active = sign == shown;
    }
}
