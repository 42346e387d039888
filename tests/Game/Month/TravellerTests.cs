using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class TravellerTests
{
    [Fact]
    public void The_good_coat_brings_somebody_back_who_is_ill_and_gets_well()
    {
        using var run = SurvivalRun.New("item_food 5, item_water 5, item_medkit 1, son status_missing, var_coat_who son, var_coat 3");
        run.Given("rep_coat_owner scheduled");
        var son = (Character)PlanState.Asset("son")!;
        Assert.False(son.RuntimeData.IsAlive());
        while (!run.Report.Contains("rep_coat_owner", StringComparison.Ordinal)) run.EndDay();
        Assert.True(son.RuntimeData.IsAlive());
        Assert.True(run.CanRation("item_water", "son") && run.CanRation("item_food", "son"));
        Assert.False(SurvivalRun.CanGo(son));

        run.Tomorrow("evt_complaint_3");
        run.Given("var_complaint 3, var_noise 9");
        run.Ration("item_medkit", "son");
        run.EndDay();
        run.Expect("son not status_sick");
        Assert.Contains("son", Journal.Cards());
        Assert.True(SurvivalRun.CanGo(son));
    }

    /// <summary>The place is closed behind each of them, as the trips do.</summary>
    [Fact]
    public void Everybody_always_has_somewhere_to_go()
    {
        using var run = SurvivalRun.New("item_water 2");
        HashSet<string> Places(string member) => [.. Enumerable.Range(0, 200).Select(_ =>
        {
            var place = Assets.Get<ExpeditionDestinationList>("trips/destinations").GetRandomDestination((Character)PlanState.Asset(member)!, false);
            Assert.True(place != null);
            place!.SetEnabled(false);
            return place.Guid;
        })];
        string[] all = ["dst_allotments", "dst_baths", "dst_clocks", "dst_depot", "dst_pumps", "dst_shop"];
        Assert.Equal(all, Places("dad").Order());
        Assert.Equal([.. all, "dst_school"], Places("daughter").Order().OrderBy(place => place == "dst_school"));
        run.Given("daughter status_glowing");
        Assert.Equal(["dst_pictures"], Places("daughter"));
    }
}
