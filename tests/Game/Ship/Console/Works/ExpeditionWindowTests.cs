/*
 * Drives the airlock window the way a player does, through its three steps of destination, member
 * and equipment, and compares the screen with the planned trip behind it. The static helpers read
 * whichever window is open at that moment, so most of them need a window to be opened first.
 * Choosing something reserves it at once, accepting the last step plans the trip, and the evening
 * sends it off. Tests therefore look at locks, notes and lamps before and after each of these
 * points. Where a delay matters, the click goes straight to the hands and the test runs the clock
 * itself.
 */
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

public class ExpeditionWindowTests
{
    static ExpeditionRuntimeData Trips => Airlock.RuntimeData;
    static bool HasNote => Root.Child("Cabin/Trip note")!.Active;
    static string[] Page => Words(OpenWindow!.Object);
    static bool CanAccept => Thing("Accept").Get<Button>()!.Interactable;
    static string Step => Part<RepairedExpeditionPanelController>().GetPanelStatus().ToString();

    /// <summary>
    /// Joins the names of all lamps that are lit, so two lit together would read as one wrong word
    /// and fail the comparison.
    /// </summary>
    static string Light => string.Concat(Part<RepairedExpeditionPanelController>().Object.Child("Lamp")!.Children
        .Where(light => light.Active).Select(light => light.ObjectName));

    /// <summary>On Lesser Drizzle, with a working airlock.</summary>
    internal static Lifeboat Landed(string state)
    {
        // The order is world first, then the landing, then food for the crew. The workshop tests
        // start from here too, because some of their work is offered only on a planet.
        var boat = Begin();
        Given("ship_planet1 on, ship_airlock working, " + state);
        Day.LandedOnPlanet = true;
        Feed();
        return boat;
    }

    [Fact]
    public void Somebody_is_sent_out_in_three_steps_and_is_back_after_the_days_of_the_place()
    {
        using var boat = Landed("crew ship_dad ship_mom ship_son, ship_umbrella 1");
        boat.Open("Airlock");
        Assert.Equal(("DESTINATION", "Red", false), (Step, Light, CanAccept));
        boat.Use("Cloud works");
        Assert.Equal((2, 1, 3), (Icons("Finds"), Icons("Threats"), Icons("Postcard/Days")));
        boat.Use("Accept");
        // Passport numbers belong to slots and not to places in the crew. With two candidates the
        // last two slots are filled and the son is Passport 3; with three candidates, as in the
        // next test, he is Passport 2.
        Assert.Equal(["Passport 2", "Passport 3"], Passports.Select(slot => slot.Object.ObjectName));
        boat.Use("Passport 3");
        Assert.Contains("Anton Trivet", Page);
        boat.Use("Accept");
        boat.Use("Pocket 1/Open/Next");
        boat.Game.Hands.Click(Thing("Accept"));
        Assert.Equal((true, "Green", true), (Trips.IsPlanned, Light, HasNote));
        // The window stays for a moment after the last step: it is still there 0.7 seconds after
        // the click and gone by 0.85.
        boat.Game.Run(0.7f);
        Assert.NotNull(OpenWindow);
        boat.Game.Run(0.15f);
        Assert.Null(OpenWindow);

        boat.Pass(0.3f);
        boat.PassDay();
        Expect("ship_son status_onexpedition, ship_umbrella 0");
        // The reservations end when the trip leaves. From then on the status keeps the member
        // away, and the umbrella is simply no longer in the store.
        Assert.True(Crew[2].CanLock() && Item<IItem>("umbrella").IsLockable());
        Assert.Empty(Root.Child("Cabin/Coat stand/Suit")!.GetAllBelow<SpriteRenderer>());
        boat.Open("Airlock");
        Assert.Equal(("LOCKED", "Yellow", true, false), (Step, Light, HasNote, CanAccept));
        Assert.Contains("There is one suit, and it is being worn.", Page);
        boat.Click("Who is out");
        Assert.Equal(["Cloud works", "Anton Trivet", "1 × breakfast missed"], Words(Thing("Running")));
        boat.Click("Close");

        // The postcard promised three days: the son is still out after the second evening and back
        // after the third, with the umbrella and the finds.
        boat.PassDay();
        Expect("ship_son status_onexpedition");
        boat.PassDay();
        Expect("ship_son not status_onexpedition, ship_umbrella 1, ship_chemical 4, ship_power 3");
        Assert.Equal(("Red", false), (Light, HasNote));

        static int Icons(string row) => Thing(row).GetAllBelow<Image>().Count;
    }

