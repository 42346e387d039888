using Ostrel.Kovrel.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>
/// Somebody who plays the open house frame by frame, through <see cref="Steering"/> alone. Runners read what a player sees: places,
/// the outlined target, the hands and the watch. They draw from a source of their own. Each kind decides where to go next.
/// </summary>
public abstract class Runner(Steering steering, int seed)
{
    public static readonly IReadOnlyDictionary<string, Func<Steering, int, Runner>> Kinds =
        new Dictionary<string, Func<Steering, int, Runner>>
        {
            ["good"] = (steering, seed) => new GoodRunner(steering, seed),
            ["average"] = (steering, seed) => new AverageRunner(steering, seed),
            ["poor"] = (steering, seed) => new PoorRunner(steering, seed),
        };

    /// <summary>Metres from the hatch at which a runner feels inside its ring, and what it leaves unused of a thing's reach.</summary>
    const float HatchReach = 1.9f, SpareReach = 0.2f;

    /// <summary>Metres by which it wants a listed thing nearer than its neighbours.</summary>
    const float SpareAim = 0.08f;

    /// <summary>Metres. Any nearer, and it would run over the thing.</summary>
    const float Closest = 0.7f;

    /// <summary>Degrees within which a thing or the hatch is ahead.</summary>
    const float Ahead = 40;

    /// <summary>Seconds of getting nowhere before it tries to go round, and for which it then holds that course.</summary>
    const float Patience = 0.4f, Swerve = 0.45f;

    readonly Dictionary<ScavengeItemController, Way> _ways = [];
    readonly GameFlow _flow = GlobalTools.GetController<GameFlow>()!;
    readonly PlayerInteraction _figure = GlobalTools.GetPlayerInteraction()!;
    readonly Animator _clips = GlobalTools.GetPlayer()!.Get<Animator>()!;
    readonly Progress _progress = new();
    ScavengeItemController? _reachedFor, _shunned;
    double _siren = double.NaN, _wakes, _holdsCourseUntil, _swervesUntil, _inReachSince = double.NaN;
    float _course;
    Vector3 _swervedAt = new(float.MaxValue);

    /// <summary>Where it is going: for a thing, or else to the end of the way.</summary>
    protected sealed record Errand(Way Way, ScavengeItemController? Thing = null);

    /// <summary>Hears what it does, a sentence at a time.</summary>
    public event Action<string>? Tells;

    public FloorGrid Grid { get; } = new();
    public Steering Steering => steering;

    /// <summary>What it believes to hold, and to have thrown down the hatch.</summary>
    public List<ScavengeItem> Held { get; } = [];
    public List<ScavengeItem> Delivered { get; } = [];

    /// <summary>When set it fetches these and nothing else. A thing that is wanted twice stands here twice.</summary>
    public IReadOnlyList<ScavengeItem>? List { get; set; }

    /// <summary>It stands at the hatch with empty hands, and will not leave again.</summary>
    public bool IsDone => Current?.Way == Home && Held.Count == 0 && _figure.IsPlayerNearShelter();

    public Way Home => field ??= new(Grid, GlobalTools.GetShelter()!.Position, HatchReach);

    protected Random Mind { get; } = new(seed);
    protected Errand? Current { get; set; }
    protected Vector3 Position => _figure.Position;
    protected int FreeSlots => _flow.HandsController.FreeSlots;
    protected bool HasSirenGone => _flow.GameRunning;

    protected virtual bool MayGrab => HasSirenGone;

    /// <summary>Seconds, as the watch shows them.</summary>
    protected float TimeLeft => _flow.TheWatch.GameTime - (double.IsNaN(_siren) ? 0 : (float)(Clock.Time - _siren));

    /// <summary>Seconds between seeing and doing. For so long it also holds a course before it corrects it.</summary>
    protected abstract float Reaction { get; }

    /// <summary>Seconds that it needs after a grab or a drop to make up its mind.</summary>
    protected virtual float Ponders => 0;

