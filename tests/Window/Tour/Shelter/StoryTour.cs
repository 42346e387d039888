/*
 * Plays the drill and the challenges with scripted players and keeps pictures of their posters,
 * days and last pages. Both tests start from the menu, launch a story, let a player from
 * Player.Kinds play up to a given day, and then use KeepDay for a comparable picture of the book.
 * Challenges is the table that drives the second test.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Rooms;

namespace MurrelKovrel.Window.Tests;

/// <summary>The days of the drill and of the challenges in the shelter.</summary>
public class StoryTour(Display display)
{
    /// <summary>A day of its own, and the state that soon leads to a loss of its own, if it has one.</summary>
    static readonly (string Word, int Day, string NearlyLost)[] Challenges =
    [
        ("sale", 3, ""),
        ("manages", 3, "var_leaks 2"),
        ("concert", 2, "day 17"),
        ("board", 2, "day 23"),
    ];

    [Fact]
    public void The_drill_in_the_shelter()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        var player = Player.Kinds["careful"](1);
        run.LaunchDrill();
        run.Game.Run(2);
        tour.Keep(run.Game, "drill-poster");
        // Single makes the test fail if the poster has no such button or more than one.
        run.Game.Hands.Click(Find.All<Button>().Single(button => button.Object.ObjectName == "Understood").Object);
        run.PlayOn(day => player.Play(day), untilDay: 2);
        KeepDay(tour, run, "drill-day-2");
        tour.Shows(run.Game, Room.Root.GetAllBelow<Visual>().Single(look => look.Id!.Guid == "vid_sergeant").Object);
        run.PlayOn(day => player.Play(day));
        run.EndDay();
        run.Game.Run(2);
        new Album(run.Game).Click("Read on");
        tour.Keep(run.Game, "drill-certificate");
        tour.Shows(run.Game, Album.Screen.GetBelow<Visual>()!.Object);
    }

    [Fact]
    public void Each_challenge_has_a_poster_a_day_and_a_last_page_of_its_own()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.InMenu();
        // One run serves the whole table, so a launch has to work from the middle of a day, as
        // after "sale", and from a last page, as after "manages".
        foreach (var (word, day, nearlyLost) in Challenges)
        {
            var player = Player.Kinds["careful"](1);
            // The poster is only up while the challenge loads, so its picture is taken from the
            // callback.
            run.LaunchChallenge(word, loading: () => tour.Keep(run.Game, word + "-poster"));
            run.PlayOn(one => player.Play(one), untilDay: day);
            KeepDay(tour, run, word + "-day");
            // An empty state means that no loss is shown: "sale" ends with the picture of its day.
            if (nearlyLost.Length == 0) continue;

            run.Given(nearlyLost);
            // The careful player might still avert the loss, so one who only turns pages takes
            // over.
            var idle = Player.Kinds["turns pages"](1);
            run.PlayOn(one => idle.Play(one));
            run.EndDay();
            run.Game.Run(2);
            tour.Keep(run.Game, word + "-lost");
            // Exactly one look may be on the album's page, and its name has to mark it as a last
            // page.
            Assert.StartsWith("vid_last_", Assert.Single(Album.Looks), StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// Turns to the action page and rests the hand at a fixed share of the screen, so that the days
    /// of different stories are pictured alike.
    /// </summary>
    static void KeepDay(Tour tour, SurvivalRun run, string name)
    {
        run.Book.TurnTo<ActionPageController>();
        run.Game.Hands.MoveTo(Screen.Width * 0.4f, Screen.Height * 0.1f);
        run.Game.Run(1);
        tour.Keep(run.Game, name);
        tour.Shows(run.Game, Book.Shown.Object);
    }
}
