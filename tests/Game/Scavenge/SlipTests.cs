/*
 * Shows the slips in many places and views and compares their rectangles in pixels with whatever
 * must stay visible. SeenBox gives the screen rectangle of something in the house, or null, and
 * TakesRoom.Pixels that of a piece of the display. The tests gather each overlap in a list and
 * assert at the end that it is empty, so a failure names all the bad views at once. HasSavedThings
 * prepares the errands that must run without a rule being told.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Where the slips of paper hang that tell the rules of a run.</summary>
public class SlipTests
{
    [Theory]
    [InlineData(960, 720)]
    [InlineData(1280, 720)]
    [InlineData(1260, 540)]
    public void The_largest_slip_covers_neither_runner_nor_hatch_wherever_he_stands(int width, int height)
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        Screen.Set(width, height, full: false);
        // 5 distances, 8 sides and 4 turns are 160 views of 0.75 s each, 120 s together, more than
        // an ordinary run lasts.
        run.Launch("scavenge_house_1", prepare: session => session.SetScavengeData(0, 3600));
        run.WaitForSiren();
        var slip = run.Flow.NoRoomText.Object.Child("Slip")!.Get<TakesRoom>()!;
        List<string> covered = [];
        int hatches = 0;
        foreach (float distance in (float[])[1, 1.6f, 2.6f, 4, 6])
            for (int side = 0; side < 8; side++)
                foreach (int turn in (int[])[0, 60, -60, 180])
                {
                    var stand = run.Hatch.Position + OnCircle(side * 45) * distance;
                    // The added 180 points him back at the hatch, so turn 0 looks straight at it
                    // and turn 180 directly away.
                    run.Put(stand, stand + OnCircle(side * 45 + 180 + turn));
                    run.Flow.NoRoomText.ShowText();
                    run.Wait(0.75);
                    Compare("runner", SeenBox.Of(Camera.Main!, run.Player.Position, 0.35f, 1.7f));
                    if (Compare("hatch", SeenBox.Of(Camera.Main!, run.Hatch.Position, 0.6f, 0.5f))) hatches++;

                    bool Compare(string what, Rect? seen)
                    {
                        // Something with no box, or outside the screen, cannot be covered and is
                        // not counted as seen.
                        if (seen is not { } place || !place.Overlaps(new(0, 0, Screen.Width, Screen.Height))) return false;
                        if (slip.Pixels.Overlaps(place)) covered.Add($"{slip.Pixels} the {what} {place} at {distance} m, {side}, {turn}");
                        return true;
                    }
                }
        // Without this the test could pass with the hatch hardly ever in view. More than 50 of the
        // 160 views must show it.
        Assert.True(hatches > 50);
        Assert.Empty(covered);

        static Vector3 OnCircle(float degrees)
        {
            // 0 degrees is +Z and 90 degrees is +X.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            return new(sin, 0, cos);
        }
    }

    [Theory]
    [InlineData(960, 720)]
    [InlineData(1280, 720)]
    public void In_a_challenge_the_list_and_the_slips_with_keys_and_time_can_all_be_read(int width, int height)
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        Screen.Set(width, height, full: false);
        Assert.All(Authored.HouseChallenges, word =>
        {
            run.LaunchErrand(word);
            run.Wait(1.5);
            var slips = Find.All<TakesRoom>().Where(room => room.Object.Parent!.Get<SlipPlace>() != null).ToArray();
            // One slip for the keys and one for the time; with fewer, the check below would prove
            // too little.
            Assert.Equal(2, slips.Length);
            Assert.All(slips, slip => Assert.Empty(
                Find.All<TakesRoom>().Where(room => room != slip && room.Pixels.Overlaps(slip.Pixels)).Select(room => room.Pixels)));

            // A later one that finds no free place hangs over the list.
            int list = Find.First<ChallengeItemsController>()!.Object.SiblingIndex;
            // A later sibling is drawn over an earlier one, so the slips must come after the list.
            Assert.All(Find.All<SlipPlace>(), slip => Assert.True(slip.Object.SiblingIndex > list));
        });
    }

    [Fact]
    public void What_the_list_wants_does_not_move_a_slip_on_while_he_looks_round()
    {
        using var run = new HouseRun { Frame = 1 / 32.0 };
        run.LaunchErrand("list", prepare: HasSavedThings);
        run.WaitForSiren();
        run.Wait(1);
        var slip = run.Flow.NoRoomText.Object.Get<Box>()!;
        var size = slip.Object.Child("Slip")!.Get<Box>()!.Size;
        List<string> faults = [];
        foreach (var thing in run.Things.DistinctBy(thing => thing.ScavengeItem).ToArray())
        {
            var stand = thing.Position + Vector3.UnitX;
            run.Put(stand, thing.Position);
            run.Wait(0.5);
            run.Flow.NoRoomText.ShowText();
            run.Wait(0.1);
            bool isAtRest = false;
            // 40 turns of 5 degrees make 200 degrees, over half a circle.
            for (int frame = 0; frame < 40; frame++)
            {
                // Place and freedom are taken before the turn, so they describe what the slip had
                // when it decided to move or stay.
                var (place, isFree) = (slip.AnchoredPosition, IsFree());
                run.Player.Rotation = Angles.ToRotation(new(0, 5, 0)) * run.Player.Rotation;
                run.Game.Tick(run.Frame);
                bool moves = Vector2.Distance(place, slip.AnchoredPosition) > 1;
                // A move is a fault only if the slip lay still in the frame before and its place
                // was free. The later frames of a slide already under way are let through, as is
                // the first frame, since isAtRest starts false.
                if (moves && isAtRest && isFree) faults.Add($"before the {thing.SurvivalName}, turned by {frame * 5} degrees");
                isAtRest = !moves;
            }
            run.Wait(1);
        }
        Assert.Empty(faults);

        // Tells whether the slip's place is clear of runner, hatch and the rest of the display.
        // The things on the list are deliberately not asked about, so a move made for their sake
        // counts as a fault. The boxes are a little larger than in the first test, so a slip that
        // is only nearly touched may move too.
        bool IsFree()
        {
            Vector2 pixels = size * Canvas.Scale, corner = slip.AnchoredPosition * Canvas.Scale - pixels / 2;
            Rect own = new(corner.X, corner.Y, pixels.X, pixels.Y);
            Rect?[] watched = [SeenBox.Of(Camera.Main!, run.Player.Position, 0.45f, 1.8f), SeenBox.Of(Camera.Main!, run.Hatch.Position, 0.8f, 1, 0.8f)];
            // The slip's own TakesRoom is a child of this object and has to be left out, or it
            // would always overlap itself.
            return !watched.Any(box => box is { } seen && seen.Overlaps(own))
                && !TakesRoom.All.Exists(box => box.Object.Parent != slip.Object && box.Pixels.Overlaps(own));
        }
    }

    [Fact]
    public void In_a_challenge_the_widest_slip_covers_nothing_wherever_there_is_something_to_grab()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        List<string> covered = [];
        foreach (string word in Authored.HouseChallenges)
        {
            var wanted = run.LaunchErrand(word, prepare: HasSavedThings).Collectables;
            run.WaitForSiren();
            run.Wait(0.5);
            // If the widest slip finds room, the narrower ones need less width.
            var slip = Find.All<ScavengeTextController>().ConvertAll(one => one.Object.Child("Slip")!).MaxBy(one => one.Get<Box>()!.Size.X)!;
            foreach (var thing in run.Things.DistinctBy(thing => thing.ScavengeItem).ToArray())
                foreach (int turn in (int[])[0, 90, 180, 270])
                {
                    // Hidden before he is moved and shown again only half a second later, so the
                    // slip has to find its place for the new view.
                    slip.Parent!.Get<ScavengeTextController>()!.HideText();
                    var stand = thing.Position + Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
                    run.Put(stand, thing.Position);
                    run.Wait(0.5);
                    slip.Parent!.Get<ScavengeTextController>()!.ShowText();
                    run.Wait(0.75);
                    var place = slip.Get<TakesRoom>()!;
                    var others = Find.All<TakesRoom>().Where(room => room != place).Select(room => (room.Object.ObjectName, Seen: (Rect?)room.Pixels))
                        .Append(("Runner", SeenBox.Of(Camera.Main!, run.Player.Position, 0.35f, 1.7f)))
                        .Append(("Hatch", SeenBox.Of(Camera.Main!, run.Hatch.Position, 0.6f, 0.5f)))
                        .Concat(run.Things.Where(one => wanted.Contains(one.ScavengeItem))
                            .Select(one => (one.Object.ObjectName, Seen: SeenBox.Of(Camera.Main!, one.Position, 0.2f, 0.4f)))
                            .Where(one => one.Seen is { } seen && seen.Overlaps(new(0, 0, Screen.Width, Screen.Height)))
                            // Tins stand in rows too long for any slip. It is enough to see one.
                            .GroupBy(one => one.ObjectName).Select(kind => kind.FirstOrDefault(one => !one.Seen!.Value.Overlaps(place.Pixels), kind.First())));
                    foreach (var (name, seen) in others)
                        if (seen is { } box && box.Overlaps(place.Pixels)) covered.Add($"{word}: {name}, before the {thing.SurvivalName} from {turn}");
                }
        }
        Assert.Empty(covered);
    }

    /// <summary>No rule is told then.</summary>
    static void HasSavedThings(GameSessionData session)
    {
        // The long time keeps the run from ending while the views are gone through.
        session.SetScavengeData(0, 3600);
        Assets.Get<GlobalIntVariable>("records/rec_things_saved").Value = 1;
    }
}
