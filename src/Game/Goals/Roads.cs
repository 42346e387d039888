using Ostrel.Tolvane;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// What the book says of the roads out of the shelter, which are the threads that can win a run: what each is called, and how far it is.
/// Every page that speaks of them asks here. Remembers with the run how far each has come, also when it is closed.
/// </summary>
public class Roads : SavedAsset
{
    /// <summary>How many have opened. A function that counts one here opens a road.</summary>
    [Data] GlobalIntVariable _opened;

    /// <summary>A challenge or the drill is being played, which ends in its own way.</summary>
    [Data] GlobalBoolVariable _ownStory;

    /// <summary>Knows for each road whether it could begin, and whether it can still lead out.</summary>
    [Data] NodeFunction _ways;
    [Data] Road[] _roads = [];

    /// <summary>What ends a stay well, and where the family stands: one of these is always true.</summary>
    [Data] LocalizedText _isOpen, _isAtHand, _isNotAtHand;

    /// <summary>
    /// How near the way out was in a run that is lost. All but the last have a place for the name, the first also for how far it had come.
    /// </summary>
    [Data] LocalizedText _wasOpen, _wasClosed, _wasAtHand, _wasNone;

    public IReadOnlyList<Road> All => _roads;
    internal GlobalIntVariable Opened => _opened;
    internal NodeFunction Ways => _ways;

    /// <summary>What ends this stay well, as it is true today. None in a game that has its own end.</summary>
    public LocalizedText Outlook
    {
        get
        {
            if (_ownStory.Value) return default;
            if (Array.Exists(_roads, road => road.IsOpen)) return _isOpen;
            return AtHand != null ? _isAtHand : _isNotAtHand;
        }
    }

    /// <summary>How near the way out was, for the road that lacks least. None in a game that has its own end.</summary>
    public (LocalizedText Text, LocalizedText[] Terms)? Nearest
    {
        get
        {
            if (_ownStory.Value) return null;
            if (_roads.Where(road => road.IsOpen).MinBy(road => road.Lacks) is { } open) return (_wasOpen, [open.Name, open.Reached]);
            if (_roads.Where(road => road.IsClosed).MinBy(road => road.Lacks) is { } closed) return (_wasClosed, [closed.Name]);
            return AtHand is { } begins ? (_wasAtHand, [begins.Name]) : (_wasNone, []);
        }
    }

    /// <summary>A road that something here could open. Its first event may be on the way already, of which nobody knows.</summary>
    Road? AtHand
    {
        get
        {
            _ways.Execute(null);
            return Array.Find(_roads, road => Is(road.CanBegin) || Is(road.CanLeadOut));
        }
    }

    /// <summary>
    /// Which roads have opened or closed since this was asked last. One that can no longer lead out is crossed off the goals. One that has
    /// closed before it was a goal is no news.
    /// </summary>
    internal IEnumerable<(Road Road, RoadNews News)> Watch()
    {
        _ways.Execute(null);
        (Road, RoadNews News)[] all = [.. _roads.Select(road => (road, road.Watch(Is(road.CanLeadOut))))];
        return all.Where(one => one.News != RoadNews.None);
    }

    bool Is(string output) => _ways.GetOutputValue(output) is true;

    public override void ResetData()
    {
        foreach (var road in _roads) road.Forget();
    }

    public override string Serialize() => Records.Write(new RoadsWrapper
    {
        Roads = [.. _roads.Select(road => new RoadWrapper { Goal = road.Goal.Guid, Furthest = road.Furthest, Told = road.Told })],
    });

    public override void Deserialize(string jsonData)
    {
        ResetData();
        foreach (var saved in Records.Read<RoadsWrapper>(jsonData).Roads)
            Array.Find(_roads, road => road.Goal.Guid == saved.Goal)?.Restore(saved);
    }
}

/// <summary>A road out: its goal, how far it is, and what it is called.</summary>
public sealed class Road
{
    [Data] LocalizedText _name;

    /// <summary>The player knows of the road once it has this goal.</summary>
    [Data] Goal _goal;

    /// <summary>0 not begun, then its step, -1 closed.</summary>
    [Data] GlobalIntVariable _step;
    [Data] NodeFunction _open;

    /// <summary>What it is called among the outputs of the function that knows the ways out.</summary>
    [Data] string _way = "";

    /// <summary>Kept, since graphs ask for it all the time.</summary>
    string? _wayOpen;

    /// <summary>How far it has come, a text for each step.</summary>
    [Data] LocalizedText[] _reached = [];

    public LocalizedText Name => _name;
    public Goal Goal => _goal;
    public GlobalIntVariable Step => _step;
    public NodeFunction Open => _open;
    public int Steps => _reached.Length;
    internal string CanBegin => _way;
    internal string CanLeadOut => _wayOpen ??= _way + " open";

    /// <summary>The last step that it came to.</summary>
    public int Furthest { get; private set; } = 1;

    /// <summary>What the player knows: the last news, or that a road has closed which never was a goal.</summary>
    public RoadNews Told { get; private set; }

    public bool IsOpen => _step.Value > 0 && GoalManager.Instance!.ActiveGoals.Contains(_goal);
    public bool IsClosed => _step.Value < 0 || Told == RoadNews.Closed;

    internal int Lacks => Steps - Reach;
    internal LocalizedText Reached => _reached[Reach - 1];

    int Reach => Math.Clamp(_step.Value > 0 ? _step.Value : Furthest, 1, Steps);

    internal RoadNews Watch(bool canLeadOut)
    {
        if (_step.Value > 0) Furthest = _step.Value;
        bool isOver = IsOpen && !canLeadOut;
        if (isOver) GoalManager.Instance!.MarkGoalAsFailed(_goal);
        var now = isOver || IsClosed ? RoadNews.Closed : IsOpen ? RoadNews.Opened : RoadNews.None;
        if (now == Told) return RoadNews.None;
        bool wasTold = Told == RoadNews.Opened;
        Told = now;
        if (now == RoadNews.Opened || wasTold) return now;
        // Nothing is crossed off that has never stood among the goals, or only since this evening.
        return isOver ? RoadNews.ClosedAtOnce : RoadNews.None;
    }

    internal void Forget() => (Furthest, Told) = (1, RoadNews.None);
    internal void Restore(RoadWrapper saved) => (Furthest, Told) = (saved.Furthest, saved.Told);
}

public enum RoadNews
{
    None = 0,
    Opened = 1,
    Closed = 2,

    /// <summary>On the evening on which it had opened. Saved as closed.</summary>
    ClosedAtOnce = 3,
}

public sealed class RoadsWrapper
{
    public List<RoadWrapper> Roads = [];
}

/// <summary>A road by the GUID of its goal, how far it came, and what the player has been told of it.</summary>
public sealed class RoadWrapper
{
    public string Goal = "";
    public int Furthest = 1;
    public RoadNews Told;
}
