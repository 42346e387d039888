/*
 * Checks when the board in the shelter appears, what marks it as seen, and what sends it away. The
 * tests start a game, let time run until the board's object is active, and then close it by click,
 * by pad or by ending the day. They judge the result by the board's Active flag and by the pair of
 * flags in Seen, one for plain games and one for challenges. The flags outlive a single start, so
 * the order of the starts within a test matters.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Tests.Rooms;

public class BoardTests
{
    /// <summary>
    /// Looked up afresh at each use, so it follows a change of scene instead of holding on to an
    /// object of the last one.
    /// </summary>
    static SceneObject Board => Find.First<SurvivalTutorialManager>()!.Object.Child("Board")!;

    /// <summary>
    /// The plain flag comes first, the challenge flag second: "True False" means that only the
    /// plain board has been seen.
    /// </summary>
    static string Seen =>
        string.Join(' ',
            ((string[])["", "_challenge"]).Select(kind => Assets.Get<GlobalBoolVariable>("flags/var_board_seen" + kind).Value));

    [Fact]
    public void It_comes_in_the_first_game_of_each_kind_until_it_is_closed_and_in_every_tutorial()
    {
        using var run = SurvivalRun.InMenu();
        run.Given("var_board_seen false, var_board_seen_challenge false");
        // Returns whether the board came, then both flags. The board must still be off when
        // loading ends and gets 20 ticks of 0.25, five seconds, to come. It is noted before the
        // click and the flags are read after it, so "True True False" means that it came and that
        // closing it set the plain flag.
        string Comes(Action start, bool close = false)
        {
            if (Scenes.Active!.Name != "MainMenu") run.ToMenu();
            start();
            // Gives loading at most 400 ticks of 0.1, which is 40 seconds of game time. Running
            // out of them fails nothing by itself.
            for (int i = 0; i < 400 && GameManager.Instance!.LoadingManager.CurrentlyLoading; i++) run.Game.Tick(0.1);
            Assert.False(Board.Active);
            for (int i = 0; i < 20; i++) run.Game.Tick(0.25);
            bool comes = Board.Active;
            run.Game.Run(1);
            if (close) run.Game.Hands.Click(Board.Child("Card/Understood")!);
            return $"{comes} {Seen}";
        }
        void Plain(string flags)
        {
            MenuVisit.Launcher.StartSurvival();
            run.Given(flags);
        }

        // These starts share one run and build on each other's flags. The board comes again in the
        // third start because nobody closed it in the first, and stays away in the fifth because
        // the fourth closed it. The last start shows that a tutorial brings it though both flags
        // are true.
        Assert.Equal("True False False", Comes(() => Plain("var_tutorial true")));
        Assert.Equal("False False False", Comes(() => Plain("var_show_journal false")));
        Assert.Equal("True False False", Comes(() => Plain("")));
        Assert.Equal("True True False", Comes(() => Plain(""), close: true));
        Assert.Equal("False True False", Comes(() => Plain("")));
        Assert.Equal("True True True", Comes(() => Carousel.Start(run.Game, "sale"), close: true));
        Assert.Equal("False True True", Comes(() => Carousel.Start(run.Game, "board")));
        Assert.Equal("True True True", Comes(() => Plain("var_tutorial true")));

        run.Launch();
        run.EndDay();
        // With the plain flag cleared, the board would come in a new game, so its absence here is
        // due to continuing. The last True is left over from the challenge closed above.
        run.Given("var_board_seen false");
        Assert.Equal("False False True", Comes(() => MenuVisit.Launcher.Continue()));
    }

    /// <summary>Newcomers go on by keys, and read on the first evening which one comes next.</summary>
    [Fact]
    public void It_hangs_over_nothing_that_the_cord_says()
    {
        using var run = SurvivalRun.New("crew dad, item_water 1, item_food 1", prepare: run => run.Given("var_board_seen false"));
        run.Game.RunUntil(() => Board.Active);
        if (Book.Days.DisplayablePages.Any(page => page.HasToBeAnswered)) run.Answer("yes");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        HandCursor.Present!.EnterGamepadMode();
        Book.TabOf(Book.Shown).Button.Select();
        run.Game.Hands.Press(Key.Enter);
        run.Game.Run(1);
        var words = Book.Cord.Object.Child("Sway/Pull/Why/Words")!.Get<Label>()!;
        // Text and board are checked together, because the overlap test below would prove nothing
        // if either were missing.
        Assert.Equal(("Up, then Enter.", true), (words.Text, Board.Active));
        Assert.False(words.TextPixels.Overlaps(Board.Child("Card")!.Get<Box>()!.Pixels));
    }

    [Fact]
    public void It_does_not_hang_into_the_second_day()
    {
        using var run = SurvivalRun.New(prepare: run => run.Given("var_board_seen false"));
        run.Game.RunUntil(() => Board.Active);
        Assert.Equal("False True", Seen);
        // Nobody clicks the board away here: ending the day must both hide it and turn the plain
        // flag from False to True.
        run.EndDay();
        Assert.Equal((false, "True True"), (Board.Active, Seen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_journal_works_beside_it_and_pointer_or_gamepad_send_it_away(bool byPad)
    {
        using var run = SurvivalRun.New(prepare: run => run.Given("var_board_seen false"));
        var pad = run.Game.Hands.PlugIn();
        void Press(PadButton button) => run.Game.Tap(pad, button);
        // The pad is used before the board comes, and the button is then expected to be selected
        // without further input.
        if (byPad) Press(PadButton.RB);
        run.Game.RunUntil(() => Board.Active);
        run.Game.Run(1);
        var button = Board.Child("Card/Understood")!;
        if (byPad)
        {
            Assert.Equal(button, Murrel.Events.Selected);
            // The selection can leave the board and come back. A must find it on the button again,
            // or the board would stay.
            Press(PadButton.Right);
            Assert.NotEqual(button, Murrel.Events.Selected);
            Press(PadButton.Left);
            Press(PadButton.A);
        }
        else
        {
            // The journal is clicked while the board still hangs, and must still be open at the
            // end. With the pad, A is pressed for it only after the board has gone.
            run.Game.Hands.Click(Find.First<JournalButtonController>()!.Object);
            run.Game.Run(1);
            run.Game.Hands.Click(button);
        }

        // Half a second after closing, the board is still active but its button has moved left of
        // zero. By 1.05 seconds it must be off.
        run.Game.Run(0.5f);
        Assert.True(Board.Active && button.Position.X < 0);
        run.Game.Run(0.55f);
        Assert.False(Board.Active);
        if (byPad) Press(PadButton.A);
        run.Game.Run(1);
        Assert.Equal(JournalController.JournalState.VISIBLE, Book.Shell.CurrentJournalState);
    }
}
