namespace Ostrel.Tolvane;

/// <summary>Places to go.</summary>
public class DestinationsList : Asset
{
    [Data] List<ExpeditionDestination> _expeditonDestinations = [];

    public List<ExpeditionDestination> ExpeditonDestinations => _expeditonDestinations;

    /// <summary>By GUID.</summary>
    public ExpeditionDestination? GetExpeditionDestinationOfId(string id) => _expeditonDestinations.Find(one => one.ID == id);
}

/// <summary>What can wait there.</summary>
public class ThreatsList : Asset
{
    [Data] List<ExpeditionThreat> _expeditionThreats = [];

    public List<ExpeditionThreat> ExpeditionThreats => _expeditionThreats;

    /// <summary>By the authored id, not by GUID.</summary>
    public ExpeditionThreat? GetExpeditionThreatOfId(string id) => _expeditionThreats.Find(one => one.StaticData.Id == id);
}
