using System.Globalization;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Watches a runner frame by frame for what must never happen in a house. Each fault is told once, with its place.</summary>
public sealed class Referee(Runner runner, Action<string> fault)
{
    /// <summary>Seconds.</summary>
    const float StuckAfter = 2, HiddenAfter = 0.2f;

    /// <summary>Metres. The middle of a piece that lies flat is never deeper than that.</summary>
    const float BelowFloor = -0.3f, HeadHeight = 1.45f, HasNoArrow = 4;

    /// <summary>Metres to each side, up, and to the front and back.</summary>
    const float RunnerWidth = 0.25f, RunnerHeight = 1.7f, RunnerDepth = 0.15f;

    /// <summary>Seconds and degrees within which the arrow does not turn round while the runner turns by less than the last.</summary>
    const float TurnsWithin = 0.25f, TurnsBy = 100, Straight = 10;

    /// <summary>Frames between two looks at what the arrow covers.</summary>
    const int Blinks = 6;

    /// <summary>What is larger than this share of the picture lies over all of it, as the dark of a challenge.</summary>
    const float Everywhere = 0.4f;

    readonly SceneObject _figure = GlobalTools.GetPlayer()!;
    readonly List<Body> _bodies = Find.All<Body>();
    readonly List<Cutaway> _walls = Find.All<Cutaway>();
    readonly Progress _progress = new();
    readonly HashSet<object> _told = [];
    readonly List<Image> _images = Find.All<Canvas>().FindAll(one => one.Object.Get<NoiseRings>() == null)
        .SelectMany(one => one.Object.GetAllBelow<Image>(inactive: true)).Distinct().ToList();
    readonly Queue<(double Time, float Arrow, float Runner)> _turns = [];
    double _headSeenAt = Clock.Time;
    int _frame;

    public void Watch()
    {
        var place = _figure.Position;
        if (_progress.Note(place, runner.Steering.IsPushing) > StuckAfter)
            Tell(_progress, $"The runner has pushed for {StuckAfter} s without getting {Progress.Somewhere} m further", place);

        var plot = runner.Grid.Plot;
        // A piece that has been kicked down the hatch falls with its body switched off.
        foreach (var body in _bodies.Where(one => one != null && one.SwitchedOn))
        {
            var at = body.Position;
            if (at.Y < BelowFloor) Tell(body, $"\"{body.Object.ObjectName}\" is below the floor", at);
            if (at.X < plot.Min.X || at.X > plot.Max.X || at.Z < plot.Min.Z || at.Z > plot.Max.Z)
                Tell(body, $"\"{body.Object.ObjectName}\" is off the plot", at);
        }

        var camera = Camera.Main;
        var wall = camera == null ? null : _walls.Find(one => one.Hides(camera.Position, place + Vector3.UnitY * HeadHeight));
        if (wall == null) _headSeenAt = Clock.Time;
        else if (Clock.Time - _headSeenAt > HiddenAfter)
            Tell(wall, $"\"{wall.Object.Parent!.ObjectName}\" has hidden the player's head for over {HiddenAfter} s", place);
        if (camera != null) WatchArrow(camera, place);
    }

    void WatchArrow(Camera camera, Vector3 place)
    {
        var hanging = GlobalTools.GetShelter()!.Arrow;
        var look = hanging == null ? null : hanging.Object.GetBelow<MeshRenderer>();
        if (look == null || !look.Object.ActiveInScene)
        {
            _turns.Clear();
            return;
        }
        var shape = look.Shape!.Bounds;
        Vector3 top = camera.ToPicture(look.Object.ToWorld(shape.Center with { Y = shape.Max.Y })),
            tip = camera.ToPicture(look.Object.ToWorld(shape.Center with { Y = shape.Min.Y }));
        WatchTurn((tip - top).AsVector2(), place);
        if (++_frame % Blinks != 0) return;
        // It is about as wide as it is long, whichever way it points.
        var (middle, half) = ((top + tip).AsVector2() / 2, new Vector2(Vector2.Distance(top.AsVector2(), tip.AsVector2()) / 2));
        var arrow = Rect.Between(middle - half, middle + half);
        if (SeenBox.Of(camera, place, RunnerWidth, RunnerHeight, RunnerDepth) is { } seen && arrow.Overlaps(seen))
            Tell("over", $"The arrow lies over the runner", place);

        var goal = hanging!.Over;
        if (goal == null || FloorGrid.Between(goal.Position, place) <= HasNoArrow) return;
        if (arrow.X < 0 || arrow.Y < 0 || arrow.Right > Screen.Width || arrow.Top > Screen.Height)
            Tell("out", $"The arrow is outside the picture", place);
        var cover = _images.Find(one => one != null && one.SwitchedOn && one.Object.ActiveInScene && one.Alpha > 0
            && one.Box.Pixels is var area && area.Contains(middle) && area.Width * area.Height < Everywhere * Screen.Width * Screen.Height);
        if (cover != null) Tell("behind", $"The arrow lies behind \"{cover.Object.ObjectName}\"", place);
    }

    void WatchTurn(Vector2 points, Vector3 place)
    {
        var now = (Time: Clock.Time, Arrow: float.RadiansToDegrees(MathF.Atan2(points.Y, points.X)), Runner: _figure.WorldAngles.Y);
        while (_turns.TryPeek(out var oldest) && now.Time - oldest.Time > TurnsWithin) _turns.Dequeue();
        if (_turns.Any(then => Between(then.Arrow, now.Arrow) > TurnsBy && Between(then.Runner, now.Runner) < Straight))
            Tell("turns", $"The arrow turns by more than {TurnsBy} degrees within {TurnsWithin} s although the runner does not", place);
        _turns.Enqueue(now);

        static float Between(float one, float other) => Math.Abs(MathF.IEEERemainder(one - other, 360));
    }

    public static string Words(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"x {place.X:0.0}, z {place.Z:0.0}");

    void Tell(object about, FormattableString sentence, Vector3 place)
    {
        if (_told.Add(about)) fault($"{sentence.ToString(CultureInfo.InvariantCulture)}, at {Words(place)}.");
    }
}
