using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Takes the nearest thing that has been in the picture, and looks into another room when it knows of none.</summary>
public class AverageRunner(Steering steering, int seed) : Runner(steering, seed)
{
    const float RoomReach = 1.5f;

    /// <summary>Seconds for which it remembers what has been in the picture.</summary>
    const float Memory = 4;

    /// <summary>Metres a second at which it expects to get home.</summary>
    const float Speed = 4;

    readonly Dictionary<ScavengeItemController, double> _seenAt = [];
    bool _hasTurnedBack;
    float? _reserve;

    protected override float Reaction => 0.3f;
    protected override float RunsWithin => 15;
    protected override float Ponders => 0.8f;

    /// <summary>Seconds that it means to have left at the hatch; less than none when it misjudges.</summary>
    protected virtual float Reserve => _reserve ??= 0.5f + 2.5f * Mind.NextSingle();

    protected override Errand Choose()
    {
        if (_hasTurnedBack || FreeSlots == 0) return new(Home);
        var nearest = Things.Where(thing => Remembers(thing) && Fits(thing) && float.IsFinite(WayTo(thing).MetresFrom(Position)))
            .MinBy(thing => WayTo(thing).MetresFrom(Position));
        if (nearest != null && HasSirenGone) return new(WayTo(nearest), nearest);
        return Held.Count > 0 ? new(Home) : AnyRoom();
    }

    protected override void Look()
    {
        var camera = Camera.Main;
        foreach (var thing in Things.Where(thing => camera != null && IsInPicture(camera, thing.Position))) _seenAt[thing] = Clock.Time;
        if (_hasTurnedBack || !HasSirenGone || Home.MetresFrom(Position) / Speed + Reserve < TimeLeft) return;
        (_hasTurnedBack, Current) = (true, new(Home));
    }

    protected Errand AnyRoom()
    {
        var rooms = Find.All<LayoutTile>().Select(room => room.Position).Where(place => FloorGrid.Between(place, Position) > 2 * RoomReach)
            .OrderBy(place => FloorGrid.Between(place, Position) * (0.5f + Mind.NextSingle()));
        return new(rooms.Select(place => new Way(Grid, place, RoomReach)).FirstOrDefault(way => float.IsFinite(way.MetresFrom(Position)),
            Home));
    }

    bool Remembers(ScavengeItemController thing) => _seenAt.TryGetValue(thing, out double at) && Clock.Time - at <= Memory;

    /// <summary>Walls between camera and figure sink, so what the figure could see counts, too.</summary>
    bool IsInPicture(Camera camera, Vector3 place) =>
        camera.ToPicture(place) is { X: >= 0, Y: >= 0, Z: > 0 } pixel && pixel.X <= camera.PictureSize.X && pixel.Y <= camera.PictureSize.Y
        && Way.IsInSight(Position, place);
}
