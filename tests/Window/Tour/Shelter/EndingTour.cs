/*
 * Photographs how a stay in the shelter ends: the album of a won game, the summary and, for a lost
 * one, the last entry and the notice. Each test sets up a state in words, brings the end about
 * through Album or by ending days, and then keeps pictures. The private Keep also checks the
 * foremost picture of the album, while tests that look at the book or the notice call the tour
 * themselves.
 */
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
        // The remaining pages are leafed through before the longest text is written, so the text
        // goes onto the page that is then kept.
        album.LeafThrough();
        Album.WriteLongest(Assets.Get<EndGameCanvas>("endings/end_month"));
        Keep(tour, run, "end-month");
        album.Click("Close");
        Keep(tour, run, "summary-won");
        tour.Shows(run.Game, Find.Named("Postcard")!);
        tour.Shows(run.Game, Find.First<EndReasonText>()!.Object.Child("Answer")!);
    }

    /// <summary>The shortest text leaves most of the room to be seen, and the longest the least.</summary>
    [Theory]
    [InlineData("end-guests", false)]
    [InlineData("end-guests-all-lines", true)]
    public void Whoever_has_stayed_is_in_the_last_picture(string name, bool allLines)
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("day 31, var_cat_visits 2, var_call -1, var_call_end 2");
        Album.Win(run, "end_inspector").LeafThrough();
        // Both cases take the same road and differ only in this step, so the guests are looked for
        // under the shortest text and under the longest.
        if (allLines) Album.WriteLongest(Assets.Get<EndGameCanvas>("endings/end_month"));
        Keep(tour, run, name);
        // Single fails both when a guest has no picture and when there are two. Guests are told
        // apart by the name of the picture's parent.
        foreach (string guest in (string[])["Cat", "Trainee"])
            tour.Shows(run.Game, Album.Screen.GetAllBelow<Visual>().Single(one => one.Object.Parent!.ObjectName == guest).Object);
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
        // The end must follow from the thirst set above: the one look expected is the one for
        // thirst.
        Assert.Equal(["vid_last_thirst"], Album.Looks);
    }

    /// <summary>
    /// It is always dad whose thirst is set to 0.1, so whoever else is in the crew is left: "dad"
    /// leaves nobody, "dad mom" leaves one, and all four leave three, the son among them although
    /// he is posted.
    /// </summary>
    [Theory]
    [InlineData("nobody-left", "crew dad")]
    [InlineData("one-left", "crew dad mom")]
    [InlineData("three-left", "crew dad mom son daughter, son status_posted")]
    public void The_last_entry_and_the_notice_say_why_it_is_over_and_who_is_left(string name, string crew)
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        run.LaunchWith(crew + ", item_water 1, item_food 1");
        run.Given("dad need_thirst 0.1");
        run.EndDay();
        run.Book.Open();
        // The pointer waits four pixels from the window's edges while the book settles, away from
        // the page that is kept.
        run.Game.Hands.MoveTo(4, 4);
        run.Game.Run(1);
        tour.Keep(run.Game, "last-entry-" + name);
        tour.Shows(run.Game, Book.Shown.Object);
        // The first EndDay brought the last entry into the book; this second one leads on from
        // there to the notice.
        run.EndDay();
        run.Game.Run(2);
        tour.Keep(run.Game, "notice-" + name);
        tour.Shows(run.Game, Find.First<EndReasonText>()!.Object);
    }

    /// <summary>With all that can stand on the first page, and then the day.</summary>
    [Theory]
    [InlineData("van", "rep_relief scheduled")]
    [InlineData("coach", "rep_coach scheduled, var_passengers 8, var_piece true")]
    [InlineData("inspector", "rep_inspector scheduled, var_complaint_waits true, var_complaint_who daughter, daughter status_posted")]
    public void The_last_entry_of_a_stay_that_is_won_begins_with_what_has_come(string name, string coming)
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew dad mom son daughter, item_water 1, item_food 1");
        // What is coming is set before the first day ends. Only then are water and food taken away
        // and dad made thirsty, so that the second EndDay brings the last entry.
        run.Given("mom need_spirits 0.2, son need_spirits 0, " + coming);
        run.EndDay();
        run.Given("item_water 0, item_food 0, dad need_thirst 0.1");
        run.EndDay();
        run.Book.Open();
        run.Game.Hands.MoveTo(4, 4);
        run.Game.Run(1);
        tour.Keep(run.Game, "last-entry-" + name);
        // Single demands exactly one picture on the report page, whichever of the three has come.
        tour.Shows(run.Game, Book.Page<ReportPageController>().Object.GetAllBelow<Visual>().Single().Object);
        run.Book.Turn(Book.Next);
        run.Game.Run(1);
        tour.Keep(run.Game, $"last-entry-{name}-day");
        tour.Shows(run.Game, Book.Shown.Object);
    }

    /// <summary>
    /// The list pattern takes the last Visual below the album's screen as the front one. With no
    /// Visual there the picture is still kept, and nothing more is checked.
    /// </summary>
    static void Keep(Tour tour, SurvivalRun run, string name)
    {
        tour.Keep(run.Game, name);
        if (Album.Screen.GetAllBelow<Visual>() is [.., var front]) tour.Shows(run.Game, front.Object);
    }
}
