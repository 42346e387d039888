/*
 * Measures long play: what piles up over twenty games, what an idle frame allocates, and how slow
 * the worst frame of a day change or page turn is. LongEvening compares two snapshots of Count,
 * while the abstract figures hold the measuring loop and leave their subclasses to choose the
 * situation. PlayHouse and PlayMonth belong together: the first ends in the shelter, where the
 * second begins, and the second ends in the menu, from which the next house is launched.
 */
using System.Diagnostics;
using System.Reflection;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Benchmarks;

/// <summary>Twenty whole games in one program: house, month, ending, menu.</summary>
sealed class LongEvening() : Figure("counts that have grown from the second menu to the twentieth", 0), ICounted
{
    const int Games = 20;
    const double MoreMemory = 1.1;

    public override double Measure()
    {
        using var run = new HouseRun();
        Ostrel.Sharing.GrabRecorderAdder.RecordsWithoutWindow = true;
        // They are read when a place first needs them, which would look like growth.
        _ = Assets.All<SceneObject>();
        Dictionary<string, long> second = [];
        for (int game = 1; game <= Games; game++)
        {
            PlayHouse(run, game);
            PlayMonth(run, game);
            // The first game still fills caches and pools, so the second is the one to compare
            // with.
            if (game == 2) second = Count();
        }
        // A name that the second count lacked starts from 0 and so counts as grown. Everything but
        // memory must not rise at all; memory may go from 100 MB to 110 MB.
        var grown = Count().Where(now => now.Value > second.GetValueOrDefault(now.Key) * (now.Key == "bytes" ? MoreMemory : 1)).ToArray();
        foreach (var (what, count) in grown) Console.WriteLine($"{what}: {second.GetValueOrDefault(what)}, then {count}");
        return grown.Length;
    }

    /// <summary>From the menu to the first morning in the shelter.</summary>
    public static void PlayHouse(HouseRun run, int seed)
    {
        run.Launch(seed: seed, prepare: session => session.SetScavengeData(0, 10));
        run.WaitForSiren();
        run.Deliver("son", "water");
        run.WaitForShelter();
        run.Until(() => !HandCursor.Instance!.IsGamepadInputBlocked, frame: 0.25);
    }

    /// <summary>From there over the ending and its album back to the menu.</summary>
    public static void PlayMonth(HouseRun run, int seed)
    {
        // The day on which the game should end is not played here: the loop stops before it, and
        // the EndDay after the film is ready closes it.
        for (var player = Player.Kinds["careless"](seed); !PlanState.Ending.ShouldEndGame; run.Days.EndDay()) player.Play(run.Days);
        run.Game.WaitUntil(() => Tests.Films.FilmEvening.Film.Ready);
        run.Days.EndDay();
        run.Game.Run(2);
        var album = new Album(run.Game);
        album.LeafThrough();
        if (Album.Buttons.Contains("Close")) album.Click("Close");
        album.Click("Menu");
        // The scene's name alone is not enough, as loading may still be going on when the menu is
        // already active.
        run.Until(() => Scenes.Active?.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading, frame: 0.25);
        run.Game.Run(3);
    }

    /// <summary>
    /// Besides objects and memory, this counts the handlers in delegate fields, so that a
    /// subscriber who never unsubscribes shows up under the name of the event.
    /// </summary>
    static Dictionary<string, long> Count()
    {
        const BindingFlags any = BindingFlags.Public | BindingFlags.NonPublic;
        var components = Find.All<Component>();
        // An event without accessors of its own keeps its handlers in a field of the same name.
        // Where there is no such field, GetField gives null and the loop below passes over it.
        // Static fields of open generic types cannot be read, hence the filter.
        var ofClasses = from type in EngineTypes.All
                        where !type.ContainsGenericParameters
                        from one in type.GetEvents(any | BindingFlags.Static)
                        select (Field: type.GetField(one.Name, any | BindingFlags.Static), Owner: (object?)null);
        var ofObjects = from owner in components.Concat<object>(Assets.All<Asset>())
                        from field in owner.GetType().GetFields(any | BindingFlags.Instance)
                        select (Field: (FieldInfo?)field, Owner: (object?)owner);
        var counts = new Dictionary<string, long>
        {
            ["components"] = components.Count,
            ["textures"] = FrameCounts.Textures,
            ["sounds"] = FrameCounts.Sounds,
            ["bytes"] = GC.GetTotalMemory(forceFullCollection: true),
        };
        // Owners share one entry for each field: two components with 2 and 3 handlers in the same
        // field add up to 5.
        foreach (var (field, owner) in ofClasses.Concat(ofObjects))
            if (field?.GetValue(owner) is Delegate calls && $"{field.DeclaringType!.Name}.{field.Name}" is var name)
                counts[name] = counts.GetValueOrDefault(name) + calls.GetInvocationList().Length;
        return counts;
    }
}

