/*
 * Runs small scenes through the physics: contacts and triggers, pushing, ray and sphere queries,
 * smooth movement and a camera that avoids walls. Scenes are put together as JSON text by a few
 * helpers and loaded by Open with a program file that sets up the layers. A test then ticks the
 * game, often through Walk, and reads what the feeler components heard or where things ended up.
 * Events and movement need ticks, while the queries answer at once from the current places.
 */
namespace Murrel.Tests;

/// <summary>Writes down whom it touches and who comes and goes.</summary>
public sealed class Feeler : Component, ITriggerEnter, ITriggerExit, IContactEnter, IContactStay
{
    public List<string> Heard { get; } = [];
    /// <summary>
    /// Counts the calls for lasting contacts, the floor's included.
    /// </summary>
    public int Stays { get; private set; }

    public void TriggerEnter(Collider other) => Heard.Add("in " + other.Object.ObjectName);
    public void TriggerExit(Collider other) => Heard.Add("out " + other.Object.ObjectName);

    public void ContactEnter(Contact contact)
    {
        // The floor is left out because the player stands on it throughout. For others the text
        // tells whether there is no body, a kinematic one or a movable one.
        if (contact.Other.Object.ObjectName != "Floor")
            Heard.Add(
                $"{contact.Other.Object.ObjectName} {(contact.Body == null ? "none" : contact.Body.Kinematic ? "kinematic" : "body")}");
    }

    public void ContactStay(Contact contact) => Stays++;
}

/// <summary>Puts whoever comes in somewhere else.</summary>
public sealed class Trapdoor : Component, ITriggerEnter
{
    /// <summary>
    /// Moves the visitor from within the callback, so the new place has to survive the physics that
    /// is reporting the entry.
    /// </summary>
    public void TriggerEnter(Collider other) => other.Object.Position = new(10, 1, 0);
}

public sealed class PhysicsTests
{
    /// <summary>
    /// One unit thick and centred at -0.5, so its top lies at height 0.
    /// </summary>
    const string Floor =
        """{ "name": "Floor", "position": [0, -0.5, 0], "components": [{ "type": "BoxCollider", "size": [40, 1, 40] }] }""";

    /// <summary>
    /// Without friction or rotation the capsule slides along the floor and stays upright, and
    /// without sleep it goes on reporting contacts while it stands still.
    /// </summary>
    const string Player = """
        { "name": "Player", "layer": "Player", "position": [0, 1, 0], "components": [
          { "type": "CapsuleCollider", "radius": 0.4 }, { "type": "Body", "mass": 5, "lockRotation": true, "sleeps": false, "friction": 0 },
            { "type": "Feeler" } ] }
        """;

    /// <summary>
    /// Layer 9 is set to meet only layer 10, which the test of layers relies on. The double dollar
    /// sign keeps single braces as JSON and takes only double ones as places to fill in.
    /// </summary>
    static TestGame Open(params string[] objects) => TestGame.Open("Yard", [
        ("scenes/Yard.json", $$"""{ "objects": [{{string.Join(",\n", objects)}}] }"""),
        ("program.json", """
            { "company": "A", "product": "B", "firstScene": "Yard", "canvasLayers": ["scene"],
              "layers": { "Default": 0, "Points": 9, "Player": 10 }, "meets": { "Points": ["Player"] } }
            """)]);

    /// <summary>
    /// What is passed as more goes straight after the collider in the list, so it must be empty or
    /// begin with a comma. Without a size the box is one unit wide, half a unit to each side.
    /// </summary>
    static string Box(string name, string position, string more = "", string layer = "Default") =>
        $$"""{ "name": "{{name}}", "layer": "{{layer}}", "position": {{position}}, "components": [{ "type": "BoxCollider" }{{more}}] }""";

    /// <summary>
    /// A trigger of two units a side, so one at z = 3 reaches from 2 to 4; its feeler records who
    /// comes in.
    /// </summary>
    static string Zone(string name, string position, string layer = "Default") =>
        $$"""
            { "name": "{{name}}", "layer": "{{layer}}", "position": {{position}},
              "components": [{ "type": "BoxCollider", "size": [2, 2, 2], "trigger": true }, { "type": "Feeler" }] }
            """;

    /// <summary>
    /// Looked up anew at each use, and only valid in a scene that holds the Player object.
    /// </summary>
    static Feeler Walker => Find.Named("Player")!.Get<Feeler>()!;

