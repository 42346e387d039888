/*
 * Follows work at the workshop from the first choice to the evening that pays for it, and checks
 * that each reservation is given back exactly once. Choosing an entry reserves its cost,
 * confirming turns it into a plan, and passing the day takes the resources and starts the work.
 * Closing or going back before confirming undoes the reservation. The static helpers compare the
 * store with the open window, so those that read cards, lists or entries need the window to be
 * open. Repairs of the systems themselves run through the same store, which is why several tests
 * move between workshop and airlock.
 */
using MurrelKovrel.Tests.Interface;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;
using static Ostrel.Tolvane.EPlannedCraftingAction;

namespace MurrelKovrel.Tests.Ship;

public class WorkshopWindowTests
{
    static GameResource Fizz => Store.GetGameResourceById("ship_chemical")!;
    /// <summary>
    /// Reserving lowers only the current amount and paying lowers both, so the difference is what
    /// is set aside. It is 0 again after every evening and every plan that was dropped.
    /// </summary>
    static int PlannedFizz => Fizz.Amount - Fizz.CurrentAmount;
    static bool HasNote => Root.Child("Cabin/Work note")!.Active;
    static string Card => string.Join(' ', Words(Thing("Recipe")));
    static string CardState => Thing("Slot").Get<Animator>()!.StateName;

    /// <summary>The list, with the reason behind each entry that cannot be chosen.</summary>
    static string List => string.Join(", ", Entries.Select(entry =>
        entry.Subject.Guid["ship_".Length..] + (entry.Togglable ? "" : $" ({entry.DisabledReason})")));

    [Fact]
    public void A_cost_is_reserved_when_it_is_chosen_and_paid_in_the_evening()
    {
        using var boat = Begin();
        Given("ship_workshop working, ship_chemical 9");
        Feed();
        boat.OpenList(CRAFT);
        boat.Choose("ship_coat");
        // The counter still shows all nine while five are reserved, because this page counts its
        // own plan as held. The card reads 5/5 and not 9/5, so its first number is not the stock.
        Assert.Equal((5, "009", "5/5"), (PlannedFizz, string.Concat(Words(Thing("Counters/Fizz"))), Card));
        boat.Click("Close");
        // Closing without confirming drops the choice: nothing reserved, no note, and a yellow
        // lamp for a workshop that is free.
        Assert.Equal((0, false, "Yellow"), (PlannedFizz, HasNote, Lamp("Mincer")));

        boat.Make("ship_coat");
        Assert.Equal((9, 5, true, "Green"), (Fizz.Amount, PlannedFizz, HasNote, Lamp("Mincer")));
        boat.Click("Work note");
        Assert.Equal(("CraftingSummary_Visible", "009"), (CardState, string.Concat(Words(Thing("Counters/Fizz")))));
        boat.Click("Close");

        boat.PassDay();
        // Nine less five. The amount itself falls only now, and the reservation goes with it.
        Assert.Equal((4, 0), (Fizz.Amount, PlannedFizz));
        boat.Open("Mincer");
        Assert.Equal(["Being made", "Days left:", "1"], Words(Thing("Oven")));
        // While something is being made, there is nothing to choose: no entries, no card and no
        // keys for the kinds of work.
        Assert.Equal(("", "CraftingSummary_Hidden"), (List, CardState));
        Assert.Empty(OpenWindow!.Object.GetAllBelow<CraftingActionToggleController>());
        boat.Click("Close");
        Expect("ship_coat 0");
        boat.PassDay();
        Expect("ship_coat 1");
        Assert.False(HasNote);

        // The postman's kettle ends the work on ours.
        Given("ship_mineral 2, ship_soup 1");
        Tomorrow("ship_evt_postman");
        boat.PassDay();
        boat.Make("ship_kettle");
        boat.Answer("ship_act_soup");
        boat.EndDay();
        Assert.Contains("ship_work_broken_off/done", Lifeboat.Report);
        // One kettle and not two: the gift has taken the place of the one being made, and the
        // minerals do not come back.
        Expect("ship_kettle 1, ship_mineral 0");
        Assert.Equal((false, false), (Workshop.RuntimeData.IsOngoing, HasNote));
    }