    [Fact]
    public void What_is_chosen_is_reserved_and_only_that_is_given_back()
    {
        using var boat = Landed("ship_soup 3, ship_radio damaged, ship_kettle 1, ship_daughter status_injured");
        // One of three tins is locked here, so two are free. These foreign locks must survive
        // everything the window does below.
        var (soup, kettle) = (Item<ConsumableRemedium>("soup"), Item<IItem>("kettle"));
        // Held by other plans: a tin, and a member.
        soup.Lock();
        Crew[1].Lock();

        boat.Open("Airlock");
        boat.Use("Puddles");
        // A pin works as a toggle, so the second press clears the destination and blocks the
        // button again.
        boat.Use("Puddles");
        Assert.Equal((null, false), (Trips.PlannedExpeditionData.ChosenDestination, CanAccept));
        boat.Use("Puddles");
        // While one postcard replaces another, the window cannot be closed. Half a second is
        // enough for the change to finish.
        boat.Game.Hands.Click(Thing("Cloud works"));
        Assert.False(Thing("Close").Get<Button>()!.IsInteractable);
        boat.Game.Run(0.5f);
        Assert.True(Thing("Close").Get<Button>()!.IsInteractable);
        boat.Use("Accept");
        // The three slots show three cases: a member held by another plan, one who is free, and
        // one who is injured.
        Assert.Equal([false, true, false], Passports.Select(slot => slot.Togglable));
        Assert.Contains("Is injured, and does not fit the suit.", boat.PointAt("Passport 3"));
        boat.Use("Passport 2");
        boat.Use("Accept");

        // The damaged radio is passed over, and so is what another pocket holds.
        (string Arrow, string Packed)[] steps =
        [
            ("1/Open/Next", "soup"), ("2/Open/Next", "soup kettle"), ("1/Open/Next", "kettle"), ("1/Open/Next", "kettle soup"),
            ("2/Open/Previous", "soup"), ("2/Open/Previous", "soup kettle"),
        ];
        // Each arrow steps through nothing, soup and kettle. On the third step Pocket 1 leaves
        // soup, finds the kettle in Pocket 2, and comes to nothing. The fourth brings soup back,
        // now behind the kettle, because the list follows the order of packing and not of pockets.
        // Going back from nothing in Pocket 2 wraps round to the kettle.
        foreach (var (arrow, packed) in steps)
        {
            boat.Click("Pocket " + arrow);
            Assert.Equal(packed, string.Join(' ', Trips.PlannedExpeditionData.ExpeditionItems.Select(item => item.Guid["ship_".Length..])));
        }
        Assert.True(Thing("Pocket 3/Shut").Active);
        // Three tins, less the foreign lock and the one in the pocket, leave one free. Closing
        // gives back only the second of these, so two are free and the other member stays locked.
        Assert.Equal((1, false, false), (soup.Free(), kettle.IsLockable(), Crew[2].CanLock()));
        boat.Click("Close");
        Assert.Equal((2, true, true, false), (soup.Free(), kettle.IsLockable(), Crew[2].CanLock(), Crew[1].CanLock()));
        Assert.Null(Trips.PlannedExpeditionData.ChosenDestination);

        // An accepted plan is kept, and opens at its last step. Taken apart again, it goes.
        boat.Send("ship_son", "ship_dst_puddles", "ship_soup");
        boat.Click("Trip note");
        Assert.Equal("EQUIPMENT", Step);
        boat.Use("Back");
        // Taking the member out breaks up the accepted trip, and closing then drops it whole: the
        // plan, the note on the wall and the reserved tin.
        boat.Use("Passport 2");
        boat.Click("Close");
        Assert.Equal((false, false, 2), (Trips.IsPlanned, HasNote, soup.Free()));

        // A window that is opened before the delay is over keeps the catcher.
        boat.Send("ship_son", "ship_dst_puddles", "ship_soup");
        boat.Click("Trip note", "Accept", "Close", "Mincer");
        // One second outlasts the delay of the accepted page. When that delay runs out, it must
        // not unblock the cabin behind the window opened since.
        boat.Pass(1);
        Assert.True(GameManager.Instance!.RaycastCatcher.IsBlockingRaycasts);
        boat.Click("Close");

        // The evening releases the tin once, and leaves the other alone.
        Part<ExpeditionManager>().SendExpeditionIfPlannedAndResetView();
        // Three tins less the one taken leave two, of which one is free. Releasing the reservation
        // twice would eat into the foreign lock and show two free.
        Assert.Equal((2, 1, false), (soup.RuntimeData.Amount, soup.Free(), Crew[1].CanLock()));
    }

