using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Kills programs that save a run again and again, each at a random moment, and looks whether the next start still finds what had been
/// saved. Each fourth is killed while its run ends, from the last evening to the notice, and the result has to be counted once.
/// </summary>
static class Kills
{
    const int KillsOfOneProcess = 10, KilledAtStart = 10, KilledAtEnd = 4, LastPlayedDay = 20;

    /// <summary>How far a run that ends has come.</summary>
    const int Evening = 1, LastEntry = 2, Ending = 3, Notice = 4;

    /// <summary>A program that nobody kills ends after this time.</summary>
    static readonly TimeSpan LongestLife = TimeSpan.FromMinutes(2), Start = TimeSpan.FromSeconds(3), Saving = TimeSpan.FromSeconds(2);

    static GlobalIntVariable Won => Assets.Get<GlobalIntVariable>("records/rec_won");

    /// <summary>How often the run has been saved stands in the run itself.</summary>
    static readonly (string, string)[] Counter =
        [("assets/kills.json", """{ "saves": { "type": "GlobalIntVariable", "_guid": "kills_saves", "_saveEvent": "channels/run" } }""")];

    static GlobalIntVariable Saves => Assets.Get<GlobalIntVariable>("kills/saves");

    /// <summary>The exit code, none when the arguments ask for no kill.</summary>
    public static int? Play(string[] args)
    {
        if (Playing.After(args, "--victim") is { } folder)
            return args.Contains("--to-the-end") ? LiveToTheEnd(folder) : Live(folder, byDays: args.Contains("--by-days"));
        if (Playing.Number(args, "--kill") is { } first)
        {
            using var months = new SavedMonths(Playing.After(args, "--months"));
            for (int number = first; number <= (Playing.Number(args, "--last-kill") ?? first); number++)
                Console.WriteLine(Records.Write(Kill(number, months)));
            return 0;
        }
        return Playing.Number(args, "--kills") is { } count ? Count(count) : null;
    }

    static int Count(int count)
    {
        using var months = new SavedMonths();
        var answers = Playing.Elsewhere([.. Enumerable.Range(0, count).Chunk(KillsOfOneProcess)
            .Select(numbers => new[] { "--kill", $"{numbers[0]}", "--last-kill", $"{numbers[^1]}", "--months", months.Folder })]);
        var games = Playing.RunsOf<KilledGame>(answers);

        var table = new BandTable<KilledGame>(game => $"--kill {game.Number}  {game.Saved} saves");
        table.Add("the run is lost or unreadable", games.Where(game => game.Found < 0), count, 0);
        table.Add("the run is older than its last reported save", games.Where(game => game.Found >= 0 && game.Found < game.Saved), count, 0,
            game => $"only {game.Found} are found");
        table.Add("errors or copies at the next start", games.Where(game => game.Errors.Count > 0), count, 0, game => game.Errors[0]);
        table.Add("a result is lost, or counted twice", games.Where(game => game.Result.Length > 0), count, 0, game => game.Result);
        var ended = games.Where(game => game.Reached > 0).ToArray();
        Console.WriteLine($"{ended.Length} were killed while their run ended, {ended.Count(game => game.Reached >= LastEntry)} of them behind the "
            + "last evening.");
        Console.WriteLine($"{games.Except(ended).Count(game => game.Saved == 0)} were killed before their first save, the others after "
            + $"{games.Sum(game => game.Saved)} saves.");

        int told = Playing.Tell([.. answers.Select(answer => answer.Fault).OfType<string>()]);
        return table.Print() && games.Length == count ? told : 1;
    }

