namespace Ostrel.Tolvane;

/// <summary>
/// What the decks have given lately. It stays out of the draw for some days, whatever deck it stands in. When nothing else is left, the
/// day gets the event that is kept for such days.
/// </summary>
public sealed class RestingEvents : SavedAsset
{
    /// <summary>How many days a drawn event does not come again.</summary>
    [Data] int _days;

    [Data(Required = true)] SurvivalEvent _otherwise;

    /// <summary>With the days on which they were drawn last.</summary>
    readonly Dictionary<SurvivalEvent, int> _drawn = [];

    /// <summary>For a day on which everything else rests. It never rests itself then.</summary>
    public SurvivalEvent Otherwise => _otherwise;

    public void Add(SurvivalEvent drawn, int day) => _drawn[drawn] = day;

    public bool Rests(SurvivalEvent survivalEvent, int day) =>
        _drawn.TryGetValue(survivalEvent, out int last) && day - last <= _days;

    public override void ResetData() => _drawn.Clear();

    public override string Serialize() => Records.Write(new RestingEventsWrapper
    {
        Events = [.. _drawn.Select(one => new RestingEventWrapper { Event = one.Key.ID, Day = one.Value })],
    });

    public override void Deserialize(string jsonData)
    {
        _drawn.Clear();
        foreach (var saved in Records.Read<RestingEventsWrapper>(jsonData).Events)
        {
            var drawn = Channel.FindOrNone<SurvivalEvent>(saved.Event);
            if (drawn != null) _drawn[drawn] = saved.Day;
        }
    }
}

public sealed class RestingEventsWrapper
{
    public List<RestingEventWrapper> Events = [];
}

public sealed class RestingEventWrapper
{
    public string Event = "";
    public int Day;
}
