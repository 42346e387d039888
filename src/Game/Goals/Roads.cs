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

    /// <summary>The output of that function that tells whether there is somebody who can be sent.</summary>
    [Data] string _company = "";

    /// <summary>What ends a stay well, while a road is open.</summary>
    [Data] LocalizedText _isOpen;

    /// <summary>
    /// The same before that, by how many roads there are to name: one or more with things of ours that could open them, else none or more
    /// with what they would take.
    /// </summary>
    [Data] LocalizedText[] _isAtHand = [], _isNotAtHand = [];

    /// <summary>
    /// How near the way out was in a run that is lost. All but the last have a place for the name, the first also for how far it had come.
    /// </summary>
    [Data] LocalizedText _wasOpen, _wasClosed, _wasAtHand, _wasNone;

    public IReadOnlyList<Road> All => _roads;
    internal GlobalIntVariable Opened => _opened;
    internal NodeFunction Ways => _ways;
    internal string Company => _company;
    internal bool CanNameAll => _isAtHand.Length == _roads.Length && _isNotAtHand.Length == _roads.Length + 1;

    /// <summary>What ends this stay well, as it is true today, and what fills its places. None in a game that has its own end.</summary>
    public (LocalizedText Text, LocalizedText[] Terms)? Outlook
    {
        get
        {
            if (_ownStory.Value) return null;
            if (Array.Exists(_roads, road => road.IsOpen)) return (_isOpen, []);
            LocalizedText[] ours = [.. AtHand.Select(road => road.OurThing).OfType<RoadThing>().Select(thing => thing.Name)];
            if (ours.Length > 0) return (_isAtHand[ours.Length - 1], ours);
            LocalizedText[] kinds = [.. from road in _roads where road.Step.Value == 0 && (!road.TakesCompany || Is(_company)) select road.Takes];
            return (_isNotAtHand[kinds.Length], kinds);
        }
    }

    /// <summary>
    /// Who comes for us next, in full and as briefly as for whoever leaves tonight, and in how many days. None before a day has been announced.
    /// </summary>
    public (LocalizedText Text, LocalizedText Brief, int Days)? Due =>
        _roads.MinBy(road => road.DaysLeft) is { DaysLeft: { } days } next ? (next.Due, next.Missed, days) : null;

    /// <summary>
    /// How near the way out was, for the road whose day has been announced, else for the one that lacks least. None in a game that has its
    /// own end.
    /// </summary>
    public (LocalizedText Text, LocalizedText[] Terms)? Nearest
    {
        get
        {
            if (_ownStory.Value) return null;
            if (_roads.Where(road => road.IsOpen).MinBy(road => (road.DaysLeft ?? int.MaxValue, road.Lacks)) is { } open)
                return (_wasOpen, [open.Name, open.Reached]);
            if (_roads.Where(road => road.IsClosed && GoalManager.Instance!.IsGoalFailed(road.Goal)).MinBy(road => road.Lacks) is { } closed)
                return (_wasClosed, [closed.Name]);
            return AtHand.FirstOrDefault() is { } begins ? (_wasAtHand, [begins.Name]) : (_wasNone, []);
        }
    }

    /// <summary>Those that something here could open. Their first event may be on the way already, of which nobody knows.</summary>
    Road[] AtHand
    {
        get
        {
            _ways.Execute(null);
            return Array.FindAll(_roads, road => Is(road.CanBegin) || Is(road.CanLeadOut));
        }
    }

    /// <summary>
    /// Which roads have opened or closed since this was asked last. One that can no longer lead out is crossed off the goals, and stands
    /// there again when it can. One that has closed before it was a goal is no news.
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

    /// <summary>What opens it: what kind of thing, and those that there are.</summary>
    [Data] LocalizedText _takes;
    [Data] RoadThing[] _things = [];

    /// <summary>It leads nowhere when there is nobody to send.</summary>
    [Data] bool _takesCompany;

    /// <summary>What it is called among the outputs of the function that knows the ways out.</summary>
    [Data] string _way = "";

    /// <summary>Kept, since graphs ask for it all the time.</summary>
    string? _wayOpen;

    /// <summary>Knows how the road stands within its step.</summary>
    [Data] NodeFunction _standing;
    [Data] RoadStep[] _steps = [];

    /// <summary>What it takes at every step. A road may have none.</summary>
    [Data] RoadStanding[] _lacking = [];

    /// <summary>With it somebody comes for the family. It is scheduled when that day is announced.</summary>
    [Data] ReportEvent _arrival;

    /// <summary>What "Intentions" says from then on, then "Outings" and "Who goes". Each text has a place for the days that are left.</summary>
    [Data] RoadStanding[] _announced = [], _due = [];
    [Data] LocalizedText _missed;

    public LocalizedText Name => _name;
    public Goal Goal => _goal;
    public GlobalIntVariable Step => _step;
    public NodeFunction Open => _open;
    internal NodeFunction Standing => _standing;
    internal IReadOnlyList<RoadStep> Steps => _steps;

    /// <summary>What is not said by step, each with the name of its field. Only the first may be empty.</summary>
    internal (string Field, RoadStanding[] Texts)[] AtAnyStep => [("_lacking", _lacking), ("_announced", _announced), ("_due", _due)];
    internal LocalizedText Takes => _takes;

    /// <summary>Of those that open it, the first that we have; a whole one before a broken one.</summary>
    internal RoadThing? OurThing =>
        Array.Find(_things, static thing => thing is { IsOurs: true, IsWhole: true }) ?? Array.Find(_things, static thing => thing.IsOurs);
    internal bool TakesCompany => _takesCompany;
    internal string CanBegin => _way;
    internal string CanLeadOut => _wayOpen ??= _way + " open";

    /// <summary>The last step that it came to.</summary>
    public int Furthest { get; private set; } = 1;

    /// <summary>What the player knows: the last news, or that a road has closed which never was a goal.</summary>
    public RoadNews Told { get; private set; }

    public bool IsOpen => _step.Value > 0 && GoalManager.Instance!.ActiveGoals.Contains(_goal);
    public bool IsClosed => _step.Value < 0 || Told == RoadNews.Closed;

    /// <summary>
    /// How an open road stands today: what comes next, what is missing, and what can be done about it. Each text has a number. That of the day
    /// on which somebody comes has a second one: 1 if whoever is out may be back too late for it.
    /// </summary>
    internal IEnumerable<(LocalizedText Text, List<int> Numbers)> Outlook
    {
        get
        {
            yield return DaysLeft is { } days ? (Today(_announced), [days, IsSomebodyLate(days) ? 1 : 0])
                : (Today(_steps[Reach - 1].Stands), [_step.Value]);
            if (_lacking.Length > 0) yield return (Today(_lacking), [_step.Value]);
        }
    }

    internal LocalizedText Due => Today(_due);
    internal LocalizedText Missed => _missed;

    /// <summary>Until somebody comes for the family, 0 on that very day. None before it has been announced.</summary>
    internal int? DaysLeft => SchedulerManager.Instance!.Scheduler.DaysUntil(_arrival);

    /// <summary>The share of its steps that is left. Of two equal ones the road with more steps is nearer, since each of them is shorter.</summary>
    internal (float Share, int Steps) Lacks => (1 - (float)Reach / _steps.Length, -_steps.Length);
    internal LocalizedText Reached => _steps[Reach - 1].Reached;

    /// <summary>The first that holds.</summary>
    LocalizedText Today(IEnumerable<RoadStanding> texts)
    {
        _standing.Execute(null);
        return texts.First(one => one.If.Length == 0 || _standing.GetOutputValue(one.If) is true).Text;
    }

    /// <summary>They left when the day had been announced already. Whoever comes home on that very evening is in time.</summary>
    static bool IsSomebodyLate(int days) => ExpeditionManager.Instance!.GetExpeditionCharacter() is var traveller && traveller != null
        && ExpeditionManager.Instance.DueBy(traveller) > EndOfDayManager.Instance!.AcutalDay + days + 1;

    int Reach => Math.Clamp(_step.Value > 0 ? _step.Value : Furthest, 1, _steps.Length);

    internal RoadNews Watch(bool canLeadOut)
    {
        if (_step.Value > 0) Furthest = _step.Value;
        var goals = GoalManager.Instance!;
        bool isOver = IsOpen && !canLeadOut;
        if (isOver) goals.MarkGoalAsFailed(_goal);
        // Whoever was missing for it was only overdue. A road that has ended by itself has no step any more.
        bool isBack = canLeadOut && _step.Value > 0 && goals.FailedGoals.Remove(_goal);
        if (isBack) goals.AddActiveGoal(_goal);
        var now = isOver || IsClosed && !isBack ? RoadNews.Closed : IsOpen ? RoadNews.Opened : RoadNews.None;
        if (now == Told) return RoadNews.None;
        bool wasTold = Told == RoadNews.Opened;
        Told = now;
        if (isBack) return RoadNews.OpenedAgain;
        if (now == RoadNews.Opened || wasTold) return now;
        // Nothing is crossed off that has never stood among the goals, or only since this evening.
        return isOver ? RoadNews.ClosedAtOnce : RoadNews.None;
    }

    internal void Forget() => (Furthest, Told) = (1, RoadNews.None);
    internal void Restore(RoadWrapper saved) => (Furthest, Told) = (saved.Furthest, saved.Told);
}

