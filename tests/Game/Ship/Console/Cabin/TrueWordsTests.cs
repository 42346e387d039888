/*
 * Compares what the lifeboat's windows, tags and goals say with the values and events of the game
 * that they speak of. Each test opens its own game, sets up a state with helpers such as Given,
 * Tomorrow or SetNeedValue, clicks or points its way to a text, and reads it with Words. The
 * helpers are imported statically from Lifeboat and Becalmed, and windows and buttons are found by
 * the names of their objects. Expected numbers are taken from assets or from days really played
 * where possible, so a changed price or duration fails here until the wording follows.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>What the lifeboat's windows say has to be so, and nothing that counts goes without a word.</summary>
public class TrueWordsTests
{
    /// <summary>
    /// Maps a resource's Guid to the word the texts use for it. The indexer throws on a Guid
    /// without an entry, so a cost in some other resource fails the tests until its word is added
    /// here.
    /// </summary>
    static readonly Dictionary<string, string> Resources = new() { ["ship_chemical"] = "fizz", ["ship_mineral"] = "gravel", ["ship_power"] = "atoms" };

    [Fact]
    public void On_the_first_day_the_goal_with_a_date_says_how_it_is_reached()
    {
        // A fresh boat, with nothing arranged beforehand: the hint has to be there from the start.
        using var boat = Lifeboat.New();
        boat.Click("Teleprinter", "Goals key");
        Assert.Contains(Words(Thing("Common")), line => line.StartsWith("A click on whatever is out of order leads to its mending.", StringComparison.Ordinal));
    }

    [Fact]
    public void The_goal_of_the_van_names_what_both_improvements_cost()
    {
        using var boat = Lifeboat.New();
        string goal = Assets.Get<Goal>("ship/goals/ship_goal_van").Description.Text;
        // The first cost is the workshop's at its current level on a fresh boat, the second the
        // radio's first upgrade, at index 0. The goal must quote both.
        foreach (var cost in (CraftingOperation[])[Workshop.GetUpgradeCostForCurrentLevel(), Item<Item>("radio").StaticData.UpgradeCosts[0]])
        {
            // Builds the price as the goal has to print it, with amounts of zero left out and in
            // the order of the cost's own list. A cost of 2 ship_chemical and 6 ship_mineral
            // becomes "2 fizz, 6 gravel", and is then looked for in brackets.
            string price = string.Join(", ", cost.Resources.Where(one => one.Amount > 0).Select(one => $"{one.Amount} {Resources[one.Resource.Guid]}"));
            Assert.Contains($"({price})", goal, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void The_goal_of_the_van_says_that_whoever_has_no_radio_makes_one()
    {
        using var boat = Lifeboat.New();
        // Makes sure of the premise that no radio is aboard; otherwise the advice to make one
        // would prove nothing.
        Expect("ship_radio 0");
        Assert.Contains("make a radio", Assets.Get<Goal>("ship/goals/ship_goal_van").Description.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// Phrases that end in an open bracket are followed by a price. The assertions use this to
    /// count how many prices the goal may name in each state.
    /// </summary>
    [Theory]
    [InlineData("ship_radio 1", false, "Improve the workshop (", "then the radio (")]
    [InlineData("ship_workshop level 2", false, "improve it (")]
    [InlineData("ship_workshop level 2, ship_radio 1", false, "improve it (")]
    [InlineData("ship_workshop level 2, ship_radio 1, ship_radio level 2", false, "The driver will hear our improved radio")]
    [InlineData("ship_workshop level 2, ship_radio 1, ship_radio level 2", true, "The driver will hear our improved radio")]
    public void The_goal_of_the_van_asks_only_for_what_is_missing(string state, bool isRadioAway, params string[] said)
    {
        using var boat = Lifeboat.New();
        Given(state);
        var radio = Item<Item>("radio").RuntimeData;
        // A radio taken along on an expedition is not available, yet its improvement is done. The
        // last row expects the same sentence as for a radio at home.
        if (isRadioAway) (radio.IsAvailable, radio.IsOnExpedition) = (false, true);
        boat.Click("Teleprinter", "Goals key");
        string goal = Assert.Single(Words(Thing("Common")), line => line.StartsWith("The van comes on day 14. ", StringComparison.Ordinal));
        Assert.All(said, words => Assert.Contains(words, goal, StringComparison.Ordinal));
        // Finding the phrases would not reveal a superfluous price, so the brackets are counted
        // too. The first row allows two, for workshop and radio, the next two rows one, and the
        // rows with an improved radio none.
        Assert.Equal(said.Count(words => words.EndsWith('(')), goal.Count(letter => letter == '('));
    }

    /// <summary>Lost Property takes two nights or three, the post room two.</summary>
    [Theory]
    [InlineData(11, "Lost Property", false)]
    [InlineData(12, "Lost Property", true)]
    [InlineData(12, "Post room", false)]
    [InlineData(13, "Post room", true)]
    public void The_map_says_that_the_van_waits_for_whoever_would_miss_it_and_it_does(int day, string place, bool waits)
    {
        using var boat = Lifeboat.New();
        // Starts one day early because PassDay below leads into the day under test, so that its
        // morning is a played one.
        Given($"day {day - 1}, ship_planet2 on, ship_airlock working");
        Day.LandedOnPlanet = true;
        Assets.Get<ExpeditionDestination>("ship/planets/ship_dst_lost").SetEnabled(true);
        // Counted from the day before, this puts the van on day 14. For day 12 the call is made on
        // day 11, and 15 - 12 = 3 days later it is day 14.
        SchedulerManager.Instance!.Schedule((SurvivalEvent)PlanState.Asset("ship_evt_van")!, 15 - day, true);
        boat.PassDay();
        Expect($"day {day}");
        boat.Open("Airlock");
        // The longest absence decides. Lost Property from day 11 ends by 14 at the latest, from
        // day 12 perhaps only on 15; the post room from day 12 ends on 14, from day 13 on 15. Only
        // a return after day 14 brings the sentence.
        Assert.Equal(waits, boat.PointAt(place).Contains("The van waits until then."));
        // Only the post room's rows are played on to day 14, since its trip has one fixed length
        // and the outcome is certain.
        if (place != "Post room") return;
        boat.Click("Close");
        boat.Send("ship_mom", "ship_dst_post");
        // Feeds before each night so that hunger and thirst do not spoil the outcome. From day 12
        // two nights pass, from day 13 one.
        while (Day.CurrentDay < 14)
        {
            Feed();
            boat.PassDay();
        }
        // The promise is held against the event itself: either the report tells of the waiting and
        // some other event is up, or the van comes. An event must be there in both cases, as its
        // Guid is read without a null check.
        Assert.Equal(waits, Lifeboat.Report.Contains("ship_rep_waits/van", StringComparison.Ordinal));
        Assert.Equal(!waits, Lifeboat.Event!.Guid == "ship_evt_van");
    }

    [Fact]
    public void Whoever_is_told_to_fetch_jars_is_told_what_is_in_them()
    {
        using var boat = Begin();
        // Goes through what the pick-up really holds, so a resource added to it must also be named
        // in the lesson.
        Assert.All(Assets.Get<ScavangeResource>("ship/pickups/ship_oddments").resources, held =>
            Assert.Contains(Resources[held.Guid], Texts.Get("Ship/lesson_needs"), StringComparison.Ordinal));
        Assert.Contains("jars of atoms", Texts.Get("Ship/intro_caption"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_tags_say_after_how_many_nights_work_is_ready_and_somebody_is_home()
    {
        // The stock is just what the clipboard later shows as the workshop's price, 2 and 6.
        using var boat = ExpeditionWindowTests.Landed("ship_workshop working, ship_chemical 2, ship_mineral 6");
        boat.Open("Airlock");
        Assert.Contains("Home after 3 nights.", boat.PointAt("Cloud works"));
        Assert.Contains("Home after 2 nights.", boat.PointAt("Puddles"));
        boat.Click("Close");
        boat.OpenList(EPlannedCraftingAction.UPGRADE);
        // Read before the work is begun; the clipboard and the nights below must bear out these 2
        // nights and the 3 of Cloud works.
        Assert.Contains("Ready after 2 nights.", boat.PointAt("Entries/Workshop"));
        boat.Click("Close");

        boat.Send("ship_son", "ship_dst_clouds");
        boat.Improve("ship_workshop");
        Assert.Equal((3, 2, "2/2 6/6"), OnTheClipboard());
        // One entry for each night. After the first both are still under way, after the second the
        // workshop has reached level 2, and after the third the traveller is back. This confirms
        // the 2 and 3 nights on the tags.
        foreach (var (level, away) in ((int, bool)[])[(1, true), (2, true), (2, false)])
        {
            boat.PassDay();
            Assert.Equal((level, away), (Workshop.SystemLevel, Airlock.RuntimeData.IsOngoing));
            // Of what is under way it shows what is left.
            if (level == 1) Assert.Equal((2, 1, ""), OnTheClipboard());
        }

        (int Trip, int Work, string Price) OnTheClipboard()
        {
            // Opens the clipboard, reads both cards and closes it again, so that the next PassDay
            // or call finds no window in the way.
            boat.Open("Day counter");
            var (trip, work) = (Clocks("Postcard"), Clocks("Recipe"));
            string price = string.Join(' ', Words(Thing("Recipe")));
            boat.Click("Close");
            return (trip, work, price);
        }

        // A card shows its nights as a row of clock pictures, so the pictures with this sprite are
        // counted. Images without a sprite are passed over.
        static int Clocks(string card) => Thing(card).GetAllBelow<Image>().Count(image => image.Sprite != null && image.Sprite.ObjectName == "ship_clock");
    }

    [Fact]
    public void Before_the_boat_leaves_a_planet_the_screen_names_the_day_on_which_everybody_wakes()
    {
        using var boat = Lifeboat.New();
        Tomorrow("ship_evt_takeoff");
        boat.PassDay();
        boat.Open("Screen");
        // The words are kept now, because the window is closed before the answer is given and the
        // days are slept through.
        string asked = string.Join(' ', Words(OpenWindow!.Object));
        boat.Click("Close");
        boat.Answer();
        boat.EndDay();
        // CurrentDay is read only after the evening, so the day named in the question is compared
        // with the day on which play really goes on.
        Assert.Contains($"sleep until day {Day.CurrentDay}.", asked, StringComparison.Ordinal);
    }

    [Fact]
    public void The_clipboard_lists_both_mendings_and_the_pressed_button_has_no_tag()
    {
        using var boat = Lifeboat.New();
        // Enough of everything for both mendings, so that neither is refused for want of material.
        Given("ship_chemical 5, ship_mineral 5, ship_power 5, ship_kettle 1");
        boat.ReadLog();
        boat.Answer();
        boat.Mend("ship_workshop");
        boat.Mend("ship_airlock");
        boat.Click("Day counter");
        // Two mendings at once take up two cards: the workshop's is on Recipe, the other on the
        // card called Airlock. The icon tells which system a card stands for.
        foreach (var (recipe, icon) in new[] { ("Recipe", "ship_sys_workshop"), ("Airlock", "ship_sys_airlock") })
            Assert.Equal(icon, Thing(recipe + "/Thing").Get<Image>()!.Sprite!.ObjectName);
        Assert.Contains("1/1", Words(Thing("Airlock")));

        // Shows first that the button does have a tag when pointed at; without this the check
        // after the click could pass for a button that never had one.
        Assert.NotEmpty(boat.PointAt("End the day"));
        boat.Game.Hands.Click(Thing("End the day"));
        boat.Pass(1);
        // The pointer has not been moved since the click, so a tag left standing would still be
        // enabled here.
        Assert.True(OpenWindow is EndOfDayView && Find.All<TooltipContentHandler>().TrueForAll(tag => !tag.IsEnabled));
    }

    [Fact]
    public void A_menu_card_has_no_gauge_for_a_need_that_its_member_has_not()
    {
        using var boat = Begin();
        // Tray 1 comes twice on purpose. The second visit follows a member who has the gauge, and
        // shows that it is hidden again and not left over from tray 2.
        foreach (var (tray, spirits) in new[] { (1, false), (2, true), (1, false) })
        {
            boat.Click($"Tray {tray}");
            Assert.Equal(spirits, OpenWindow!.Object.Child("Body/Spirits")!.Active);
            boat.Click("Close");
        }
        // A gauge asked for a need that its member lacks might show nothing and still log a
        // warning, so the log is searched as well.
        Assert.DoesNotContain(boat.Game.Log, entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void Cards_for_amounts_say_how_much()
    {
        using var boat = Lifeboat.New();
        Tomorrow("ship_evt_counter");
        boat.PassDay();
        boat.Click("Close", "Screen");
        // Cards that are not enabled are left out, and the words of each remaining card are joined
        // into one string. Number and order of the cards count too.
        Assert.Equal(["2", "5", ""], Part<EventView>().Cards.ChoiceCards.Where(card => card.Enabled)
            .Select(card => string.Concat(Words(card.Object))));
    }

    [Fact]
    public void On_the_last_morning_the_words_go_with_the_blind_and_the_log_calls_until_it_is_read()
    {
        using var boat = Begin();
        boat.ReadLog();
        boat.Answer();
        var call = Root.Child("Cabin/Teleprinter/Call")!;
        boat.Click("Day counter");
        // The game is declared won before the day is ended, so that the evening that follows is
        // the last one.
        EndGameManager.Instance!.EndGame(won: true);
        boat.Game.Hands.Click(Thing("End the day"));
        // Both are fetched while the evening runs, since the checks below follow the blind and the
        // words separately.
        var (blind, words) = (EndOfDayManager.Instance!.Obscurer, EndOfDayManager.Instance.Text.Object.Get<CanvasGroup>()!);
        boat.Until(() => words.Alpha == 1);
        Assert.Equal("Last entry", EndOfDayManager.Instance.ObscurerText.Text);
        boat.Until(() => !blind.IsObscurerVisible);
        // Half a second is all the words get to fade once the blind has gone.
        boat.Pass(0.5f);
        Assert.Equal(0, words.Alpha);
        // Three seconds later the words must not have come back, while the call at the teleprinter
        // goes on until the log is opened.
        boat.Pass(3);
        Assert.Equal((0, true), (words.Alpha, call.Active));
        boat.Click("Teleprinter");
        Assert.False(call.Active);
    }

    [Fact]
    public void Beside_what_begins_a_voyage_stands_that_it_takes_the_place_of_the_one_that_was_left()
    {
        using var menu = new MenuVisit();
        // "Console" only asks.
        string[] valves = ["Ship", "Ship, as Livia", "Lesson"];
        var left = Assets.Get<GlobalBoolVariable>("ship/flags/ship_continue");
        foreach (bool isLeft in (bool[])[false, true])
        {
            // The menu is loaded afresh for each value and the flag is set only after arriving, so
            // that whatever happens on loading cannot overwrite it.
            GameManager.Instance!.LoadDeveloperMenu();
            menu.Arrive();
            left.Value = isLeft;
            foreach (string valve in valves)
            {
                menu.Game.Hands.MoveTo(Find.Named(valve)!);
                // Lets the pointer rest for 0.8 seconds, as a tag need not appear at once.
                menu.Game.Run(0.8f);
                // Works both ways: with no voyage left behind, no enabled tag may speak of taking
                // a place, and with one left behind some tag must.
                Assert.Equal(isLeft, Find.All<TooltipContentHandler>().Exists(tag => tag.IsEnabled
                    && Words(tag.Object).Any(text => text.Contains("takes the place", StringComparison.Ordinal))));
            }
        }
    }

    [Fact]
    public void The_pause_speaks_of_the_lifeboat()
    {
        using var boat = Begin();
        boat.ReadLog();
        boat.Game.Hands.Press(Key.Escape);
        boat.Until(() => PauseMenuControl.IsGamePaused);
        // The search includes inactive objects, and the first text below the foot is the one that
        // is read.
        string foot = Words(MenuVisit.Pause.Object.GetBelow<PauseFoot>(inactive: true)!.Object)[0];
        // The text is handed over as the message too, so that a failure shows what the foot said
        // instead.
        Assert.True(foot.Contains("lifeboat", StringComparison.Ordinal) && foot.Contains("rocket", StringComparison.Ordinal), foot);
    }

    [Fact]
    public void One_line_names_everybody_who_has_become_hungry_with_those_who_are()
    {
        using var boat = Begin();
        Feed();
        // Two members who do not stand next to each other in the crew get the same low value, so
        // the names have to be gathered into one sentence.
        foreach (int member in (int[])[1, 3]) Crew[member].RuntimeData.SetNeedValue("need_hunger", 0.2f);
        boat.PassDay();
        string[] hungry = [.. Words(Part<ReportPanelController>().Object).Where(text => text.Contains("hungry", StringComparison.Ordinal))];
        // Assert.Single refuses a second line about hunger, and the one that remains must join the
        // two names.
        Assert.Contains("Livia and Nell", Assert.Single(hungry), StringComparison.Ordinal);
    }

    [Fact]
    public void On_the_last_day_on_which_a_ration_helps_log_menu_card_and_clipboard_say_so()
    {
        using var boat = Begin();
        Feed();
        Stock("water", 1);
        // Two members with different needs: the first is short of water, the third of soup. Each
        // warning can thus be checked for appearing with the right one and nowhere else.
        Crew[0].RuntimeData.SetNeedValue("need_thirst", 0.25f);
        Crew[2].RuntimeData.SetNeedValue("need_hunger", 0.125f);
        boat.PassDay();
        string report = Lifeboat.Report;
        // EndsWith leaves open what else the morning reports, but fixes the order of these three
        // at its end: drink, the captain's word, eat.
        Assert.EndsWith("ship_rep_drink_today/one, ship_rep_drink_today/captain, ship_rep_eat_today/one", report, StringComparison.Ordinal);

        boat.Click("Close", "Tray 1");
        // Tray 1 belongs to Crew[0], whose thirst is low, so the water warns and the soup does
        // not.
        Assert.Equal((true, false), (Says("Water"), Says("Soup")));
        boat.Click("Water/Me");
        Assert.False(Says("Water"));
        // The second click on the water takes the ration back, so the clipboard has to warn again.
        boat.Click("Water/Me", "Close", "Day counter");
        // Bar 1 is the thirsty member and Bar 3 the hungry one, so exactly the first and the last
        // of the four warn.
        Assert.Equal((true, false, false, true),
            (Says("Bar 1/Rations/Water"), Says("Bar 1/Rations/Soup"), Says("Bar 3/Rations/Water"), Says("Bar 3/Rations/Soup")));
        boat.Click("Bar 1/Rations/Water");
        Assert.False(Says("Bar 1/Rations/Water"));

        // Looks for a text that consists of "today" alone; a longer sentence containing the word
        // does not count.
        static bool Says(string ration) => Words(Thing(ration)).Contains("today");
    }

    [Fact]
    public void The_weather_man_begins_and_continues_a_sentence()
    {
        using var boat = Begin();
        Given("crew ship_dad ship_mom ship_weatherman");
        Feed();
        // Everybody but the first becomes hungry, and the third is thirsty as well. He therefore
        // opens one sentence with a capital "The" and stands after "and" with a small one in
        // another.
        foreach (var member in Crew.Skip(1)) member.RuntimeData.SetNeedValue("need_hunger", 0.2f);
        Crew[2].RuntimeData.SetNeedValue("need_thirst", 0.2f);
        boat.PassDay();
        string log = string.Join(' ', Words(Part<ReportPanelController>().Object));
        Assert.Contains("The weather man is thirsty", log, StringComparison.Ordinal);
        Assert.Contains("Livia and the weather man are hungry", log, StringComparison.Ordinal);
        boat.Click("Close", "Tray 3");
        Assert.Equal("The weather man (retired)", Words(Thing("Name"))[0]);
        // His name is long for the card, and must still fit on one line.
        Assert.Equal(1, Thing("Name").Get<Label>()!.LineCount);
        boat.Click("Close");
        Given("ship_planet1 on, ship_airlock working");
        boat.Send("ship_weatherman", "ship_dst_puddles");
        boat.Click("Day counter");
        // This compares a whole text, so the postcard has to give the name without the "(retired)"
        // of the menu card.
        Assert.Contains("The weather man", Words(Thing("Postcard")));
    }
}
