using MurrelKovrel.Tests.Events.Plans;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>How the log and the last form tell the end of a voyage.</summary>
public class EndOfVoyageTests
{
    static string[] Page => Words(Part<ReportPanelController>().Object.Child("Pages")!);

    /// <summary>A day on which nothing happens. After it those have died whose places in the crew are given.</summary>
    static Lifeboat AfterAQuietDay(params int[] dying)
    {
        var boat = Lifeboat.New();
        Tomorrow("ship_evt_quiet");
        boat.PassDay();
        Feed();
        foreach (int member in dying) Crew[member].RuntimeData.SetNeedValue("need_thirst", 0.125f);
        boat.PassDay();
        return boat;
    }

    [Fact]
    public void A_page_without_news_says_so()
    {
        using var boat = AfterAQuietDay();
        Assert.Equal(["Lifeboat to anybody:", "Nothing to report. We report it."], Page);
    }

    [Fact]
    public void One_line_tells_of_everybody_who_has_died_and_nobody_is_left_to_say_we()
    {
        using var boat = AfterAQuietDay(0, 1, 2, 3);
        Assert.StartsWith("Osbert, Livia, Anton and Nell have died.", Assert.Single(Page, line => line.Contains(" died", StringComparison.Ordinal)),
            StringComparison.Ordinal);
        Assert.DoesNotContain(Page, line => line.Contains("We ", StringComparison.Ordinal));
    }

    /// <summary>On day 13 the radio still takes two nights. The van waits for whoever is out, and the log has said so.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_radio_that_comes_a_day_late_is_in_time_while_somebody_is_out(bool isOut)
    {
        using var boat = Lifeboat.New();
        Given("day 12, ship_planet2 on, ship_airlock working, ship_workshop working, ship_workshop level 2, ship_radio 1, ship_chemical 9, ship_power 20");
        Day.LandedOnPlanet = true;
        SchedulerManager.Instance!.Schedule((SurvivalEvent)PlanState.Asset("ship_evt_van")!, 2, true);
        boat.PassDay();
        Assert.Contains("ship_rep_too_late/waits", Lifeboat.Report, StringComparison.Ordinal);
        Expect("day 13, ship_goal_van open");
        boat.Improve("ship_radio");
        if (isOut) boat.Send("ship_mom", "ship_dst_post");
        while (!Ending.RuntimeData.ShouldEndGame)
        {
            Feed();
            Expect("ship_goal_van open");
            boat.PassDay();
        }
        Expect(isOut ? "won, ship_goal_van achieved" : "lost, ship_goal_van failed");
    }

    /// <summary>The card on the door says that the van has been there.</summary>
    [Theory]
    [InlineData("All hands lost", false, 0, 1, 2, 3)]
    [InlineData("Captain lost", false, 0, 1)]
    [InlineData("Not at home", true)]
    public void The_last_form_says_who_is_lost_and_has_a_card_only_from_a_van_that_came(string stamp, bool card, params int[] dying)
    {
        using var boat = AfterAQuietDay(dying);
        if (card)
        {
            Tomorrow("ship_evt_van");
            boat.PassDay();
            boat.PassDay();
        }
        boat.Finish();
        var form = Find.First<EndOfGameViewManager>()!.Object;
        Assert.Contains(stamp, Words(form));
        Assert.Equal(card, form.GetAllBelow<Image>().Exists(image => image.Sprite != null && image.Sprite.ObjectName == "ship_end_card"));
    }
}
