namespace Ostrel.Tolvane;

/// <summary>Who is to go, who is out, and since when.</summary>
public class ExpeditionRuntimeData
{
    bool _isActive;
    bool _isPlanned;
    bool _isOngoing;
    bool _isRepaired = true;
    bool _isFocusedByDesign;
    int _elapsedExpeditionTime;
    int _expeditionSystemLevel = 1;
    bool _shouldReactivate;
    PlanetDeck? _currentPlanetDeck;
    OngoingExpData _plannedExpeditionData = new();
    OngoingExpData _ongoingExpeditionData = new();
    LocalizedText _blockedPanelTitleTerm;
    LocalizedText _blockedPanelDescriptionTerm;
    List<ExpeditionDestination>? _expeditionDestinations;

    public bool IsActive { get => _isActive; set => _isActive = value; }

    /// <summary>Somebody leaves at the end of this day.</summary>
    public bool IsPlanned { get => _isPlanned; set => _isPlanned = value; }

    /// <summary>Somebody is out.</summary>
    public bool IsOngoing { get => _isOngoing; set => _isOngoing = value; }
    public bool IsRepaired { get => _isRepaired; set => _isRepaired = value; }
    public bool IsFocusedByDesign { get => _isFocusedByDesign; set => _isFocusedByDesign = value; }

    /// <summary>In days.</summary>
    public int ElapsedExpeditionTime { get => _elapsedExpeditionTime; set => _elapsedExpeditionTime = value; }
    public int ExpeditionSystemLevel { get => _expeditionSystemLevel; set => _expeditionSystemLevel = value; }
    public bool ShouldReactivate { get => _shouldReactivate; set => _shouldReactivate = value; }

    /// <summary>The planet the ship is at, none in space.</summary>
    public PlanetDeck? CurrentPlanetDeck
    {
        get => _currentPlanetDeck;
        set
        {
            _currentPlanetDeck = value;
            _expeditionDestinations = null;
        }
    }

    public OngoingExpData PlannedExpeditionData { get => _plannedExpeditionData; set => _plannedExpeditionData = value; }

    /// <summary>Stays as it is when the member has come back, until the next one leaves.</summary>
    public OngoingExpData OngoingExpeditionData { get => _ongoingExpeditionData; set => _ongoingExpeditionData = value; }

    /// <summary>Shown while nobody can be sent.</summary>
    public LocalizedText BlockedPanelTitleTerm { get => _blockedPanelTitleTerm; set => _blockedPanelTitleTerm = value; }
    public LocalizedText BlockedPanelDescriptionTerm { get => _blockedPanelDescriptionTerm; set => _blockedPanelDescriptionTerm = value; }

    /// <summary>Where one can go from the current planet; none in space.</summary>
    public List<ExpeditionDestination>? ExpeditionDestinations
    {
        get
        {
            if (_expeditionDestinations == null && _currentPlanetDeck != null) _expeditionDestinations = _currentPlanetDeck.Destinations;
            return _expeditionDestinations;
        }
    }

    /// <summary>The captain stays.</summary>
    public bool CanAnyoneGoToExpedition()
    {
        var manager = CharacterManager.Instance;
        return manager != null && manager.GetCharacterList().GetLiveCharacters().Exists(one =>
            !one.RuntimeData.IsCaptain && !one.RuntimeData.HasStatusPreventingGoingOnExpeditions());
    }

    /// <summary>Who goes where, and with what.</summary>
    public class OngoingExpData
    {
        ExpeditionDestination? _chosenDestination;
        Character? _expeditionCharacter;
        List<IItem> _expeditionItems = [];

        public ExpeditionDestination? ChosenDestination { get => _chosenDestination; set => _chosenDestination = value; }
        public Character? ExpeditionCharacter { get => _expeditionCharacter; set => _expeditionCharacter = value; }
        public List<IItem> ExpeditionItems { get => _expeditionItems; set => _expeditionItems = value; }

        public OngoingExpData Clone() => new()
        {
            _chosenDestination = _chosenDestination,
            _expeditionCharacter = _expeditionCharacter,
            _expeditionItems = [.. _expeditionItems],
        };
    }
}
