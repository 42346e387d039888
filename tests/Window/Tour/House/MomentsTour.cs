/*
 * Takes pictures of the last seconds of a house run, of the jump and of the loss, and checks what
 * can be measured in them: the warmth of the light, the absence of colour at the end of the loss,
 * and a steady first frame. Each test launches a run with a short time on the watch, waits for the
 * siren, places the runner and then steps the game to chosen moments. Where the runner stands when
 * time runs out decides between jump and loss. The private Keep gathers such moments into one
 * strip.
 */
using System.Numerics;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The last ten seconds, the jump and the loss.</summary>
public class MomentsTour(Display display)
{
    /// <summary>The yard and a room, at 60, 10, 5 and 1 second.</summary>
    [Theory]
    [InlineData("yard")]
    [InlineData("room")]
    public void The_sun_goes_down(string place)
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.Launch("scavenge_house_1", prepare: session => session.SetScavengeData(0, 60));
        run.WaitForSiren();
        // The offset is in the hatch's own space, so the place follows the hatch, and the runner
        // is turned towards it.
        if (place == "yard") run.Put(run.Hatch.ToWorld(new(-2.5f, 0, -4)), run.Hatch.Position);
        else
        {
            var room = Find.Named("Dining")!;
            run.Put(room.ToWorld(new(0, 0, -2.1f)), room.Position);
        }
        run.Wait(0.75);
        var sheet = new Strip();
        sheet.Add(tour.Look(run.Game));
        foreach (int left in new[] { 10, 5, 1 })
        {
            // For 10 the wait ends when the watch reads 11, and the picture follows a quarter of a
            // second later.
            run.Until(() => run.Flow.TheWatch.TimeLeft == left + 1, atMost: 80, frame: 0.125);
            run.Wait(0.25);
            sheet.Add(tour.Look(run.Game));
        }
        Tour.Keep(sheet.Picture(2), "house-dusk-" + place);
    }

    [Theory]
    [InlineData("Fast")]
    [InlineData("Good")]
    public void The_evening_comes_at_each_quality_and_goes_with_the_run(string quality)
    {
        using var tour = new Tour(display, 640, 360);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.Launch("scavenge_house_1", prepare: session => session.SetScavengeData(0, 12));
        // The order matters: the call for zero goes on with the run which the call for ten has
        // brought to its last seconds.
        double before = Warmth(10), after = Warmth(0);
        Assert.True(after > before * 1.2, $"Red against blue was {before:0.00}, and is {after:0.00} at zero.");
        ResetGame.RestartLevel();
        // After the restart the light must be back where it was at the same time in the first run,
        // within 0.04, or the evening has outlived its run.
        Assert.Equal(before, Warmth(10), 0.04);

        double Warmth(int left)
        {
            // Only a call with time left begins at the siren and places the runner; for zero he
            // stays where he is.
            if (left > 0)
            {
                run.WaitForSiren();
                run.Put(run.Hatch.ToWorld(new(-2.5f, 0, -4)), run.Hatch.Position);
            }
            run.Until(() => run.Flow.TheWatch.TimeLeft == left + 1);
            // Set anew at each measurement, and so after the restart too.
            Quality.Set(quality == "Fast" ? 0 : 2);
            var pixels = tour.Look(run.Game).Pixels;
            // Red divided by blue does not change when the whole picture merely darkens evenly:
            // halving both leaves the ratio as it was.
            return pixels.Average(pixel => pixel.Red) / pixels.Average(pixel => pixel.Blue);
        }
    }

    [Theory]
    [InlineData(ECharacter.DAD, "dad")]
    [InlineData(ECharacter.MOM, "mom")]
    public void The_jump(ECharacter who, string name)
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 32.0 };
        run.Launch("scavenge_house_1", who, prepare: session => session.SetScavengeData(0, 16));
        run.WaitForSiren();
        run.Grab(who == ECharacter.DAD ? ["water", "food", "kettle"] : ["son", "water"]);
        // Makes sure that everything asked for is really in the hands, or the pictures would show
        // the jump with less than intended.
        Assert.Equal(who == ECharacter.DAD ? 3 : 2, run.Reach.Held.Count);
        run.PutAtHatch();
        run.WaitForEnd();
        Keep(tour, run, "house-jump-" + name, 0.1, 0.3, 0.5, 0.75, 1.0, 1.25, 1.8, 2.15);
    }

    [Theory]
    [InlineData(ECharacter.DAD, "room")]
    [InlineData(ECharacter.MOM, "room")]
    [InlineData(ECharacter.DAD, "lawn")]
    [InlineData(ECharacter.MOM, "lawn")]
    public void The_loss(ECharacter who, string place)
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 32.0 };
        run.Launch("scavenge_house_1", who, prepare: session => session.SetScavengeData(0, 12));
        run.WaitForSiren();
        // For "room" he is not moved at all and is caught inside.
        if (place == "lawn") run.Put(run.Hatch.ToWorld(new(-2.5f, 0, -4)), run.Hatch.Position);
        run.WaitForEnd();
        var last = Keep(tour, run, $"house-loss-{place}-{(who == ECharacter.DAD ? "dad" : "mom")}", 0.1, 0.3, 0.65, 0.85, 1.05, 1.25, 1.45, 1.7);
        // One pixel in ten thousand may still have colour, which for a picture of 640 by 360 would
        // be 23 pixels.
        Assert.InRange(last.Pixels.Count(IsColoured), 0, last.Pixels.Length / 10_000);
        var cover = Find.First<CoverScene>()!.Object;
        // Exactly one of the two backgrounds may be active, the one that fits the place where he
        // was caught.
        Assert.Equal((place == "room", place == "lawn"), (cover.Child("Room")!.Active, cover.Child("Garden")!.Active));
    }

    /// <summary>What is not ready in the first frame, be it a picture or the light, would flash up.</summary>
    [Theory]
    [InlineData("jump")]
    [InlineData("loss")]
    public void The_first_frame_looks_like_the_second(string film)
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 32.0 };
        run.Launch("scavenge_house_1", prepare: session => session.SetScavengeData(0, 12));
        run.WaitForSiren();
        // Standing at the hatch when time runs out gives the jump, staying away from it the loss.
        if (film == "jump") run.PutAtHatch();
        tour.Look(run.Game);
        run.Until(() => run.Flow.TheWatch.TimeLeft == 1);
        // Brings the run close to its end, so that only a few single frames remain to be drawn
        // below.
        run.Wait(0.9);
        SKBitmap first;
        // GameRunning is asked after each picture, so the one left in first is from the very step
        // in which the run ended.
        do first = tour.Next(run.Game, run.Frame);
        while (run.Flow.GameRunning);
        // So soon that nothing has moved yet.
        var second = tour.Next(run.Game, 0.001);
        var strip = new Strip();
        strip.Add(first);
        strip.Add(second);
        Tour.Keep(strip.Picture(2), $"house-{film}-begins");
        // Pixels are paired by position, and the average of ones and zeros is the share that
        // changed; two in a hundred are allowed.
        double changed = first.Pixels.Zip(second.Pixels).Average(two => Differ(two.First, two.Second) ? 1.0 : 0);
        Assert.InRange(changed, 0, 0.02);
    }

    static bool Differ(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) > 60;

    /// <summary>Neither ink nor paper nor between the two. Livia's black hair is nearly ink.</summary>
    static bool IsColoured(SKColor pixel)
    {
        // Ink is taken as the origin and way leads from it to paper, so mixtures of the two lie on
        // one line.
        Vector3 ink = new(43, 28, 18), way = new Vector3(243, 230, 196) - ink, own = new Vector3(pixel.Red, pixel.Green, pixel.Blue) - ink;
        // The clamp keeps the nearest point between ink and paper. The middle, 143, 129, 107, has
        // a share of 0.5 and a distance of 0; pure red has a share of about 0.3 and lies some 190
        // away, so it is coloured.
        float share = Math.Clamp(Vector3.Dot(own, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(own, way * share) > 40;
    }

    /// <returns>The last of the pictures.</returns>
    static SKBitmap Keep(Tour tour, HouseRun run, string name, params double[] moments)
    {
        // The moments are seconds from the call and must rise, since only the difference is waited
        // for: 0.1 and 0.3 wait 0.1 and then 0.2. Without any moment the result would be null.
        var strip = new Strip();
        SKBitmap last = null!;
        double now = 0;
        foreach (double moment in moments)
        {
            run.Wait(moment - now);
            now = moment;
            strip.Add(last = tour.Look(run.Game));
        }
        Tour.Keep(strip.Picture(4), name);
        return last;
    }
}
