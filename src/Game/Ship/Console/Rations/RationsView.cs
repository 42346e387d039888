/*
 * Keeps the sprites on one seat's tray in step with the ration plan, and opens the seat's
 * RationingView on a click. The drawing is done in RefreshOnSceneDisplay, which runs when the
 * rationing listeners are told and in the visuals layer of the end of day. Planned items and
 * sprites are matched by ItemId.
 */
namespace Ostrel.Tolvane;

/// <summary>What stands on a tray while an item is planned for its member.</summary>
public sealed class RationVisual
{
    [Data(Required = true)] public IItem Remedy = null!;
    [Data(Required = true)] public SceneObject OnShipSprite = null!;
}

/// <summary>The tray before a seat. It shows what its member gets tonight, and opens their menu card.</summary>
public sealed class RationsView : OstrelComponent, IMouseClick
{
    [Data] CharacterList _characterList;
    [Data] RationingListenerList _rationingListenerList;
    [Data] RationingData _rationingData;
    [Data] int _characterIndex;
    [Data] RationingView? _rationingView;
    [Data] RationVisual[] _rationVisuals = [];
    [Data] EndOfDayListenerList _endOfDayListenerList;

    public void MouseClick()
    {
        // Gives null when the list has no member at this index, and the click then does nothing.
        var member = _characterList.CharactersInGame.ElementAtOrDefault(_characterIndex);
        if (member == null || _rationingView == null || HandCursor.IsOverInterface) return;
        if (!member.RuntimeData.HasStatusPreventingRationing()) _rationingView.Show();
    }

    public void OnEndOfDay() => RefreshOnSceneDisplay();

    public void RefreshOnSceneDisplay()
    {
        // Everything is hidden first, so a ration that was taken back disappears without being
        // tracked.
        foreach (var visual in _rationVisuals) visual.OnShipSprite.Active = false;
        foreach (var ration in _rationingData.Rations)
        {
            string id = ration.RationedItem.BaseStaticData.ItemId;
            // The check comes first because GetOnShipSpriteForRemedy throws for an item without a
            // visual. Such a ration is passed over here.
            if (ration.CharacterIndex == _characterIndex && HasVisualForRemedy(id)) GetOnShipSpriteForRemedy(id).Active = true;
        }
    }

    public bool HasVisualForRemedy(string remedyItemID) => VisualOf(remedyItemID) is not null;

    public SceneObject GetOnShipSpriteForRemedy(string remedyItemID) => VisualOf(remedyItemID) is { } visual
        ? visual.OnShipSprite
        : throw new InvalidOperationException($"No visual for {remedyItemID} defined in RationingView {Object.ObjectName}!");

    protected override void CustomStart()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Trays, this, true);
        _rationingListenerList.Register(RefreshOnSceneDisplay);
    }

    protected override void CustomTearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);
        _rationingListenerList.Unregister(RefreshOnSceneDisplay);
    }

    /// <summary>
    /// Null when nothing matches. If two visuals share an ItemId, the first in the array is used.
    /// </summary>
    RationVisual? VisualOf(string id) => Array.Find(_rationVisuals, visual => visual.Remedy.BaseStaticData.ItemId == id);
}
