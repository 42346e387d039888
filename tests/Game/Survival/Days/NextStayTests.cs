/*
 * Checks what one run hands on to the next: the events that rested in it, and the threads that had
 * begun. Successive runs share the temporary folder, so the files written by one are what the next
 * one starts from. PlayUntil brings a run to a given day, and Resting reads the resting events
 * back from the saved text, so it shows the state of the last save and not that of the running
 * game.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Tests.Days;

public sealed class NextStayTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test, so tests do not see each other's
    /// files.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-stays-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The program is killed, a challenge takes the place of the run, and the drill comes in between.</summary>
    [Fact]
    public void A_stay_keeps_what_the_one_before_it_had_whatever_is_played_meanwhile()
    {
        string[] had;
        using (var first = SurvivalRun.New(folder: _folder))
        {
            Assert.Empty(Resting(first).FromLastStay);
            PlayUntil(first, day: 12);
            had = [.. Resting(first).Events.Select(one => one.Event).Except(["evt_scratching", "evt_spare_tin", PlayedMonth.QuietDay])];
            Assert.True(had.Length > 2);
        }

        using var run = SurvivalRun.InMenu(folder: _folder);
        run.LaunchChallenge("sale");
        PlayUntil(run, day: 4);
        // A challenge starts without a last stay of its own, and the run launched after it must
        // still find what the first run left.
        Assert.Empty(Resting(run).FromLastStay);
        run.Launch(seed: 2, evenings: true);
        Assert.Equal(had.Order(), Resting(run).FromLastStay.Order());

        PlayUntil(run, day: 4);
        run.ToMenu();
        run.LaunchDrill();
        PlayUntil(run, day: 3);
        run.ToMenu();
        Assert.True(run.TryToContinue());
        run.EndDay();
        Assert.Equal(had.Order(), Resting(run).FromLastStay.Order());

        // Given up so early, it hands on what still rested in it.
        string[] both = [.. had.Union(Resting(run).Events.Select(one => one.Event))];
        // This run may hand on less than both sets together, so the result is only bounded: it
        // contains all of had and nothing outside both.
        run.Launch(seed: 3, evenings: true);
        Assert.Subset(both.ToHashSet(), Resting(run).FromLastStay.ToHashSet());
        Assert.Superset(had.ToHashSet(), Resting(run).FromLastStay.ToHashSet());
    }

    /// <summary>A way out or a side thread counts once its first step has come, and not when it has only been opened.</summary>
    [Fact]
    public void A_stay_knows_which_threads_had_begun_in_the_one_before_it()
    {
        using (var first = SurvivalRun.New(folder: _folder))
        {
            first.Given("item_radio 1");
            first.Tomorrow("evt_relief_1");
            first.EndDay();
            first.Given("var_coach 1, evt_coach_1 scheduled");
        }
        using var run = SurvivalRun.InMenu(folder: _folder);
        run.Launch(seed: 2, evenings: true);
        var schedule = SchedulerManager.Instance!.Scheduler;
        // Relief's first step was played by an evening, while coach's was only scheduled, so just
        // the former counts.
        Assert.Equal((true, false), (schedule.WasInLastStay(Event("relief")), schedule.WasInLastStay(Event("coach"))));

        static SurvivalEvent Event(string road) => Assets.Get<SurvivalEvent>($"events/{road}/evt_{road}_1");
    }

    static void PlayUntil(SurvivalRun run, int day)
    {
        var player = new CarefulPlayer(1);
        run.PlayOn(one => player.Play(one), day);
    }

    static RestingEventsWrapper Resting(SurvivalRun run) => JSONUtilities.Look<RestingEventsWrapper>(run.Saved, "resting_events")!;
}
