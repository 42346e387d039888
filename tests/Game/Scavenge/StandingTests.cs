using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Whoever runs into a wall or a tall piece sees what has stopped him. Each plan stands far from the hatch, without loose pieces.</summary>
public class StandingTests
{
    /// <summary>Metres between two places from which one side is run against, and from the side to where the run begins.</summary>
    const float Apart = 0.5f, Away = 0.35f;

    /// <summary>Of the runner.</summary>
    const float Radius = 0.3f;

    static readonly Collider?[] Found = new Collider?[1];

    public static TheoryData<string> Plans =>
        [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content/templates/house/plans"))
            .Select(file => Path.GetFileNameWithoutExtension(file)!).Order()];

    [Theory, MemberData(nameof(Plans))]
    public void What_stops_the_runner_stands_at_its_full_height(string plan)
    {
        using var run = RunIn(plan);

        int tried = 0;
        var down = new List<string>();
        foreach (var piece in Find.All<Cutaway>().Where(piece => piece.Sinks))
        {
            bool isTried = false, isDown = false;
            var whole = piece.Object.Parent!;
            foreach (var box in whole.GetAll<BoxCollider>())
                foreach (var (from, way) in Approaches(box))
                {
                    run.Put(from, from + way);
                    // Long enough to get past an edge.
                    run.Wait(0.8);
                    if (Vector3.Dot(run.Player.Get<Body>()!.Velocity, way) > 0.1f || !IsInTheWay(box, run.Player.Position, way)) continue;
                    isTried = true;
                    isDown |= piece.Sunk > 0;
                }
            if (isTried) tried++;
            if (isDown) down.Add(whole.ObjectName);
        }
        Assert.True(tried >= 30, $"Only {tried} pieces can be reached.");
        Assert.True(down.Count == 0, $"Of {tried} pieces that stop him, {down.Count} are down: {string.Join(", ", down.Order())}");
    }

    /// <summary>The runner in that plan, with the key for forward held down.</summary>
    internal static HouseRun RunIn(string plan)
    {
        var run = new HouseRun([Yard.With(more: $$"""{ "template": "house/plans/{{plan}}", "position": [50, 0, 50] },""")]) { Frame = 1 / 30.0 };
        run.Launch(Yard.Scene, prepare: session => session.SetScavengeData(0, 100_000));
        run.WaitForSiren();
        foreach (var body in Find.All<Body>().Where(body => body.Object != run.Player)) body.Object.Active = false;
        run.Game.Hands.Hold(Key.W);
        return run;
    }

    /// <summary>Free places before each side of the box, with the direction that leads into it.</summary>
    static IEnumerable<(Vector3 From, Vector3 Way)> Approaches(BoxCollider box)
    {
        var solid = new Layers(~FloorGrid.Layer(HouseTags.Player).Bits);
        foreach (var side in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            var along = new Vector3(side.Z, 0, side.X);
            float half = Math.Abs(Vector3.Dot(along, box.Size)) / 2;
            int steps = (int)(half / Apart);
            for (int step = -steps; step <= steps; step++)
            {
                var local = box.Center + side * (box.Size / 2 + new Vector3(Away)) + along * step * Apart;
                var place = box.Object.ToWorld(local) with { Y = 0 };
                if (Physics.InSphere(place with { Y = 0.5f }, Radius, solid, Found) == 0
                    && Physics.InSphere(place with { Y = 1.3f }, Radius, solid, Found) == 0)
                    yield return (place, -box.Object.DirectionToWorld(side));
            }
        }
    }

    /// <summary>A tenth of a metre further on he would stand in it. He may have got past it, and now stand before something else.</summary>
    static bool IsInTheWay(BoxCollider box, Vector3 feet, Vector3 way)
    {
        var local = box.Object.ToLocal((feet + way * 0.1f) with { Y = 1 }) - box.Center;
        var outside = Vector3.Max(Vector3.Abs(local) - box.Size / 2, default) with { Y = 0 };
        return outside.Length() < Radius - 0.03f;
    }
}
