using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Kills programs that save a run again and again, each at a random moment, and looks whether the next start still finds what had been
/// saved.
/// </summary>
static class Kills
{
    const int KillsOfOneProcess = 10, KilledAtStart = 10, LastPlayedDay = 20;

    /// <summary>A program that nobody kills ends after this time.</summary>
    static readonly TimeSpan LongestLife = TimeSpan.FromMinutes(2), Start = TimeSpan.FromSeconds(3), Saving = TimeSpan.FromSeconds(2);

    /// <summary>How often the run has been saved stands in the run itself.</summary>
    static readonly (string, string)[] Counter =
        [("assets/kills.json", """{ "saves": { "type": "GlobalIntVariable", "_guid": "kills_saves", "_saveEvent": "channels/run" } }""")];

    static GlobalIntVariable Saves => Assets.Get<GlobalIntVariable>("kills/saves");

    /// <summary>The exit code, none when the arguments ask for no kill.</summary>
    public static int? Play(string[] args)
    {
        if (Playing.After(args, "--victim") is { } folder) return Live(folder, byDays: args.Contains("--by-days"));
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
        Console.WriteLine($"{games.Count(game => game.Saved == 0)} were killed before their first save, the others after "
            + $"{games.Sum(game => game.Saved)} saves.");

        int told = Playing.Tell([.. answers.Select(answer => answer.Fault).OfType<string>()]);
        return table.Print() && games.Length == count ? told : 1;
    }

    static KilledGame Kill(int number, SavedMonths months)
    {
        var chance = new Random(number);
        bool byDays = number % 2 == 0;
        // Who plays on begins early in the month, so that the run does not end meanwhile.
        string folder = SavedMonths.NewFolder();
        months.Copy(byDays ? 0 : number / 2, folder);
        try
        {
            int saved = 0;
            string[] order = ["--victim", folder, byDays ? "--by-days" : "--by-saves"];
            using (var victim = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, order) { RedirectStandardOutput = true })!)
            {
                if (number % KilledAtStart == 1) Thread.Sleep(Start * chance.NextDouble());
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
            return Judge(new() { Number = number, Saved = saved }, folder);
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
}
