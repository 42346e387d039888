using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using Ostrel.Sharing;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Players' folders for whoever attacks them. Each has a run of another age, which began with a haul and has a member out, a damaged
/// thing and a film, and the records of a month before it.
/// </summary>
sealed class SavedMonths : IDisposable
{
    const int AtMostLater = 4, Tries = 200, LastDay = 60;

    static readonly int[] Ages = [7, 16, 23, 31];

    readonly bool _isOwn;

    /// <summary>Plays the months, unless a folder is given in which they lie already.</summary>
    public SavedMonths(string? folder = null)
    {
        _isOwn = folder is null;
        Folder = folder ?? Directory.CreateTempSubdirectory("murrel-months-").FullName;
        if (!_isOwn) return;
        for (int i = 0; i < Count; i++)
        {
            Play(Ages[i], Directory.CreateDirectory(Of(i)).FullName);
            // It belongs to the program that held the folder.
            File.Delete(Path.Combine(Of(i), "lock"));
            Continue(i);
        }
    }

    public string Folder { get; }

    string Fresh => Path.Combine(Folder, "fresh");

    public static int Count => Ages.Length;

    public static string NewFolder() => Directory.CreateTempSubdirectory("murrel-attacked-").FullName;

    /// <summary>A copy of one of them for an attack to ruin. It replaces the game that lies in the folder.</summary>
    public void Copy(int number, string folder)
    {
        string from = Of(number);
        foreach (string file in Files(folder))
            if (IsOfGame(file)) File.Delete(file);
        foreach (string file in Files(from))
        {
            string target = Path.Combine(folder, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }

        static string[] Files(string folder) => Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        static bool IsOfGame(string file) => Path.GetFileName(file) is var name
            && (name == "Run" || name.Contains(".kept") || name.EndsWith(".t2d", StringComparison.Ordinal));
    }

    public string Of(int number) => Path.Combine(Folder, $"{Ages[number % Ages.Length]}");

    public void Dispose()
    {
        if (_isOwn) Directory.Delete(Folder, recursive: true);
    }

    /// <summary>The same content always gives the same months.</summary>
    void Play(int age, string folder)
    {
        for (int seed = 1; seed <= Tries; seed++)
        {
            using (var run = SurvivalRun.InMenu(folder: folder))
            {
                File.WriteAllText(Fresh, Channel("channels/global").CollectData());
                Begin(run, seed + Tries);
                PlayUntil(run, seed, () => false, LastDay);
                if (PlanState.Ending.ShouldEndGame) run.EndDay();
                GrabRecorderAdder.RecordsWithoutWindow = true;
                Begin(run, seed);
                if (PlayUntil(run, seed, () => run.Day >= age && IsWorthAnAttack, age + AtMostLater))
                {
                    StorageDataManager.TheInstance!.Save(StorageDataManager.SETTINGS_FILENAME, null, null);
                    return;
                }
            }
            Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
        }
        throw new InvalidOperationException($"No month comes to day {age} with somebody out and a damaged thing.");
    }

    /// <summary>Notes what a load of the sound files restores, and fails when it finds fault with them.</summary>
    void Continue(int number)
    {
        string copy = NewFolder();
        Copy(number, copy);
        try
        {
            using var run = SurvivalRun.InMenu(folder: copy);
            GrabRecorderAdder.RecordsWithoutWindow = true;
            string progress = Channel("channels/global").CollectData();
            if (!run.TryToContinue()) throw new InvalidOperationException($"The month in {Of(number)} does not go on.");
            File.WriteAllText(Of(number) + ".GlobalGameData", progress);
            File.WriteAllText(Of(number) + ".Run", Channel("channels/run").CollectData());
            if (Directory.GetFiles(copy, "*.kept*").Length > 0) throw new InvalidOperationException("A sound file counts as damaged.");
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    /// <summary>What the sound file of a month restores, as its channel writes it.</summary>
    public string Restored(int number, string file) => File.ReadAllText($"{Of(number)}.{file}");

    /// <summary>The progress of somebody who has not played yet.</summary>
    public string NoProgress => File.ReadAllText(Fresh);

    public static SaveEvent Channel(string asset) => Assets.Get<SaveEvent>(asset);

    static bool IsWorthAnAttack => Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData.IsOngoing
        && Assets.All<Item>().Any(item => item.RuntimeData.IsAvailable && item.IsDamaged());

    static void Begin(SurvivalRun run, int seed) => run.LaunchWith(Hauls.For(Hauls.PlayerOf("good"), seed)!, seed);

    static bool PlayUntil(SurvivalRun run, int seed, Func<bool> isThere, int lastDay)
    {
        var player = Player.Kinds["always goes out"](seed);
        while (!PlanState.Ending.ShouldEndGame && run.Day <= lastDay)
        {
            if (isThere()) return true;
            player.Play(run);
            run.EndDay();
        }
        return false;
    }
}
