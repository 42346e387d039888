/*
 * Ties a toggle to one destination and passes each change on to its map, which decides what the
 * choice means. SetMapController must run before the toggle can change by the player's hand.
 */
namespace Ostrel.Tolvane;

/// <summary>The pin of one place on a map. It is there only while the place is open and within reach.</summary>
public class MapPointController : ToggleController
{
    [Data] ExpeditionDestination? _expeditionDestination;
    [Data] TooltipController _tooltipController;
    [Data] SceneObject _unvisitedMark;
    [Data] Image _unvisitedMarkRenderer;

    MapController? _mapController;

    public ExpeditionDestination? Destination => _expeditionDestination;
    public bool IsOn { get => Toggle.On; set => Toggle.On = value; }
    public bool Interactable { get => Toggle.Interactable; set => Toggle.Interactable = value; }

    public void RefreshMapPoint(bool expeditionSystemHasRequiredLevel)
    {
        // One result drives both visibility and use: the level must suffice and the place be
        // enabled.
        Object.Active = Interactable = expeditionSystemHasRequiredLevel && _expeditionDestination!.Enabled;
        SetUnvisitedMark(!_expeditionDestination!.DynamicData.Visited);
    }

    /// <summary>
    /// Switches the whole mark object, while the blinking touches only the image on it. The
    /// blinking therefore cannot bring back a mark hidden here.
    /// </summary>
    public void SetUnvisitedMark(bool visible) => _unvisitedMark.Active = visible;
    public void ShowUnvisitedAnimation() => _unvisitedMarkRenderer.SwitchedOn = true;
    public void HideUnvisitedAnimation() => _unvisitedMarkRenderer.SwitchedOn = false;
    public void SetTooltip(Box? tooltip) => _tooltipController.SetTooltipRect(tooltip);
    public void SetMapController(MapController map) => _mapController = map;

    protected override void OnToggleValueChangedAction(bool toggleValue) => _mapController!.SetDestinationPoint(this);
}
