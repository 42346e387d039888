using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Ship;
using static MurrelKovrel.Benchmarks.Playing;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Collects the pages that ask something, without what comes of them. Whoever reads them writes down what each answer will bring, and only
/// then looks it up.
/// </summary>
static class Questions
{
    const int Parts = 3, FirstSeed = 1, RunsOfOneProcess = 20;

    /// <summary>Of a page whose cards differ from day to day, so many rows are shown.</summary>
    const int RowsOfPage = 3;

    /// <summary>For another process: who plays.</summary>
    const string Asked = "--questions-to";

    /// <summary>For another process: the lifeboat is played.</summary>
    const string Aboard = "--aboard";

    /// <summary>The games whose pages are collected, in the order in which they are read, with the runs of each player.</summary>
    static readonly (string Game, string[] Switches, string[] Players, int Runs)[] Games =
    [
        ("", [], ["careful", "newcomer haul", "random", "always goes out", "poor haul"], 60),
        .. GameKind.Challenges.Append(GameKind.Drill)
            .Select(word => (word, new GameKind(Challenge: word).Switches, (string[])["careful", "random"], 20)),
        ("lifeboat", [Aboard], [Voyages.Careful, Voyages.Random], 20),
    ];

    /// <summary>The exit code, none when the arguments ask for no questions.</summary>
    public static int? Play(string[] args)
    {
        int first = Number(args, "--from") ?? FirstSeed;
        if (After(args, Asked) is { } player && Number(args, "--to") is { } last)
            return args.Contains(Aboard) ? SailSeeds(player, first, last) : PlaySeeds(player, After(args, "--challenge") ?? "", first, last);
        if (!args.Contains("--questions")) return null;
        return After(args, "--questions") is { } folder && !folder.StartsWith('-') ? Collect(folder, first)
            : Refuse("Write into which folder: --questions TestResults/questions");
    }

    static int Collect(string folder, int first)
    {
        (string Game, string[] Order)[] orders = [..
            from game in Games
            from player in game.Players
            from seeds in Enumerable.Range(first, game.Runs).Chunk(RunsOfOneProcess)
            select (game.Game, (string[])[Asked, player, "--from", $"{seeds[0]}", "--to", $"{seeds[^1]}", .. game.Switches])];
        var answers = Elsewhere([.. orders.Select(one => one.Order)]);
        var asked = answers.SelectMany((answer, i) => RunsOf<AskedPage>([answer]).Select(page => (orders[i].Game, Page: page)));

        // A page of the month that also comes in a challenge is one of the month.
        var pages = asked.GroupBy(one => one.Page.Alike).GroupBy(page => page.First().Game)
            .SelectMany(game => game.OrderByDescending(page => page.Count())).ToArray();
        Directory.CreateDirectory(folder);
        for (int part = 1; part <= Parts; part++)
            File.WriteAllText(Path.Combine(folder, $"questions-{part}.md"), string.Concat(pages.Where((_, i) => i % Parts == part - 1)
                .Select((page, i) => Write($"{part}.{i + 1}", page.First().Game, [.. page.Select(one => one.Page)]))));
        Console.WriteLine($"{pages.Length} pages in {Path.GetFullPath(folder)}");
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>()]);
    }

    static string Write(string number, string game, AskedPage[] pages) =>
        $"## {number}{(game.Length > 0 ? $" ({game})" : "")}\n{pages[0].Words}\n\n"
        + string.Concat(pages.Select(page => page.Cards).Distinct().Take(RowsOfPage).Select(cards => $"- {cards}\n")) + "\n";

    /// <summary>For another process: one line for each page.</summary>
    static int PlaySeeds(string player, string challenge, int first, int last)
    {
        using var simulator = new Simulator();
        var diary = new Diary
        {
            Reader = run =>
            {
                if (AskedPage.Of(run) is { } page) Console.WriteLine(Records.Write(page));
            },
        };
        for (int seed = first; seed <= last; seed++) simulator.Play(player, seed, diary, new(Challenge: challenge));
        return 0;
    }

    /// <summary>The same in the lifeboat.</summary>
    static int SailSeeds(string player, int first, int last)
    {
        using var voyages = new Voyages();
        for (int seed = first; seed <= last; seed++)
            voyages.Play(player, seed, _ =>
            {
                if (AskedPage.Of(Printout.Today.Skip(TolvaneEventManager.ReportCount), Printout.Screen.Cards.ChoiceCards) is { } page)
                    Console.WriteLine(Records.Write(page));
            });
        return 0;
    }
}
