namespace Ostrel.Core;

/// <summary>Counters and sets of texts that go on over all runs. Only declared names are counted.</summary>
public sealed class GlobalStats : SavedAsset
{
    public const string STAT_GLOBALY_PREFIX = "globaltStats";

    [Data] GlobalStatsList? _globalStats;
    readonly OrderedDictionary<string, int> _globalsData = [];
    readonly OrderedDictionary<string, List<string>> _globalDataLists = [];

    public override string GuidPrefix => STAT_GLOBALY_PREFIX;

    /// <summary>The counter's value, or the number of texts in the set of that name.</summary>
    public int GetData(string id)
    {
        if (_globalsData.TryGetValue(id, out int value)) return value;
        if (_globalDataLists.TryGetValue(id, out var texts)) return texts.Count;
        Log.Warning($"There is no key {id} in global statistics", this);
        return 0;
    }

    /// <summary>Does nothing when there is no such counter.</summary>
    public void AddData(string id, int data)
    {
        if (_globalsData.TryGetValue(id, out int value)) _globalsData[id] = value + data;
    }

    /// <summary>Does nothing when there is no such set or it holds the text already.</summary>
    public void AddDataToList(string id, string data)
    {
        if (_globalDataLists.TryGetValue(id, out var texts) && !texts.Contains(data)) texts.Add(data);
    }

    public override string Serialize() => Records.Write(new GlobalStatsWrapper
    {
        Data =
        [
            .. _globalsData.Select(c => new StatsWrapper { Key = c.Key, Value = c.Value }),
            .. _globalDataLists.Select(l => new StatsWrapper { Key = l.Key, IsList = true, List = l.Value }),
        ],
    });

    /// <summary>Counters that are saved but no longer declared stay.</summary>
    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<GlobalStatsWrapper>(jsonData);
        InitDictionary();
        foreach (var stat in saved.Data)
            if (stat.IsList) _globalDataLists[stat.Key] = stat.List;
            else _globalsData[stat.Key] = stat.Value;
    }

    public override void ResetData() => InitDictionary();

    protected override void WithoutChannel() => Log.Info($"Globaly Stats {ObjectName} has not set SaveEvent", this);

    protected override void TearDown()
    {
        Clear();
        Unregister();
    }

    void InitDictionary()
    {
        Clear();
        if (_globalStats == null) return;
        foreach (string name in _globalStats.Variables) _globalsData[name] = 0;
        foreach (string name in _globalStats.List) _globalDataLists[name] = [];
    }

    void Clear()
    {
        _globalsData.Clear();
        _globalDataLists.Clear();
    }
}

/// <summary>Save record of <see cref="GlobalStats"/>.</summary>
public sealed class GlobalStatsWrapper
{
    public List<StatsWrapper> Data = [];
}

/// <summary>One counter or one set.</summary>
public sealed class StatsWrapper
{
    public string Key = "";
    public int Value;
    public bool IsList;
    public List<string> List = [];
}
