/*
 * Plays random games by seed and reports those that threw. Play with --monkeys splits the count
 * over other processes, which come back with --monkey and --last-monkey into PlaySeeds. The same
 * --monkey option without a last one repeats a single seed, which is the command printed for a
 * failure.
 */
using MurrelKovrel.Tests.WholeGame;

namespace MurrelKovrel.Benchmarks;

/// <summary>Lets monkeys loose, one program each, and tells how to repeat those that have broken something.</summary>
static class Monkeys
{
    const int Frames = 3000, MonkeysOfOneProcess = 25;

    /// <summary>The exit code, none when the arguments ask for no monkey.</summary>
    public static int? Play(string[] args)
    {
        if (Playing.Number(args, "--monkey") is { } first) return PlaySeeds(first, Playing.Number(args, "--last-monkey") ?? first);
        if (Playing.Number(args, "--monkeys") is not { } count) return null;
        // Seeds start at 0: 60 monkeys become 0 to 24, 25 to 49 and 50 to 59.
        var answers = Playing.Elsewhere([.. Enumerable.Range(0, count).Chunk(MonkeysOfOneProcess)
            .Select(seeds => new[] { "--monkey", $"{seeds[0]}", "--last-monkey", $"{seeds[^1]}" })]);
        bool harmless = Array.TrueForAll(answers, answer => answer.Fault is null);
        Console.WriteLine($"{count} monkeys, {(harmless ? "and none has" : "and some have")} broken something.");
        return harmless ? 0 : 1;
    }

    static int PlaySeeds(int first, int last)
    {
        int code = 0;
        for (int seed = first; seed <= last; seed++)
        {
            var monkey = new Monkey(seed);
            try
            {
                monkey.Play(Frames);
            }
            catch (Exception e)
            {
                // The failure is remembered and the loop goes on, so one broken game does not hide
                // the seeds after it.
                code = 1;
                Console.Error.WriteLine(
                    $"A monkey in the {monkey.Place}: dotnet run --project tests/Benchmarks -c Release -- --monkey {seed}\n{e}");
            }
        }
        return code;
    }
}
