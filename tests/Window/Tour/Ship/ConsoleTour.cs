/*
 * Plays days in the lifeboat by clicking its console and keeps a picture of the windows on the
 * way. The tests share the fields _tour and _boat, and a test has to assign _boat before it calls
 * a helper. The long test is split into steps such as TheFirstDay and TheExpedition, which must
 * run in their order because each carries on from the day and the stock that the one before left.
 * Pictures go through Keep, which first moves the hand away, or through KeepAsItIs, which leaves
 * it where it is.
 */
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Window.Tests;

public sealed class ConsoleTour(Display display) : IDisposable
{
    readonly Tour _tour = new(display);
    /// <summary>
    /// Assigned at the start of a test, not here. xUnit makes a new instance of the class for every
    /// test, so no boat passes from one to the next.
    /// </summary>
    Lifeboat _boat = null!;

    public void Dispose()
    {
        // The boat is still null if Lifeboat.New threw, hence the question mark; the tour has to
        // be closed even then.
        _boat?.Dispose();
        _tour.Dispose();
    }

    [Fact]
    public void From_the_first_morning_to_the_van()
    {
        _boat = Lifeboat.New();
        TheFirstDay();
        TheWorkshop();
        TheLanding();
        TheExpedition();
        TheLog();
        _boat.PassDay();
        // Puts these things on board directly, since the days played so far did not gather them.
        // The radio and the globe have to be there before they are upgraded and damaged below.
        Lifeboat.Given("ship_radio 1, ship_umbrella 1, ship_kettle 1, ship_globe 1, ship_cookbook 1, ship_whisk 1, ship_sock 1");
        Lifeboat.Given("ship_medkit 1, ship_soup 13.5, ship_water 13.5");
        Lifeboat.Item<Item>("radio").Upgrade();
        Lifeboat.Item<Item>("globe").SetDamage();
        // The event has to be set before PassDay, which leads into the day it is meant for.
        Lifeboat.Tomorrow("ship_evt_quiet");
        _boat.PassDay();
        Keep("console-log", "Pages");
        _boat.Ration("ship_water", "ship_dad", "ship_mom", "ship_daughter");
        _boat.Ration("ship_soup", "ship_mom", "ship_son");
        Keep("console-full", "Radio", "Tray 2/Soup", "Outside");
        MeetTheVan("console-won", "Collected");
    }

    [Fact]
    public void A_bare_lifeboat_is_not_collected()
    {
        _boat = Lifeboat.New();
        // Stock is taken down to nothing so that the van, met below, ends in "Not at home" and not
        // in "Collected".
        Lifeboat.Given("ship_soup 0, ship_water 0, ship_medkit 0, ship_toolbox 0, ship_kettle 0, ship_chair 0, ship_coat 0");
        Room.Make("ship_dad", "thirsty", "gloomy");
        Room.Make("ship_mom", "sick", "hungry");
        Room.Make("ship_son", "injured", "fever");
        Room.Make("ship_daughter", "dead");
        // The states were changed behind the game's back, so the picture layer is brought up to
        // date by hand.
        Lifeboat.Evening.UpdateVisualLayer();
        Keep("console-bare", "Seat 4");
        MeetTheVan("console-lost", "Not at home");
    }

    [Fact]
    public void Whoever_needs_first_aid_looks_it_and_a_crew_that_is_gone_gets_no_card()
    {
        _boat = Lifeboat.New();
        Lifeboat.Given("crew ship_dad ship_mom ship_weatherman");
        Room.Make("ship_weatherman", "injured", "sick");
        _boat.Click("Tray 3");
        Keep("console-first-aid", "Name", "Ailments");
        _boat.Click("Close");
        // Thirst is set so low for the whole crew that the one day passed next is their last.
        foreach (var member in Lifeboat.Crew) member.RuntimeData.SetNeedValue("need_thirst", 0.125f);
        _boat.PassDay();
        _boat.Click("Teleprinter");
        Keep("console-gone-log", "Pages");
        _boat.Finish();
        // Needed here because the end screen's parts are not found through Lifeboat.Thing, so
        // KeepAsItIs is used, and that does not move the hand.
        PutTheHandAway();
        KeepAsItIs("console-gone", Find.Named("Not at home")!.Child("Lifeboat")!, Find.Named("Not at home")!.Child("Stamp")!);
    }

