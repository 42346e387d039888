/*
 * Puts the runner at many computed places in the houses, lets him go on for a moment and tells
 * from his position whether something stopped him. The first test looks for low furniture that
 * stops him although his picture covers it, the second for doorways he cannot pass when he is off
 * their middle, the third for a bench that must keep him where he is. Approaches and FreePlace
 * choose starts with room on both sides of a piece, and IsFree rejects places where he would
 * overlap something. The first two tests collect their failures and assert at the end, so that one
 * message lists them together.
 */
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>The camera stands behind the runner. What his own picture hides does not hold him.</summary>
public class HiddenTests
{
    const int Directions = 12;
    const float Radius = 0.3f, Away = 0.3f, HalfWidth = 0.34f, Height = 1.7f;

    /// <summary>
    /// One place is enough: callers only ask whether the count is zero and do not read what was
    /// found.
    /// </summary>
    static readonly Collider?[] Found = new Collider?[1];

    public static TheoryData<string> Houses => [.. Authored.Houses.Select(house => $"scavenge_house_{house}"), .. Authored.HouseChallenges];

    [Theory, MemberData(nameof(StandingTests.Plans), MemberType = typeof(StandingTests))]
    public void What_the_runner_hides_does_not_hold_him(string plan)
    {
        using var run = StandingTests.RunIn(plan);

        int tried = 0, furniture = Engine.Current.Content.Program.Layers["Furniture"];
        var hidden = new List<string>();
        // Only pieces lower than 1.2 are tried here; each is met from the starts that Approaches
        // finds for it.
        foreach (var box in Find.All<BoxCollider>().Where(box => box.Object.Layer == furniture && box.Size.Y < 1.2f))
            foreach (var (start, way) in Approaches(box))
            {
                run.Put(start, start + way);
                run.Wait(0.2);
                var held = run.Player.Position;
                run.Wait(0.8);
                tried++;
                // He counts as held when he gets less than 0.3 m in the 0.8 s after the first 0.2
                // s. That alone is no failure, since a piece the player can see may stop him.
                if (Vector3.Distance(held, run.Player.Position) < 0.3f && IsHidden(run.Player, box))
                    hidden.Add($"{box.Object.ObjectName} at {box.Object.Position}");
            }
        Assert.NotEqual(0, tried);
        Assert.True(hidden.Count == 0, $"Of {tried} ways {hidden.Count} end at something hidden: {string.Join(", ", hidden)}");
    }

    /// <summary>Things lie where they do in play. What he could take there may hold only who has more than half of himself before the wall.</summary>
    [Theory, MemberData(nameof(Houses))]
    public void Whoever_meets_a_doors_post_with_a_shoulder_gets_through_the_door(string house)
    {
        using var run = new HouseRun { Frame = 1 / 30.0 };
        if (Authored.HouseChallenges.Contains(house)) run.LaunchErrand(house, prepare: HasTime);
        else run.Launch(house, prepare: HasTime);
        run.WaitForSiren();
        foreach (var body in Find.All<Body>().Where(body => body.Object != run.Player)) body.Object.Active = false;
        // They have no say in where he gets, and take most of the time.
        Camera.Main!.SwitchedOn = run.Player.Get<ClearView>()!.SwitchedOn = false;
        int tried = 0;
        var held = new List<string>();
        foreach (var (door, way) in Find.All<LayoutTile>().SelectMany(tile => HousePlanTests.DoorsOf(tile.Object)))
            foreach (float aside in (float[])[-1, -0.8f, -0.6f, 0.6f, 0.8f, 1])
            {
                // One metre before the door and aside across it. For way (0, 0, 1) and aside 0.6
                // that is door + (0.6, 0, -1): with a radius of 0.3 he reaches 0.9 from the middle
                // of a door open to 0.8, so 0.1 of him meets the post.
                var start = (door - way + new Vector3(way.Z, 0, -way.X) * aside) with { Y = 0 };
                if (!IsFree(start)) continue;
                tried++;
                run.Put(start, start + way);
                run.Game.Hands.Hold(Key.W);
                bool isThrough = false;
                // Ticks by hand, so that a try ends on the frame he is 0.2 m past the door, or
                // after two seconds.
                for (double end = Clock.Time + 2; !isThrough && Clock.Time < end; run.Game.Tick(run.Frame))
                    isThrough = Vector3.Dot(run.Player.Position - door, way) > 0.2f;
                run.Game.Hands.Release(Key.W);
                // Two cases are excused: a start a full metre aside while something is his current
                // target, and furniture directly ahead of where he ended.
                if (!isThrough && (run.Reach.CurrentTarget == null || Math.Abs(aside) < 1) && !IsHeldByFurniture(run.Player.Position, way))
                    held.Add($"{aside} m off the middle of the door at {door}, to {way}");
            }
        // Starts without room are skipped, so without this the test could pass having tried next
        // to nothing.
        Assert.True(tried > 30, $"Only {tried} ways have been tried.");
        Assert.True(held.Count == 0, string.Join("\n", held.Prepend($"Of {tried} ways {held.Count} end at a post:")));

        static void HasTime(GameSessionData session) => session.SetScavengeData(0, 100_000);
    }

