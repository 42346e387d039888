using System.Diagnostics;
using MurrelKovrel.Tests.Runners;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Benchmarks;

/// <summary>A figure that is taken from pictures of a house at the quality "Fast". Without a screen it is not measured.</summary>
abstract class HouseFigure(string name, double atMost) : Figure(name, atMost)
{
    public sealed override double Measure()
    {
        try
        {
            using var screen = new TestScreen(1280, 720);
            return Measure(screen);
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine($"Not measured: {Name}. {e.Message}");
            return double.NaN;
        }
    }

    protected abstract double Measure(TestScreen screen);

    /// <summary>The first look brings the pictures in.</summary>
    internal static void MakeFast(TestScreen screen, TestGame game)
    {
        Quality.Set(0);
        screen.Look(game).Dispose();
    }
}

/// <summary>
/// What is drawn along a good runner's way through each plan, three times a second. It is played once for all its figures.
/// </summary>
sealed class HouseViews
{
    const int FramesApart = 20, Rounds = 7;

    static HouseViews? _played;

    public int Triangles { get; private set; }
    public int DrawCalls { get; private set; }

    /// <summary>The time of the view with the most triangles, to that of the same view with floors and walls only.</summary>
    public double ToBare { get; private set; } = double.NaN;

    public static HouseViews Of(TestScreen screen) => _played ??= new(screen);

    HouseViews(TestScreen screen)
    {
        int frame = 0;
        using var races = new Races { EachFrame = game => Count(screen, game, frame++) };
        for (int seed = 1; seed == 1 || seed <= Races.Plans; seed++, frame = 0)
            if (races.Play("good", seed).Faults is [var fault, ..]) throw new InvalidOperationException(fault);
    }

    void Count(TestScreen screen, TestGame game, int frame)
    {
        if (frame == 0) HouseFigure.MakeFast(screen, game);
        if (frame % FramesApart != 0) return;
        screen.Draw(game);
        DrawCalls = Math.Max(DrawCalls, FrameCounts.DrawCalls);
        if (FrameCounts.Triangles <= Triangles) return;
        Triangles = FrameCounts.Triangles;

        var furnishing = Find.All<Renderer>().FindAll(one => one.SwitchedOn && one is not ParticleEffect && !IsFloorOrWall(one.Object));
        double full = double.MaxValue, bare = double.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            furnishing.ForEach(one => one.SwitchedOn = false);
            bare = Math.Min(bare, Seconds(screen, game));
            furnishing.ForEach(one => one.SwitchedOn = true);
            full = Math.Min(full, Seconds(screen, game));
        }
        ToBare = full / bare;
    }

    static double Seconds(TestScreen screen, TestGame game)
    {
        long begin = Stopwatch.GetTimestamp();
        screen.Draw(game);
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }

    static bool IsFloorOrWall(SceneObject? one)
    {
        var layers = Engine.Current.Content.Program.Layers;
        return one != null && (one.Layer == layers[HouseTags.FloorLayer] || one.Layer == layers["Wall"] || IsFloorOrWall(one.Parent));
    }
}

sealed class HouseTriangles() : HouseFigure("triangles in the fullest view along a good runner's ways", 80_000), ICounted
{
    protected override double Measure(TestScreen screen) => HouseViews.Of(screen).Triangles is > 0 and var most ? most : double.NaN;
}

sealed class HouseDrawCalls() : HouseFigure("draw calls in the dearest view along a good runner's ways", 400), ICounted
{
    protected override double Measure(TestScreen screen) => HouseViews.Of(screen).DrawCalls is > 0 and var most ? most : double.NaN;
}

sealed class HouseToBareRooms() : HouseFigure("the fullest view of a house, to the same with floors and walls only", 3.5)
{
    protected override double Measure(TestScreen screen) => HouseViews.Of(screen).ToBare;
}

/// <summary>The figure runs against the ring round the hatch, so that every second is like the one before.</summary>
abstract class RunningFigure(string name) : HouseFigure(name, 0), ICounted
{
    protected sealed override double Measure(TestScreen screen)
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1");
        run.WaitForSiren();
        MakeFast(screen, run.Game);
        run.PutAtHatch();
        run.Game.Hands.Hold(Key.W);
        Second(screen, run.Game);
        return Measure(screen, run);
    }

    protected abstract double Measure(TestScreen screen, HouseRun run);

    /// <summary>The bytes are those of the median frame: in a few a step sounds or dust rises.</summary>
    protected static (long Bytes, int Paintings) Second(TestScreen screen, TestGame game)
    {
        var bytes = new long[60];
        int paintings = 0;
        for (int frame = 0; frame < bytes.Length; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Tick();
            screen.Draw(game);
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            paintings += FrameCounts.TextPaintings;
        }
        return (bytes.Order().ElementAt(bytes.Length / 2), paintings);
    }
}

sealed class HouseOutlines() : RunningFigure("bytes that all outlines add to a frame of running")
{
    protected override double Measure(TestScreen screen, HouseRun run)
    {
        var outlines = Find.All<Highlight>().FindAll(outline => outline.IsOn);
        if (outlines.Count == 0) return double.NaN;
        // In turns, since what else happens in the house changes with time.
        long with = long.MaxValue, without = long.MaxValue;
        for (int round = 0; round < 4; round++)
        {
            with = Math.Min(with, Second(screen, run.Game).Bytes);
            outlines.ForEach(outline => outline.SwitchedOn = false);
            without = Math.Min(without, Second(screen, run.Game).Bytes);
            outlines.ForEach(outline => outline.SwitchedOn = true);
        }
        return with - without;
    }
}

sealed class HouseTexts() : RunningFigure("texts painted in a second of running")
{
    protected override double Measure(TestScreen screen, HouseRun run) => Second(screen, run.Game).Paintings;
}