    /// <summary>Degrees off its course at which it runs. Beyond them it turns on the spot.</summary>
    protected abstract float RunsWithin { get; }

    /// <summary>What is still to be had and is wanted, whether it fits or not.</summary>
    protected IEnumerable<ScavengeItemController> Things => ScavengeItemManager.Instance!.ScavengeItems
        .Where(thing => thing != null && thing.CanBePickedUp && thing != _shunned && Missing(thing.ScavengeItem) > 0);

    public Way WayTo(ScavengeItemController thing) =>
        _ways.TryGetValue(thing, out var way) ? way : _ways[thing] = NewWayTo(thing);

    /// <summary>Sets the controls for a frame of that length.</summary>
    public void Play(float seconds)
    {
        if (HasSirenGone && double.IsNaN(_siren))
        {
            _siren = Clock.Time;
            Reconsider("The siren.");
        }
        Look();
        // Whoever reacts does so when the figure has finished its lunge or its throw.
        if (IsBusy) (_wakes, _inReachSince) = (Clock.Time + Reaction + Ponders, double.NaN);
        if (Clock.Time < _wakes)
        {
            Dither(seconds);
            return;
        }
        Current ??= Choose();
        if (!HasArrived(Current)) Follow(Current.Way, seconds);
        else if (Current.Thing != null) Grab(Current.Thing, seconds);
        else if (Current.Way == Home) Drop(seconds);
        else Reconsider(null);
    }

    /// <summary>After the frame: sees what has become of it.</summary>
    public void NoteHands()
    {
        int weight = _flow.HandsController.Slots - FreeSlots, known = Held.Sum(item => item.Weight);
        if (weight > known && _reachedFor != null)
        {
            Held.Add(_reachedFor.ScavengeItem);
            _shunned = null;
            Reconsider($"Grabs {_reachedFor.ScavengeItem.ObjectName}.");
        }
        else if (weight < known)
        {
            Delivered.AddRange(Held);
            Held.Clear();
            Reconsider($"Drops {known} slots.");
        }
        if (_reachedFor == null || _reachedFor.Object.Active) return;
        if (_reachedFor.IsCharacter)
        {
            Grid.Refresh(_reachedFor.Position);
            _ways.Clear();
        }
        _reachedFor = null;
    }

    /// <summary>Asked whenever the last errand is over.</summary>
    protected abstract Errand Choose();

    /// <summary>In every frame. It may change <see cref="Current"/>.</summary>
    protected virtual void Look() { }

    /// <summary>The degrees by which it turns when it ought to turn by these.</summary>
    protected virtual float Turn(float degrees) => degrees;

    protected int Count(ScavengeItem item) => Held.Count(one => one == item) + Delivered.Count(one => one == item);

    protected int Missing(ScavengeItem item) => List is null ? int.MaxValue : List.Count(one => one == item) - Count(item);

    protected bool Fits(ScavengeItemController thing) => _flow.HandsController.WillItemFit(thing.ScavengeItem);

    /// <summary>For the nearest wanted thing that fits; null when there is none.</summary>
    protected Errand? Nearest() => Things.Where(Fits).Select(thing => new Errand(WayTo(thing), thing))
        .Where(errand => float.IsFinite(errand.Way.MetresFrom(Position))).MinBy(errand => errand.Way.MetresFrom(Position));

    /// <summary>With a list it aims: where it can, it goes on until nothing unwanted is nearer than the thing.</summary>
    Way NewWayTo(ScavengeItemController thing)
    {
        float reach = thing.MaxReachDistance - SpareReach;
        if (List is null) return new(Grid, thing.Position, reach);
        Vector3[] unwanted = [.. ScavengeItemManager.Instance!.ScavengeItems
            .Where(one => one != null && one.CanBePickedUp && !List.Contains(one.ScavengeItem)).Select(one => one.Position)];
        var aimed = new Way(Grid, thing.Position, reach,
            place => unwanted.All(other => FloorGrid.Between(place, other) > FloorGrid.Between(place, thing.Position) + SpareAim));
        return float.IsFinite(aimed.MetresFrom(Position)) ? aimed : new(Grid, thing.Position, reach);
    }

