/*
 * Holds one typed list for each kind of asset and describes them all to the base registry through
 * Lists. Each entry there joins a list with the function that reads an asset's key and the one
 * that words the message about a duplicate key. A concrete registry supplies that wording through
 * Duplicate, and may word it differently for story assets through DuplicateStory. The lists are
 * filled as authored data or through the properties.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// The assets of the survival phase that a save file can name. What is said of duplicates differs from registry to registry.
/// </summary>
public abstract class SurvivalAssetRegistry : AssetRegistry
{
    /// <summary>
    /// A new kind of asset needs its field, its property and an entry in Lists; without that entry
    /// the base class is not told of it.
    /// </summary>
    [Data] List<VisualId> _visualIds = [];
    [Data] List<ExpeditionThreat> _expeditionThreats = [];
    [Data] List<CharacterStatus> _characterStatuses = [];
    [Data] List<Deck> _decks = [];
    [Data] List<Character> _characters = [];
    /// <summary>
    /// Items are held by their interface, and their key is read from BaseStaticData, which
    /// therefore has to be present on each item.
    /// </summary>
    [Data] List<IItem> _items = [];
    [Data] List<ExpeditionDestination> _expeditionDestinations = [];
    /// <summary>
    /// Tags are keyed by their object name behind EventTag.KEY_PREFIX, so renaming a tag changes
    /// its key.
    /// </summary>
    [Data] List<EventTag> _tags = [];
    [Data] List<SurvivalEvent> _survivalEvents = [];
    [Data] List<ExpeditionEvent> _expeditionEvents = [];
    [Data] List<ReportEvent> _reportEvents = [];
    [Data] List<SystemEvent> _systemEvents = [];
    [Data] List<Goal> _goals = [];
    [Data] List<Resource> _resources = [];
    [Data] List<ShipSystem> _shipSystems = [];
    [Data] List<SystemStatusEvent> _systemStatusEvents = [];
    [Data] List<Mission> _missions = [];
    [Data] List<EndGameCanvas> _endings = [];

    /// <summary>
    /// The getters hand out the list itself and the setters replace it whole, so either way a
    /// change shows the next time Lists is read.
    /// </summary>
    public List<VisualId> VisualIds { get => _visualIds; set => _visualIds = value; }
    public List<ExpeditionThreat> ExpeditionThreats { get => _expeditionThreats; set => _expeditionThreats = value; }
    public List<CharacterStatus> CharacterStatuses { get => _characterStatuses; set => _characterStatuses = value; }
    public List<Deck> Decks { get => _decks; set => _decks = value; }
    public List<Character> Characters { get => _characters; set => _characters = value; }
    public List<IItem> Items { get => _items; set => _items = value; }
    public List<ExpeditionDestination> ExpeditionDestinations { get => _expeditionDestinations; set => _expeditionDestinations = value; }
    public List<EventTag> Tags { get => _tags; set => _tags = value; }
    public List<SurvivalEvent> SurvivalEvents { get => _survivalEvents; set => _survivalEvents = value; }
    public List<ExpeditionEvent> ExpeditionEvents { get => _expeditionEvents; set => _expeditionEvents = value; }
    public List<ReportEvent> ReportEvents { get => _reportEvents; set => _reportEvents = value; }
    public List<SystemEvent> SystemEvents { get => _systemEvents; set => _systemEvents = value; }
    public List<Goal> Goals { get => _goals; set => _goals = value; }
    public List<Resource> Resources { get => _resources; set => _resources = value; }
    public List<ShipSystem> ShipSystems { get => _shipSystems; set => _shipSystems = value; }
    public List<SystemStatusEvent> SystemStatusEvents { get => _systemStatusEvents; set => _systemStatusEvents = value; }
    public List<Mission> Missions { get => _missions; set => _missions = value; }
    public List<EndGameCanvas> Endings { get => _endings; set => _endings = value; }

    /// <summary>
    /// Words the message about two assets under one key. SurvivalReferenceList names both: with
    /// Gate kept and Door refused, it reports Gate as the object in the dictionary and Door as the
    /// one tried.
    /// </summary>
    protected abstract string Duplicate(string key, OstrelDataAsset kept, OstrelDataAsset refused);

    /// <summary>The same for events that are scheduled, and for goals.</summary>
    protected virtual string DuplicateStory(string key, OstrelDataAsset kept, OstrelDataAsset refused) => Duplicate(key, kept, refused);

    /// <summary>
    /// Built anew on each read from the fields as they then are. Tags bring their own message,
    /// which mentions just the key, so overriding Duplicate does not change it.
    /// </summary>
    protected internal override IEnumerable<Listing> Lists =>
    [
        List(_visualIds, one => one.Id, Duplicate),
        List(_expeditionThreats, one => one.ID, Duplicate),
        List(_characterStatuses, one => one.Id, Duplicate),
        List(_decks, one => one.ID, Duplicate),
        List(_characters, one => one.ID, Duplicate),
        List(_items, one => one.BaseStaticData.ItemId, Duplicate),
        List(_expeditionDestinations, one => one.ID, Duplicate),
        List(_tags, one => EventTag.KEY_PREFIX + one.ObjectName,
            (key, _, _) => $"Duplicate ID of tag when adding to SurvivalReferenceList dictionary. Key: {key}"),
        List(_survivalEvents, one => one.ID, DuplicateStory),
        List(_expeditionEvents, one => one.ID, DuplicateStory),
        List(_reportEvents, one => one.ID, DuplicateStory),
        List(_systemEvents, one => one.ID, DuplicateStory),
        List(_goals, one => one.ID, DuplicateStory),
        List(_resources, one => one.ID, Duplicate),
        List(_shipSystems, one => one.Id, Duplicate),
        List(_systemStatusEvents, one => one.ID, Duplicate),
        List(_missions, one => one.ID, Duplicate),
        List(_endings, one => one.Guid, Duplicate),
    ];
}
