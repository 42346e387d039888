/*
 * Checks the houses and their plans as laid out, mostly by measuring objects and casting into the
 * physics scene. Open loads a whole house scene without its run, OpenPlan a bare plan, and the
 * tests then query the opened game through Find. DoorsOf finds openings by probing the middle of
 * each side of a room, and BeyondDoors and FloorAt turn them into the names of the floors behind.
 * HiddenTests takes its doors from DoorsOf as well, so a change to it moves the starts there.
 */
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Each house is opened without its run, so that every spawn point is still there.</summary>
public class HousePlanTests
{
    public static TheoryData<int> Plans => [.. Authored.Houses];

    [Theory, MemberData(nameof(Plans))]
    public void A_plan_keeps_the_rules_of_the_layout(int plan)
    {
        using var game = Open(plan);
        var rooms = Find.All<LayoutTile>().ConvertAll(room => room.Object).FindAll(room => room.ObjectName != "Yard");
        // The yard is left out above, so nine counts the rooms of the house alone.
        Assert.Equal(9, rooms.Count);

        // Counts doors, not rooms: a room with two doors to the yard adds two.
        Assert.Equal(3, rooms.SelectMany(BeyondDoors).Count(floor => floor is "floor_yard" or "floor_veranda"));
        // A room whose floor measures less than 5 along its Z may have a single door; a deeper one
        // needs two.
        Assert.All(rooms, room => Assert.True(BeyondDoors(room).Count() >= (FloorOf(room).Size.Z < 5 ? 1 : 2), room.ObjectName));
        // A window lights the floor found one metre behind it, against its Forward. Rooms are
        // matched by the name of that floor's material.
        var lit = Find.AllNamed("Window").ConvertAll(window => FloorAt(window.Position - window.Forward));
        Assert.All(rooms, room => Assert.Contains(FloorAt(room.Position), lit));

        var grid = new FloorGrid();
        var home = new Way(grid, Find.Named("Hatch")!.Position, reach: 2.2f);
        Assert.All(Find.AllTagged(HouseTags.SpawnPoint), point =>
        {
            // A spawn point may lie on furniture, off the walkable grid. So the way is taken from
            // the best place within 1.2 m that has it in sight, plus the straight rest. With 2.2
            // added, at most 19.8 m may remain: 19 passes as 21.2, 20 fails as 22.2.
            float metres = grid.Around(point.Position, 1.2f).Select(grid.PlaceOf).Where(place => Way.IsInSight(place, point.Position))
                .Min(place => home.MetresFrom(place) + FloorGrid.Between(place, point.Position));
            Assert.True(metres + 2.2f <= 22, $"The spawn point at {point.Position} is {metres + 2.2f} m from the hatch.");
        });

        // Positions are noted before the game runs, since the check after two seconds compares
        // against them. A piece placed inside another or in the air shows up by having moved.
        var loose = Find.All<Body>().ConvertAll(body => (body.Object, Home: body.Position));
        Assert.InRange(loose.Count, 35, 50);
        game.Run(seconds: 2);
        Assert.All(loose, piece => Assert.True(Vector3.Distance(piece.Object.Position, piece.Home) < 0.05f,
            $"\"{piece.Object.ObjectName}\" has moved from {piece.Home} to {piece.Object.Position} by itself."));
        Assert.All(rooms, room => Assert.True(room.Get<RoomLight>()!.Source is var source && source != null
            && room.Get<RoomLight>()!.IsOver(source.Position), $"The light of the {room.ObjectName} does not lie in it."));

        // A piece with any shape reaching above this height needs a Cutaway on it or below it.
        const float Shoulders = 1.45f;
        Assert.All(Find.InLayer(Engine.Current.Content.Program.Layers["Furniture"]), piece =>
            Assert.True(piece.GetBelow<Cutaway>() != null || piece.GetAllBelow<MeshRenderer>().All(shape => shape.Bounds.Max.Y <= Shoulders),
                $"\"{piece.ObjectName}\" can hide the runner and has no Cutaway."));

        // The top of a picture must stay this far below the top of its wall: on a wall 2.5 high it
        // may reach 2.05.
        const float Knee = 0.45f;
        Assert.All(Find.All<Cutaway>(), wall =>
        {
            float height = wall.Object.GetAllBelow<MeshRenderer>().Max(shape => shape.Bounds.Max.Y);
            foreach (var picture in wall.Object.GetAllBelow<SpriteRenderer>().Where(one => one.Object.ObjectName == "Picture"))
                Assert.True(picture.Bounds.Max.Y <= height - Knee,
                    $"A strip of \"{picture.Sprite!.ObjectName}\" stays when its wall is cut.");
        });
    }

