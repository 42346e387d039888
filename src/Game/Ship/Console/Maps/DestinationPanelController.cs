/*
 * Prepares the planet's map and passes the player's choice of destination into the expedition
 * plan. Initialize builds or keeps the map, sets the accept button from the plan, then refreshes
 * the points and the count of open places. When a point is toggled, its map calls
 * SetCurrentDestination, which updates the plan, the button and the summary together.
 */
namespace Ostrel.Tolvane;

/// <summary>The first step of an expedition: the map of the planet. It is made once for each stay.</summary>
public class DestinationPanelController : Component, IRefreshInteractable
{
    [Data] ExpeditionData _expeditionData;
    [Data] LocalizedText _unlockedExpeditionsTerm;
    [Data] RepairedExpeditionPanelController _repairedExpeditionPanelController;
    [Data] SceneObject _mapHolder;
    [Data] Label _unlockedExpeditionsText;
    [Data] ExpeditionSummaryAnimationController _animationController;
    [Data] Box? _locationTooltipRectTransform;

    MapController? _mapController;
    /// <summary>
    /// The planet that the present map was copied for. CreateMap compares against it to decide
    /// whether a new copy is needed.
    /// </summary>
    PlanetDeck? _mappedPlanet;

    public ExpeditionData ExpeditionData => _expeditionData;

    ExpeditionRuntimeData State => _expeditionData.RuntimeData;

    public void Initialize()
    {
        // Comes first because RefreshInteractable, further down, does nothing without a map.
        CreateMap();
        _repairedExpeditionPanelController.SetAcceptButtonInteractable(State.PlannedExpeditionData.ChosenDestination != null);
        RefreshInteractable();
        SetUnlockedExpeditionText();
    }

    public void CreateMap()
    {
        var planet = State.CurrentPlanetDeck;
        if (planet == null)
        {
            Log.Warning("There is no Planet Deck.", this);
            return;
        }
        // On the same planet the map stays, along with the state of its points. Going from planet
        // A to B replaces it, and a return to A makes a fresh copy.
        if (planet == _mappedPlanet) return;
        if (_mapController != null)
        {
            _mapController.Object.Active = false;
            Destroy(_mapController.Object);
        }
        (_mappedPlanet, _mapController) = (planet, Copy(planet.MapTemplate!, _mapHolder));
        // The map reads the system level and reports choices through this panel, so it has to be
        // bound before its points are refreshed or toggled.
        _mapController.BindDestinationPanel(this);
        _mapController.SetTooltipToMapPoints(_locationTooltipRectTransform);
        _mapController.SetControllerToMapPoints();
    }

    public void SetUnlockedExpeditionText()
    {
        if (State.ExpeditionDestinations is not { Count: > 0 } places)
        {
            Log.Warning("There is no destinations in this Map.", this);
            return;
        }
        // The total also counts disabled places. Of five places, one disabled and one needing
        // level 3 while the system has level 2, this shows 3/5.
        int available = places.Count(place => place.Enabled && place.RequiredSystemLevel <= State.ExpeditionSystemLevel);
        _unlockedExpeditionsText.Text = $"{available}/{places.Count} {_unlockedExpeditionsTerm.Text}";
    }

    /// <summary>
    /// Null clears the choice, which also disables the accept button and hides the summary.
    /// </summary>
    public void SetCurrentDestination(ExpeditionDestination? destination)
    {
        State.PlannedExpeditionData.ChosenDestination = destination;
        _repairedExpeditionPanelController.SetAcceptButtonInteractable(destination != null);
        _animationController.SetSummaryState(destination != null
            ? ExpeditionSummaryAnimationController.ESummaryState.DESTINATION
            : ExpeditionSummaryAnimationController.ESummaryState.HIDDEN);
    }

    /// <summary>Switches all points off and leaves the plan alone.</summary>
    public void ResetDestination()
    {
        if (_mapController == null) return;
        foreach (var point in _mapController.MapPoints) point.SetToggleWithoutInvokingValueChange(false);
    }

    public void RefreshInteractable()
    {
        if (_mapController != null) _mapController.RefreshMapPoints();
    }
}