    void Reconsider(string? why)
    {
        if (why is not null) Tells?.Invoke(why);
        (Current, _wakes, _inReachSince) = (null, Clock.Time + Reaction, double.NaN);
    }

    void Dither(float seconds)
    {
        steering.Steer(0, forward: false, seconds);
        _progress.Note(Position, pushing: false);
    }

    bool HasArrived(Errand errand) =>
        errand.Way.MetresFrom(Position) == 0 || (errand.Thing != null && _figure.CurrentTarget == errand.Thing)
        || (errand.Way == Home && Held.Count > 0 && _figure.IsPlayerNearShelter());

    void Follow(Way way, float seconds)
    {
        if (_progress.Note(Position, steering.IsPushing) > Patience + Reaction && Clock.Time > _swervesUntil + Patience)
        {
            // In a corner both sides are blocked, and the way out is back.
            bool cornered = FloorGrid.Between(Position, _swervedAt) < Progress.Somewhere;
            _course = Heading + (Mind.Next(2) == 0 ? -1 : 1) * (Mind.Next(60, 120) + (cornered ? 60 : 0));
            _swervesUntil = _holdsCourseUntil = Clock.Time + (cornered ? 2.5f : 1) * Swerve;
            _swervedAt = Position;
            Tells?.Invoke("Gets nowhere, and swerves.");
        }
        if (Clock.Time >= _holdsCourseUntil)
            (_course, _holdsCourseUntil) = (Heading + Turn(Off(way.AimFrom(Position))), Clock.Time + Reaction);
        float off = Shortest(_course - Heading);
        steering.Steer(off, Clock.Time < _swervesUntil || Math.Abs(off) < RunsWithin, seconds);
    }

    void Grab(ScavengeItemController thing, float seconds)
    {
        var target = _figure.CurrentTarget;
        float off = Off(thing.Position), waited = Waited();
        // Something nearer may take the outline. A step closer often helps; else it will do as well, if it is wanted.
        bool edges = target != thing && Math.Abs(off) < Ahead && MayGrab && waited < 1
            && FloorGrid.Between(Position, thing.Position) > Closest;
        steering.Steer(off, edges, seconds);
        if (!MayGrab) return;
        if (target != null && waited >= Reaction && (target == thing || (waited > 1 && Fits(target) && Missing(target.ScavengeItem) > 0)))
        {
            _reachedFor = target;
            steering.Interact();
        }
        else if (waited > 2 + Reaction)
        {
            _shunned = thing;
            Reconsider($"Cannot get at {thing.ScavengeItem.ObjectName}.");
        }
    }

    void Drop(float seconds)
    {
        float off = Off(Home.Place);
        steering.Steer(off, forward: false, seconds);
        if (Held.Count > 0 && Math.Abs(off) < Ahead && Waited() >= Reaction) steering.Interact();
    }

    /// <summary>Seconds since it has come to the end of its errand.</summary>
    float Waited()
    {
        if (double.IsNaN(_inReachSince)) _inReachSince = Clock.Time;
        _progress.Note(Position, pushing: false);
        return (float)(Clock.Time - _inReachSince);
    }

    bool IsBusy => _clips.Bool(ThirdPersonController.GRABBING_ANIM_PARAM) || _clips.Bool(ThirdPersonController.DROPPING_ANIM_PARAM);

    float Heading => HeadingOf(_figure.Object.Forward);

    /// <summary>Degrees to the right.</summary>
    float Off(Vector3 place) => Shortest(HeadingOf(place - Position) - Heading);

    static float HeadingOf(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    static float Shortest(float degrees) => MathF.IEEERemainder(degrees, 360);
}