    [Fact]
    public void An_improved_system_counts_among_the_things_improved()
    {
        using var boat = Begin();
        var figure = Assets.Get<EndGameStat>("ship/figures/ship_stat_improved");
        Given("ship_workshop working, ship_chemical 20, ship_mineral 20, ship_power 20, ship_radio 1");
        Feed();
        boat.Improve("ship_workshop");
        Assert.Equal("0", figure.StatValue);
        // The work starts only in the evening, so a day has to pass before it makes sense to ask
        // whether it is still going on.
        do boat.PassDay();
        while (CraftingManager.IsCraftingOngoing());
        Expect("ship_workshop level 2");
        Assert.Equal("1", figure.StatValue);

        // Two entries raise the figure by one. The improved thing counts, while the repair does
        // not, although it is entered among the system upgrades.
        StatsManager.Instance!.AddCraftingStatsEntry(new() { Action = UPGRADE, CraftedItemId = "ship_radio" });
        StatsManager.Instance.AddSystemUpgradeStatsEntry(new() { Action = REPAIR, ShipSystemId = "ship_airlock" });
        Assert.Equal("2", figure.StatValue);
    }

    [Fact]
    public void Each_kind_of_work_offers_what_it_applies_to_and_gives_back_what_it_reserved()
    {
        using var boat = ExpeditionWindowTests.Landed("ship_workshop working, ship_chemical 3, ship_mineral 2, ship_soup 12, ship_water 2, "
            + "ship_radio 1, ship_coat 1, ship_sock 1, ship_globe 1, ship_whisk 1, ship_toolbox 1, ship_cookbook 1, ship_umbrella away");
        Assets.Get<ShipSystem>("ship/systems/ship_autopilot").IsAvailable = true;
        const string Dear = "(Not enough in store)";
        boat.Open("Mincer");
        // The keys count only what can be chosen. Upgrading shows 2 for coat and suit, though its
        // list below has five entries, and repairing shows 0 because nothing is damaged yet.
        Assert.Equal([("3", true), ("7", true), ("0", false), ("2", true)], OpenWindow!.Object.GetAllBelow<CraftingActionToggleController>()
            .Select(key => (key.Object.Child("Count")!.Get<Label>()!.Text, key.Togglable)));
        boat.Click("Close");

        Given("ship_globe damaged");
        // A thing locked by another plan drops out of the list, so taking apart offers six things
        // from here on instead of seven.
        Item<IItem>("whisk").Lock();
        (EPlannedCraftingAction Work, string List)[] offers =
        [
            (CRAFT, "water, kettle, medkit"),
            (RECYCLE, "radio, sock, coat, toolbox, globe, cookbook"),
            (REPAIR, $"globe {Dear}"),
            (UPGRADE, $"coat, workshop {Dear}, airlock {Dear}, suit, autopilot (Would rather not know)"),
        ];
        foreach (var (work, list) in offers)
        {
            boat.OpenList(work);
            Assert.Equal(list, List);
            boat.Click("Close");
        }

        // From a thing to a system: the old card goes, the new one comes, and the list is free again within half a second.
        boat.OpenList(UPGRADE);
        boat.Choose("ship_coat");
        boat.Game.Hands.Click(Thing("Entries/Suit"));
        // Entries are blocked while the cards change over, so a quick second click cannot reserve
        // twice.
        Assert.False(Thing("Entries/Coat").Get<Toggle>()!.IsInteractable);
        boat.Game.Run(0.5f);
        // Only the suit's cost of 3 remains reserved; what the coat had set aside was released on
        // the way.
        Assert.Equal((3, "3/3", "CraftingSummary_Visible"), (PlannedFizz, Card, CardState));
        Assert.True(Thing("Entries/Coat").Get<Toggle>()!.IsInteractable);

        // Going back while the cards change over leaves none.
        boat.Game.Hands.Click(Thing("Entries/Coat"));
        boat.Use("Back");
        Assert.Equal((0, "CraftingSummary_Hidden"), (PlannedFizz, CardState));

        // Taking apart reserves nothing but the thing, and that only when it is confirmed. It does not spoil the next reservation.
        var coat = Item<IItem>("coat");
        boat.Use("Take apart");
        boat.Choose("ship_coat");
        Assert.Equal(("+ 1  + 1  + 1 ", true), (Card, coat.IsLockable()));
        boat.Click("Confirm", "Mincer");
        // The lock on the coat belongs to this plan, so the coat stays in the list and can still
        // be dropped. The whisk, locked by someone else, is not offered.
        Assert.Equal((false, true), (coat.IsLockable(), List.Contains("coat", StringComparison.Ordinal)));
        boat.Use("Back");
        Assert.Equal((true, false), (coat.IsLockable(), HasNote));

        // Dropping water that was never confirmed leaves the planned rations alone.
        var water = Item<ConsumableRemedium>("water");
        water.Lock();
        boat.Use("Make");
        boat.Choose("ship_water");
        Assert.Equal(2, PlannedFizz);
        boat.Click("Close");
        // Of two waters one was locked above. One must still be free: two would mean that dropping
        // the recipe had released a lock it never took.
        Assert.Equal((0, 1), (PlannedFizz, water.Free()));

        // In space the airlock and the suit are out of reach; a better workshop takes the radio.
        Given("ship_planet1 off, ship_workshop level 2");
        boat.OpenList(UPGRADE);
        // At level 2 the workshop itself has left the list as well, and the radio has come in.
        Assert.Equal($"radio {Dear}, coat, autopilot (Would rather not know)", List);
    }