    [Fact]
    public void A_place_is_marked_as_new_until_it_is_chosen_and_for_good_once_somebody_was_there()
    {
        using var boat = Landed("crew ship_dad ship_mom");
        boat.Open("Airlock");
        string News() => string.Join(", ", Pins.Where(pin => pin.Object.Child("New")!.Active).Select(pin => Words(pin.Object)[0]));
        Assert.Equal("Puddles, Cloud works", News());
        // Choosing a place hides its mark for as long as it stays chosen; the second press brings
        // the mark back.
        boat.Use("Puddles");
        Assert.Equal(("Cloud works", true), (News(), CanAccept));
        boat.Use("Puddles");
        Assert.Equal(("Puddles, Cloud works", false), (News(), CanAccept));
        boat.Use("Close");

        boat.Send("ship_mom", "ship_dst_puddles");
        boat.PassDay();
        boat.PassDay();
        boat.Open("Airlock");
        Assert.Equal("Cloud works", News());
        // After the trip the same two presses no longer bring the mark back, so a visit outweighs
        // the toggle.
        boat.Use("Puddles");
        boat.Use("Puddles");
        Assert.Equal("Cloud works", News());
    }

    [Fact]
    public void The_map_follows_the_planet_and_the_locked_page_gives_the_first_reason()
    {
        using var boat = Landed("ship_workshop working, ship_chemical 3");
        Assert.Equal("Lesser Drizzle: Puddles, Cloud works; 2/3 within reach", Map());
        // A better airlock adds the far pier to the map and raises the reach from 2 of 3 to 3 of
        // 3.
        Given("ship_airlock level 2");
        Assert.Equal("Lesser Drizzle: Puddles, Cloud works, Far pier; 3/3 within reach", Map());
        Given("ship_planet1 off");
        Assert.Equal("No planet", Reason()[0]);
        Given("ship_planet2 on");
        Assert.Equal("Head Office: Post room; 1/2 within reach", Map());

        Airlock.IsAvailable = false;
        // Only a title is given, so the page keeps its usual text below it.
        Airlock.SetDisabledReason(new("ship_trays_up/title"), default);
        Assert.Equal(["Trays up", "The chain is on."], Reason());
        Airlock.IsAvailable = true;
        Given("crew ship_dad");
        Assert.StartsWith("The captain stays", Reason()[1]);
        // The captain is still alone, yet the page now speaks of the workshop. A suit being worked
        // on therefore comes before a missing crew.
        boat.Improve("ship_suit");
        Assert.StartsWith("The workshop is seeing to", Reason()[1]);

        string Map()
        {
            boat.Open("Airlock");
            // The first word is the planet, the last the reach, and all between them are places.
            string[] words = Words(Thing("Where"));
            boat.Use("Close");
            return $"{words[0]}: {string.Join(", ", words[1..^1])}; {words[^1]}";
        }

        string[] Reason()
        {
            // An earlier plan has left the button usable.
            Part<RepairedExpeditionPanelController>().SetAcceptButtonInteractable(true);
            boat.Open("Airlock");
            Assert.False(CanAccept);
            string[] words = Words(Thing("Reason"));
            boat.Use("Close");
            return words;
        }
    }

    [Fact]
    public void The_last_range_that_a_duration_touches_gives_the_number_of_clocks()
    {
        using var game = TestGame.Open(files: [("assets/lengths.json", """
            { "whole": { "type": "LengthsRanges", "_guid": "whole",
                "_ranges": [{ "_min": 1, "_max": 2 }, { "_min": 3, "_max": 5 }, { "_min": 6, "_max": 10 }] },
              "gap": { "type": "LengthsRanges", "_guid": "gap", "_ranges": [{ "_min": 1, "_max": 2 }, { "_min": 6, "_max": 10 }] } }
            """)]);
        var whole = Assets.Get<LengthsRanges>("lengths/whole");
        (int Min, int Max)[] trips = [(2, 4), (12, 15), (0, 0), (5, 5)];
        // The answer is the position of a range, counted from 1. Days 2 to 4 touch the first and
        // second ranges, which gives 2; 5 to 5 gives 2 as well. A trip longer than all ranges gets
        // the last number, 3, and one shorter than all gets 1.
        Assert.Equal([2, 3, 1, 2], trips.Select(days => whole.GetAmountOfLengthsIconsForRange(days.Min, days.Max)));
        // Days 3 to 5 fall between the two ranges and touch neither. The result falls back to 1
        // and an error names the asset.
        Assert.Equal(1, Assets.Get<LengthsRanges>("lengths/gap").GetAmountOfLengthsIconsForRange(3, 5));
        game.ExpectError("Haven't found correct length for min: 3 max: 5 in \"gap\"");
    }
}
