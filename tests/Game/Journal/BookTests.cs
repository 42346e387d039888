/*
 * Plays the journal of the survival game from outside, with clicks, keys, pad buttons and touches,
 * and checks what the player would see, hear or find changed the next day. A test typically starts
 * a SurvivalRun, brings it to the day it needs, works the pages through run.Book or game.Hands,
 * and compares the state afterwards. That state is read through static members of Book, Journal
 * and Murrel, so it belongs to whichever game is running; the test that needs two runs disposes of
 * the first before it starts the second. Game time passes only when a test asks for it, so the
 * waits between input and check are part of what is tested.
 */
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Month;
using Ostrel.MurrelKovrel.Menu;
using static Ostrel.MurrelKovrel.JournalController;

namespace MurrelKovrel.Tests.Days;

public class BookTests
{
    /// <summary>
    /// Several readable pages can share one root page, as a long goal list does, so Distinct leaves
    /// each section named once.
    /// </summary>
    static string Readable => string.Join(", ", Book.Readable.Select(page => page.RootPage.Object.ObjectName).Distinct());

    [Fact]
    public void Yes_unlocks_next_and_is_told_the_next_morning()
    {
        using var run = OnTheDayOf("evt_scratching");
        // Read before this day's answers, because OnTheDayOf may already have answered "no" on the
        // first day. The end of the test compares with this number and not with zero.
        string noes = Statistic("stat_no");
        run.Book.TurnTo<ActionPageController>();
        Assert.False(Book.Next.IsInteractable);
        run.Book.TurnTo(Book.Rations);
        Assert.True(IsMarked<ActionPageController>());

        run.Answer("no");
        // A click on what is chosen takes nothing back.
        run.Answer("none");
        Assert.True(Book.Next.IsInteractable);
        run.Answer("yes");
        Assert.True(Book.Next.IsInteractable);
        run.Book.Turn(Book.Next);
        Assert.False(IsMarked<ActionPageController>());
        // The statistics are compared only after the day has ended: "yes" must then count once and
        // the earlier "no" not at all, since only the last answer stands.
        run.EndDay();
        Assert.Matches("evt_scratching/(cat|wind)", run.Report);
        run.Expect("evt_scratching successful");
        Assert.Equal(("1", noes), (Statistic("stat_yes"), Statistic("stat_no")));

        static string Statistic(string name) => Assets.Get<EndGameStat>("run/" + name).StatValue;
    }

    [Fact]
    public void The_cord_waits_for_yes_or_no_and_says_so_but_for_no_other_answer()
    {
        using var run = OnTheDayOf("evt_scratching");
        var (game, book) = (run.Game, run.Book);
        // By the tab, past the page that asks.
        for (int turn = 0; turn < 2; turn++)
        {
            // The last displayable page is the one with the cord. Going there twice shows that the
            // refusal and its explanation come back after the page has been left.
            book.TurnTo(Book.Days.DisplayablePages[^1]);
            game.Run(seconds: 0.5f);
            Assert.Equal((false, 1f), (Book.Cord.IsInteractable, Why()));
            book.TurnTo(Book.Rations);
        }
        book.TurnTo(Book.Days.DisplayablePages[^1]);
        var heard = game.Listen();
        // Clicks the cord although it is not interactable. Three seconds later the book must still
        // be open on day 2, the day OnTheDayOf leads to, and the refusal must have been heard.
        game.Hands.Click(Book.Cord.Object);
        game.Run(seconds: 3);
        Assert.Equal((JournalState.VISIBLE, 2), (Book.Shell.CurrentJournalState, run.Day));
        Assert.Contains("event:/Interface/Refuse", heard.Started);

        run.Answer("no");
        book.TurnTo(Book.Days.DisplayablePages[^1]);
        game.Run(seconds: 0.5f);
        Assert.Equal((true, 0f), (Book.Cord.IsInteractable, Why()));
        // The haircut event is left unanswered on purpose. The day still ends with no card picked,
        // which takes the run from day 2 over day 3 to day 4.
        run.Tomorrow("evt_haircut");
        run.EndDay();
        Assert.Null(Book.Cards.GetPlayerChoice());
        run.EndDay();
        Assert.Equal(4, run.Day);

        // Opacity of the explanation at the cord: 1 while it is shown, 0 when there is nothing to
        // explain. The child path must match the scene, or the lookup fails here.
        static float Why() => Book.Cord.Object.Child("Sway/Pull/Why")!.Get<CanvasGroup>()!.Alpha;
    }

