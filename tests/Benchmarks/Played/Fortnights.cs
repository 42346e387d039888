/*
 * Plays lifeboat games by the seed, either one in this process with its story on the console, or
 * many in other processes. PlayAll starts one process for each player with --fortnights-up-to,
 * which leads back through Play to PlaySeeds. The lines that PlaySeeds writes are the only link
 * between the two, so its format and PlayAll's reading have to change together.
 */
using MurrelKovrel.Tests.Ship;
using static MurrelKovrel.Benchmarks.Playing;

namespace MurrelKovrel.Benchmarks;

/// <summary>Plays whole games in the lifeboat with simulated players.</summary>
static class Fortnights
{
    /// <summary>In what another process writes: before a graph that has to be heard of.</summary>
    const string Story = "story: ";

    /// <summary>The exit code, none when the arguments ask for no fortnights.</summary>
    public static int? Play(string[] args)
    {
        string player = After(args, "--player") ?? Voyages.Careful;
        // Zero or less does not match and falls through to the other arguments.
        if (Number(args, "--fortnights") is > 0 and var games) return PlayAll(games);
        if (Number(args, "--fortnights-up-to") is { } last) return PlaySeeds(player, last);
        if (Number(args, "--fortnight") is not { } seed) return null;
        if (!Voyages.Players.Contains(player))
            return Refuse($"There is no player \"{player}\". There are {string.Join(", ", Voyages.Players)}.");
        using var voyages = new Voyages();
        return Tell(voyages.Play(player, seed, Console.WriteLine).Faults);
    }

    /// <summary>For another process: one line for each game.</summary>
    static int PlaySeeds(string player, int last)
    {
        using var voyages = new Voyages();
        for (int seed = 1; seed <= last; seed++)
        {
            var game = voyages.Play(player, seed);
            Console.WriteLine(Records.Write(game));
            // Told once, after the first game and only if that had no faults. The prefix keeps the
            // line apart from the records.
            if (seed == 1 && game.Faults is []) Console.WriteLine(Story + string.Join(' ', Voyages.Stories));
        }
        return 0;
    }

    static int PlayAll(int each)
    {
        var answers = Elsewhere([.. Voyages.Players.Select(player => new[] { "--fortnights-up-to", $"{each}", "--player", player })]);
        var games = RunsOf<PlayedFortnight>(answers);
        // The first process's list is enough, as the stories do not depend on the player.
        string[] stories = [.. answers[0].Lines.Where(line => line.StartsWith(Story, StringComparison.Ordinal))
            .SelectMany(line => line[Story.Length..].Split(' ')).Order(StringComparer.Ordinal)];
        foreach (var group in games.GroupBy(game => game.Player))
            Console.WriteLine($"{group.Key,-16}wins {Voyages.Wins(games, group.Key),3} % of {group.Count()}; the last day is "
                + $"{group.Min(game => game.Days)} to {group.Max(game => game.Days)}");
        foreach (string story in stories) Console.WriteLine($"{story,-24}in {games.Count(game => game.Heard.Contains(story)),3} games");
        // Faults of the processes and verdicts on the games go into one list, which decides the
        // exit code.
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. Voyages.Against(games, stories)]);
    }
}
