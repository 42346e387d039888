using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Whoever touches something with half of himself at most gets past it on his side of it.</summary>
public class PassingTests
{
    /// <summary>Metres a second, from where the run begins to where it is over, and seconds for which he may be held.</summary>
    const float Speed = 4.5f, Way = 2, Held = 0.5f;

    /// <summary>A door's post, a plant in a corner beside a door, and the foot of a bed by the wall. Each ends at x = 30 and begins at z = 0.</summary>
    static readonly Dictionary<string, string> Obstacles = new()
    {
        ["post"] = Box("Wall", new(31.5f, 1.1f, 0.1f), new(3, 2.2f, 0.2f)),
        ["plant"] = Box("Furniture", new(30.3f, 0.6f, 0.3f), new(0.6f, 1.2f, 0.6f)) + Box("Wall", new(31.5f, 1.1f, 0.7f), new(3, 2.2f, 0.2f)),
        ["bed"] = Box("Furniture", new(30.5f, 0.3f, 1), new(1, 0.6f, 2)) + Box("Wall", new(31.5f, 1.1f, 2.1f), new(3, 2.2f, 0.2f)),
    };

    [Theory]
    [InlineData("post", false)]
    [InlineData("post", true)]
    [InlineData("plant", false)]
    [InlineData("plant", true)]
    [InlineData("bed", false)]
    [InlineData("bed", true)]
    public void A_shoulder_or_half_a_body_gets_past_also_where_a_tin_stands_beside(string obstacle, bool hasTin)
    {
        using var run = Launch(Obstacles[obstacle] + (hasTin ? Yard.Place("food", 29.72f, 0.3f) + "," : ""));
        foreach (float touching in (float[])[0.1f, 0.2f, 0.3f, 0.35f])
        {
            Start(run, touching);
            double begun = Clock.Time;
            run.Until(() => run.Player.Position.Z > -1.5f + Way, atMost: 3);
            Assert.InRange(Clock.Time - begun, 0, Way / Speed + 0.1 + Held);
            run.Game.Hands.Release(Key.W);
        }
    }

    [Fact]
    public void Whoever_has_run_up_to_a_thing_stays_before_it_also_once_he_has_taken_it()
    {
        using var run = Launch(Obstacles["bed"] + """
            { "tag": "SpawnPoint", "position": [30.1, 0.6, 0.3], "components": [{ "type": "Spawner", "_template": "house/things/food" }] },
            """);
        Start(run, 0.3f);
        run.Wait(1.5);
        Assert.Equal(-0.3f, run.Player.Position.Z, 0.1);
        run.Interact();
        run.Wait(1.5);
        Assert.Single(run.Reach.Held);
        Assert.Equal(-0.3f, run.Player.Position.Z, 0.1);
    }

    static string Box(string layer, Vector3 middle, Vector3 size) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $$"""
        { "layer": "{{layer}}", "position": [{{middle.X}}, {{middle.Y}}, {{middle.Z}}],
          "components": [{ "type": "BoxCollider", "size": [{{size.X}}, {{size.Y}}, {{size.Z}}] }] },
        """);

    static HouseRun Launch(string more)
    {
        var run = new HouseRun([Yard.With(more: more)]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        return run;
    }

    /// <param name="touching">Metres of his width that are before the obstacle, of 0.6.</param>
    static void Start(HouseRun run, float touching)
    {
        var place = new Vector3(29.7f + touching, 0, -1.5f);
        run.Put(place, place + Vector3.UnitZ);
        run.Game.Hands.Hold(Key.W);
    }
}