    [Fact]
    public void A_day_with_a_question_takes_six_clicks_and_each_makes_one_sound()
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9");
        // Ends four days, so that the clicks are counted on day 5. The question is ordered on day
        // 4 because Tomorrow has to be called before the EndDay that leads to it.
        for (int day = 1; day < 5; day++)
        {
            run.Ration("item_water", "dad", "mom", "son", "daughter");
            run.Tomorrow(day < 4 ? "evt_quiet_day" : "evt_scratching");
            run.EndDay();
        }
        var (game, book) = (run.Game, run.Book);
        game.Run(seconds: 2);
        // Listening starts only now, so the sounds of the four days before stay out of the list
        // compared below.
        var heard = game.Listen();
        book.Click(Book.Opener);
        game.Run(seconds: 0.3f);
        Turn();
        book.Click(Journal.ToggleFor("yes")!);
        Turn();
        Turn();
        // Another one in the same place is for nothing.
        game.Hands.Click(Pointer.Position);
        Assert.Equal(JournalState.VISIBLE, Book.Shell.CurrentJournalState);
        book.Click(Book.Cord);

        // The six are the opener, Next, the "yes" card, Next, Next and the cord, in the order of
        // the six sounds below. The stray click goes through game.Hands and not through the book,
        // so it is not in this count, and it must add no journal sound either.
        Assert.Equal((6, JournalState.HIDE), (book.Clicks, Book.Shell.CurrentJournalState));
        Assert.False(Book.Cord.IsInteractable);
        Assert.Equal(["Open", "Page", "Card", "Page", "Page", "LightsOut"],
            heard.Started.Where(sound => sound.StartsWith("event:/Journal/", StringComparison.Ordinal))
                .Select(sound => sound.Split('/')[^1]));
        game.RunUntil(() => run.Day == 6);