    [Fact]
    public void A_bench_beside_a_door_does_not_lead_him_out_of_the_room()
    {
        using var run = StandingTests.RunIn("plan_1");
        var bench = Find.Named("Hall bench")!;
        foreach (float heading in (float[])[-10, 0, 10])
            foreach (float toDoor in (float[])[0.4f, 0.2f, 0])
            {
                var start = bench.ToWorld(new(-toDoor, 0, 0.9f));
                run.Put(start, start - Vector3.Transform(bench.Forward, Angles.ToRotation(new(0, heading, 0))));
                run.Wait(2);
                Assert.InRange(Vector3.Distance(start, run.Player.Position), 0, 0.4f);
            }
    }

    /// <summary>Ways that would lead on behind the piece. Before a wall he stops anyway, and sees it.</summary>
    static IEnumerable<(Vector3 Start, Vector3 Way)> Approaches(BoxCollider box)
    {
        var middle = box.Object.ToWorld(box.Center) with { Y = 0 };
        for (int i = 0; i < Directions; i++)
        {
            // Twelve ways, 30 degrees apart: i = 3 gives a quarter turn, from Z to X.
            var way = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Tau * i / Directions));
            foreach (float aside in (float[])[-0.3f, 0, 0.3f])
            {
                var on = middle + new Vector3(way.Z, 0, -way.X) * aside;
                // Needs room before and behind the piece and no wall between the two places.
                if (FreePlace(on, -way) is { } start && FreePlace(on, way) is { } end
                    && !Physics.Line(start with { Y = 1.3f }, end with { Y = 1.3f }, FloorGrid.Layer(HouseTags.WallLayer))) yield return (start, way);
            }
        }
    }

    /// <summary>The nearest one that way in which there is room for him.</summary>
    static Vector3? FreePlace(Vector3 middle, Vector3 way)
    {
        const float farthest = 1.5f, step = 0.05f;
        // Only the first free place counts. If that is at 0.5 m, the place at 0.8 m must be free
        // too and is returned; if it is not, the answer is null and nothing farther is looked at.
        for (float far = 0.2f; far < farthest; far += step)
            if (IsFree(middle + way * far)) return IsFree(middle + way * (far + Away)) ? middle + way * (far + Away) : null;
        return null;
    }

    static bool IsHeldByFurniture(Vector3 feet, Vector3 way) =>
        Physics.InSphere((feet + way * 0.1f) with { Y = 0.5f }, Radius, FloorGrid.Layer("Furniture"), Found) > 0;

    static bool IsFree(Vector3 place)
    {
        // Each layer but his own, or he would be in his own way.
        var solid = new Layers(~FloorGrid.Layer(HouseTags.Player).Bits);
        // The lower sphere spans 0.02 to 0.62, just clear of a floor at zero, and the upper one
        // 0.7 to 1.3.
        return Physics.InSphere(place with { Y = 0.32f }, Radius, solid, Found) == 0
            && Physics.InSphere(place with { Y = 1 }, Radius, solid, Found) == 0;
    }

    static bool IsHidden(SceneObject player, BoxCollider box)
    {
        var camera = Camera.Main!;
        float feet = camera.ToPicture(player.Position).Y, head = camera.ToPicture(player.Position + Vector3.UnitY * Height).Y;
        for (int corner = 0; corner < 8; corner++)
        {
            // The three bits of the number choose the sides: corner 5, binary 101, is (0.5, -0.5,
            // 0.5).
            var side = new Vector3((corner & 1) - 0.5f, ((corner >> 1) & 1) - 0.5f, ((corner >> 2) & 1) - 0.5f);
            var at = box.Object.ToWorld(box.Center + side * box.Size);
            float y = camera.ToPicture(at).Y;
            // Width is measured in the world along the camera's right, height in the picture. One
            // corner outside his outline is enough to make the box visible.
            if (Math.Abs(Vector3.Dot(at - player.Position, camera.Object.Right)) > HalfWidth || y < Math.Min(feet, head) || y > Math.Max(feet, head)) return false;
        }
        return true;
    }
}
