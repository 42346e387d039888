/*
 * Checks which destinations are offered to whom, and the ways in which a missing or endangered
 * member gets home. The first test draws places directly from the destination list; the other two
 * play whole evenings, changing the state with Given and then reading it with Expect. A member has
 * to be home and healthy before Send accepts them, which is why the order of cure, evening and
 * trip matters.
 */
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Days;

/// <summary>Where people go, and who comes back after all.</summary>
public class OutsideTests
{
    /// <summary>Each place closes behind its visitor, as on the way home.</summary>
    [Fact]
    public void There_is_always_a_place_to_go()
    {
        using var run = SurvivalRun.New("item_water 4");
        var places = Assets.Get<ExpeditionDestinationList>("trips/destinations");
        string[] Visited(string member)
        {
            var seen = new SortedSet<string>(StringComparer.Ordinal);
            // Far more draws than there are places. All six for everybody are closed after six
            // visits, so later draws succeed only if closed places are offered again.
            for (int trip = 0; trip < 200; trip++)
            {
                var place = places.GetRandomDestination((Character)PlanState.Asset(member)!, false);
                Assert.NotNull(place);
                // Left open because it is the only place for a glowing daughter, and it has to
                // come up in all 200 draws.
                if (place.Guid != "dst_pictures") place.SetEnabled(false);
                seen.Add(place.Guid);
            }
            return [.. seen];
        }

        string[] forEverybody = ["dst_allotments", "dst_baths", "dst_clocks", "dst_depot", "dst_pumps", "dst_shop"];
        Assert.Equal(forEverybody, Visited("dad"));
        Assert.Equal([.. forEverybody.Append("dst_school").Order(StringComparer.Ordinal)], Visited("daughter"));
        run.Given("daughter status_glowing");
        Assert.Equal(["dst_pictures"], Visited("daughter"));
    }

    [Fact]
    public void The_coat_brings_somebody_back_who_is_one_of_us_again()
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4, item_medkit 1");
        run.EndDay();
        run.Send("mom", to: "dst_shop");
        run.Given("mom status_missing");
        for (int day = 0; day < 5; day++) EndDay();
        run.Expect("mom status_missing, mom not status_onexpedition");

        run.Given("var_coat 2, var_coat_who mom, var_coat_soups 1");
        run.Tomorrow("evt_coat");
        EndDay();
        run.Answer("act_coat_soup");
        // Waits for the owner's report for at most ten evenings; if it does not come, the
        // expectation below fails.
        for (int day = 0; day < 10 && !run.Report.Contains("rep_coat_owner/inside", StringComparison.Ordinal); day++) EndDay();
        run.Expect("mom not status_missing, mom status_sick");

        run.Ration("item_water", "mom");
        run.Ration("item_food", "mom");
        // She is back but sick, so she may not leave until the medkit has worked in the next
        // evening.
        Assert.False(SurvivalRun.CanGo((Character)PlanState.Asset("mom")!));
        run.Ration("item_medkit", "mom");
        run.Tomorrow("evt_meter");
        EndDay();
        run.Expect("mom not status_sick");
        Assert.Contains("mom", Journal.Cards());
        run.Send("mom", to: "dst_baths");
        EndDay();
        run.Expect("mom status_onexpedition");

        // An open yes/no question is turned down and dad's needs are refilled, so that neither
        // interferes with the many evenings played here.
        void EndDay()
        {
            if (Journal.Cards().Contains("no")) run.Answer("no");
            run.Given("dad need_thirst 1, dad need_hunger 1");
            run.EndDay();
        }
    }

    [Fact]
    public void The_flare_brings_its_bearer_home_and_stays_outside()
    {
        using var run = SurvivalRun.New("item_water 4, item_flare 1, var_risk 1000");
        run.EndDay();
        run.Send("son", to: "dst_school", taking: "item_flare");
        for (int day = 0; day < 3; day++) run.EndDay();
        run.Expect("son not status_missing, son not status_onexpedition, item_flare 0");

        // The next one that is found can be taken along again.
        run.Given("item_flare 1");
        // Needs no assertion, as Send throws when an item cannot be taken along.
        run.Send("mom", to: "dst_baths", taking: "item_flare");
    }
}
