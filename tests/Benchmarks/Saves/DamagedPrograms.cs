using System.Text;
using System.Text.Json;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using Ostrel.Sharing;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Plays damaged games one after another. A damaged run is continued in the program that is there, whose menu reads all files of the game
/// anew; what is read only at the start gets a new program.
/// </summary>
sealed class DamagedPrograms(SavedMonths months) : IDisposable
{
    const int Days = 2;

    static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(10);

    SurvivalRun? _run;

    public DamagedGame Play(int number)
    {
        var damage = new Damage(number);
        var game = new DamagedGame { Number = number, File = damage.File, Kind = damage.Name, IsFlippedBit = damage.IsFlippedBit };
        if (damage.File != "Run") Dispose();
        try
        {
            Attack(damage, game);
        }
        catch (Exception e)
        {
            game.Crash = e.ToString();
        }
        // The next game must not find what is told of this one, nor what a crash has left.
        if (damage.File != "Run" || !game.Continued || game.Crash.Length > 0) Dispose();
        return game;
    }

    /// <summary>The errors of damaged games are counted, not raised.</summary>
    public void Dispose()
    {
        if (_run is not { } run) return;
        _run = null;
        foreach (var error in run.Game.Log.Where(entry => entry.Level == LogLevel.Error)) run.Game.ExpectError(error.Text);
        run.Dispose();
        Directory.Delete(run.Game.DataFolder, recursive: true);
    }

    void Attack(Damage damage, DamagedGame game)
    {
        if (_run is not null) _run.ToMenu();
        string folder = _run is null ? SavedMonths.NewFolder() : _run.Game.DataFolder;
        months.Copy(damage.Month, folder);
        var (sound, damaged) = damage.DoTo(folder);
        Time(game, () =>
        {
            if (_run is null) _run = SurvivalRun.InMenu(folder: folder);
            else StorageDataManager.TheInstance!.Load(StorageDataManager.STATS_FILENAME, null);
        });
        if (damage.File == "GlobalGameData")
            game.LostAllProgress = IsAllLost(damaged, months.Restored(damage.Month, damage.File), months.NoProgress);

        var run = _run!;
        GrabRecorderAdder.RecordsWithoutWindow = true;
        Dice.Seed(damage.Number);
        Time(game, () => game.Continued = run.TryToContinue());
        if (!game.Continued)
        {
            game.ToldAndKept = BadNews.Worst is { What: BadNews.Kind.NotRead } && IsKept(folder, "Run");
            return;
        }
        string[] missing = damage.File == "Run" ? Missing(sound, damaged, months.Restored(damage.Month, "Run")) : [];
        PlayOn(run, game);
        if (!IsKept(folder, damage.File)) game.Gone = string.Join(", ", missing);
    }

    static void PlayOn(SurvivalRun run, DamagedGame game)
    {
        // The film is there. Further pictures would cost more than the days.
        SurvivalRun.Registry.UnregisterOnEndOfDay(GrabRecorderAdder.I!.Grab, EndOfDayListenerList.RESET_LAYER);
        int heard = run.Game.Log.Count;
        var player = Player.Kinds["careful"](game.Number);
        for (int day = 0; day < Days && !PlanState.Ending.ShouldEndGame; day++)
            Time(game, () =>
            {
                player.Play(run);
                run.EndDay();
            });
        var errors = run.Game.Log.Skip(heard).Where(entry => entry.Level == LogLevel.Error);
        game.Errors.AddRange(errors.Select(entry => entry.Text.Split('\n')[0]));
    }

    /// <summary>Counts the processor's time, since others may work on the machine. What never ends is told, and ends the process.</summary>
    static void Time(DamagedGame game, Action action)
    {
        using var end = new Timer(_ =>
        {
            game.Seconds = float.MaxValue;
            Console.WriteLine(Murrel.Records.Write(game));
            Environment.Exit(1);
        }, null, LongestWait, Timeout.InfiniteTimeSpan);
        var before = Environment.CpuUsage.TotalTime;
        action();
        game.Seconds = Math.Max(game.Seconds, (float)(Environment.CpuUsage.TotalTime - before).TotalSeconds);
    }

    static bool IsKept(string folder, string file) => Directory.GetFiles(folder, file + ".kept*").Length > 0;

    /// <summary>Of all that a month has brought, something still stands in the file, and nothing in the game.</summary>
    static bool IsAllLost(string damaged, string sound, string none)
    {
        var earned = Records(sound).Except(Records(none)).ToArray();
        return earned.Intersect(Records(damaged)).Any()
            && !earned.Intersect(Records(SavedMonths.Channel("channels/global").CollectData())).Any();
    }

    static IEnumerable<(string Id, string Record)> Records(string text) => Damage.RecordsIn(text).Select(one => (one.Id, one.Record));

    /// <summary>Values of the damaged file that the run does not have, except those that a load of the sound file changes too.</summary>
    static string[] Missing(string sound, string damaged, string restored)
    {
        damaged = Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(damaged));
        var now = Values(SavedMonths.Channel("channels/run").CollectData()).ToHashSet();
        return [.. Values(damaged).Except(now).Except(Values(sound).Except(Values(restored)))];
    }

    /// <summary>Such as "dad.CurrentStatusesID: status_thirsty". What cannot be read counts as one value.</summary>
    static IEnumerable<string> Values(string text) => Records(text).SelectMany(one =>
    {
        try
        {
            using var json = JsonDocument.Parse(one.Record);
            return Values(one.Id, json.RootElement).ToArray();
        }
        catch (JsonException)
        {
            return [one.Id + " is torn"];
        }
    });

    static IEnumerable<string> Values(string place, JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => value.EnumerateObject().SelectMany(field => Values($"{place}.{field.Name}", field.Value)),
        JsonValueKind.Array => value.EnumerateArray().SelectMany(element => Values(place, element)),
        JsonValueKind.Number => [$"{place}: {value.GetSingle()}"],
        _ => [$"{place}: {value}"],
    };
}