    [Fact]
    public void Mending_reserves_its_whole_price_and_is_done_only_when_that_is_paid()
    {
        using var boat = Begin();
        Feed();
        // Enough for neither: the airlock also needs a kettle, and the workshop needs two
        // minerals.
        Given("ship_chemical 2, ship_mineral 1, ship_power 1");
        foreach (string thing in new[] { "Mincer", "Airlock" })
        {
            boat.Open(thing);
            Assert.Contains("We do not have all that.", Words(Thing("Mending")));
            Assert.False(Thing("Mend tonight").Get<Toggle>()!.Interactable);
            boat.Click("Close");
        }

        // The airlock takes two of six. Every page shows the other four; what the workshop has planned itself still counts there.
        Given("ship_chemical 6, ship_mineral 5, ship_kettle 1");
        boat.Open("Airlock");
        Assert.Equal(["6", "5", "1"], Words(Thing("Held")));
        boat.Click("Mend tonight");
        // The page takes the two reserved fizz off at once. The kettle is reserved along with
        // them, although these three numbers do not show it.
        Assert.Equal(["4", "5", "1"], Words(Thing("Held")));
        boat.Click("Close");
        Assert.Equal((2, false), (PlannedFizz, Item<IItem>("kettle").IsLockable()));
        // A second press takes the repair back, including the kettle, which no counter would
        // reveal.
        boat.Click("Airlock", "Mend tonight", "Close");
        Assert.Equal((0, true, false), (PlannedFizz, Item<IItem>("kettle").IsLockable(), Airlock.RuntimeData.ShouldReactivate));
        boat.Mend("ship_airlock");
        boat.Mend("ship_workshop");
        Assert.True(HasNote);
        boat.Open("Mincer");
        // The workshop page leaves out the airlock's two fizz but still counts its own two
        // minerals and one power. The airlock page, read next, takes those off too and shows 4, 3
        // and 0.
        Assert.Equal(["004", "005", "001"], Thing("Counters").Children.Select(counter => string.Concat(Words(counter))));
        boat.Click("Close", "Airlock");
        Assert.Equal(["4", "3", "0"], Words(Thing("Held")));
        boat.Click("Close", "Day counter");
        Assert.Equal(["2/2", "1/1"], Words(Thing("Recipe")));
        boat.Click("Close");

        // Fizz that has gone missing meanwhile leaves the airlock broken, and its kettle in the cupboard.
        Given("ship_chemical 1");
        boat.PassDay();
        // The two repairs are settled separately. The workshop is paid with two minerals and one
        // power, while the airlock takes nothing at all, not even the one fizz that is left.
        Expect("ship_airlock broken, ship_workshop working, ship_chemical 1, ship_mineral 3, ship_power 0, ship_kettle 1");
        // An unpaid repair is not carried over to the next evening; its reservations and the note
        // are gone, and it has to be ordered again.
        Assert.Equal((0, true, false), (PlannedFizz, Item<IItem>("kettle").IsLockable(), HasNote));
        Given("ship_chemical 6");
        boat.Mend("ship_airlock");
        boat.PassDay();
        Expect("ship_airlock working, ship_chemical 4, ship_kettle 0");

        // A system that an event shuts is not mended and paid for a second time.
        Given("ship_chemical 2");
        Airlock.IsAvailable = false;
        boat.PassDay();
        // Two fizz would cover the airlock's share, so an unchanged store shows that no second
        // repair was tried.
        Expect("ship_airlock shut, ship_chemical 2, ship_mineral 3");
    }

