namespace Ostrel.MurrelKovrel;

/// <summary>
/// Joins everything below it to the interface of the scene, so that the room's templates need not name any of it: each tooltip trigger
/// without one gets the panel for its kind of content, and each <see cref="RoomSpot"/> becomes an external button of one gamepad panel.
/// </summary>
public sealed class RoomInterface : Component
{
    [Data] TooltipsUIManager? _tooltips;
    [Data] GamepadPanel? _gamepadPanel;
    [Data] EndOfDayListenerList _endOfDay;

    /// <summary>For what is added to the room later, such as a body.</summary>
    public void Join(SceneObject part)
    {
        if (_tooltips != null) _tooltips.Serve(part);
        if (_gamepadPanel == null) return;
        foreach (var button in part.GetAllBelow<GamepadButton>(inactive: true)) _gamepadPanel.RegisterButton(button, null);
    }

    protected override void Wake()
    {
        Join(Object);
        _endOfDay.RegisterOnEndOfDay(PlaceSpots, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Spots, this, false);
    }

    protected override void Check(Report report)
    {
        if (_tooltips != null) _tooltips.Check(report, Object);
        foreach (var spot in Object.GetAllBelow<RoomSpot>(inactive: true))
            if (RoomSpot.ContentOf(spot.Object.Parent!) == null)
                report.Fault(spot, "The selection would stop here, and nothing says where it is: its parent needs a TooltipController and a content.");
        foreach (var trigger in Object.GetAllBelow<TooltipController>(inactive: true))
            if (trigger.Content != null && trigger.Object.Children.All(child => child.Get<GamepadButton>() == null))
                report.Fault(trigger, "Only the mouse can read this tooltip: its object needs a child \"shelter/spot\".");
    }

    protected override void TearDown() => _endOfDay.UnregisterOnEndOfDay(PlaceSpots, EndOfDayListenerList.VISUALS_LAYER);

    void PlaceSpots() => Object.GetAllBelow<RoomSpot>(inactive: true).ForEach(spot => spot.Place());
}
