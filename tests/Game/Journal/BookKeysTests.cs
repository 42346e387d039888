/*
 * Plays the journal with arrow keys, Enter and Backspace, or with a gamepad, and checks where the
 * selection goes and what repeated presses do. A test sets up a SurvivalRun with a crew, things
 * and events, brings the book to a page and switches HandCursor to gamepad mode. It then presses
 * and compares Selected, Book.Shown and the state of the toggles. Timing is part of the behaviour:
 * many tests set quick presses against presses after a pause, so the seconds passed to Run matter.
 * Rows sorts the reachable controls into lines and is the yardstick for the arrow test.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Tests.Days;

/// <summary>The book with the arrow keys alone.</summary>
public class BookKeysTests
{
    /// <summary>
    /// Part of the setup text of a run. The counts matter: several tests need the suitcase and the
    /// kettle to pack, or enough water and food for four.
    /// </summary>
    const string Things = "item_water 4, item_food 4, item_medkit 1, item_suitcase 1, item_kettle 1";

    /// <summary>Rows lie farther apart than what stands side by side is askew.</summary>
    const float Apart = 40;

    /// <summary>
    /// Read anew at each use, since almost any press may move it. It fails if nothing is selected.
    /// </summary>
    static Control Selected => Murrel.Events.Selected!.Get<Control>()!;

    /// <summary>
    /// From every control of every page. The cord, which ends the day, is made to hang on each; only "Up" from the tabs leads to it,
    /// and nothing while a question is open.
    /// </summary>
    [Theory]
    [InlineData("dad mom son daughter")]
    [InlineData("mom son daughter")]
    [InlineData("dad daughter")]
    [InlineData("mom son")]
    [InlineData("dad")]
    [InlineData("daughter")]
    public void Up_and_down_lead_to_the_next_row_of_every_page_and_the_cord_is_above_the_tabs(string home)
    {
        // The first one named falls sick for the first pages and is later the one who travels, so
        // the sickness is taken away before the trip is planned.
        string first = home.Split(' ')[0];
        using var run = SurvivalRun.New($"crew {home}, {Things}, {first} status_sick");
        var game = run.Game;
        List<string> wrong = [], seen = [];
        run.Tomorrow("evt_scratching");
        run.EndDay();
        // The pages are read once with the question open and once with it answered, because the
        // cord can only be reached in the second case.
        ReadAll();
        run.Answer("yes");
        ReadAll();
        run.Given($"{first} not status_sick");
        run.PlanTrip();
        run.EndDay();
        ReadAll();
        run.Book.Use(Book.Traveller(first).Toggle);
        // Each click puts another thing into the glove. The loop relies on the suitcase being
        // among the things at home, or it would not end.
        var glove = Book.Sending.Hands.Slots[0];
        while (glove.CurrentItem == null || glove.CurrentItem.Guid != "item_suitcase") run.Book.Click(glove.Button);
        ReadAll();
        // Wrong steps are collected instead of asserted one by one, so that a failure lists all of
        // them for this household.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        // Guards against a test that passes because a page never came up: each household has to
        // have seen all seven kinds.
        Assert.Equal("Action, Goals, Notes, Planning, Rations, Report, Sending", string.Join(", ", seen.Distinct().Order()));

        void ReadAll()
        {
            // A copy is walked through, so that turning pages cannot disturb the loop.
            foreach (var page in Book.Readable.ToArray())
            {
                run.Book.TurnTo(page);
                game.Run(1);
                bool hangs = Book.Cord.Object.Active;
                // The cord is switched on for the reading and put back afterwards, so that the run
                // goes on in the state it had.
                Book.Cord.Object.Active = true;
                HandCursor.Present!.EnterGamepadMode();
                Read(page.RootPage.Object.ObjectName);
                Book.Cord.Object.Active = hangs;
            }
        }

        void Read(string page)
        {
            seen.Add(page);
            var rows = Rows();
            for (int row = 0; row < rows.Count; row++)
                foreach (var control in rows[row])
                {
                    // From the top row "Up" leads to the cord if that can be reached, and
                    // otherwise the selection has to stay where it is.
                    Expect(Key.Up, row > 0 ? rows[row - 1] : Book.Cord.IsReachable ? [Book.Cord] : [control]);
                    // The last row has nothing below it, so "Down" must not move the selection
                    // either.
                    Expect(Key.Down, row + 1 == rows.Count ? [control] : rows[row + 1]);
                    // Sideways any control of the same row will do, including the one it started
                    // from, as happens at the ends.
                    Expect(Key.Left, rows[row]);
                    Expect(Key.Right, rows[row]);

                    void Expect(Key way, List<Control> expected)
                    {
                        // Every direction starts from the same control, since the press before may
                        // have moved the selection.
                        control.Select();
                        game.Hands.Press(way);
                        game.Tick();
                        game.Tick();
                        if (!expected.Contains(Selected))
                            wrong.Add($"{home}: {way} from {Name(control)} on {page} leads to {Name(Selected)}, not to {Name(expected[0])}");
                    }
                }
        }

        static string Name(Control control) => $"{control.Object.Parent!.ObjectName}/{control.Object.ObjectName}";
    }

    /// <summary>Somebody in a hurry presses three times wherever once is enough. Only where an arrow has led does it do anything, and then once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_days_pass_with_three_presses_for_one_and_nothing_happens_that_was_not_meant(bool byPad)
    {
        // The injured son makes the medkit something that can be given.
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}, son status_injured");
        run.Tomorrow("evt_scratching");
        run.EndDay();
        var pad = byPad ? run.Game.Hands.PlugIn() : null;
        if (byPad) HandCursor.Present!.EnterGamepadMode();

        FetchBook();
        // Fifteen presses in all, as Press taps three times. They lead to the page with the
        // question but stop on its tab, and no card is chosen.
        for (int i = 0; i < 5; i++) Press();
        Assert.Equal((typeof(ActionPageController), Book.TabOf(Book.Shown).Button), (Book.Shown.RootPage.GetType(), Selected));
        Assert.Null(Book.Cards.GetPlayerChoice());
        Go(Key.Down, PadButton.Down);
        Assert.Equal(EPlayerChoice.YES, Selected.Object.Get<ChoiceCardController>()!.GetChoiceType());
        Press();
        // The first of the three presses answers, and those after it may turn the page but not
        // undo the answer.
        Assert.Equal((EPlayerChoice.YES, Book.Rations), (Book.Cards.GetPlayerChoice()!.GetChoiceType(), Book.Shown));

        Go(Key.Down, PadButton.Down);
        Press();
        var aid = Book.Helping("item_medkit", "son")!.Toggle;
        GoTo(aid, Key.Down, PadButton.Down);
        Press();
        Assert.True(aid.On);
        // The single Press before the medkit has given water to all four, and the presses too many
        // took none of it back.
        Assert.All((string[])["dad", "mom", "son", "daughter"], one => Assert.True(Book.Helping("item_water", one)!.Toggle.On, one));
        // Leaving the medkit and coming back by arrows makes the next press count as meant. It
        // takes the medkit back, and the two after it do not give it again.
        Go(Key.Up, PadButton.Up);
        Go(Key.Down, PadButton.Down);
        Press();
        Assert.False(aid.On);

        GoTo(Book.Next, Key.Down, PadButton.Down);
        Press();
        Assert.Equal(Book.Planning, Book.Shown);
        Go(Key.Down, PadButton.Down);
        Press();
        Assert.True(Book.Planning.Box.On);
        PutOutTheLight();

        FetchBook();
        for (int i = 0; i < 5; i++) Press();
        Assert.Equal((Book.Sending, Book.TabOf(Book.Sending).Button), (Book.Shown, Selected));
        Go(Key.Right, PadButton.Right);
        Press();
        // Turning past the page does not answer it: the slip says that nobody goes, the cord is
        // already within reach, and the page still wants its answer afterwards.
        Assert.Equal((Book.Rations, "Nobody goes out.", true), (Book.Shown, Slip(), Book.Cord.IsReachable));
        Go(Key.Left, PadButton.Left);
        Press();
        Assert.Equal((Book.Sending, true), (Book.Shown, Book.Sending.WantsAnswer));
        Go(Key.Down, PadButton.Down);
        Press();
        // Osbert keeps the book. The glove is still to be filled.
        Assert.Equal((Book.Sending, true, "Glove"), (Book.Shown, Book.Traveller("mom").Toggle.On, ControlBoard.Selected));
        Go(Key.Right, PadButton.Right);
        Press();
        // The presses too many are in vain on the last page.
        Assert.Equal((Book.Rations, byPad ? "Up, then A." : "Up, then Enter."), (Book.Shown, Slip()));
        // Three presses on the glove have packed one thing, and the other slots stay empty.
        Assert.Single(Book.Sending.Hands.Slots, slot => slot.CurrentItem != null);
        PutOutTheLight();
        run.Expect("mom status_onexpedition");

        void FetchBook()
        {
            run.Game.RunUntil(() => Book.Opener.IsReachable);
            Go(Key.Backspace, PadButton.B);
        }

        void PutOutTheLight()
        {
            // The day is noted before the cord is pulled, because the wait ends when the number
            // has grown.
            int day = run.Day;
            GoTo(Book.Cord, Key.Up, PadButton.Up);
            Press();
            run.Game.RunUntil(() => run.Day > day);
        }

        void GoTo(Control control, Key key, PadButton button)
        {
            // After nine steps the loop gives up, so a control that cannot be reached fails the
            // assertion instead of hanging the test. No step is taken if it is already selected.
            for (int row = 0; row < 9 && Selected != control; row++) Go(key, button);
            Assert.Equal(control, Selected);
        }

        static string Slip()
        {
            var slip = Book.Cord.Object.GetAllBelow<CanvasGroup>().Single(one => one.Object.ObjectName == "Why");
            // The text counts only while the slip is visible.
            return slip.Alpha > 0 ? slip.Object.GetBelow<Label>()!.Text : "";
        }

        void Press()
        {
            // The three taps are 0.1 seconds apart and so count as one hurried press. The second
            // that follows separates them from whatever comes next.
            for (int press = 0; press < 3; press++)
            {
                Tap(Key.Enter, PadButton.A);
                run.Game.Run(0.1f);
            }
            run.Game.Run(1);
        }

        void Go(Key key, PadButton button)
        {
            Tap(key, button);
            run.Game.Run(1);
        }

        // One script serves both devices: with a gamepad plugged in the button is used, otherwise
        // the key.
        void Tap(Key key, PadButton button)
        {
            if (pad != null) run.Game.Tap(pad, button);
            else run.Game.Tap(key);
        }
    }

    /// <summary>
    /// Two days by keys and by gamepad alone, each with far more presses than needed: whoever presses on ends with what was chosen on purpose.
    /// </summary>
    [Theory]
    [InlineData("dad mom son daughter", "mom", false)]
    [InlineData("dad mom son daughter", "mom", true)]
    [InlineData("dad", "dad", false)]
    public void An_outing_is_planned_packed_and_sent_by_keys_and_a_press_too_many_changes_nothing(string home, string first, bool byPad)
    {
        using var run = SurvivalRun.New($"crew {home}, {Things}");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        var pad = byPad ? run.Game.Hands.PlugIn() : null;
        if (byPad) HandCursor.Present!.EnterGamepadMode();
        FetchBook();
        // Twelve presses, more than there are pages to pass, have to come to rest on the rations.
        Press(12);
        Assert.Equal(Book.Rations, Book.Shown);
        Go(Key.Right, PadButton.Right);
        Press(5);
        // The first press opens the page, and the other four must not tick its box.
        Assert.Equal((Book.Planning, false), (Book.Shown, Book.Planning.Box.On));
        Go(Key.Down, PadButton.Down);
        Press(1);
        Assert.True(Book.Planning.Box.On);
        // Five more presses after a pause still leave the box ticked. It reacts again only after
        // another "Down".
        Press(5);
        Assert.True(Book.Planning.Box.On);
        // Taken back on purpose, it stays so as well.
        Go(Key.Down, PadButton.Down);
        Press(5);
        Assert.False(Book.Planning.Box.On);
        // The box is ticked once more, since the page for sending somebody, used the next day,
        // depends on a planned outing.
        Go(Key.Down, PadButton.Down);
        Press(5);
        run.EndDay();

        FetchBook();
        var slots = Book.Sending.Hands.Slots;
        Press(12);
        Assert.Equal((Book.Sending, Book.TabOf(Book.Sending).Button), (Book.Shown, Selected));
        Go(Key.Down, PadButton.Down);
        Press(5);
        // The first press chooses the traveller and moves on to the first glove. The other four
        // neither pack anything nor leave the page.
        Assert.Equal((Book.Sending, true, slots[0].Button), (Book.Shown, Book.Traveller(first).Toggle.On, Selected));
        while (!Packed().StartsWith("item_suitcase", StringComparison.Ordinal)) Go(Key.Right, PadButton.Right);
        // A press confirms what the first slot holds and leads to the second, where one step to
        // the left brings up the kettle.
        Press(1);
        Assert.Equal(slots[1].Button, Selected);
        Go(Key.Left, PadButton.Left);
        Assert.Equal("item_suitcase, item_kettle, ", Packed());
        // Taken back on purpose, they stay at home. Sent again, they have all that they had.
        Go(Key.Up, PadButton.Up);
        Assert.Equal(Book.Traveller(first).Toggle, Selected);
        Press(4);
        Assert.Equal(("Nobody goes", ", , "), (Book.Sending.Object.Child("Title")!.Get<Label>()!.Text, Packed()));
        // Going away and back makes the next press deliberate. The traveller is chosen again, the
        // gloves get their things back, and the remaining presses end on the rations.
        Go(Key.Up, PadButton.Up);
        Go(Key.Down, PadButton.Down);
        Press(12);
        Assert.Equal((Book.Rations, true, "item_suitcase, item_kettle, "), (Book.Shown, Book.Traveller(first).Toggle.On, Packed()));

        // An empty slot leaves an empty place between the commas: three empty slots give ", , ",
        // and two filled ones end in ", ".
        string Packed() => string.Join(", ", slots.Select(slot => slot.CurrentItem == null ? "" : slot.CurrentItem.Guid));

        // The book is on its crate, and is fetched with one press.
        void FetchBook()
        {
            // The pause comes first because the book must not be open yet; otherwise the key would
            // put it aside instead of fetching it.
            run.Game.Run(2);
            Assert.NotEqual(JournalController.JournalState.VISIBLE, Book.Shell.CurrentJournalState);
            Go(Key.Backspace, PadButton.B);
            Assert.Equal(JournalController.JournalState.VISIBLE, Book.Shell.CurrentJournalState);
        }

        void Press(int times)
        {
            // Half a second between the presses is shorter than the pause after which a press on
            // the same button counts as a new decision.
            for (int press = 0; press < times; press++) Tap(Key.Enter, PadButton.A, 0.5f);
            run.Game.Run(1);
        }

        void Go(Key key, PadButton button) => Tap(key, button, 1);

        void Tap(Key key, PadButton button, float pause)
        {
            if (pad != null) run.Game.Tap(pad, button);
            else run.Game.Tap(key);
            run.Game.Run(pause);
        }
    }

    /// <summary>A press too many takes nothing back. Whoever waits for a second means it.</summary>
    [Theory]
    [InlineData("Glass", false)]
    [InlineData("Glass", true)]
    [InlineData("All round", false)]
    [InlineData("All round", true)]
    public void What_has_been_given_by_mistake_is_taken_back_by_the_same_button_a_second_later(string button, bool byPad)
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Answer("yes");
        run.Book.TurnTo(Book.Rations);
        var pad = byPad ? run.Game.Hands.PlugIn() : null;
        HandCursor.Present!.EnterGamepadMode();
        // Mom's glass is the measure in both cases, whether her own button is pressed or the one
        // that serves all.
        var glass = Book.Helping("item_water", "mom")!.Toggle;
        if (button == "Glass") glass.Select();
        else Book.Rations.Object.GetAllBelow<RationAllController>()[0].Object.GetBelow<Button>()!.Select();
        // The first press gives the water, and the eight that follow without a pause must not take
        // it back.
        for (int press = 0; press < 9; press++)
        {
            Press();
            Assert.True(glass.On);
        }
        // After this second the same button takes the water back. The two quick presses that
        // follow do not give it again.
        run.Game.Run(1);
        for (int press = 0; press < 3; press++)
        {
            Press();
            Assert.False(glass.On);
        }

        void Press()
        {
            if (pad != null) run.Game.Tap(pad, PadButton.A);
            else run.Game.Tap(Key.Enter);
        }
    }

    [Fact]
    public void On_a_portrait_of_the_rations_Enter_gives_nothing_and_Down_leads_to_what_can_be_given()
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Answer("yes");
        run.Book.TurnTo(Book.Rations);
        HandCursor.Present!.EnterGamepadMode();
        // The portrait can be selected like the rations below it, but it is not one of them, so
        // Enter has to leave each of mom's toggles off.
        Book.PlaceOf("mom").HeadButton.Select();
        for (int press = 0; press < 3; press++) run.Game.Tap(Key.Enter);
        Assert.All(Book.PlaceOf("mom").Toggles, ration => Assert.False(ration.Toggle.On));
        run.Game.Tap(Key.Down);
        Assert.Equal(Book.Helping("item_water", "mom")!.Toggle, Selected);
    }

    /// <summary>The answer stands until the player goes back to it, also by its tab.</summary>
    [Theory]
    [InlineData("evt_scratching", false)]
    [InlineData("evt_scratching", true)]
    [InlineData("evt_drip", false)]
    public void Whoever_has_answered_gets_on_with_the_next_press(string question, bool byPad)
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Tomorrow(question);
        run.EndDay();
        run.Book.TurnTo<ActionPageController>();
        var pad = byPad ? run.Game.Hands.PlugIn() : null;
        HandCursor.Present!.EnterGamepadMode();
        // Some cards may be disabled or locked, so the first one that can really be chosen is
        // taken.
        var card = Book.Cards.ChoiceCards.First(card => card.Enabled && card.Interactable).Object.Get<Toggle>()!;
        card.Select();
        Press();
        // Choosing moves the selection from the card to the corner, which is why the next press
        // turns the page instead of undoing the answer.
        Assert.Equal((true, Book.Next), (card.On, Selected));
        Press();
        Assert.Equal((Book.Rations, true), (Book.Shown, card.On));

        // The way back by the tab: one press opens the page, and the second passes on to the
        // corner without touching the card.
        Book.TabOf(Book.Page<ActionPageController>()).Button.Select();
        Press();
        Press();
        Assert.Equal((true, Book.Next), (card.On, Selected));

        // What has to be answered can be changed, but not taken back.
        run.Game.Tap(Key.Up);
        Assert.Equal(card, Selected);
        Press();
        // The theory holds both kinds of question. If an answer is required, the card stays on and
        // the corner is selected again; if not, the card goes off and keeps the selection.
        bool stays = Book.Shown.HasToBeAnswered;
        Assert.Equal((stays, stays ? Book.Next : card), (card.On, Selected));

        void Press()
        {
            if (pad != null) run.Game.Tap(pad, PadButton.A);
            else run.Game.Tap(Key.Enter);
            run.Game.Run(1);
        }
    }

    [Fact]
    public void A_question_that_can_be_left_is_neither_answered_nor_passed_by_Enter_alone()
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Tomorrow("evt_evening_nail");
        run.EndDay();
        run.Game.Run(2);
        HandCursor.Present!.EnterGamepadMode();
        Book.Opener.Select();
        // The presses open the book and pass its first pages, then stop at the tab of the
        // question, however many follow.
        for (int press = 0; press < 12; press++) Tap(Key.Enter);
        Assert.Equal((typeof(ActionPageController), Book.TabOf(Book.Shown).Button), (Book.Shown.RootPage.GetType(), Selected));
        Tap(Key.Down);
        Assert.NotNull(Selected.Object.GetAbove<ChoiceCardsController>());
        // A second "Down" leaves the cards without choosing one. From there Enter goes on to the
        // rations, and the choice is still null.
        Tap(Key.Down);
        Tap(Key.Enter);
        Assert.Equal(Book.Rations, Book.Shown);
        Assert.Null(Book.Cards.GetPlayerChoice());

        void Tap(Key key)
        {
            run.Game.Tap(key);
            run.Game.Run(1);
        }
    }

    /// <summary>The page "Outings" comes after it on some days, and then there is a corner to press.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_begins_on_the_tab_of_the_rations_on_every_day(bool outings)
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Answer("yes");
        // The day that passes here adds a page behind the rations. Without it the rations are the
        // last page and have no corner.
        if (outings)
        {
            run.Tomorrow("evt_quiet_day");
            run.EndDay();
        }
        // Starts on the page just before the rations, so that a single press on the corner arrives
        // there. The rations must not be the first page, or the index would be -1.
        run.Book.TurnTo(Book.Days.DisplayablePages[Book.Days.DisplayablePages.ToList().IndexOf(Book.Rations) - 1]);
        HandCursor.Present!.EnterGamepadMode();
        Book.Next.Select();
        run.Game.Tap(Key.Enter);
        run.Game.Run(1);
        Assert.Equal((Book.Rations, outings), (Book.Shown, Book.Next.IsReachable));
        Assert.Equal(Book.TabOf(Book.Rations).Button, Selected);
    }

    /// <summary>The last page has no corner, which goes while the page still turns.</summary>
    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.15f)]
    public void A_press_too_many_on_the_corner_to_the_last_page_turns_no_page_back(float pause)
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Answer("yes");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.Book.TurnTo(Book.Rations);
        HandCursor.Present!.EnterGamepadMode();
        Book.Next.Select();
        // The first press turns to the last page. The other three fall while it turns or just
        // after, when the selected corner is going, and must not land on the way back.
        for (int press = 0; press < 4; press++)
        {
            run.Game.Hands.Press(Key.Enter);
            run.Game.Run(pause);
        }
        run.Game.Run(1);
        Assert.Equal(Book.Days.DisplayablePages[^1], Book.Shown);
        Assert.Equal(Book.TabOf(Book.Shown).Button, Selected);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.3f)]
    [InlineData(0.4f)]
    public void Three_presses_on_the_shut_book_turn_no_page(float pause)
    {
        using var run = SurvivalRun.New();
        run.EndDay();
        run.Game.RunUntil(() => Book.Opener.IsReachable);
        HandCursor.Present!.EnterGamepadMode();
        Book.Opener.Select();
        // The first press opens the book. Even with the longest pause the third comes 0.8 seconds
        // after it, and the first page still has to be the one shown.
        for (int press = 0; press < 3; press++)
        {
            run.Game.Hands.Press(Key.Enter);
            run.Game.Run(pause);
        }
        run.Game.Run(1);
        Assert.Equal(Book.Days.DisplayablePages[0], Book.Shown);
    }

    /// <summary>The end of a stay cannot be read again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_the_last_entry_whoever_presses_on_stays_for_a_while_and_after_a_pause_is_led_to_the_cord(bool byPad)
    {
        using var run = SurvivalRun.New();
        run.Given("rep_relief scheduled");
        run.EndDay();
        run.EndDay();
        // Makes sure that the two days have really led to the ending, since the rest only makes
        // sense on its last entry.
        Assert.True(PlanState.Ending.ShouldEndGame);
        run.Game.RunUntil(() => Book.Opener.IsReachable);
        var pad = byPad ? run.Game.Hands.PlugIn() : null;
        HandCursor.Present!.EnterGamepadMode();
        Book.Opener.Select();
        // The limit of forty keeps a book that does not advance from looping for ever. The
        // assertion after the loops reports that case.
        for (int press = 0; press < 40 && Book.Shown != Book.Days.DisplayablePages[^1]; press++) Press(0.25f);
        // These eight last two seconds together, but no gap is longer than 0.25. It is the pause
        // between presses that counts, not the time spent on the page.
        for (int press = 0; press < 8; press++) Press(0.25f);
        Assert.Equal(Book.Days.DisplayablePages[^1], Book.Shown);
        Assert.Equal((Book.TabOf(Book.Shown).Button, JournalController.JournalState.VISIBLE), (Selected, Book.Shell.CurrentJournalState));

        run.Game.Run(1);
        for (int press = 0; press < 3; press++) Press(0.1f);
        // After a full second of rest the presses lead to the cord but do not pull it, or the book
        // would no longer be visible.
        Assert.Equal((Book.Cord, JournalController.JournalState.VISIBLE), (Selected, Book.Shell.CurrentJournalState));
        // On the way by the arrows each press is meant.
        run.Game.Tap(Key.Down);
        run.Game.Tap(Key.Up);
        Assert.Equal(Book.Cord, Selected);
        // With the cord reached by the arrows, a single press is enough to pull it.
        Press(0.1f);
        Assert.Equal(JournalController.JournalState.HIDE, Book.Shell.CurrentJournalState);

        void Press(float pause)
        {
            if (pad != null) run.Game.Tap(pad, PadButton.A);
            else run.Game.Hands.Press(Key.Enter);
            run.Game.Run(pause);
        }
    }

    [Fact]
    public void Down_from_the_last_row_leads_to_the_corner_and_never_to_the_way_back()
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}");
        run.Answer("yes");
        run.EndDay();
        run.Book.TurnTo(Book.Rations);
        // The corner exists only if a page follows, so this condition is checked before the loop
        // relies on it.
        Assert.True(Book.Next.IsReachable);
        HandCursor.Present!.EnterGamepadMode();
        foreach (string member in (string[])["dad", "mom", "son", "daughter"])
        {
            // Food lies in the lowest row of each person, so the step down leaves the rations. It
            // has to reach the corner from the left side of the page as well as from the right.
            Book.Helping("item_food", member)!.Object.Get<Control>()!.Select();
            run.Game.Tap(Key.Down);
            Assert.Equal(Book.Next, Selected);
        }
        run.Game.Tap(Key.Left);
        Assert.Equal(Book.Previous, Selected);
    }

    [Fact]
    public void The_name_of_whoever_is_selected_leaves_the_stock_in_view()
    {
        using var run = SurvivalRun.New($"crew dad mom son daughter, {Things}, mom status_gloomy");
        run.Answer("yes");
        run.Book.TurnTo(Book.Rations);
        HandCursor.Present!.EnterGamepadMode();
        // The picture of every single unit in the stock counts, so that a name may not hide even
        // one of them.
        var stock = Book.Rations.Object.GetAllBelow<ConsumableTooltipContent>()
            .SelectMany(row => row.Object.Children.SelectMany(unit => unit.GetAllBelow<Image>())).Select(unit => unit.Box.Pixels).ToArray();
        // Assert.All passes on an empty list, so without this line a stock that was not found
        // would look like success.
        Assert.NotEmpty(stock);
        foreach (var place in Book.Rations.Heads)
        {
            var head = place.Object.GetBelow<KovrelCharacterTooltipContent>()!.Object;
            head.Get<Control>()!.Select();
            run.Game.Run(1);
            // The panel is found by the trigger that shows it, so a panel opened by something else
            // cannot be measured by mistake.
            var panel = Find.All<TooltipContentHandler>().Single(one => one.ShownBy == head.Get<TooltipController>()).Object.Get<Box>()!;
            Assert.All(stock, unit => Assert.False(panel.Pixels.Overlaps(unit), $"{place.Character.ID}: {panel.Pixels}"));
        }
    }

    [Fact]
    public void A_key_that_is_held_down_stops_below_the_cord_and_another_press_goes_there_and_back()
    {
        using var run = SurvivalRun.New(Things);
        run.Answer("yes");
        var (game, last) = (run.Game, Book.Days.DisplayablePages[^1]);
        run.Book.TurnTo(last);
        HandCursor.Present!.EnterGamepadMode();
        Book.Previous.Select();
        // Three seconds are long enough for the held key to repeat up through the rows. It has to
        // stop at the tab.
        game.Hands.Hold(Key.Up);
        game.Run(3);
        game.Hands.Release(Key.Up);
        // The tick after the release lets the game see the key up, so that the next tap is a new
        // press and may go on to the cord.
        game.Tick();
        Assert.Equal(Book.TabOf(last).Button, Selected);
        game.Tap(Key.Up);
        Assert.Equal(Book.Cord, Selected);
        game.Tap(Key.Down);
        Assert.Equal(Book.TabOf(last).Button, Selected);
    }

    [Fact]
    public void The_notes_for_guests_tell_whoever_has_no_mouse_how_the_book_is_put_aside()
    {
        // How far within the edge of their card its frame is drawn.
        const float Frame = 40;
        using var run = SurvivalRun.New(Things);
        var (game, notes) = (run.Game, Book.Page<MetagamePageController>());
        run.Book.TurnTo(notes);
        // While the mouse is in use the notes say nothing about putting the book aside. The first
        // arrow key changes the text, and later the first button of a gamepad does so again.
        Assert.DoesNotContain("aside", Notes(), StringComparison.Ordinal);
        game.Tap(Key.Up);
        Assert.Contains("Backspace puts the book aside", Notes(), StringComparison.Ordinal);
        Assert.Contains("A cord above the last page ends the day.", Notes(), StringComparison.Ordinal);
        game.Tap(Key.Backspace);
        Assert.Equal(JournalController.JournalState.PARTIALLY_HIDDEN, Book.Shell.CurrentJournalState);
        game.Tap(game.Hands.PlugIn(), PadButton.Up);
        Assert.Contains("B puts the book aside", Notes(), StringComparison.Ordinal);

        string Notes()
        {
            // The words change with the device, so the layout is brought up to date before the
            // lines are measured.
            Canvas.LayoutNow();
            var card = notes.Object.Child("Card")!;
            // The lower edge of the card plus the depth of the frame, scaled from units of the
            // canvas to pixels. Every line has to lie above it.
            float frame = card.Get<Box>()!.Pixels.Y + Frame * Canvas.Scale;
            Assert.All(card.GetAllBelow<Label>(), line => Assert.True(line.Box.Pixels.Y > frame, $"The frame runs through \"{line.Text}\"."));
            return string.Join('\n', notes.Object.GetAllBelow<Label>().Select(label => label.Text));
        }
    }

    /// <summary>The cards are made anew each day, so a list names the page, and the page the neighbours of its cards.</summary>
    [Fact]
    public void Neighbours_that_are_listed_win_over_the_next_row_also_for_the_cards_of_today()
    {
        // Each entry names a file, a passage in it and its replacement. The passages have to match
        // the templates exactly, including line breaks and indentation. The tab's "Down" names the
        // button "cards" on the page, which cannot be selected itself, and the page's mapping
        // gives "Up" for whatever carries the tag of the cards.
        using var run = SurvivalRun.New(Things, files: Survival.Shelter.Changed(
            ("templates/journal/pages/action.json", "\"journal/doodle_heights\" }", """
                "journal/doodle_heights" },
                { "type": "Button", "id": "cards", "navigation": "None" }, { "type": "NavigationMappingTemplate", "id": "ways" }
                """),
            ("templates/journal/book.json", "\"template\": \"journal/pages/action\", \"id\": \"action\",\n                      \"set\": {", """
                "template": "journal/pages/action", "id": "action",
                "set": { "#ways.Mappings": [{ "Tag": "journal/tag_card", "Up": ["#tab_notes#button"] }],
                """),
            ("templates/journal/book.json", "\"#tab._isExclamationMarkVisible\": \"flags/var_attention_notes\"", """
                "#tab._isExclamationMarkVisible": "flags/var_attention_notes", "#button.Down": ["#action#cards"]
                """)));
        run.Book.TurnTo<ActionPageController>();
        HandCursor.Present!.EnterGamepadMode();
        var tab = Book.TabOf(Book.Page<MetagamePageController>()).Button;
        tab.Select();
        run.Game.Tap(Key.Down);
        Assert.Equal("Third", ControlBoard.Selected);
        // The way up comes from the mapping by tag, since the card itself has no list of its own.
        run.Game.Tap(Key.Up);
        Assert.Equal(tab, Selected);
    }

    /// <summary>What can be selected in the book, from the tabs down.</summary>
    static List<List<Control>> Rows()
    {
        List<List<Control>> rows = [];
        foreach (var control in Book.Shell.Object.GetAllBelow<Control>()
            .Where(one => one.IsReachable && one.Navigation != Navigation.None).OrderByDescending(HeightOf))
        {
            // The controls come from top to bottom, and each is compared with the one before it.
            // Heights of 500, 480 and 420 make two rows, because 20 is within Apart and 60 is not.
            // A chain of small steps, such as 500, 470 and 440, stays one row.
            if (rows.Count == 0 || HeightOf(rows[^1][^1]) - HeightOf(control) > Apart) rows.Add([]);
            rows[^1].Add(control);
        }
        return rows;

        static float HeightOf(Control control) => control.Box.Pixels.Center.Y;
    }
}
