using MurrelKovrel.Tests.WholeGame;

namespace MurrelKovrel.Benchmarks;

/// <summary>Lets monkeys loose, one program each, and tells how to repeat those that have broken something.</summary>
static class Monkeys
{
    const int Frames = 3000;

    /// <summary>The exit code, none when the arguments ask for no monkey.</summary>
    public static int? Play(string[] args)
    {
        int[] seeds = Playing.Number(args, "--monkey") is { } one
            ? [one]
            : [.. Enumerable.Range(0, Playing.Number(args, "--monkeys") ?? 0)];
        if (seeds.Length == 0) return null;
        int failed = 0;
        foreach (int seed in seeds)
        {
            var monkey = new Monkey(seed);
            try
            {
                monkey.Play(Frames);
            }
            catch (Exception e)
            {
                failed++;
                Console.Error.WriteLine(
                    $"A monkey in the {monkey.Place}: dotnet run --project tests/Benchmarks -c Release -- --monkey {seed}\n{e}");
            }
        }
        Console.WriteLine($"{seeds.Length} monkeys, of which {failed} have broken something.");
        return failed == 0 ? 0 : 1;
    }
}
