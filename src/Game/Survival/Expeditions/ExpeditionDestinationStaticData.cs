/*
 * Holds the two halves of a place that ExpeditionDestination joins: the written one, which has
 * getters only, and the run's one, which can be changed. Enabled, Visited, the threats and the
 * items occur in both, because the written values are only where a run starts.
 */
namespace Ostrel.Tolvane;

/// <summary>What is written about a place.</summary>
public class ExpeditionDestinationStaticData
{
    [Data] string _id = "";
    [Data] LocalizedText _name;
    [Data] LocalizedText _description;
    [Data] IItem[] _itemsToFind = [];
    [Data] Resource[] _resourcesToFind = [];
    [Data] ExpeditionThreat[] _threats = [];
    [Data] int _amountOfClocks;
    [Data] Sprite? _destinationSprite;
    /// <summary>
    /// Without an event nobody can leave for the place: the departure throws and drops the plan.
    /// </summary>
    [Data] ExpeditionEvent? _event;
    [Data] bool _enabled;
    /// <summary>
    /// Compared with &lt;=, so a place that asks for 2 is within reach at levels 2 and 3, but not
    /// at 1.
    /// </summary>
    [Data] int _requiredSystemLevel;
    [Data] bool _visited;

    /// <summary>What statistics call the place.</summary>
    public string Id => _id;
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;
    public IItem[] ItemsToFind => _itemsToFind;
    public Resource[] ResourcesToFind => _resourcesToFind;
    public ExpeditionThreat[] Threats => _threats;
    public int AmountOfClocks => _amountOfClocks;
    public Sprite? DestinationSprite => _destinationSprite;
    public ExpeditionEvent? Event => _event;
    public bool Enabled => _enabled;
    public int RequiredSystemLevel => _requiredSystemLevel;
    public bool Visited => _visited;
}

/// <summary>How a place is in this run.</summary>
public class ExpeditionDestinationDynamicData
{
    /// <summary>
    /// False until Initialize, Deserialize or SetEnabled changes it, so a fresh place reads as
    /// closed.
    /// </summary>
    bool _enabled;
    List<ExpeditionThreat> _threats = [];
    List<IItem> _items = [];
    bool _visited;

    public bool Enabled { get => _enabled; set => _enabled = value; }
    public List<ExpeditionThreat> Threats { get => _threats; set => _threats = value; }

    /// <summary>Still to be found.</summary>
    public List<IItem> Items { get => _items; set => _items = value; }
    public bool Visited { get => _visited; set => _visited = value; }
}