    [Fact]
    public void What_is_out_of_order_says_that_it_leads_to_its_mending()
    {
        _boat = Lifeboat.New();
        _boat.Click("Teleprinter", "Goals key");
        Keep("console-goals-first", "Own");
        _boat.Click("Close");
        _boat.PointAt("Cabin/Mincer");
        // Calls the tour directly: Keep would take the hand off the mincer, and with it what
        // pointing at it shows.
        _tour.Keep(_boat.Game, "console-workshop-broken");
        _boat.PointAt("Cabin/Airlock");
        _tour.Keep(_boat.Game, "console-airlock-broken");
    }

    [Fact]
    public void Figures_and_words_lie_inside_their_cards_and_the_last_evening_is_marked()
    {
        _boat = Lifeboat.New();
        // Soup and water are low but not gone, and one member is thirsty, so that the marks for a
        // last evening have a reason to appear.
        Lifeboat.Given("ship_workshop working, ship_chemical 9, ship_mineral 9, ship_power 9, ship_radio 1, ship_soup 3, ship_water 3");
        Lifeboat.Crew[0].RuntimeData.SetNeedValue("need_thirst", 0.25f);
        Lifeboat.Tomorrow("ship_evt_takeoff");
        _boat.TakeApart("ship_chair");
        _boat.PassDay();
        Keep("console-last-evening-log", "Pages");
        _boat.Open("Screen");
        Keep("console-amounts", "Card 1", "Card 2", "Card 3");
        _boat.Click("Close", "Seat 1");
        Keep("console-last-evening", "Water/Me/Last evening");
        _boat.Click("Close", "Day counter");
        Keep("console-last-evening-clipboard", "Bar 1/Rations/Water/Last evening");
        _boat.Click("Close");
        // Set directly, whatever the day before left the workshop busy with, so that the list of
        // upgrades can be opened.
        Lifeboat.Workshop.IsAvailable = true;
        _boat.OpenList(EPlannedCraftingAction.UPGRADE);
        // The wheel acts on what lies under the hand, so the hand goes to the list before it
        // turns. Scrolling brings the autopilot's entry into view.
        _boat.Game.Hands.MoveTo(Lifeboat.Thing("List/View"));
        _boat.Game.Hands.Wheel(-20);
        Keep("console-improve", "Entries/Autopilot");
    }

    void TheFirstDay()
    {
        Keep("console-first-day", "Seat 4");
        _boat.ReadLog();
        _boat.Click("Day counter");
        Keep("console-end-of-day-covered", "Dome");
        _boat.Click("Close", "Screen");
        Keep("console-event", "Content", "Card 4");
        _boat.Click("Card 3", "Enter", "Seat 2", "Water/All", "Soup/Me");
        Keep("console-rations", "Soup/Me/Mark");
        _boat.Click("Close");
        // TheWorkshop depends on this order for a repair, which is done once the day has ended.
        _boat.Mend("ship_workshop");
        _boat.Click("Airlock", "Mend tonight");
        Keep("console-mending", "Needed");
        _boat.Click("Done", "Day counter");
        Keep("console-end-of-day-mending", "Airlock", "Recipe");
        _boat.EndDay();
    }

    void TheWorkshop()
    {
        Lifeboat.Given("ship_chemical 4, ship_mineral 9, ship_power 1");
        _boat.Open("Mincer");
        Keep("console-workshop-keys", "Counters");
        _boat.Use("Make");
        _boat.Choose("ship_kettle");
        // Leaves the hand on the radio's entry while the kettle is the chosen one. KeepAsItIs then
        // keeps both states in one picture.
        Assert.NotEmpty(_boat.PointAt("Entries/Radio"));
        KeepAsItIs("console-workshop", Lifeboat.Thing("Recipe"), Lifeboat.Thing("Costs"));
        _boat.Click("Close");
        _boat.Answer();
        _boat.EndDay();
    }

