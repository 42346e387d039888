using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;

namespace MurrelKovrel.Window.Tests;

public class EndingTour(Display display)
{
    [Fact]
    public void A_won_game_from_the_coach_to_the_form()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("day 31, son status_onexpedition");
        var album = Album.Win(run, "end_coach");
        Keep(tour, run, "end-coach");
        album.Click("Read on");
        album.Click("Next");
        Keep(tour, run, "end-portrait");
        album.Click("Next");
        Keep(tour, run, "end-keepsake");
        album.LeafThrough();
        Album.WriteLongest(Assets.Get<EndGameCanvas>("endings/end_month"));
        Keep(tour, run, "end-month");
        album.Click("Close");
        Keep(tour, run, "summary-won");
        tour.Shows(run.Game, Find.Named("Postcard")!);
    }

    [Theory]
    [InlineData("relief")]
    [InlineData("inspector")]
    public void The_other_roads(string road)
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("day 31");
        Album.Win(run, "end_" + road).Click("Read on");
        Keep(tour, run, "end-" + road);
    }

    [Fact]
    public void A_lost_game_shows_the_last_page()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("dad need_thirst 0.1");
        run.EndDay();
        Album.End(run, won: false);
        Keep(tour, run, "summary-lost");
        Assert.Equal(["vid_last_thirst"], Album.Looks);
    }

    static void Keep(Tour tour, SurvivalRun run, string name)
    {
        tour.Keep(run.Game, name);
        if (Album.Screen.GetAllBelow<Visual>() is [.., var front]) tour.Shows(run.Game, front.Object);
    }
}