    [Fact]
    public void A_gamepad_alone_plans_work_and_a_trip()
    {
        using var boat = ExpeditionWindowTests.Landed("ship_workshop working, ship_chemical 9, ship_mineral 9, ship_power 9, ship_soup 1");
        boat.ReadLog();
        var pad = boat.Game.Hands.PlugIn();
        Tap(PadButton.B);

        Submit("Mincer");
        Assert.Equal("Make", ControlBoard.Selected);
        Tap(PadButton.A);
        Assert.Equal("Soup", ControlBoard.Selected);
        // Going down past the visible rows must scroll the list along. The check below allows the
        // lower edge of the selected row to be at most one unit outside the view.
        for (int row = 0; row < 5; row++) Move(Key.Down);
        var (last, view) = (Murrel.Events.Selected!.Get<Box>()!, Thing("List/View").Get<Box>()!);
        Assert.InRange(last.PointIn(view, last.Area.Min).Y, view.Area.Min.Y - 1, view.Area.Max.Y);
        Tap(PadButton.A, PadButton.A);
        Assert.Equal((true, "ship_globe"), (Workshop.RuntimeData.IsPlanned, Workshop.RuntimeData.PlannedCraftingActionData.Item!.Guid));

        // A pin, on, a member, on, a thing.
        Submit("Airlock");
        Tap(PadButton.A, PadButton.A, PadButton.A, PadButton.A, PadButton.A);
        // Down leaves the pockets and the steps to the right look for the button. The limit of
        // four moves keeps a broken path from looping for ever.
        for (int step = 0; step < 4 && ControlBoard.Selected != "Accept"; step++) Move(step == 0 ? Key.Down : Key.Right);
        Tap(PadButton.A);
        var plan = Airlock.RuntimeData.PlannedExpeditionData;
        Assert.Equal((true, "ship_dst_puddles", "ship_mom", "ship_soup"),
            (Airlock.RuntimeData.IsPlanned, plan.ChosenDestination!.Guid, plan.ExpeditionCharacter!.Guid, plan.ExpeditionItems[0].Guid));

        void Tap(params PadButton[] buttons)
        {
            // The wait of 0.6 seconds outlasts the half second in which entries are blocked during
            // a change of cards. Without it the next press could fall on a control that does not
            // react.
            foreach (var button in buttons)
            {
                boat.Game.Tap(pad, button);
                boat.Pass(0.6f);
            }
        }

        void Move(Key key)
        {
            boat.Game.Tap(key);
            boat.Pass(0.6f);
        }

        void Submit(string thing)
        {
            // The spot is selected directly, so these steps do not depend on how the pad moves
            // between things in the cabin.
            Thing(thing).Child("Spot")!.Get<Control>()!.Select();
            Tap(PadButton.A);
        }
    }
}
