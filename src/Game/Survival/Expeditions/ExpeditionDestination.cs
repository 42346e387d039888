/*
 * Keeps a place in two halves: what is written about it, and how it stands in this run. Initialize
 * fills the second from the first, and the setters here write only to the second. Serialize and
 * Deserialize carry that half through a save as flags and IDs, and Deserialize needs the save
 * channel to turn the IDs back into threats and items.
 */
namespace Ostrel.Tolvane;

/// <summary>A place to go, with what can be found there and what waits there.</summary>
public class ExpeditionDestination : SavedAsset
{
    [Data] ExpeditionDestinationStaticData _staticData = new();
    readonly ExpeditionDestinationDynamicData _dynamicData = new();

    public ExpeditionDestinationStaticData StaticData => _staticData;
    public ExpeditionDestinationDynamicData DynamicData => _dynamicData;
    public LocalizedText Name => _staticData.Name;
    public LocalizedText Description => _staticData.Description;
    public ExpeditionEvent? Event => _staticData.Event;
    public int RequiredSystemLevel => _staticData.RequiredSystemLevel;
    public Sprite? DestinationSprite => _staticData.DestinationSprite;
    public Resource[] ResourcesToFind => _staticData.ResourcesToFind;
    /// <summary>
    /// Enabled and Threats read the run's half, so after SetEnabled(false) a place written as open
    /// reads as closed.
    /// </summary>
    public bool Enabled => _dynamicData.Enabled;
    public List<ExpeditionThreat> Threats { get => _dynamicData.Threats; set => _dynamicData.Threats = value; }

    public void SetEnabled(bool enabled) => _dynamicData.Enabled = enabled;

    /// <summary>As at the start of a run.</summary>
    public void Initialize()
    {
        _dynamicData.Enabled = _staticData.Enabled;
        // The spread makes new lists, so threats and items added or removed during a run do not
        // touch the written arrays.
        _dynamicData.Threats = [.. _staticData.Threats];
        _dynamicData.Items = [.. _staticData.ItemsToFind];
        _dynamicData.Visited = _staticData.Visited;
    }

    public override string Serialize() => Records.Write(new ExpeditionDestinationWrapper
    {
        Enabled = _dynamicData.Enabled,
        Visited = _dynamicData.Visited,
        Threats = [.. _dynamicData.Threats.Select(threat => threat.ID)],
        Items = [.. _dynamicData.Items.Select(item => item.BaseStaticData.ItemId)],
    });

    /// <summary>
    /// With a save of version 1 the items stay as they were before the call, and that is an empty
    /// list unless Initialize has run.
    /// </summary>
    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<ExpeditionDestinationWrapper>(jsonData);
        var channel = _saveEvent!;
        _dynamicData.Enabled = saved.Enabled;
        _dynamicData.Visited = saved.Visited;
        _dynamicData.Threats = [.. saved.Threats.Select(channel.Find<ExpeditionThreat>)];
        // The first version did not save what is still to be found.
        if (channel.SaveVersion > 1) _dynamicData.Items = [.. saved.Items.Select(channel.Find<IItem>)];
    }

    protected override void WithoutChannel() => Log.Info($"Expedition destination {Guid} has not set SaveEvent", this);

    public override void ResetData() => Initialize();
}

class ExpeditionDestinationWrapper
{
    public bool Enabled;
    public bool Visited;
    public List<string> Threats = [];
    public List<string> Items = [];
}
