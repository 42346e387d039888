/*
 * Checks the cord beside the journal's "next" button on the last page of the day: what its slip
 * says, and whether the cord can be pulled. A test starts a SurvivalRun, shapes the shelter with
 * Given, turns the pages through Book and lets the game run a little before it reads Slip.
 * Rations, cards, key presses or the end of a day then change the state, and the slip is read
 * again. Book and Slip look their controls up in the running scene, so a run has to exist before
 * either is used.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Tests.Days;

public class CordTests
{
    /// <summary>
    /// Low enough for the slip to name whoever has the need, while a value of 1 keeps it silent.
    /// Both are const because attribute arguments are put together from them.
    /// </summary>
    const string Thirst = "need_thirst 0.01", Hunger = "need_hunger 0.01";

    static string Slip
    {
        // A disabled cord and a slip with alpha 0 both give an empty string, so silence alone does
        // not prove that the cord is there; that is why several checks compare
        // Book.Cord.IsReachable as well. Single throws unless exactly one group below the cord is
        // named "Why".
        get
        {
            if (!Book.Cord.IsEnabled) return "";
            var slip = Book.Cord.Object.GetAllBelow<CanvasGroup>().Single(one => one.Object.ObjectName == "Why");
            return slip.Alpha > 0 ? slip.Object.GetBelow<Label>()!.Text : "";
        }
    }

    /// <summary>
    /// What its slip says, each time after the ration that it has asked for, and that it can be pulled all the same. A helping is a quarter
    /// of a bottle or tin. The first of the crew keeps the book.
    /// </summary>
    [Theory]
    [InlineData("crew dad mom son daughter, item_water 1, item_food 1", "")]
    [InlineData($"crew dad mom son daughter, item_water 1, dad {Thirst}", "Osbert has to drink tonight.")]
    [InlineData($"crew dad, item_water 1, item_food 1, dad {Thirst}, dad {Hunger}",
        "Osbert has to drink tonight, to begin with.|Osbert has to eat tonight.")]
    [InlineData($"crew dad mom son daughter, item_water 1, item_food 1, dad {Thirst}, son {Thirst}, daughter {Hunger}",
        "Osbert has to drink tonight, to begin with.|Anton has to drink tonight, to begin with.|Nell has to eat tonight.")]
    // Nothing on the shelf would help.
    [InlineData($"crew dad mom, item_food 1, dad {Thirst}", "")]
    // There is one glass, and she keeps the book.
    [InlineData($"crew mom dad, item_water 0.25, dad {Thirst}, mom {Thirst}", "Livia has to drink tonight, to begin with.")]
    // Who is out drinks elsewhere.
    [InlineData($"crew dad mom, item_water 1, mom {Thirst}, mom status_posted", "")]
    public void It_says_who_has_to_drink_or_eat_tonight_one_after_the_other(string given, string slips)
    {
        using var run = SurvivalRun.New(given);
        if (Book.Days.DisplayablePages.Any(page => page.HasToBeAnswered)) run.Answer("yes");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        // Each part between bars is one round: wait, compare, then give the ration asked for. An
        // empty string has no parts, so such a case goes straight to the check for silence below.
        foreach (string slip in slips.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            run.Game.Run(0.5f);
            Assert.Equal((slip, true), (Slip, Book.Cord.IsReachable));
            // The first word of the slip picks who is served, and any name not listed counts as
            // the daughter. "Anton has to drink tonight, to begin with." thus gives item_water to
            // son.
            string member = slip.Split(' ')[0] switch { "Osbert" => "dad", "Livia" => "mom", "Anton" => "son", _ => "daughter" };
            run.Ration(slip.Contains("drink", StringComparison.Ordinal) ? "item_water" : "item_food", member);
        }
        run.Game.Run(0.5f);
        // Silence does not mean that all are well. With 0.25 bottles and two thirsty people, mom
        // takes the only helping, and dad's thirst is no longer mentioned.
        Assert.Equal(("", true), (Slip, Book.Cord.IsReachable));
    }

    /// <summary>
    /// Nobody can drink what a card holds, but whoever has to is named: the card can be put back. Then he drinks, and the slip is silent.
    /// </summary>
    [Theory]
    [InlineData("dad mom", "evt_umbrella", "item_water", 1, "Osbert has to drink tonight.", false)]
    [InlineData("dad", "evt_umbrella", "item_water", 1, "Osbert has to drink tonight.", false)]
    [InlineData("dad", "evt_rehearsal_scales", "act_play_kettle", 1, "Osbert has to drink tonight.", false)]
    [InlineData("dad", "evt_rehearsal_scales", "act_play_kettle", 1.25, "Osbert has to drink tonight.", true)]
    // The bottle has gone since the card was picked, and nothing would help.
    [InlineData("dad", "evt_umbrella", "item_water", 0, "", false)]
    public void What_a_card_holds_is_still_on_the_shelf(string crew, string day, string card, double bottles, string slip, bool isOneFree)
    {
        using var run = SurvivalRun.New($"crew {crew}, item_water 2, item_kettle 1, item_food 1");
        run.Tomorrow(day);
        run.EndDay();
        // Hunger is set to 1 so that only drinking can be named. The water has to be there before
        // the card is answered, and its amount is changed only afterwards.
        run.Given($"item_water 1, dad {Thirst}, dad need_hunger 1");
        run.Answer(card);
        // The invariant culture keeps the dot in 1.25 on a machine that would write a comma.
        run.Given(FormattableString.Invariant($"item_water {bottles}"));
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        run.Game.Run(0.5f);
        // The card holds one bottle. Of 1.25 bottles a quarter is left, which is just one helping,
        // so dad can drink at once; of 1 bottle nothing is left, yet he is still named.
        Assert.Equal((slip, true, isOneFree), (Slip, Book.Cord.IsReachable, run.CanRation("item_water", "dad")));
        if (slip == "") return;

        // Only a card that holds the last water has to be put back before the ration can be given.
        if (!isOneFree) run.Answer("none");
        run.Ration("item_water", "dad");
        run.Game.Run(0.5f);
        Assert.Equal("", Slip);
    }

    /// <summary>On the last page Enter decides nothing, and by keys nobody sees where the cord hangs.</summary>
    [Theory]
    [InlineData(false, "Up, then Enter.")]
    [InlineData(true, "Up, then A.")]
    public void After_a_press_in_vain_on_the_last_page_it_tells_the_way_until_one_is_there(bool byPad, string way)
    {
        using var run = SurvivalRun.New("crew dad, item_water 2, item_food 2");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        var pad = run.Game.Hands.PlugIn();
        run.Book.TurnTo(Book.Rations);
        Go(Key.Up, PadButton.Up);
        Book.TabOf(Book.Rations).Button.Select();
        // The rations are not the last page, so a press on their tab brings no hint. The next
        // press, on "next", turns to Planning and is not in vain either.
        Press("");
        Book.Next.Select();
        Press("");
        Assert.Equal((Book.Planning, Book.Planning), (Book.Days.DisplayablePages[^1], Book.Shown));
        Press(way);
        // From a row of the page "Up" leads elsewhere.
        Go(Key.Down, PadButton.Down);
        Assert.Equal("", Slip);
        // The hint goes with the focus: it was gone on the row below and is back on the tab
        // without another press.
        Go(Key.Up, PadButton.Up);
        Assert.Equal((Book.TabOf(Book.Planning).Button.Object, way), (Murrel.Events.Selected, Slip));
        Go(Key.Down, PadButton.Down);
        run.Given($"dad {Thirst}");
        // A need takes the place of the hint. The same press also ticks the box of the page, as
        // the next line checks.
        Press("Osbert has to drink tonight.");
        Assert.True(Book.Planning.Box.On);
        run.Given("dad need_thirst 1");
        Go(Key.Up, PadButton.Up);
        // This time "Up" ends on the cord itself, and with the focus there the way need not be
        // told.
        Assert.Equal((Book.Cord.Object, ""), (Murrel.Events.Selected, Slip));

        // What does something tells no way, and the mouse needs none.
        Go(Key.Down, PadButton.Down);
        Go(Key.Down, PadButton.Down);
        Press("");
        Assert.False(Book.Planning.Box.On);
        Press(way);
        // A click clears the hint, and moving back by key does not revive it; it takes another
        // press in vain.
        run.Game.Hands.Click(Book.TabOf(Book.Planning).Button.Object);
        run.Game.Run(1);
        Assert.Equal("", Slip);
        Go(Key.Up, PadButton.Up);
        Assert.Equal("", Slip);

        // The next day begins without it.
        Book.TabOf(Book.Planning).Button.Select();
        Press(way);
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.Game.RunUntil(() => Book.Opener.IsReachable);
        Go(Key.Backspace, PadButton.B);
        // The page is shown without the pointer. TurnTo may click, and a click alone clears the
        // hint, so the check would say nothing about the new day.
        Book.Days.ShowSpecificPage(Book.Days.DisplayablePages[^1]);
        run.Game.Run(1);
        Assert.Equal((true, ""), (Book.Cord.IsReachable, Slip));

        void Press(string slip)
        {
            Go(Key.Enter, PadButton.A);
            Assert.Equal(slip, Slip);
        }

        // The key and the button passed together must mean the same step, since each case uses
        // just one of them. The wait lets the effect of the tap settle before Slip or the
        // selection is read.
        void Go(Key key, PadButton button)
        {
            if (byPad) run.Game.Tap(pad, button);
            else run.Game.Tap(key);
            run.Game.Run(1.2f);
        }
    }

    [Fact]
    public void It_goes_on_until_the_only_glass_is_with_whoever_needs_it_and_then_says_that_nobody_goes_out()
    {
        using var run = SurvivalRun.New("crew dad mom");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.PlanTrip();
        run.EndDay();
        run.Given($"item_water 0.25, dad {Thirst}, mom need_thirst 1");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        Expect("Osbert has to drink tonight.");
        // The single helping goes to mom, who does not need it. The slip still names dad, because
        // her glass can be taken back.
        run.Ration("item_water", "mom");
        Expect("Osbert has to drink tonight.");
        Book.Helping("item_water", "mom")!.Toggle.On = false;
        run.Ration("item_water", "dad");
        Expect("Nobody goes out.");

        Book.Helping("item_water", "dad")!.Toggle.On = false;
        Expect("Osbert has to drink tonight.");
        // The need is open again, and the cord works all the same: pulling it leads to the end of
        // the game.
        run.Book.Click(Book.Cord);
        run.Game.RunUntil(() => PlanState.Ending.ShouldEndGame);

        void Expect(string slip)
        {
            run.Game.Run(0.5f);
            Assert.Equal((slip, true), (Slip, Book.Cord.IsReachable));
        }
    }

    [Fact]
    public void On_the_last_entry_nobody_has_to_drink_any_more_and_presses_lead_there_by_themselves()
    {
        using var run = SurvivalRun.New();
        run.Given("rep_relief scheduled");
        run.EndDay();
        run.EndDay();
        // On other days this thirst, with water on the shelf, would put dad's name on the slip.
        run.Given($"dad {Thirst}, item_water 1");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        run.Game.Run(0.5f);
        Assert.Equal(("", true), (Slip, Book.Cord.IsReachable));
        // TurnTo has used the pointer, so the cursor changes its mode before keys are tapped.
        HandCursor.Present!.EnterGamepadMode();
        for (int press = 0; press < 4; press++)
        {
            run.Game.Tap(Key.Enter);
            run.Game.Run(0.5f);
            Assert.Equal("", Slip);
        }
    }
}
