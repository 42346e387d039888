using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>With flashing lights switched off, no picture is much brighter or darker than the one a tenth of a second before.</summary>
public class FlashTour(Display display)
{
    const double Step = 0.1;

    /// <summary>Of the brightest picture that there can be.</summary>
    const double Most = 0.2;

    [Fact]
    public void The_evening_gets_dark_evenly()
    {
        using var tour = new Tour(display, 640, 360);
        using var run = SurvivalRun.New();
        FlashingLight.IsAllowed = false;
        run.Book.Open();
        run.Book.PutOutTheLight();
        Watch(tour, run.Game, seconds: 5);
    }

    [Fact]
    public void The_ring_stays_bright_and_the_blast_goes_over_into_its_page()
    {
        using var tour = new Tour(display, 640, 360);
        using var run = new HouseRun([Yard.With("food")]);
        FlashingLight.IsAllowed = false;
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        run.Wait(2);
        Watch(tour, run.Game, seconds: 2);
        run.PutAtHatch();
        run.WaitForEnd();
        run.Until(() => Find.Named("Blast") != null);
        Watch(tour, run.Game, seconds: 3);
    }

    static void Watch(Tour tour, TestGame game, double seconds)
    {
        List<double> seen = [];
        for (double time = 0; time < seconds; time += Step)
        {
            seen.Add(Brightness(tour.Look(game)));
            for (int frame = 0; frame < 6; frame++) game.Tick(Step / 6);
        }
        string all = string.Join(' ', seen.Select(one => one.ToString("0.00", System.Globalization.CultureInfo.InvariantCulture)));
        Assert.True(seen.Zip(seen.Skip(1)).All(pair => Math.Abs(pair.First - pair.Second) <= Most), all);
        Assert.True(seen.Max() > 0.05, all);
    }

    static double Brightness(SKBitmap picture) =>
        picture.Pixels.Where((_, at) => at % 7 == 0).Average(color => (color.Red * 0.3 + color.Green * 0.59 + color.Blue * 0.11) / 255);
}
