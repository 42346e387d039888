/*
 * Measures how bright the picture is, ten times in a second of the game, while day and night
 * change, the blast comes or the hunt ends. Each test first plays to just before the critical
 * moment, switches flashing off and then hands its game to Watch. Watch takes small pictures
 * through the shared Tour, and Brightness makes one number of each.
 */
using System.Globalization;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Scavenge;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>With flashing lights switched off, no picture is much brighter or darker than the one a tenth of a second before.</summary>
public sealed class FlashTour : IDisposable
{
    const double Step = 0.1;

    /// <summary>Of the brightness of the picture before.</summary>
    const double Most = 0.2;

    readonly Tour _tour;

    /// <summary>
    /// Small pictures are enough for an average, and quicker to take and read by the hundred.
    /// </summary>
    public FlashTour(Display display) => _tour = new(display, 320, 180);

    public void Dispose() => _tour.Dispose();

    [Fact]
    public void The_evening_gets_dark_evenly_and_the_morning_bright()
    {
        using var run = SurvivalRun.New();
        run.Book.Open();
        FlashingLight.IsAllowed = false;
        run.Book.PutOutTheLight();
        Watch(run.Game, seconds: 7);
    }

    [Theory]
    [InlineData("scavenge_house_1", true, 15)]
    [InlineData("scavenge_house_2", false, 6)]
    public void The_last_second_in_the_house_and_the_blast(string house, bool jumps, double seconds)
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        run.Launch(house, prepare: session => session.SetScavengeData(0, 4));
        FlashingLight.IsAllowed = false;
        run.WaitForSiren();
        if (jumps) run.PutAtHatch();
        // Stops a second before the end, so that the watch begins in the calm and has the blast
        // within it.
        run.Until(() => run.Flow.TheWatch.TimeLeft <= 1);
        Watch(run.Game, seconds);
        // Shows that the watch has lasted long enough to reach the shelter, or that the one who
        // stayed outside never got there.
        Assert.Equal(jumps, Scenes.Named("Survival") != null);
    }

    [Theory]
    [InlineData(true, 13)]
    [InlineData(false, 12)]
    public void The_last_seconds_of_the_hunt_and_what_follows(bool isAboard, double seconds)
    {
        using var run = ShipPictures.Launch("StartRun", "dad", ShipRun.HuntOf(5));
        FlashingLight.IsAllowed = false;
        run.WaitFor(ScavengeState.Hunt);
        // Either on the mat or 5 units away from it, which decides between the two endings.
        run.Put(isAboard ? ShipRun.Mat : ShipRun.Mat - System.Numerics.Vector3.UnitZ * 5);
        run.Until(() => ShipRun.Manager.CurrentTime <= 3);
        Watch(run.Game, seconds);
        Assert.NotEqual(ScavengeState.Outro, ShipRun.State);
    }

    [Fact]
    public void The_lifeboats_day_evening_and_morning()
    {
        using var boat = Lifeboat.New();
        boat.ReadLog();
        boat.Answer();
        FlashingLight.IsAllowed = false;
        Watch(boat.Game, seconds: 1.5);
        boat.Game.Hands.Click(MurrelKovrel.Tests.Rooms.Room.PointAt(Lifeboat.Thing("Day counter")));
        Watch(boat.Game, seconds: 1);
        boat.Game.Hands.Click(Lifeboat.Thing("End the day"));
        Watch(boat.Game, seconds: 8);
        Assert.Equal(2, Lifeboat.Day.CurrentDay);
    }

    /// <summary>
    /// Alternates a picture with six ticks of a sixtieth of a second, so the game runs at its usual
    /// pace between two measurements.
    /// </summary>
    void Watch(TestGame game, double seconds)
    {
        List<double> seen = [];
        for (double time = 0; time < seconds; time += Step)
        {
            seen.Add(Brightness(_tour.Look(game)));
            for (int frame = 0; frame < 6; frame++) game.Tick(Step / 6);
        }
        string all = string.Join(' ', seen.Select(one => one.ToString("0.000", CultureInfo.InvariantCulture)));
        // The change is measured against the earlier picture: after 0.50 the next may lie between
        // 0.40 and 0.60. The message lists the whole series, to show where it jumped.
        Assert.True(seen.Zip(seen.Skip(1)).All(pair => Math.Abs(pair.First - pair.Second) <= Most * pair.First), all);
        // Even a slow fall must not end in black.
        Assert.True(seen.Min() > 0.05, all);
    }

    /// <summary>
    /// Takes a seventh of the pixels. As 320 is no multiple of 7, the columns shift from row to
    /// row. The weights add up to 1, so white gives 1 and pure green 0.59.
    /// </summary>
    static double Brightness(SKBitmap picture) =>
        picture.Pixels.Where((_, at) => at % 7 == 0).Average(color => (color.Red * 0.3 + color.Green * 0.59 + color.Blue * 0.11) / 255);
}
