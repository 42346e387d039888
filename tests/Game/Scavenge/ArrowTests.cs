/*
 * Checks on the screen that the arrow points at the hatch. The test puts the player at forty open
 * places of a house, turns him full circle at each, and looks at each frame in which
 * HatchOnPicture finds the hatch. Misses then measures how far the arrow's line and tip are from
 * it. Faults are gathered and reported together at the end, so that one run shows where it goes
 * wrong.
 */
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class ArrowTests
{
    const int Places = 40, FramesOfTurn = 60;

    /// <summary>Pixels of a picture 1080 lines high: by how much the arrow's line may miss the hatch's middle, and its tip the hatch.</summary>
    const float Off = 30, Gap = 80;

    /// <summary>Frames of 1/30 s in which the tip gets there.</summary>
    const int Arriving = 5;

    [Theory]
    [InlineData("scavenge_house_1")]
    [InlineData("scavenge_house_3")]
    [InlineData("fuse")]
    public void As_soon_as_the_hatch_is_in_the_picture_the_arrow_leads_to_it(string house)
    {
        using var run = new HouseRun { Frame = 1 / 30.0 };
        // The errand has its own way to launch; from the siren on, all three houses are tested
        // alike.
        if (house == "fuse") run.LaunchErrand(house, prepare: HasTime);
        else run.Launch(house, prepare: HasTime);
        run.WaitForSiren();
        run.Wait(2);
        var grid = new FloorGrid();
        // Cells within 4.2 m of the hatch are left out, so he is only put where there is some way
        // to go.
        int[] open = [.. Enumerable.Range(0, grid.Count).Where(cell =>
            grid[cell] == FloorGrid.Ground.Open && FloorGrid.Between(grid.PlaceOf(cell), run.Hatch.Position) > 4.2f)];
        int seen = 0, hidden = 0;
        List<string> faults = [];
        for (int i = 0; i < Places; i++)
        {
            // Spreads the places evenly over the open cells: of 400 cells it takes 0, 10, 20 and
            // so on up to 390.
            var place = grid.PlaceOf(open[open.Length * i / Places]);
            // The point looked at is the hatch mirrored through his place, so he starts with his
            // back to it and it has to come into the picture.
            run.Put(place, 2 * place - run.Hatch.Position);
            run.Wait(0.5);
            // All round in two seconds, once to the left and once to the right.
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (i % 2 * 2 - 1) * MathF.Tau / FramesOfTurn);
            for (int frame = 0, inPicture = 0; frame < FramesOfTurn; frame++)
            {
                // A turn of 360 / 60 = 6 degrees a frame.
                run.Player.Rotation = turn * run.Player.Rotation;
                run.Game.Tick(run.Frame);
                if (HatchOnPicture(run) is not { } hatch)
                {
                    // Each time the hatch comes back into the picture, the tip gets its five
                    // frames anew.
                    inPicture = 0;
                    continue;
                }
                (seen, inPicture) = (seen + 1, inPicture + 1);
                // The line has to be right from the first frame, the tip only from the sixth. An
                // arrow that is not drawn is counted apart and is no fault by itself.
                if (Misses(run, hatch) is not var (off, gap)) hidden++;
                else if (off > Off || inPicture > Arriving && gap > Gap) faults.Add($"{off:0} off, {gap:0} away, {inPicture} frames after it is seen, at {place}");
            }
        }
        // Of 40 * 60 = 2400 frames enough must show the hatch, or an empty list of faults would
        // mean little.
        Assert.True(seen > 500);
        // It is gone for a moment when it changes to another side.
        Assert.InRange(hidden, 0, seen / 50);
        Assert.True(faults.Count == 0, string.Join("\n", faults.Prepend($"In {faults.Count} of {seen} pictures:")));

        // Forty places with 0.5 s of waiting and 2 s of turning take 100 s, which the run has to
        // outlast.
        static void HasTime(GameSessionData session) => session.SetScavengeData(0, 100_000);
    }

    /// <summary>Null while it is outside or below something on the screen.</summary>
    static Vector2? HatchOnPicture(HouseRun run)
    {
        var seen = Camera.Main!.ToPicture(run.Hatch.Position);
        var at = seen.AsVector2();
        return seen.Z > 1 && new Rect(0, 0, Screen.Width, Screen.Height).Contains(at) && !TakesRoom.All.Exists(box => box.Pixels.Contains(at)) ? at : null;
    }

    static (float Off, float Gap)? Misses(HouseRun run, Vector2 hatch)
    {
        var look = GlobalTools.GetShelter()!.Arrow!.Object.GetBelow<MeshRenderer>();
        if (look == null) return null;
        var (camera, shape, pixel) = (Camera.Main!, look.Shape!.Bounds, Screen.Height / 1080f);
        // The tip is the low end of the mesh in its own space. Both ends are projected, so the
        // direction is the one seen on the screen.
        Vector2 top = camera.ToPicture(look.Object.ToWorld(shape.Center with { Y = shape.Max.Y })).AsVector2(),
            tip = camera.ToPicture(look.Object.ToWorld(shape.Center with { Y = shape.Min.Y })).AsVector2();
        Vector2 way = Vector2.Normalize(tip - top), left = hatch - tip;
        var collar = SeenBox.Of(camera, run.Hatch.Position, 0.8f, 0.2f, 0.8f)!.Value;
        // An arrow pointing away gets infinity, which exceeds any limit. Otherwise the cross
        // product with the unit vector is the distance from the line: way (1, 0) and left (200,
        // 12) give 12. The gap is 0 while the tip is inside the hatch's box. Dividing by pixel
        // makes 20 pixels at 720 lines count as 30.
        return (Vector2.Dot(way, left) < 0 ? float.PositiveInfinity : Math.Abs(way.X * left.Y - way.Y * left.X) / pixel,
            Vector2.Distance(tip, Vector2.Clamp(tip, collar.Min, collar.Max)) / pixel);
    }
}
