using System.Globalization;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Watches a runner frame by frame for what must never happen in a house. Each fault is told once, with its place.</summary>
public sealed class Referee(Runner runner, Action<string> fault)
{
    /// <summary>Seconds.</summary>
    const float StuckAfter = 2, HiddenAfter = 0.2f;

    /// <summary>Metres. The middle of a piece that lies flat is never deeper than that.</summary>
    const float BelowFloor = -0.3f, HeadHeight = 1.45f;

    readonly SceneObject _figure = GlobalTools.GetPlayer()!;
    readonly List<Body> _bodies = Find.All<Body>();
    readonly List<Cutaway> _walls = Find.All<Cutaway>();
    readonly Progress _progress = new();
    readonly HashSet<object> _told = [];
    double _headSeenAt = Clock.Time;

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
            Tell(wall, $"\"{wall.Object.ObjectName}\" has hidden the player's head for over {HiddenAfter} s", place);
    }

    public static string Words(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"x {place.X:0.0}, z {place.Z:0.0}");

    void Tell(object about, FormattableString sentence, Vector3 place)
    {
        if (_told.Add(about)) fault($"{sentence.ToString(CultureInfo.InvariantCulture)}, at {Words(place)}.");
    }
}
