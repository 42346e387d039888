/*
 * Tells whether memory grows from game to game. The first figure to be measured starts this
 * program again with the argument Alone; that process plays in Tell and prints its readings, and
 * each figure picks its own line from them. Line makes the beginning of such a line for both
 * writer and reader, so the two cannot drift apart.
 */
using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Megabytes that the program holds on the first morning in the shelter, after some whole games on a screen. They are played once for all
/// these figures, and in a process of their own: what other figures have left would count too.
/// </summary>
abstract class HeldInShelter(string what, int games, double atMost)
    : Figure($"MB of {what} in the shelter after {games} games", atMost), ICounted
{
    public const string Alone = "--held-in-shelter";
    protected const int Few = 2, Many = 10;
    protected const string Heap = "managed heap", Textures = "textures";

    /// <summary>
    /// Shared by all the figures, so the long play happens once.
    /// </summary>
    static string[]? _told;

    public override double Measure()
    {
        _told ??= Ask();
        string? line = Array.Find(_told, line => line.StartsWith(Line(what, games), StringComparison.Ordinal));
        // Nothing but the number may follow the beginning of the line; a carriage return at its
        // end is white space to Parse. A missing line gives no number.
        return line is null ? double.NaN : double.Parse(line[Line(what, games).Length..], CultureInfo.InvariantCulture);
    }

    /// <summary>For the other process.</summary>
    public static int Tell()
    {
        using var screen = new TestScreen(1280, 720);
        using var run = new HouseRun();
        Ostrel.Sharing.GrabRecorderAdder.RecordsWithoutWindow = true;
        // The house comes before the reading and the month after it. At played = 2, two whole
        // games are over and the house of the third is done.
        for (int played = 0; ; played++)
        {
            LongEvening.PlayHouse(run, seed: played + 1);
            screen.Look(run.Game).Dispose();
            if (played is Few or Many)
            {
                // Committed memory as of the last collection, including room the heap keeps free.
                Tell(Heap, played, GC.GetGCMemoryInfo().TotalCommittedBytes);
                Tell(Textures, played, FrameCounts.TextureBytes);
            }
            if (played == Many) return 0;
            LongEvening.PlayMonth(run, seed: played + 1);
            screen.Look(run.Game).Dispose();
        }
    }

    static void Tell(string what, int games, long bytes) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Line(what, games)}{bytes / 1048576.0:0.0}"));

    static string Line(string what, int games) => $"{what} after {games}: ";

    static string[] Ask()
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, Alone) { RedirectStandardOutput = true })!;
        // Read before waiting: a process whose output pipe is full would never end.
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();
        return lines;
    }
}

sealed class HeapAfterTwoGames() : HeldInShelter(Heap, Few, 75);

/// <summary>
/// The same limit as after two games, so eight more may add only what was left below it.
/// </summary>
sealed class HeapAfterTenGames() : HeldInShelter(Heap, Many, 75);

sealed class TexturesAfterTwoGames() : HeldInShelter(Textures, Few, 167);

sealed class TexturesAfterTenGames() : HeldInShelter(Textures, Many, 167);