    static void Walk(TestGame game, Vector3 velocity, float seconds)
    {
        var body = Walker.Object.Get<Body>()!;
        for (int i = 0; i < seconds * 60; i++)
        {
            // Set again before each tick because contacts take speed away; the vertical part is
            // kept so that falling still works.
            body.Velocity = velocity with { Y = body.Velocity.Y };
            game.Tick();
        }
    }

    [Fact]
    public void A_body_that_is_switched_off_stays_where_it_is()
    {
        using var game = Open(Box("Crate", "[0, 5, 0]", """, { "type": "Body", "mass": 2 }"""));
        game.Run(0.2f);
        var crate = Find.Named("Crate")!;
        crate.Get<Body>()!.SwitchedOn = false;
        game.Tick();
        // Read after the tick that follows the switching off; from here on the height must stay
        // exactly equal.
        float height = crate.Position.Y;
        Assert.True(height < 5);
        game.Run(0.5f);
        Assert.Equal(height, crate.Position.Y);
    }

    [Fact]
    public void A_walker_that_a_zone_puts_elsewhere_stays_there()
    {
        using var game = Open(Floor, Player, Zone("Door", "[0, 1.5, 3]"));
        Find.Named("Door")!.Add<Trapdoor>();
        Walk(game, new(0, 0, 3), 1);
        // If the body wrote its old place back, X would return to 0. Z is not checked, as the walk
        // goes on after the jump.
        Assert.Equal(10, Walker.Position.X, 0.1f);
    }

    /// <summary>
    /// The thing's near side is at 2.5, and an unhindered walker would get to 6 in two seconds, so
    /// only a movable body can end beyond 3.5.
    /// </summary>
    [Theory]
    [InlineData(""", { "type": "Body", "mass": 2 }""", "body", true)]
    [InlineData("", "none", false)]
    [InlineData(""", { "type": "Body", "kinematic": true }""", "kinematic", false)]
    public void A_player_pushes_what_can_be_pushed_and_stays_upright(string body, string told, bool moves)
    {
        using var game = Open(Floor, Player, Box("Thing", "[0, 0.5, 3]", body));
        var thing = Find.Named("Thing")!;
        Walk(game, new(0, 0, 3), seconds: 2);
        // A single entry for two seconds of pushing: the contact must not break off and begin
        // again.
        Assert.Equal([$"Thing {told}"], Walker.Heard);
        Assert.True(Walker.Stays > 10);
        Assert.Equal(moves, thing.Position.Z > 3.5f);
        Assert.Equal(Vector3.UnitY, Walker.Object.Up);
        Assert.Equal(1, Walker.Position.Y, 0.03f);
    }

    [Fact]
    public void A_trigger_tells_both_sides_who_moves_in_and_out_and_nothing_else()
    {
        // The two zones overlap each other, and the wall reaches into both, yet none of these may
        // be heard since none has a body. The wall begins at x = 0.5, clear of the player's radius
        // of 0.4.
        using var game = Open(Floor, Player, Zone("Zone", "[0, 1, 3]"), Zone("Other", "[0, 1, 3]"), Box("Wall", "[1, 1, 3]"));
        var zone = Find.Named("Zone")!.Get<Feeler>()!;
        // 42 ticks at speed 3 bring the player to z = 2.1, just inside the zones that begin at 2.
        Walk(game, new(0, 0, 3), seconds: 0.7f);
        Assert.Equal(["in Player"], zone.Heard);
        // Sorted, because both zones are entered together and their order does not matter here.
        Assert.Equal(["in Other", "in Zone"], Walker.Heard.Order());

        zone.Object.Active = false;
        game.Tick();
        // A zone that goes off hears no exit, and one that comes back reports whoever stands in it
        // as new, but only with the next tick.
        zone.Object.Active = true;
        Assert.Equal(["in Player"], zone.Heard);
        game.Tick();
        Assert.Equal(["in Player", "in Player"], zone.Heard);

        // Being set elsewhere counts as leaving and coming in just as walking does.
        Walker.Object.Position = new(10, 1, 0);
        game.Tick();
        Assert.Equal("out Player", zone.Heard[^1]);
        Walker.Object.Position = new(0, 1, 3);
        game.Tick();
        Assert.Equal("in Player", zone.Heard[^1]);

        int heard = zone.Heard.Count;
        // Neither losing its body nor being destroyed makes the player leave or enter in the
        // zone's eyes, so the count stays.
        Destroy(Walker.Object.Get<Body>());
        game.Run(seconds: 0.1f);
        Destroy(Walker.Object);
        game.Run(seconds: 0.1f);
        Assert.Equal(heard, zone.Heard.Count);
    }

