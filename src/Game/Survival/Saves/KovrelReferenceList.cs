namespace Ostrel.MurrelKovrel;

/// <summary>The registry of the run's file: every asset that a record in it can name.</summary>
public class KovrelReferenceList : AssetRegistry
{
    public const string DUPLICATE_ID_ERROR_MESSAGE = "Duplicate ID was found in dictionary '{0}'. Object which was attempted to be added: '{1}'.";

    [Data] List<ExpeditionDestination> _expeditionDestinations = [];
    [Data] List<VisualId> _visualIds = [];
    [Data] List<ExpeditionThreat> _expeditionThreats = [];
    [Data] List<CharacterStatus> _characterStatuses = [];
    [Data] List<Deck> _decks = [];
    [Data] List<Character> _characters = [];
    [Data] List<IItem> _items = [];
    [Data] List<Resource> _resources = [];
    [Data] List<ShipSystem> _shipSystems = [];
    [Data] List<Mission> _missions = [];
    [Data] List<EventTag> _tags = [];
    [Data] List<SurvivalEvent> _survivalEvents = [];
    [Data] List<ExpeditionEvent> _expeditionEvents = [];
    [Data] List<ReportEvent> _reportEvents = [];
    [Data] List<SystemEvent> _systemEvents = [];
    [Data] List<SystemStatusEvent> _systemStatusEvents = [];
    [Data] List<Goal> _goals = [];
    [Data] List<TextJournalGroupId> _textJournalGroupId = [];
    [Data] List<BaseActionCondition> _baseActionConditions = [];
    [Data] List<Challenge> _challenges = [];
    [Data] List<CurrentChallengeData> _currentChallengeData = [];

    public List<ExpeditionDestination> ExpeditionDestinations { get => _expeditionDestinations; set => _expeditionDestinations = value; }
    public List<VisualId> VisualIds { get => _visualIds; set => _visualIds = value; }
    public List<ExpeditionThreat> ExpeditionThreats { get => _expeditionThreats; set => _expeditionThreats = value; }
    public List<CharacterStatus> CharacterStatuses { get => _characterStatuses; set => _characterStatuses = value; }
    public List<Deck> Decks { get => _decks; set => _decks = value; }
    public List<Character> Characters { get => _characters; set => _characters = value; }
    public List<IItem> Items { get => _items; set => _items = value; }
    public List<Resource> Resources { get => _resources; set => _resources = value; }
    public List<ShipSystem> ShipSystems { get => _shipSystems; set => _shipSystems = value; }
    public List<Mission> Missions { get => _missions; set => _missions = value; }
    public List<EventTag> Tags { get => _tags; set => _tags = value; }
    public List<SurvivalEvent> SurvivalEvents { get => _survivalEvents; set => _survivalEvents = value; }
    public List<ExpeditionEvent> ExpeditionEvents { get => _expeditionEvents; set => _expeditionEvents = value; }
    public List<ReportEvent> ReportEvents { get => _reportEvents; set => _reportEvents = value; }
    public List<SystemEvent> SystemEvents { get => _systemEvents; set => _systemEvents = value; }
    public List<SystemStatusEvent> SystemStatusEvents { get => _systemStatusEvents; set => _systemStatusEvents = value; }
    public List<Goal> Goals { get => _goals; set => _goals = value; }
    public List<Challenge> Challenges { get => _challenges; set => _challenges = value; }
    public List<CurrentChallengeData> CurrentChallengeData { get => _currentChallengeData; set => _currentChallengeData = value; }
    public List<TextJournalGroupId> TextJournalGroupId => _textJournalGroupId;
    public List<BaseActionCondition> BaseActionConditions => _baseActionConditions;

    protected internal override IEnumerable<Listing> Lists =>
    [
        List(_visualIds, one => one.Id, Duplicate),
        List(_expeditionThreats, one => one.ID, Duplicate),
        List(_characterStatuses, one => one.Id, Duplicate),
        List(_decks, one => one.ID, Duplicate),
        List(_characters, one => one.ID, Duplicate),
        List(_items, one => one.BaseStaticData.ItemId, Duplicate),
        List(_expeditionDestinations, one => one.ID, Duplicate),
        List(_tags, one => EventTag.KEY_PREFIX + one.ObjectName, DuplicateTag),
        List(_survivalEvents, one => one.ID, Duplicate),
        List(_expeditionEvents, one => one.ID, Duplicate),
        List(_reportEvents, one => one.ID, Duplicate),
        List(_systemEvents, one => one.ID, Duplicate),
        List(_goals, one => one.ID, Duplicate),
        List(_resources, one => one.ID, Duplicate),
        List(_shipSystems, one => one.Id, Duplicate),
        List(_systemStatusEvents, one => one.ID, Duplicate),
        List(_missions, one => one.ID, Duplicate),
        List(_textJournalGroupId, one => one.Guid, Duplicate),
        List(_baseActionConditions, one => one.Guid, Duplicate),
        List(_challenges, one => one.Guid, Duplicate),
        List(_currentChallengeData, one => one.Guid, Duplicate),
    ];

    static string DuplicateTag(string key, OstrelDataAsset kept, OstrelDataAsset refused) =>
        $"Duplicate ID of tag when adding to SurvivalReferenceList dictionary. Key: {key}";

    static string Duplicate(string key, OstrelDataAsset kept, OstrelDataAsset refused) =>
        DUPLICATE_ID_ERROR_MESSAGE.Replace("{0}", kept.ObjectName).Replace("{1}", refused.ObjectName);
}
