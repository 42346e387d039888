/*
 * Measures what the full room costs: the draw calls of one frame, the texts painted while it
 * idles, and the time of simulated months with the room against months without it. Each figure
 * opens its own run or simulator and disposes of it before it returns. A result that could not be
 * had is NaN, not a number that looks good.
 */
using System.Diagnostics;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Rooms;

namespace MurrelKovrel.Benchmarks;

/// <summary>The dearest frame of the full room, with the shut journal in front of it.</summary>
sealed class FullRoomDrawCalls() : Figure("draw calls of the full room", 40), ICounted
{
    public override double Measure()
    {
        try
        {
            using var screen = new TestScreen(1280, 720);
            using var run = SurvivalRun.New();
            Room.Fill(run);
            screen.Look(run.Game).Dispose();
            // Zero calls mean that no frame was counted, so NaN keeps it from passing for a cheap
            // one.
            return FrameCounts.DrawCalls == 0 ? double.NaN : FrameCounts.DrawCalls;
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine($"Not measured: {Name}. {e.Message}");
            return double.NaN;
        }
    }
}

sealed class FullRoomTexts() : Figure("texts painted in 600 frames of the full room while nothing is pointed at", 0), ICounted
{
    public override double Measure()
    {
        using var run = SurvivalRun.New();
        Room.Fill(run);
        // Lets the first paintings happen before the count begins.
        run.Game.Run(seconds: 1);
        return Paintings(run.Game, frames: 600);
    }
}

/// <summary>The two sides take turns in blocks, so that a busy machine slows both alike.</summary>
sealed class MonthsWithTheRoom() : Figure("a hundred simulated months with the room, to the same without it", 1.5)
{
    const int Blocks = 5, MonthsInABlock = 20;

    /// <summary>The chair stays, because an event chooses its look.</summary>
    static readonly (string, string)[] NoRoom =
    [
        ("templates/shelter/room.json", """
            { "components": [{ "type": "RoomInterface", "_endOfDay": "run/end_of_day" }], "children": [{ "template": "shelter/chair" }] }
            """),
    ];

    public override double Measure()
    {
        // This time is thrown away: first loading would otherwise burden the first block without
        // the room.
        Play(null, 0);
        double with = 0, without = 0;
        for (int block = 0; block < Blocks; block++)
        {
            without += Play(NoRoom, block);
            with += Play(null, block);
        }
        return with / without;
    }

    static double Play((string, string)[]? files, int block)
    {
        using var simulator = new Simulator(files);
        long begin = Stopwatch.GetTimestamp();
        // Both sides get the same seeds: block 1 plays 21 to 40.
        for (int seed = block * MonthsInABlock + 1; seed <= (block + 1) * MonthsInABlock; seed++)
            if (simulator.Play("careful", seed).Faults is [var fault, ..]) throw new InvalidOperationException($"Month {seed}: {fault}");
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }
}
