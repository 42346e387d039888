namespace Ostrel.Tolvane;

/// <summary>
/// What the decks have given lately. It stays out of the draw for some days, whatever deck it stands in. When nothing else is left, the
/// day gets the event that is kept for such days.
/// A new stay of the plain game also knows what the decks have given in the last one, and which threads had begun there. In its first days
/// the former comes only when the deck has nothing else. Of the latter, graphs ask.
/// </summary>
public sealed class RestingEvents : SavedAsset
{
    /// <summary>How many days a drawn event does not come again.</summary>
    [Data] int _days;

    [Data(Required = true)] SurvivalEvent _otherwise;

    /// <summary>Without it each stay begins as the first one.</summary>
    [Data] LastStay? _lastStay;

    /// <summary>How many days of a new stay the last one counts.</summary>
    [Data] int _daysOfNextStay;

    /// <summary>They come as often as in a first stay: they neither give way nor come in place of others.</summary>
    [Data] List<SurvivalEvent> _asEver = [];

    /// <summary>The first steps of threads. No deck gives them, and the next stay knows of them all the same.</summary>
    [Data] List<SurvivalEvent> _beginnings = [];

    /// <summary>With the days on which they were drawn last.</summary>
    readonly Dictionary<SurvivalEvent, int> _drawn = [];

    /// <summary>What the last stay had, by ids. It is saved with this one, so whatever is played meanwhile changes nothing here.</summary>
    List<string> _fromLastStay = [];

    /// <summary>For a day on which everything else rests. It never rests itself then.</summary>
    public SurvivalEvent Otherwise => _otherwise;

    /// <summary>Challenges and the drill neither ask what was before them nor count for what comes behind them.</summary>
    static bool IsPlainGame => MissionManager.Instance == null || !MissionManager.Instance.IsMissionOngoing();

    /// <summary>Before the first day of a new game.</summary>
    public void BeginStay()
    {
        if (_lastStay != null && IsPlainGame) _fromLastStay = [.. _lastStay.Events];
    }

    /// <summary>The event has its day, and was not drawn.</summary>
    public void AddScheduled(SurvivalEvent scheduled, int day)
    {
        if (_beginnings.Contains(scheduled)) Add(scheduled, day);
    }

    public bool WasInLastStay(SurvivalEvent survivalEvent) => _fromLastStay.Contains(survivalEvent.ID);

    public void Add(SurvivalEvent drawn, int day)
    {
        _drawn[drawn] = day;
        if (_lastStay == null || !IsPlainGame) return;
        // Whoever gives up early has not come round to what was resting for them.
        var stillResting = day <= _daysOfNextStay ? _fromLastStay : [];
        _lastStay.Events = [.. _drawn.Keys.Except(_asEver).Select(one => one.ID).Union(stillResting)];
    }

    public bool Rests(SurvivalEvent survivalEvent, int day) =>
        _drawn.TryGetValue(survivalEvent, out int last) && day - last <= _days;

    /// <summary>What the last stay has had gives way to another event of the same deck.</summary>
    public SurvivalEvent? DrawFrom(Deck deck, int day)
    {
        var drawn = deck.GetRandomEvent();
        if (drawn == null || day > _daysOfNextStay || !_fromLastStay.Contains(drawn.ID)) return drawn;
        var other = deck.GetRandomEvent(one => !_fromLastStay.Contains(one.ID) && !_asEver.Contains(one));
        return other != null ? other : drawn;
    }

    public override void ResetData()
    {
        _drawn.Clear();
        _fromLastStay = [];
    }

    public override string Serialize() => Records.Write(new RestingEventsWrapper
    {
        Events = [.. _drawn.Select(one => new RestingEventWrapper { Event = one.Key.ID, Day = one.Value })],
        FromLastStay = _fromLastStay,
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<RestingEventsWrapper>(jsonData);
        _fromLastStay = saved.FromLastStay;
        _drawn.Clear();
        foreach (var one in saved.Events)
        {
            var drawn = Channel.FindOrNone<SurvivalEvent>(one.Event);
            if (drawn != null) _drawn[drawn] = one.Day;
        }
    }
}

public sealed class RestingEventsWrapper
{
    public List<RestingEventWrapper> Events = [];
    public List<string> FromLastStay = [];
}

public sealed class RestingEventWrapper
{
    public string Event = "";
    public int Day;
}