    /// <summary>Both are seen side by side once the wall between them has sunk.</summary>
    [Theory, MemberData(nameof(StandingTests.Plans), MemberType = typeof(StandingTests))]
    public void A_post_stands_where_one_paper_meets_another(string plan)
    {
        using var game = OpenPlan(plan);
        var walls = Find.AllNamed("Paper").ConvertAll(paper => paper.Parent!.Parent!);
        Assert.True(walls.Count > 30);
        // Looks for two walls in one line, turned alike or half round, whose ends meet within 0.05
        // m. Papers are compared by direction in the world, as the same side may be the front of
        // one wall and the back of the other. A post on either wall is enough.
        var bare = from wall in walls
                   from other in walls
                   from end in EndsOf(wall)
                   where wall != other && Math.Abs(Vector3.Dot(wall.Right, other.Right)) > 0.9f
                       && EndsOf(other).Any(place => Vector3.Distance(place, end) < 0.05f)
                       && (PaperOf(wall, wall.Forward) != PaperOf(other, wall.Forward) || PaperOf(wall, -wall.Forward) != PaperOf(other, -wall.Forward))
                       && !HasPost(wall, end) && !HasPost(other, end)
                   select end;
        Assert.Empty(bare);

        static Vector3[] EndsOf(SceneObject wall)
        {
            var half = wall.Right * wall.Get<BoxCollider>()!.Size.X / 2;
            return [wall.Position - half, wall.Position + half];
        }

        // The first material is the paper on the side against the wall's Forward, the second the
        // one along it.
        static Material PaperOf(SceneObject wall, Vector3 side) => wall.Child("Look")!.Child("Paper")!.Get<MeshRenderer>()!
            .SharedMaterials[Vector3.Dot(side, wall.Forward) < 0 ? 0 : 1]!;

        // A post that is switched off does not count.
        static bool HasPost(SceneObject wall, Vector3 end) => wall.Child("Look")!.Children
            .Any(part => part.Active && part.ObjectName == "Door post" && Vector3.Distance(part.Position, end) < 0.1f);
    }

    /// <summary>What is plain may come again, but not where both are seen at once.</summary>
    [Theory, MemberData(nameof(StandingTests.Plans), MemberType = typeof(StandingTests))]
    public void A_picture_hangs_once_in_a_house(string plan)
    {
        // Plain pictures may repeat from this distance on; any other picture may not repeat at
        // all.
        const float Apart = 7;
        string[] plain = ["lamp", "nail", "plate"];
        using var game = OpenPlan(plan);
        var hanging = Find.AllNamed("Picture").ConvertAll(one => (Sprite: one.Get<SpriteRenderer>()!.Sprite!.ObjectName, one.Position));
        Assert.True(hanging.Count >= 15);
        Assert.Empty(from one in hanging
                     from other in hanging
                     where one != other && one.Sprite == other.Sprite
                         && (!plain.Contains(one.Sprite) || Vector3.Distance(one.Position, other.Position) < Apart)
                     select one);
    }

    [Fact]
    public void The_blob_of_a_flying_chair_stays_flat_on_the_floor_and_fades()
    {
        using var game = TestGame.Open("Air", [("scenes/Air.json", """
            { "objects": [{ "template": "house/pieces/chair", "position": [3, 1, 0], "rotation": [0, 0, 90],
              "set": { "Body.gravity": false } }] }
            """)]);
        game.Tick();

        // The quarter turn about Z lays the chair's height along negative X. Its origin is at x =
        // 3, so a blob between 2.45 and 2.65 lies under a point 0.35 to 0.55 up the chair, not
        // under its origin.
        var blob = Find.First<GroundShadow>()!.Object;
        Assert.InRange(blob.Position.Y, 0, 0.02f);
        Assert.InRange(blob.Position.X, 2.45f, 2.65f);
        Assert.Equal(-1, blob.Forward.Y, 0.001f);
        Assert.InRange(blob.Get<SpriteRenderer>()!.Alpha, 0.5f, 0.7f);
    }

    static TestGame OpenPlan(string plan)
    {
        var game = TestGame.Open("Plan", [("scenes/Plan.json", $$"""{ "objects": [{ "template": "house/plans/{{plan}}" }] }""")]);
        game.Tick();
        return game;
    }

    /// <summary>
    /// Takes out the run and puts a bare object named "Hatch" in the hatch's place, so that
    /// distances can still be measured from there. Both replacements go by exact text: if the
    /// spelling in a scene changes, they do nothing and raise no error.
    /// </summary>
    static TestGame Open(int plan)
    {
        string scene = File.ReadAllText(
            Path.Combine(AppContext.BaseDirectory, "content", "scenes", "houses", $"scavenge_house_{plan}.json"))
            .Replace("""{ "template": "house/run" },""", "", StringComparison.Ordinal)
            .Replace("\"template\": \"house/hatch\"", "\"name\": \"Hatch\"", StringComparison.Ordinal);
        return TestGame.Open("Plan", [("scenes/Plan.json", scene)]);
    }

    static BoxCollider FloorOf(SceneObject room) => room.Child("Floor")!.Get<BoxCollider>()!;

    /// <summary>The floor behind each door of the room.</summary>
    static IEnumerable<string?> BeyondDoors(SceneObject room) => DoorsOf(room).Select(door => FloorAt(door.Middle + door.Way));

    /// <summary>Where the middle of a side is open for 1.6 m, and the way out.</summary>
    internal static IEnumerable<(Vector3 Middle, Vector3 Way)> DoorsOf(SceneObject room)
    {
        // Slightly less than half of 1.6 m, so that posts at the edges of the opening are not
        // touched.
        const float HalfDoor = 0.78f;
        foreach (var side in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Half the floor along one side: for a floor 6 by 4, the X side gives (3, 0, 0) before
            // it is turned into the world.
            var middle = room.ToWorld(side * FloorOf(room).Size / 2);
            if (Physics.InSphere(middle with { Y = 1 }, HalfDoor, FloorGrid.Layer("Wall"), new Collider?[1]) == 0)
                yield return (middle, room.DirectionToWorld(side));
        }
    }

    /// <summary>The name of the floor's material, without its folder.</summary>
    static string? FloorAt(Vector3 place) =>
        Physics.Ray(place with { Y = 1 }, -Vector3.UnitY, 2, FloorGrid.Layer(HouseTags.FloorLayer), out var hit)
            ? Path.GetFileName(hit.Collider.Object.Get<MeshRenderer>()!.SharedMaterial!.ObjectName)
            : null;
}