    void TheLanding()
    {
        _boat.Open("Screen");
        _boat.Click("Card 4");
        Keep("console-event-picked", "Dial/Picture");
        _boat.Click("Enter", "Day counter", "End the day");
        // Follows the change of days by what is on the screen: the landing appears, is pictured
        // after 3.5 and must be gone again before the day number is looked for.
        _boat.Until(() => Find.Named("Landing") != null);
        _boat.Pass(3.5f);
        KeepAsItIs("console-landing", Find.Named("Doormat")!);
        _boat.Until(() => Find.Named("Landing") == null);
        var number = Lifeboat.Root.Child("Between days/Day")!;
        // The number fades in; above 0.9 it is nearly opaque and fit for a picture.
        _boat.Until(() => number.Get<CanvasGroup>()!.Alpha > 0.9f);
        KeepAsItIs("console-night", number);
        // The step ends only when the log of the new day is open, because TheExpedition starts
        // from there.
        _boat.Until(() => Lifeboat.Window is StarlogView);
        _boat.Pass(0.3f);
    }

    void TheExpedition()
    {
        Lifeboat.Given("ship_umbrella 1, ship_mineral 9, ship_chemical 9, ship_water 4");
        _boat.Open("Airlock");
        _boat.Use("Cloud works");
        Keep("console-map", "Map", "Postcard");
        _boat.Use("Accept");
        _boat.Use("Passport 3");
        Keep("console-passports", "Abilities");
        _boat.Use("Accept");
        _boat.Use("Pocket 1/Open/Next");
        Keep("console-packing", "Pocket 1/Open/Thing");
        _boat.Use("Accept");
        _boat.Pass(1);
        // Given in the same evening as the expedition, so that the next morning shows both a
        // locked airlock and a busy workshop.
        _boat.Improve("ship_workshop");
        _boat.Answer();
        _boat.Ration("ship_water", "ship_dad", "ship_mom", "ship_son", "ship_daughter");
        _boat.Click("Day counter");
        Keep("console-end-of-day", "Postcard", "Recipe");
        _boat.EndDay();

        // From here on it is the day after the departure, and the airlock shows why it cannot be
        // used.
        _boat.Open("Airlock");
        Keep("console-locked", "Reason");
        _boat.Use("Who is out");
        Keep("console-who-is-out", "Running");
        _boat.Click("Close", "Mincer");
        Keep("console-oven", "Busy");
        _boat.Click("Close");
    }

    void TheLog()
    {
        _boat.Click("Teleprinter", "Goals key");
        Keep("console-goals", "Own");
        _boat.Click("Crew key");
        Keep("console-crew", "Slider");
        _boat.Click("Close");
    }

    /// <summary>
    /// Plays the van's day to its end and keeps three pictures: name with "-waits", name with
    /// "-calls", and name alone for the end screen. The verdict is the name of the screen that has
    /// to come up; with another ending Find.Named returns null and the test fails.
    /// </summary>
    void MeetTheVan(string name, string verdict)
    {
        Lifeboat.Tomorrow("ship_evt_van");
        _boat.PassDay();
        _boat.ReadLog();
        _boat.Click("Screen");
        Keep(name + "-waits", "Content");
        _boat.Click("Close");
        _boat.EndDay();
        _boat.Pass(1.5f);
        Keep(name + "-calls", "Teleprinter/Call/Paper");
        _boat.Finish();
        PutTheHandAway();
        KeepAsItIs(name, Find.Named(verdict)!.Child("Lifeboat")!, Find.Named(verdict)!.Child("Stamp")!);
    }

    /// <param name="things">What has to be seen in the picture, named as for <see cref="Lifeboat.Thing"/>.</param>
    void Keep(string name, params string[] things)
    {
        // Comes before the names are looked up and the picture is taken, so that nothing is shown
        // as pointed at.
        PutTheHandAway();
        KeepAsItIs(name, [.. things.Select(Lifeboat.Thing)]);
    }

    void KeepAsItIs(string name, params SceneObject[] things)
    {
        // The things are checked against the one picture that was kept, not against a later one.
        var picture = _tour.Keep(_boat.Game, name);
        foreach (var thing in things) _tour.Shows(_boat.Game, thing, picture);
    }

    void PutTheHandAway()
    {
        // A point close to the corner, followed by a short wait in which tooltips and highlights
        // can go.
        _boat.Game.Hands.MoveTo(new Vector2(4, 4));
        _boat.Pass(0.3f);
    }
}
