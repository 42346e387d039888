/*
 * Damages a saved game in one numbered place, plays it and judges the outcome in a table. With
 * "--damages" the process hands ranges of numbers to other processes through Playing.Elsewhere and
 * counts what comes back. With "--damage" it is one of those others: it plays its range and writes
 * each DamagedGame as a record to its output, from which Playing.RunsOf rebuilds it. Both share
 * one folder of prepared months, which the counting process makes and deletes.
 */
namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Spoils one place of a player's files, continues the run and plays two days, again and again, and compares what is lost with what may be.
/// </summary>
static class Damages
{
    /// <summary>
    /// With 120 damages the ranges are 0 to 49, 50 to 99 and 100 to 119.
    /// </summary>
    const int DamagesOfOneProcess = 50;
    const float AtMostSeconds = 30;

    /// <summary>The exit code, none when the arguments ask for no damage.</summary>
    public static int? Play(string[] args)
    {
        if (Playing.Number(args, "--damage") is { } first)
        {
            using var months = new SavedMonths(Playing.After(args, "--months"));
            using var programs = new DamagedPrograms(months);
            // Without "--last-damage" the range is a single number, so the label of a table row is
            // enough to play that game again.
            for (int number = first; number <= (Playing.Number(args, "--last-damage") ?? first); number++)
                Console.WriteLine(Records.Write(programs.Play(number)));
            return 0;
        }
        return Playing.Number(args, "--damages") is { } count ? Count(count) : null;
    }

    static int Count(int count)
    {
        using var months = new SavedMonths();
        var answers = Playing.Elsewhere([.. Enumerable.Range(0, count).Chunk(DamagesOfOneProcess)
            .Select(numbers => new[] { "--damage", $"{numbers[0]}", "--last-damage", $"{numbers[^1]}", "--months", months.Folder })]);
        var games = Playing.RunsOf<DamagedGame>(answers);
        var ofRun = games.Where(game => game.File == "Run").ToArray();
        int ofProgress = games.Count(game => game.File == "GlobalGameData");

        var table = new BandTable<DamagedGame>(game => $"--damage {game.Number}  {game.Kind} in {game.File}");
        table.Add("crashes, exceptions to the caller", games.Where(game => game.Crash.Length > 0), count, 0, game => game.Crash);
        table.Add("a start or a day that takes over 30 s", games.Where(game => game.Seconds > AtMostSeconds), count, 0,
            game => $"{game.Seconds} s");
        table.Add("errors in the two days after", games.Where(game => game.Errors.Count > 0), count, 0, game => game.Errors[0]);
        // A crash before the run goes on also leaves Continued false, so crashed games are taken
        // out here.
        var ended = games.Where(game => !game.Continued && game.Crash.Length == 0).ToArray();
        table.Add("the run is not continued after a flipped bit", ended.Where(game => game.IsFlippedBit), count, 0);
        table.Add("the run is not continued", ended, ofRun.Length, 0.03);
        table.Add("the same, and it is not told or not kept", ended.Where(game => !game.ToldAndKept), count, 0);
        table.Add("all progress lost", games.Where(game => game.LostAllProgress), ofProgress, 0);
        table.Add("something that \"Run\" names is gone, without a copy", ofRun.Where(game => game.Gone.Length > 0), ofRun.Length, 0.01,
            game => game.Gone);

        int told = Playing.Tell([.. answers.Select(answer => answer.Fault).OfType<string>()]);
        // Too few records also give exit code 1, since a table without the lost games could look
        // good.
        return table.Print() && games.Length == count ? told : 1;
    }
}
