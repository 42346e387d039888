/*
 * Links the points of a map to the destination panel and makes the marks of unvisited places
 * blink. A toggled point calls SetDestinationPoint, which hands its place, or null, on to the
 * panel. Before points are toggled or refreshed, BindDestinationPanel must have been called, and
 * the points need SetControllerToMapPoints to report here. The blinking runs on its own from
 * Enable to Disable.
 */
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane;

/// <summary>The map of one planet. Its points are the planet's places; the marks of those not yet visited blink.</summary>
public class MapController : Component
{
    [Data] List<MapPointController> _mapPoints = [];

    /// <summary>Seconds between two changes of the blinking marks.</summary>
    [Data] float _animationOffset = 0.5f;

    DestinationPanelController? _destinationPanelController;
    Routine? _animation;

    public List<MapPointController> MapPoints => _mapPoints;

    public void BindDestinationPanel(DestinationPanelController panel) => _destinationPanelController = panel;

    public void SetTooltipToMapPoints(Box? tooltip)
    {
        foreach (var point in _mapPoints) point.SetTooltip(tooltip);
    }

    public void SetControllerToMapPoints()
    {
        foreach (var point in _mapPoints) point.SetMapController(this);
    }

    /// <summary>A point has been switched on or off.</summary>
    public void SetDestinationPoint(MapPointController pointController)
    {
        var place = pointController.Destination;
        // Only switching on demands a place, since a choice without one could not be planned.
        if (pointController.IsOn && place == null) throw new InvalidOperationException("Destination was not set.");
        _destinationPanelController!.SetCurrentDestination(pointController.IsOn ? place : null);
        // A chosen point loses its mark. Switched off again, it regains the mark only if the place
        // is still unvisited.
        pointController.SetUnvisitedMark(!pointController.IsOn && !place!.DynamicData.Visited);
    }

    public void RefreshMapPoints()
    {
        int level = _destinationPanelController!.ExpeditionData.SystemLevel;
        foreach (var point in _mapPoints) point.RefreshMapPoint(level >= point.Destination!.RequiredSystemLevel);
    }

    public void StopAnimation()
    {
        // Clearing the field matters: Enable starts a routine only when it is null, so a stopped
        // one left here would keep the marks from blinking again.
        _animation?.Stop();
        _animation = null;
    }

    protected override void Enable() => _animation ??= Run(Blink());

    protected override void Disable() => StopAnimation();

    protected override void Check(Report report)
    {
        foreach (var point in _mapPoints.Where(point => point.Destination == null))
            report.Fault($"The point \"{point.Object.ObjectName}\" has no destination.", nameof(_mapPoints));
    }

    IEnumerator<Wait> Blink()
    {
        // Endless by design; only StopAnimation ends it. At an offset of 0.5 the marks show for
        // half a second and are gone for the next.
        for (bool visible = true; ; visible = !visible)
        {
            foreach (var point in _mapPoints)
            {
                // Where flashing is not allowed, both phases show the marks, so they stay lit
                // steadily.
                if (visible || !FlashingLight.IsAllowed) point.ShowUnvisitedAnimation();
                else point.HideUnvisitedAnimation();
            }
            yield return Wait.Seconds(_animationOffset);
        }
    }
}
