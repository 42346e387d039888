/*
 * Plays the same month twice with the same player and seed, first in one go and then leaving and
 * continuing every day, and expects the same diary line by line. SetDice fixes the dice at set
 * points of each day, so that draws made while loading cannot shift later ones.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class ContinuedMonthTests
{
    const int LastDay = 30;

    [Theory]
    [InlineData("careful", 4242)]
    [InlineData("always goes out", 7)]
    [InlineData("random", 3)]
    public void A_month_that_is_left_and_continued_every_day_tells_the_same_diary(string player, int seed)
    {
        using var run = SurvivalRun.InMenu();
        // The dice are set alike where the day's event begins, where the player acts and where the evening begins.
        void SetDice() => Dice.Seed(seed * 100 + Assets.Get<SurvivalData>("run/day").CurrentDay);
        foreach (var day in Assets.All<SurvivalEvent>())
            Milestone.On(day.FindNodeOfId<TolvaneNode>(OnPrepareNode.ID)!.Outputs[0]).Passing += SetDice;
        SurvivalRun.Registry.RegisterOnEndOfDay(SetDice, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER, 0, run, false);

        string[] unbroken = Play(leaves: false);
        // Without an expedition the comparison would say nothing about travellers in a continued
        // run.
        if (player != "random") Assert.NotEmpty(StatsManager.Instance!.ExpeditionStatsEntries);
        run.ToMenu();
        Assert.Equal(unbroken, Play(leaves: true));

        string[] Play(bool leaves)
        {
            var (mind, diary) = (Player.Kinds[player](seed), new Diary());
            // Both plays must begin alike, so what the last stay left behind is cleared and its
            // list of events is set by hand.
            SurvivalRun.ForgetLastStay();
            Assets.Get<LastStay>("decks/last_stay").Events = ["evt_drip", "evt_meter", "evt_ironing", "evt_rug", "evt_census", "evt_ball"];
            run.Launch(seed: seed);
            while (run.Day < LastDay && !PlanState.Ending.ShouldEndGame)
            {
                if (leaves) run.Resume(evenings: true);
                diary.Tell(run);
                SetDice();
                diary.Answer(mind.Play(run));
                run.EndDay();
            }
            // The loop ends before the last day is told, so it is added here.
            diary.Tell(run);
            return diary.ToString().Split('\n');
        }
    }
}
