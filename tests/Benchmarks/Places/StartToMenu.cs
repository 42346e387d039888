/*
 * Times the program's start against that of a bare window on the same machine, which takes the
 * machine's speed out of the figure. Measure starts both as child processes, the window by running
 * this very program with EmptyWindow, and Milliseconds reads the times from their output. Both
 * must therefore write lines such as "1200 ms  total", with two spaces.
 */
using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Needs a screen, and the published program in the variable GAME. The clips of the blind and the authored waits are left out: they take
/// the same time on every machine.
/// </summary>
sealed class StartToMenu() : Figure("from the start of the program to its menu, to an empty window", 4)
{
    public const string EmptyWindow = "--empty-window";
    const int Rounds = 5;

    /// <summary>For another process.</summary>
    public static int ShowEmptyWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(1280, 720, "Empty");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
        Console.WriteLine((int)(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds + " ms  total");
        return 0;
    }

    public override double Measure()
    {
        if (Environment.GetEnvironmentVariable("GAME") is not { } game)
        {
            Console.Error.WriteLine($"Not measured: {Name}. GAME has to name the published program.");
            return double.NaN;
        }
        // The quickest of five starts is least disturbed by other work. A single NaN makes the
        // minimum NaN.
        double Least(string program, string argument) => Enumerable.Range(0, Rounds).Min(_ => Milliseconds(program, argument));
        return Least(game, "--start-times") / Least(Environment.ProcessPath!, EmptyWindow);
    }

    static double Milliseconds(string program, string argument)
    {
        // A new data folder for each start, so that none finds what an earlier one saved.
        var home = Directory.CreateTempSubdirectory("murrel-");
        using var process = Process.Start(new ProcessStartInfo(program, argument)
        {
            RedirectStandardOutput = true,
            Environment = { ["XDG_DATA_HOME"] = home.FullName },
        })!;
        // Reading comes before waiting, because a child whose pipe is full would never exit.
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();
        home.Delete(recursive: true);
        double? Told(string what) => Array.Find(lines, line => line.Contains(" ms  " + what, StringComparison.Ordinal)) is { } line
            ? double.Parse(line.Split(" ms  ")[0], CultureInfo.InvariantCulture) : null;
        return (Told("total") ?? double.NaN) - (Told("overlay clips") ?? 0);
    }
}