        void Turn()
        {
            book.Click(Book.Next);
            // A click during a turn is not heard, so this waits until the pages are free again.
            // The limit of 20 frames keeps a turn that hangs from looping forever; the assertion
            // after it reports that case.
            for (int frame = 0; frame < 20 && BasePagesDisplayController.BlockSwitchingPages; frame++) game.Tick();
            Assert.False(BasePagesDisplayController.BlockSwitchingPages);
        }
    }

    /// <summary>A day for each kind of question, a quiet one, one with a long report, and the last.</summary>
    [Theory]
    [InlineData("click")]
    [InlineData("Enter")]
    [InlineData("A")]
    public void Leafing_on_with_the_same_press_neither_ends_the_day_nor_changes_a_plan(string press)
    {
        // Thirty repeats make the report run over further pages. The check on lengths at the end
        // relies on this to meet days of different page counts.
        string longReport = string.Concat(Enumerable.Repeat("It stayed quiet, and so did we. ", 30));
        using var run = SurvivalRun.New("item_water 20, item_food 9, item_kettle 1",
            files: Survival.Shelter.Changed(
                ("texts/English/events.json", "It was still quiet at bedtime. We lay down before we had noticed.", longReport),
                ("texts/English/events.json", "The evening was like the day, with the lamp lit.", longReport)));
        var game = run.Game;
        var pad = game.Hands.PlugIn();
        // Collects the distinct page counts met on the way. The test ends by requiring exactly 3,
        // 4 and 5, so it fails if a change to the texts or pages makes the days too alike to prove
        // anything.
        HashSet<int> lengths = [];
        foreach (var (today, answer) in new[]
        {
            ("", "yes"), ("evt_scratching", "no"), ("evt_drip", "item_kettle"), ("evt_hum", "act_soup"), ("evt_haircut", "mom"),
            ("evt_quiet_day", ""), ("evt_quiet_day", ""), ("the last", ""),
        })
        {
            if (today.StartsWith("evt_", StringComparison.Ordinal)) run.Tomorrow(today);
            // The last day is brought about by a death and not by an event, so it has to be set
            // before the EndDay below.
            if (today == "the last") run.Given("dad status_dead");
            if (today != "") run.EndDay();
            var pages = Book.Days.DisplayablePages;
            lengths.Add(pages.Count);
            if (answer != "")
            {
                // Leafs once before there is an answer and once after it. The first pass must not
                // pick anything by accident, the second must not change what was picked.
                Leaf();
                Assert.Equal("0 False ", Plan());
                run.Answer(answer);
                Assert.NotEqual("0 False ", Plan());
            }
            string plan = Plan();
            Leaf();
            // By keys an arrow leads past a page on which there is something to decide.
            var last = pages.First(page => page == pages[^1] || press != "click" && page.Waits);
            // The day's name stands on both sides only so that a failure shows which day it was.
            // Since && binds before ||, a click is expected to reach the last page, while keys and
            // pad may stop at the first page that waits.
            Assert.Equal((today, last, plan), (today, Book.Shown, Plan()));
            // Water is given only after the comparison, because Plan counts the rations and Leaf
            // must be the only thing that could have changed them.
            if (today != "the last") run.Ration("item_water", "dad", "mom", "son", "daughter");
        }
        Assert.Equal([3, 4, 5], lengths.Order());

        void Leaf()
        {
            int day = run.Day;
            run.Book.Open();
            run.Book.TurnTo(Book.Days.DisplayablePages[0]);
            game.Run(seconds: 1);
            game.Hands.MoveTo(Book.Next.Object);
            // Twelve presses are more than twice the longest book of 5 pages, so the surplus ones
            // land on the last page, where they could end the day if they were taken for a pull of
            // the cord.
            for (int i = 0; i < 12; i++)
            {
                // The last entry leads on to the cord, and a press there is meant.
                if (Murrel.Events.Selected == Book.Cord.Object) break;
                if (press == "click") game.Hands.Click(Book.Next.Object);
                else if (press == "A") game.Tap(pad, PadButton.A);
                else game.Hands.Press(Key.Enter);
                game.Run(seconds: 0.4f);
            }
            Assert.Equal((JournalState.VISIBLE, day, false), (Book.Shell.CurrentJournalState, run.Day, run.IsOver));
        }

        static string Plan()
        {
            var card = Book.Cards.GetPlayerChoice();
            string picked = card == null ? "" : card.Object.ObjectName;
            // Puts the whole plan into one string: number of rations, whether the planning box is
            // on, and the picked card. With nothing decided it reads "0 False " with the space at
            // the end, which the test above compares literally.
            return $"{Assets.Get<RationingData>("run/rationing").Rations.Count} {Book.Planning.Box.On} {picked}";
        }
    }

    [Fact]
    public void The_shoulder_buttons_turn_the_intentions_too()
    {
        using var run = SurvivalRun.New("item_water 9");
        // Four open goals are needed to fill more than one page. The check below wants a different
        // page under the same root page, which a shorter list would not offer.
        run.Given("goal_relief open, goal_noise open, goal_coach open, goal_drill open");
        run.EndDay();
        run.Book.TurnTo<GoalPageController>();
        var (first, pad) = (Book.Shown, run.Game.Hands.PlugIn());
        // The first press only brings the hand.
        run.Game.Tap(pad, PadButton.Up);
        run.Game.Tap(pad, PadButton.RB);
        run.Game.Run(1);
        Assert.Equal((first.RootPage, false), (Book.Shown.RootPage, Book.Shown == first));
        run.Game.Tap(pad, PadButton.LB);
        run.Game.Run(1);
        Assert.Equal(first, Book.Shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cord_cannot_be_pulled_while_the_page_with_it_turns(bool byPad)
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9");
        var (game, book) = (run.Game, run.Book);
        // Without an answer the cord would refuse for that reason, and the test could not tell it
        // from a cord held back by the turning page.
        run.Answer("yes");
        book.TurnTo(Book.Days.DisplayablePages[^2]);
        var pad = game.Hands.PlugIn();
        // With the pad, the first press only brings the hand. It is spent here, before listening
        // starts, so that the next one really turns the page.
        if (byPad) game.Tap(pad, PadButton.RT);
        var heard = game.Listen();

        Work(PadButton.RB, Book.Next);
        // Makes sure that the test hits the moment it is about: the cord is already enabled while
        // the page is still turning. If turns became instant, this would fail instead of the test
        // passing for nothing.
        Assert.True(Book.Cord.IsEnabled && BasePagesDisplayController.BlockSwitchingPages);
        Work(PadButton.RT, Book.Cord);
        game.Run(seconds: 1);
        Assert.Equal(JournalState.VISIBLE, Book.Shell.CurrentJournalState);
        Assert.DoesNotContain("event:/Journal/LightsOut", heard.Started);
        // A pull during the turn is ignored in silence. It is not a refusal, which is kept for a
        // question without an answer.
        Assert.DoesNotContain("event:/Interface/Refuse", heard.Started);

        Work(PadButton.RT, Book.Cord);
        Assert.Equal(JournalState.HIDE, Book.Shell.CurrentJournalState);
        Assert.Contains("event:/Journal/LightsOut", heard.Started);

        void Work(PadButton button, Button same)
        {
            if (!byPad)
            {
                game.Hands.Click(same.Object);
                return;
            }
            // Held for one tick and released for the next, so hardly any time passes and the
            // second call of Work still falls within the turn started by the first.
            pad.Set((int)button, true);
            game.Tick();
            pad.Set((int)button, false);
            game.Tick();
        }
    }

    /// <summary>On the first morning it drops while the leaf with the day and the last of the night are still going.</summary>
    [Fact]
    public void The_book_can_be_opened_as_soon_as_it_can_be_seen()
    {
        using var menu = new MenuVisit();
        MenuVisit.Launcher.StartSurvival();
        menu.Arrive();
        // Stops at the first moment the opener can be reached and clicks at once. Any extra wait
        // here would hide an opener that can be seen but does not respond yet.
        menu.Game.RunUntil(() => Book.Opener.IsReachable);
        menu.Game.Hands.Click(Book.Opener.Object);
        Assert.Equal(JournalState.VISIBLE, Book.Shell.CurrentJournalState);
    }

    [Fact]
    public void The_selection_in_the_open_book_outlasts_a_pause()
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9");
        var game = run.Game;
        run.Book.Open();
        var pad = game.Hands.PlugIn();
        game.Tap(pad, PadButton.Up);
        var first = Murrel.Events.Selected;
        game.Tap(pad, PadButton.Up);
        var selected = Murrel.Events.Selected;
        // The selection must have moved off the first one. Otherwise a book that merely selects
        // its default again after the pause would pass as well.
        Assert.NotEqual(first, selected);
        game.Tap(pad, PadButton.Start);
        game.Run(seconds: 0.2f);
        game.Tap(pad, PadButton.B);
        Assert.Equal((selected, false), (Murrel.Events.Selected, MenuVisit.Pause.Paused));
    }

    [Fact]
    public void The_last_entry_crosses_open_goals_and_leads_to_the_ending()
    {
        using var run = SurvivalRun.New();
        Assert.Contains(GoalManager.Instance!.ActiveGoals, goal => goal.IsVisible);
        run.ByPointer = true;
        run.Given("dad status_dead");
        run.EndDay();
        // The goals must still be open on the last day, since the marks checked below are meant
        // for goals that were never reached.
        Assert.Contains(GoalManager.Instance.ActiveGoals, goal => goal.IsVisible);
        Assert.Equal(("Last entry", "Report, Goals, Notes"), (Book.Header, Readable));
        Assert.False(Book.Page<ActionPageController>().Object.Active);
        run.Book.TurnTo<GoalPageController>();
        Assert.All(Book.Shown.Object.GetAllBelow<GoalJournalContentDisplayer>(), goal =>
        {
            // Cuts the last two characters off each name, so "Cross" with any two characters after
            // it counts as "Cross". The order of the children matters too: bracket first, then
            // cross.
            Assert.Equal(["Bracket", "Cross"], goal.Object.Children.Where(mark => mark.Active).Select(mark => mark.ObjectName[..^2]));
            Assert.Contains("Not done.", goal.Object.Get<Label>()!.Text);
        });
        run.EndDay();
        // Ending the last entry ends the run without another morning, so the day stays at 2.
        Assert.Equal((true, 2), (run.IsOver, run.Day));
    }

    [Fact]
    public void The_book_folds_aside_and_comes_back_with_its_pick_and_its_buttons()
    {
        using var run = OnTheDayOf("evt_drip", "item_kettle 1");
        var book = run.Book;
        run.Answer("item_kettle");
        // A quarter of the screen's width and height is a point beside the open book, and a click
        // there folds it aside.
        run.Game.Hands.Click(Screen.Size / 4);
        book.Rest();
        Assert.Equal(JournalState.PARTIALLY_HIDDEN, Book.Shell.CurrentJournalState);
        Assert.Null(Book.Under(Book.Next));
        // What is to be seen of the page.
        run.Game.Hands.Click(new Vector2(0.8f * Screen.Width, 0.01f * Screen.Height));
        book.Rest();
        Assert.Equal(JournalState.VISIBLE, Book.Shell.CurrentJournalState);
        run.Game.Hands.Click(Screen.Size / 4);
        book.Rest();
        // The second way back: the tab of the page that was shown before. Taking the pick back
        // afterwards shows that the cards still respond after the folding.
        book.Click(Book.TabOf(Book.Shown).Button);
        book.Rest();
        run.Answer("none");
        Assert.Null(Book.Cards.GetPlayerChoice());

        book.TurnTo<MetagamePageController>();
        book.Click(Book.Tassel);
        book.Rest();
        book.Click(Book.Tassel);
        book.Rest();
        // The rations page has neighbours on both sides, so both arrows must work again after the
        // tassel has been used twice.
        book.TurnTo(Book.Rations);
        Assert.True(Book.Next.IsInteractable && Book.Previous.IsInteractable);

        // A tab is not heard while a page turns.
        book.Click(Book.Next);
        book.Turn(Book.TabOf(Book.Page<ReportPageController>()).Button);
        // Next leads from the rations to the planning page. Had the tab been heard during that
        // turn, the report would be shown instead.
        Assert.Equal(Book.Planning, Book.Shown);
    }

    [Fact]
    public void Only_the_page_with_a_question_has_a_red_mark()
    {
        using var run = SurvivalRun.New();
        // On the first day of a new run the action page has a question and the others are only
        // unread. Comparing whole lists also rules out a mark and a dot on the same tab.
        Assert.Equal(["Mark"], Marks<ActionPageController>());
        Assert.Equal(["Dot"], Marks<RationPageController>());
        Assert.Equal(["Dot"], Marks<GoalPageController>());
        Assert.Equal(["Dot"], Marks<MetagamePageController>());
    }

    [Fact]
    public void A_continued_run_has_its_wet_book_and_no_mark_on_goals_that_were_read()
    {
        using var run = SurvivalRun.New();
        Assert.True(IsMarked<GoalPageController>());
        run.Book.TurnTo<GoalPageController>();
        run.Given("var_journal_destroyed true");
        run.EndDay();
        string saved = run.Saved;
        // The first run has to be gone before the saved one is loaded. Because of the using
        // declaration it is disposed again at the end of the test, so Dispose must bear a second
        // call.
        run.Dispose();

        using var later = SurvivalRun.Continue(saved);
        Assert.False(IsMarked<GoalPageController>());
        Assert.Equal(["Stained"],
            Book.Opener.Object.Child("Book/Look")!.Children.Where(look => look.Active).Select(look => look.ObjectName));
        Assert.Equal("Day 2", Book.Header);
    }

    [Fact]
    public void Without_a_journal_the_book_leads_to_the_ending()
    {
        using var run = SurvivalRun.New("var_show_journal false");
        run.Game.RunUntil(() => Book.Opener.Interactable);
        run.Book.Click(Book.Opener);
        run.Game.RunUntil(() => run.IsOver);
    }

    [Fact]
    public void After_a_pause_the_pad_still_turns_the_pages_and_folds_the_book()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.EndDay();
        var game = run.Game;
        game.Run(seconds: 2);
        var pad = game.Hands.PlugIn();
        // The first A selects the closed book and the second opens it.
        for (int press = 0; press < 2; press++) game.Tap(pad, PadButton.A);
        game.Run(seconds: 1);
        var first = Book.Shown;
        void Press(string action)
        {
            game.Hands.Press(action);
            game.Run(seconds: 1);
        }
        Press("PauseMenu");
        Assert.True(PauseMenuControl.IsGamePaused);
        game.Tap(pad, PadButton.B);
        game.Run(seconds: 1);
        Assert.Equal((false, first), (PauseMenuControl.IsGamePaused, Book.Shown));
        Press("RB");
        Assert.NotEqual(first, Book.Shown);
        Press("LB");
        Assert.Equal(first, Book.Shown);
        // The same button closed the pause menu above. With no menu open it goes to the book again
        // and folds it.
        game.Tap(pad, PadButton.B);
        Assert.Equal(JournalState.PARTIALLY_HIDDEN, Book.Shell.CurrentJournalState);
    }

    [Fact]
    public void A_day_is_played_with_a_gamepad_alone()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Tomorrow("evt_scratching");
        run.EndDay();
        var game = run.Game;
        game.Run(seconds: 2);
        var pad = game.Hands.PlugIn();
        game.Tap(pad, PadButton.A);
        Assert.Equal("Crate", ControlBoard.Selected);
        game.Tap(pad, PadButton.A);
        Assert.Equal("Report", ControlBoard.Selected);
        Press("RB");
        Assert.IsType<ActionSubPageController>(Book.Shown);
        Book.TabOf(Book.Shown).Button.Select();
        Move(Key.Down, "Third");
        game.Tap(pad, PadButton.A);
        Move(Key.Down, "Next");
        game.Tap(pad, PadButton.B);
        Assert.Equal(JournalState.PARTIALLY_HIDDEN, Book.Shell.CurrentJournalState);
        game.Tap(pad, PadButton.B);
        Press("RB");
        // RT pulls the cord, but here its page is not shown, so the day must go on. Pressed again
        // at the end, on the right page, it ends the day.
        Press("RT");
        Assert.Equal(Book.Rations, Book.Shown);
        Press("RB");
        game.Hands.Press("RT");
        game.RunUntil(() => run.Day == 3);
        // The same outcome that "yes" has in the first test, so the card chosen with the pad was
        // really taken.
        run.Expect("evt_scratching successful");

        void Press(string action)
        {
            game.Hands.Press(action);
            game.Run(seconds: 0.5f);
        }

        void Move(Key key, string selected)
        {
            game.Tap(key);
            Assert.Equal(selected, ControlBoard.Selected);
        }
    }

    [Fact]
    public void Exactly_two_fingers_zoom_the_open_book()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Book.Open();
        var (hands, page) = (run.Game.Hands, Find.First<ZoomablePanel>()!.Object);
        // All fingers start from here, 80 apart, and only the first one moves. A spread of 15
        // widens the gap from 80 to 95 and must give 1.5, so the zoom is not the plain ratio of
        // the distances. A spread of 100 gives 2, and -60 narrows the gap to 20 and brings the
        // page back to 1.
        var middle = Book.Shown.Position.AsVector2() + new Vector2(0, -100);
        foreach (var (fingers, spread, scale) in new[] { (1, 30, 1f), (3, 30, 1f), (2, 15, 1.5f), (2, 100, 2f), (2, -60, 1f) })
        {
            for (int finger = 0; finger < fingers; finger++) hands.Touch(finger, middle + new Vector2(finger * 80, 0));
            // The game needs a frame with the fingers at their starting places, or it would have
            // no distance to compare the movement with.
            run.Game.Tick();
            hands.Touch(0, middle - new Vector2(spread, 0));
            run.Game.Tick();
            Assert.Equal(scale, page.LocalScale.X, 0.01f);
            // Every finger is lifted before the next case, since one left down would change the
            // number of fingers that decides whether the book zooms.
            for (int finger = 0; finger < fingers; finger++) hands.Lift(finger);
            run.Game.Tick();
        }
    }

    [Fact]
    public void A_month_by_pointer_is_the_same_month() => Assert.Empty(BothWays.Faults("careless", 1));

    /// <summary>
    /// Starts a run and returns it on the morning of day 2 with the wanted event. The caller owns
    /// the run and disposes of it.
    /// </summary>
    internal static SurvivalRun OnTheDayOf(string survivalEvent, string given = "item_water 2")
    {
        var run = SurvivalRun.New(given);
        run.ByPointer = true;
        // The cord waits while a yes or no question is open, so one on the first day is answered
        // before the day can end. This "no" enters the statistics.
        if (Journal.Cards().Contains("no")) run.Answer("no");
        run.Tomorrow(survivalEvent);
        run.EndDay();
        return run;
    }

    /// <summary>Red on the page that has a question, or with the dot of something unread.</summary>
    static bool IsMarked<T>() where T : PageController => Marks<T>().Length > 0;

    /// <summary>
    /// Names of the marks now active on the page's tab, empty if it has none. The page is looked up
    /// by type, so it need not be the one shown.
    /// </summary>
    static string[] Marks<T>() where T : PageController => [.. Book.TabOf(Book.Page<T>()).Object.Child("Lift/Scrap")!.Children
        .Where(mark => mark.Active).Select(mark => mark.ObjectName)];
}