    static KilledGame Kill(int number, SavedMonths months)
    {
        var chance = new Random(number);
        bool toTheEnd = number % KilledAtEnd == 3, byDays = number % 2 == 0;
        // Who plays on begins early in the month, so that the run does not end meanwhile.
        string folder = SavedMonths.NewFolder();
        months.Copy(byDays || toTheEnd ? 0 : number / 2, folder);
        try
        {
            int saved = 0;
            string[] order = ["--victim", folder, toTheEnd ? "--to-the-end" : byDays ? "--by-days" : "--by-saves"];
            using (var victim = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, order) { RedirectStandardOutput = true })!)
            {
                if (number % KilledAtStart == 1 && !toTheEnd) Thread.Sleep(Start * chance.NextDouble());
                else
                {
                    // Its first save is done.
                    saved = int.Parse(victim.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
                    Thread.Sleep(Saving * chance.NextDouble());
                }
                victim.Kill();
                while (victim.StandardOutput.ReadLine() is { } line)
                    saved = int.Parse(line, CultureInfo.InvariantCulture);
                victim.WaitForExit();
            }
            return toTheEnd ? JudgeEnd(new() { Number = number, Reached = saved }, folder) : Judge(new() { Number = number, Saved = saved }, folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static KilledGame Judge(KilledGame game, string folder)
    {
        var run = SurvivalRun.InMenu(Counter, folder);
        try
        {
            game.Found = run.TryToContinue() ? Saves.Value : -1;
            game.Errors.AddRange(run.Game.Log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Text.Split('\n')[0]));
            game.Errors.AddRange(Directory.GetFiles(folder, "*.kept*"));
        }
        catch (Exception e)
        {
            game.Errors.Add(e.ToString());
        }
        finally
        {
            foreach (var error in run.Game.Log.Where(entry => entry.Level == LogLevel.Error)) run.Game.ExpectError(error.Text);
            run.Dispose();
        }
        return game;
    }

    /// <summary>The run goes on until its notice has been shown, and in the end it is counted once.</summary>
    static KilledGame JudgeEnd(KilledGame game, string folder)
    {
        int reached = game.Reached;
        using var run = SurvivalRun.InMenu(Counter, folder);
        int before = Won.Value;
        bool goesOn = run.TryToContinue();
        if (goesOn && !PlanState.Ending.ShouldEndGame) run.EndDay();
        if (goesOn) run.ReadEnding();
        if (before == 0 && reached >= LastEntry) game.Result = $"It is not counted at step {reached}.";
        else if (!goesOn && reached < Ending) game.Result = $"It does not go on after step {reached}.";
        else if (Won.Value != 1) game.Result = $"It is counted {Won.Value} times after step {reached}.";
        game.Errors.AddRange(run.Game.Log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Text.Split('\n')[0]));
        foreach (var error in run.Game.Log.Where(entry => entry.Level == LogLevel.Error)) run.Game.ExpectError(error.Text);
        game.Found = 0;
        return game;
    }

    /// <summary>Plays the last evening, reads the last entry and the ending, and reports how far it has come.</summary>
    static int LiveToTheEnd(string folder)
    {
        using var run = SurvivalRun.InMenu(Counter, folder);
        if (!run.TryToContinue()) return 1;
        Won.Value = 0;
        run.Given("rep_relief scheduled");
        run.EndDay();
        Console.WriteLine(Evening);
        run.EndDay();
        Console.WriteLine(LastEntry);
        run.EndDay();
        Console.WriteLine(Ending);
        run.ReadEnding();
        Console.WriteLine(Notice);
        Thread.Sleep(LongestLife);
        return 0;
    }

    /// <summary>Saves, and reports each save when it is done, until it is killed.</summary>
    static int Live(string folder, bool byDays)
    {
        var life = Stopwatch.StartNew();
        using var run = SurvivalRun.InMenu(Counter, folder);
        if (!run.TryToContinue()) return 1;
        var player = Player.Kinds["careful"](1);
        while (life.Elapsed < LongestLife)
        {
            Saves.Value++;
            if (byDays && run.Day < LastPlayedDay)
            {
                run.Given("item_water 9, item_food 9");
                player.Play(run);
                run.EndDay();
            }
            else Find.First<SaveManager>()!.ChangeSaveGameState();
            Console.WriteLine(Saves.Value);
        }
        return 0;
    }
}

/// <summary>What the next start has found of a run whose program was killed.</summary>
sealed class KilledGame
{
    public int Number;

    /// <summary>Saves that were reported as done, and those that the file knows of; below 0 when it does not go on.</summary>
    public int Saved, Found = -1;

    public List<string> Errors = [];

    /// <summary>How far a run had come that was killed while it ended; 0 for any other.</summary>
    public int Reached;

    /// <summary>What is wrong with the result of a run that was killed while it ended.</summary>
    public string Result = "";
}