    [Fact]
    public void Layers_meet_as_the_program_says()
    {
        // The crate has a body and reaches into the zone, from z = 0.4 where the zone ends at 1,
        // so only the layers keep it from being heard.
        using var game = Open(Floor, Player, Zone("Point", "[0, 1, 0]", "Points"),
            Box("Crate", "[0.3, 0.5, 0.9]", """, { "type": "Body" }"""));
        game.Run(seconds: 0.1f);
        Assert.Equal(["in Player"], Find.Named("Point")!.Get<Feeler>()!.Heard);
    }

    [Fact]
    public void Rays_leave_out_what_holds_their_beginning_and_triggers_unless_asked()
    {
        using var game = Open(Box("Near", "[0, 0, 0]"), Zone("Zone", "[0, 0, 3]"), Box("Far", "[0, 0, 6]", layer: "Player"),
            Box("Last", "[0, 0, 9]"));
        // The ray begins inside Near and passes the trigger, so Far is first. The direction has
        // length 2, yet the distance comes back in world units: 6 less half a box is 5.5.
        Assert.True(Physics.Ray(Vector3.Zero, new(0, 0, 2), 100, Layers.All, out var hit));
        Assert.Equal(("Far", 5.5f, -Vector3.UnitZ), (hit.Collider.Object.ObjectName, hit.Distance, hit.Normal));
        Assert.True(Physics.Ray(Vector3.Zero, Vector3.UnitZ, 100, Layers.All, out hit, triggers: true));
        Assert.Equal("Zone", hit.Collider.Object.ObjectName);
        // Layer 0 is Default, which leaves out Far on layer 10; an endless ray is allowed.
        Assert.True(Physics.Ray(Vector3.Zero, Vector3.UnitZ, float.PositiveInfinity, Layers.Of(0), out hit));
        Assert.Equal("Last", hit.Collider.Object.ObjectName);
        // The line stops at its end point: 5 falls short of the face at 5.5, and 6 is beyond it.
        Assert.False(Physics.Line(Vector3.Zero, new(0, 0, 5), Layers.All));
        Assert.True(Physics.Line(Vector3.Zero, new(0, 0, 6), Layers.All));

        // Room for two although the ray crosses three boxes, so the nearest two must be kept, in
        // order.
        var hits = new Hit[2];
        Assert.Equal(2, Physics.RayAll(new(0, 0, -5), Vector3.UnitZ, 100, Layers.All, hits));
        Assert.Equal(["Near", "Far"], hits.Select(h => h.Collider.Object.ObjectName));
        var found = new Collider?[4];
        // The sphere reaches back to z = 6.35 and Far ends at 6.5, so they overlap by 0.15.
        Assert.Equal(1, Physics.InSphere(new(0, 0, 7.4f), 1.05f, Layers.Of(10), found));
        Assert.Equal("Far", found[0]!.Object.ObjectName);

        // Each coordinate is held within the box: x from 2 to 0.5, z from 3 to 5.5, while y = 0.3
        // is already inside. A point within the collider comes back unchanged.
        Assert.Equal(0, Vector3.Distance(new(0.5f, 0.3f, 5.5f), Physics.Nearest(found[0]!, new(2, 0.3f, 3))), 0.001f);
        Assert.Equal(found[0]!.Position, Physics.Nearest(found[0]!, found[0]!.Position));

        // Moved since the last step, and switched off.
        Find.Named("Last")!.Position = new(0, 0, 4);
        Assert.True(Physics.Ray(Vector3.Zero, Vector3.UnitZ, 100, Layers.All, out hit));
        Assert.Equal("Last", hit.Collider.Object.ObjectName);
        hit.Collider.SwitchedOn = false;
        Assert.True(Physics.Ray(Vector3.Zero, Vector3.UnitZ, 100, Layers.All, out hit));
        Assert.Equal("Far", hit.Collider.Object.ObjectName);

        // Each of these queries has already run above, so one-time costs are not counted; after
        // that, a hundred rounds may not allocate a single byte on this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            Physics.Ray(Vector3.Zero, Vector3.UnitZ, 100, Layers.All, out _);
            Physics.RayAll(new(0, 0, -5), Vector3.UnitZ, 100, Layers.All, hits);
            Physics.InSphere(new(0, 0, 7.4f), 1.05f, Layers.All, found);
            Physics.Nearest(found[0]!, Vector3.Zero);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_camera_behind_a_player_comes_closer_before_a_wall()
    {
        using var game = Open("""{ "name": "Player", "id": "player" }""",
            """
                { "name": "Camera", "components": [{ "type": "ThirdPersonCamera", "follow": "#player", "distance": 4, "pitch": 0,
                  "walls": ["Default"] }] }
                """,
            Box("Wall", "[0, 0, -20]"));
        game.Run(seconds: 1);
        var camera = Find.Named("Camera")!;
        // With the wall far behind, the camera keeps its full distance of 4.
        Assert.Equal(-4, camera.Position.Z, 0.01f);
        Find.Named("Wall")!.Position = new(0, 0.6f, -3);
        game.Run(seconds: 1);
        // The wall's near side is now at -2.5, and the camera stops 0.2 before it.
        Assert.Equal(-2.3f, camera.Position.Z, 0.01f);
    }

    [Fact]
    public void Bodies_move_evenly_at_any_frame_rate()
    {
        using var game = Open("""{ "name": "Sled", "components": [{ "type": "SphereCollider" }, { "type": "Body", "gravity": false }] }""");
        var sled = Find.Named("Sled")!;
        sled.Get<Body>()!.Velocity = new(3, 0, 0);
        // Lets the movement settle before it is measured.
        for (int i = 0; i < 10; i++) game.Tick(1 / 144.0);
        for (int i = 0; i < 300; i++)
        {
            float before = sled.Position.X;
            game.Tick(1 / 144.0);
            // Each frame must cover its own share, about 0.0208. A place that changed only with
            // longer physics steps would stand still in some frames and leap in others.
            Assert.Equal(3 / 144f, sled.Position.X - before, 0.0005f);
        }
    }

    [Fact]
    public void A_body_falls_where_it_was_put_and_turns_about_its_middle()
    {
        // The collider sits on a child and belongs to the body above it. Its box is two high and
        // centred one above the lamp, so the lamp's own origin is at its foot and comes to rest at
        // height 0.
        using var game = Open(Floor, """
            { "name": "Lamp", "position": [5, 3, 0], "components": [{ "type": "Body", "mass": 2 }],
              "children": [{ "position": [0, 1, 0], "components": [{ "type": "BoxCollider", "size": [0.4, 2, 0.4] }] }] }
            """);
        var lamp = Find.Named("Lamp")!;
        game.Run(seconds: 2);
        Assert.Equal(new(5, 0, 0), lamp.Position, (a, b) => Vector3.Distance(a, b) < 0.03f);
        lamp.Position = new(0, 1, 2);
        // The new place can be read at once, before any physics has run.
        Assert.Equal(new(0, 1, 2), lamp.Position);
        game.Run(seconds: 2);
        Assert.Equal(new(0, 0, 2), lamp.Position, (a, b) => Vector3.Distance(a, b) < 0.1f);
        lamp.Get<Body>()!.Hit(new(0, 0, 12));
        // Tilted by 60 degrees, the middle is far outside the narrow foot, so the lamp falls over
        // and its up direction ends nearly level.
        lamp.Get<Body>()!.TurnTo(Angles.ToRotation(new(60, 0, 0)));
        game.Run(seconds: 2);
        Assert.InRange(lamp.Up.Y, -0.1f, 0.2f);
    }

    [Theory]
    [InlineData("false", true)]
    [InlineData("true", false)]
    public void Only_a_piece_that_need_not_stay_out_of_walls_is_pressed_through_one(string staysOut, bool through)
    {
        using var game = Open(Floor,
            """{ "name": "Wall", "position": [2, 1, 0], "components": [{ "type": "BoxCollider", "size": [0.1, 2, 9] }] }""",
            Box("Press", "[0, 0.5, 0]", """, { "type": "Body", "kinematic": true }"""),
            $$"""
            { "name": "Plate", "position": [1, 0.5, 0], "components": [{ "type": "BoxCollider", "size": [0.2, 0.2, 0.2] },
              { "type": "Body", "gravity": false, "staysOutOfWalls": {{staysOut}} }] }
            """);
        var plate = Find.Named("Plate")!;
        // A kinematic press is not stopped by the wall: in 1.9 seconds its front goes from 0.5 to
        // 2.4, past the wall at 2, and drives the plate before it.
        Find.Named("Press")!.Get<Body>()!.Velocity = new(1, 0, 0);
        game.Run(seconds: 1.9f);
        Assert.Equal(through, plate.Position.X > 2);
    }
}
