/*
 * Leads one TagRound through the pages of the shelter's book and another through the windows of
 * the lifeboat. Each stop opens a screen and lets the round point at the tags on it, which keeps a
 * sheet and collects faults. Only the closing call to End fails the test, so one run reports the
 * faults of all its screens.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Window.Tests;

/// <summary>What is said of a thing stands beside it, and beside the texts of its page.</summary>
public class TagTour(Display display)
{
    [Fact]
    public void Every_tag_of_the_book_leaves_its_thing_and_its_page_readable()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("item_water 7.5, item_food 3, item_medkit 1, item_kettle 1, item_umbrella 1, item_suitcase 1, "
            + "item_rope 1, item_sock 1, mom status_gloomy, son status_sick, daughter status_thirsty, daughter status_hungry");
        var round = new TagRound(tour, run.Game);
        run.Tomorrow("evt_drip");
        run.EndDay();
        ReadAll();
        run.PlanTrip();
        run.EndDay();
        ReadAll();
        // Has to come last: a tag that was covered on one page is a fault only if no other page
        // let the pointer reach it.
        round.End();

        void ReadAll()
        {
            run.Book.Open();
            // The list is copied before the first page is turned, so turning cannot disturb the
            // loop.
            foreach (var (i, page) in Book.Readable.ToArray().Index())
            {
                run.Book.TurnTo(page);
                // Day and index keep the names apart; a second sheet of the same name would
                // replace the first.
                round.Go($"tags-day-{run.Day}-{i}-{page.RootPage.Object.ObjectName}", Book.Shell.Object);
            }
        }
    }

    [Fact]
    public void Every_tag_of_the_lifeboat_leaves_its_thing_and_its_window_readable()
    {
        using var tour = new Tour(display);
        using var boat = Lifeboat.New();
        var round = new TagRound(tour, boat.Game);
        boat.ReadLog();
        boat.Answer();
        boat.EndDay();
        Room.Make("ship_mom", "sick", "hungry");
        Room.Make("ship_son", "thirsty", "gloomy");
        Lifeboat.Given("ship_umbrella 1, ship_mineral 9, ship_chemical 9, ship_water 4");
        GoOn("log-report");
        foreach (string key in (string[])["Goals", "Crew", "Figures"]) GoOn("log-" + key, key + " key");
        boat.Click("Close");
        GoOn("event", "Screen");
        boat.Click("Close");
        // The same window is visited again as "evening" once the question is answered, which gives
        // tags covered here a second chance.
        GoOn("evening-covered", "Day counter");
        boat.Click("Close");
        boat.Answer();
        GoOn("evening", "Day counter");
        boat.Click("Close");
        GoOn("mending", "Airlock");
        boat.Click("Close");
        Lifeboat.Given("ship_planet1 on, ship_airlock working, ship_workshop working");
        Lifeboat.Day.LandedOnPlanet = true;
        GoOn("map", "Airlock");
        boat.Use("Cloud works");
        boat.Use("Accept");
        GoOn("passports");
        boat.Use("Passport 3");
        boat.Use("Accept");
        GoOn("pockets");
        boat.Click("Close");
        boat.OpenList(EPlannedCraftingAction.CRAFT);
        GoOn("workshop");
        round.End();

        void GoOn(string name, params string[] clicks)
        {
            boat.Click(clicks);
            // The window is looked up after the clicks, so it is the one they have opened.
            round.Go("tags-ship-" + name, Lifeboat.Window!.Object);
        }
    }
}
