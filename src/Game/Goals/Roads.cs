using Ostrel.Tolvane;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// All roads out of the shelter: the threads that can win a run. Whatever tells the player about them asks here, so a new road needs its
/// entry and nothing else. Remembers with the run how far each has come, also when it is closed.
/// </summary>
public class Roads : SavedAsset
{
    /// <summary>How many have opened. A function that counts one here opens a road.</summary>
    [Data] GlobalIntVariable _opened;

    /// <summary>A challenge or the drill is being played, which ends in its own way.</summary>
    [Data] GlobalBoolVariable _ownStory;
    [Data] Road[] _roads = [];

    /// <summary>What ends a stay well, and where the family stands: one of these is always true.</summary>
    [Data] LocalizedText _isOpen, _isAtHand, _isNotAtHand;

    /// <summary>How near the way out was in a run that is lost. The first has places for the name and for how far it had come.</summary>
    [Data] LocalizedText _wasOpen, _wasClosed, _wasNone;

    public IReadOnlyList<Road> All => _roads;
    internal GlobalIntVariable Opened => _opened;

    /// <summary>What ends this stay well, as it is true today. None in a game that has its own end.</summary>
    public LocalizedText Outlook => _ownStory.Value ? default
        : Array.Exists(_roads, road => road.IsOpen) ? _isOpen
        : Array.Exists(_roads, road => road.IsAtHand) ? _isAtHand : _isNotAtHand;

    /// <summary>One has begun, and can still lead out whoever is here.</summary>
    /// <param name="company">There is somebody who can be sent.</param>
    public bool AnyLeadsOut(bool company) => Array.Exists(_roads, road => road.Step.Value > 0 && road.IsPassable(company));

    /// <summary>One has not begun, and could with what is here.</summary>
    public bool AnyCanBegin(bool company) => Array.Exists(_roads, road => road.CanBegin(company));

    /// <summary>How near the way out was, for the road that lacks least. None in a game that has its own end.</summary>
    public (LocalizedText Text, LocalizedText[] Terms)? Nearest
    {
        get
        {
            if (_ownStory.Value) return null;
            if (_roads.Where(road => road.IsOpen).MinBy(road => road.Lacks) is { } open) return (_wasOpen, [open.Name, open.Reached]);
            if (_roads.Where(road => road.IsClosed).MinBy(road => road.Lacks) is { } closed) return (_wasClosed, [closed.Name]);
            return (_wasNone, []);
        }
    }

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

    /// <summary>Opens the road if the family has one of the things.</summary>
    [Data] NodeFunction _open;
    [Data] IItem[] _things = [];

    /// <summary>Up to this step somebody has to be sent; -1 when the road also leads out whoever is alone.</summary>
    [Data] int _needsCompany = -1;

    /// <summary>How far it has come, a text for each step.</summary>
    [Data] LocalizedText[] _reached = [];

    public LocalizedText Name => _name;
    public Goal Goal => _goal;
    public GlobalIntVariable Step => _step;
    public NodeFunction Open => _open;
    public int Steps => _reached.Length;

    /// <summary>The last step that it came to.</summary>
    public int Furthest { get; private set; } = 1;
    public RoadNews Told { get; private set; }

    public bool IsClosed => _step.Value < 0;
    public bool IsOpen => _step.Value > 0 && GoalManager.Instance!.ActiveGoals.Contains(_goal);

    /// <summary>
    /// The family has something with which the road could begin. Its first event may be on the way already, of which nobody knows.
    /// </summary>
    public bool IsAtHand => !IsClosed && !IsOpen && Array.Exists(_things, IsOwned);

    public bool IsPassable(bool company) => company || _step.Value > _needsCompany;
    public bool IsNew(bool company) => _step.Value == 0 && IsPassable(company);
    public bool CanBegin(bool company) => IsNew(company) && Array.Exists(_things, IsOwned);

    internal IReadOnlyList<IItem> Things => _things;
    internal int Lacks => Steps - Reach;
    internal LocalizedText Reached => _reached[Reach - 1];

    int Reach => Math.Clamp(_step.Value > 0 ? _step.Value : Furthest, 1, Steps);

    /// <summary>What has become of the road since this was asked last.</summary>
    internal RoadNews Watch()
    {
        if (_step.Value > 0) Furthest = _step.Value;
        var now = IsClosed ? RoadNews.Closed : IsOpen ? RoadNews.Opened : RoadNews.None;
        if (now == Told) return RoadNews.None;
        return Told = now;
    }

    static bool IsOwned(IItem thing) => thing.BaseRuntimeData is { IsAvailable: true } or { IsOnExpedition: true };

    internal void Forget() => (Furthest, Told) = (1, RoadNews.None);
    internal void Restore(RoadWrapper saved) => (Furthest, Told) = (saved.Furthest, saved.Told);
}

public enum RoadNews { None = 0, Opened = 1, Closed = 2 }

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