/// <summary>
/// What a frame allocates while nobody touches anything. The few in which a blink or the fly's next round begins do not count.
/// </summary>
abstract class IdleShelter(string name, bool reading) : Figure(name, 0), ICounted
{
    public override double Measure()
    {
        using var run = SurvivalRun.New();
        run.EndDay();
        if (reading) run.Book.Open();
        run.Game.Run(seconds: 10);
        // Made before the loop, so that keeping the results allocates nothing in the measured
        // frames.
        var bytes = new long[600];
        for (int frame = 0; frame < bytes.Length; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.Game.Tick();
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Index 570 of the 600 sorted frames, so the 29 dearest are left out.
        return bytes.Order().ElementAt(bytes.Length * 95 / 100);
    }
}

sealed class IdleShelterBytes() : IdleShelter("bytes allocated in an idle frame of the shelter, 95 of 100", reading: false);

sealed class IdleJournalBytes() : IdleShelter("bytes allocated in an idle frame of the open journal, 95 of 100", reading: true);

/// <summary>The slowest frame of something that is done a hundred times: 95 of them are within this share of 1/60 s.</summary>
abstract class SlowestFrame(string name) : Figure(name + ", 95 of 100, to the time it has", 1)
{
    const int Warming = 30, Times = 100;

    /// <summary>Begins it, and tells when it is over.</summary>
    protected abstract Func<bool> Begin(SurvivalRun run, int time);

    /// <summary>
    /// Begin does its preparations untimed; only the ticks after it are measured. At least one tick
    /// runs before isOver is asked, so each time has a frame to show.
    /// </summary>
    public override double Measure()
    {
        using var run = SurvivalRun.New();
        var slowest = new List<double>();
        for (int time = 0; time < Warming + Times; time++)
        {
            // A hundred and thirty days outlast one game, so a finished one is replaced before
            // Begin needs it.
            if (PlanState.Ending.ShouldEndGame) run.Launch(seed: time);
            var isOver = Begin(run, time);
            double worst = 0;
            do
            {
                long begin = Stopwatch.GetTimestamp();
                run.Game.Tick();
                worst = Math.Max(worst, Stopwatch.GetElapsedTime(begin).TotalSeconds);
            }
            while (!isOver());
            slowest.Add(worst);
        }
        // The warming rounds must go before sorting, while they still stand first. Index 94 is
        // then the 95th of 100, and 0.02 s times 60 gives 1.2, which is too slow.
        return slowest.Skip(Warming).Order().ElementAt(Times * 95 / 100 - 1) * 60;
    }
}

sealed class DayChangeFrame() : SlowestFrame("the slowest frame of a day's change")
{
    protected override Func<bool> Begin(SurvivalRun run, int time)
    {
        Player.Kinds["careful"](time).Play(run);
        Book.Shell.TryToEndDay();
        return () => !HandCursor.Instance!.IsGamepadInputBlocked;
    }
}

sealed class PageTurnFrame() : SlowestFrame("the slowest frame of a page turn")
{
    protected override Func<bool> Begin(SurvivalRun run, int time)
    {
        // A page can only be turned in a visible journal with a usable Next button. Days are
        // played until one offers that, with a new game whenever the old one ends.
        while (Book.Shell.CurrentJournalState != JournalController.JournalState.VISIBLE || !Book.Next.IsEnabled
            || !Book.Next.IsInteractable)
        {
            Player.Kinds["careful"](time).Play(run);
            run.EndDay();
            if (PlanState.Ending.ShouldEndGame) run.Launch(seed: time);
            run.Book.Open();
        }
        run.Game.Hands.MoveTo(Book.Next.Object);
        run.Game.Hands.Hold();
        // The press needs a frame of its own before the release. That frame is not timed; the
        // release falls into the first one that is.
        run.Game.Tick();
        run.Game.Hands.Release();
        return () => !BasePagesDisplayController.BlockSwitchingPages;
    }
}