/// <summary>What the book says of a step: how far that was, and how it stands. Of the latter the first text counts that holds.</summary>
public sealed class RoadStep
{
    [Data] LocalizedText _reached;
    [Data] RoadStanding[] _stands = [];

    internal LocalizedText Reached => _reached;
    internal IReadOnlyList<RoadStanding> Stands => _stands;
}

/// <summary>A text that holds if an output of the road's function is true. Without one it always does.</summary>
public sealed class RoadStanding
{
    [Data] string _if = "";
    [Data] LocalizedText _text;

    internal string If => _if;
    internal LocalizedText Text => _text;
}

/// <summary>A thing that opens a road, and what it is called within a sentence.</summary>
public sealed class RoadThing
{
    [Data] IItem _item;
    [Data] LocalizedText _name;

    public LocalizedText Name => _name;

    /// <summary>Also while a traveller has it along.</summary>
    internal bool IsOurs => _item.BaseRuntimeData.IsAvailable || _item.BaseRuntimeData.IsOnExpedition;
    internal bool IsWhole => !_item.IsDamaged();
}

public enum RoadNews
{
    None = 0,
    Opened = 1,
    Closed = 2,

    /// <summary>On the evening on which it had opened. Saved as closed.</summary>
    ClosedAtOnce = 3,

    /// <summary>It had been crossed off. Saved as opened.</summary>
    OpenedAgain = 4,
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
