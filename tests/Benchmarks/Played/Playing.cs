using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// What the commands that play whole games share. The game has class-wide state, so one process plays one run at a time, and several
/// share the seeds: each writes one record on a line for every run.
/// </summary>
static class Playing
{
    public static string? After(string[] args, string name) =>
        Array.IndexOf(args, name) is >= 0 and var place && place + 1 < args.Length ? args[place + 1] : null;

    public static int? Number(string[] args, string name) =>
        int.TryParse(After(args, name), CultureInfo.InvariantCulture, out int number) ? number : null;

    public static int Refuse(string sentence)
    {
        Console.Error.WriteLine(sentence);
        return 2;
    }

    public static int Tell(List<string> faults)
    {
        foreach (string fault in faults) Console.WriteLine("FAULT " + fault);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>For each order what another process of this program writes, and a fault when it has not come to its end.</summary>
    public static (string[] Lines, string? Fault)[] Elsewhere(List<string[]> orders) =>
        [.. Partitioner.Create(orders, loadBalance: true).AsParallel().AsOrdered().Select(Elsewhere)];

    public static T[] RunsOf<T>((string[] Lines, string? Fault)[] answers) where T : class, new() =>
        [.. answers.SelectMany(answer => answer.Lines).Where(IsRun).Select(Records.Read<T>)];

    static bool IsRun(string line) => line.StartsWith('{');

    static (string[] Lines, string? Fault) Elsewhere(string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split(Environment.NewLine);
        process.WaitForExit();
        return (lines, process.ExitCode == 0
            ? null
            : $"Playing {string.Join(' ', args)} broke off behind {lines.Count(IsRun)} runs, with the exit code {process.ExitCode}.");
    }
}
