/*
 * Presses Enter or A in a steady rhythm through menu, book, ending and challenges, and measures
 * when each thing that comes is answered. Hurry does the pressing: Take sets device and rhythm,
 * and Answer presses until a thing is seen and then until it is answered, noting what falls
 * outside the limits. The notes gather over all ways of pressing, and Judge fails the test with
 * the whole list, so it comes after the loop. Times are read from Clock.RealTime, while the game
 * is ticked in frames of 0.05 s.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// Somebody in a hurry, who presses Enter or A again and again. Three quick presses do what one does, and whoever goes on gets on: what has
/// come is answered two seconds after it can be seen, the last page of a stay and the notice of its end after five. Each test goes through all
/// ways of pressing.
/// </summary>
public class HurryTests
{
    /// <summary>
    /// Six ways, the three rhythms with the keyboard first and then with the pad. They are 6, 13
    /// and 18 frames long. Only 0.3 is below the half second under which Answer also demands that
    /// quick presses are lost.
    /// </summary>
    public static IEnumerable<(bool ByPad, double Rhythm)> Ways =>
        from byPad in (bool[])[false, true] from rhythm in (double[])[0.3, 0.65, 0.9] select (byPad, rhythm);

    static bool IsLoading => GameManager.Instance!.LoadingManager.CurrentlyLoading;
    static float WordsAlpha => Album.Screen.Child("Slides/Album/Words")!.Get<CanvasGroup>()!.Alpha;
    /// <summary>
    /// Nothing counts as there while the loading obscurer covers it, and of several buttons all
    /// must be present. So its negation is also true as soon as loading begins to cover the screen.
    /// </summary>
    static bool IsThere(params string[] buttons) =>
        !GameManager.Instance!.IsLoadingObscurerVisible && buttons.All(button => Album.Buttons.Contains(button));

    static bool IsAsked => Find.Named("They stay") != null;

    [Fact]
    public void Screens_of_the_menu_and_a_form_over_them()
    {
        // A day is played and left first, so that the menu opened afterwards on the same folder
        // finds what that stay has put there.
        string folder = Directory.CreateTempSubdirectory("murrel-hurry-").FullName;
        using (var run = SurvivalRun.InMenu(folder: folder))
        {
            run.Launch();
            run.EndDay();
            run.ToMenu();
        }
        using (var menu = new MenuVisit(folder: folder))
        {
            var hurry = new Hurry(menu.Game);
            menu.Play("House and shelter");
            foreach (var (byPad, rhythm) in Ways)
            {
                hurry.Take(byPad, rhythm);
                // The way before has ended deeper in the menu, so each way first returns to the
                // first screen and selects Play by hand.
                hurry.GoBackTo("First");
                Find.Named("Play")!.Get<Control>()!.Select();
                hurry.Answer("the first screen", () => On("First"), () => !On("First"));
                hurry.Answer("the kinds of game", () => On("Modes"), () => !On("Modes"));
                hurry.Answer("a kind of game", () => On("Full game"), () => IsAsked);
                hurry.Answer("the question who lives there", () => IsAsked, () => !IsAsked);
                // The press that settles the question must not have started a game as well.
                Assert.False(IsLoading);
            }
            hurry.Judge();
        }
        Directory.Delete(folder, recursive: true);

        static bool On(string screen) => MenuVisit.Screen.ObjectName == screen;
    }

    [Fact]
    public void The_book_in_the_morning()
    {
        using var run = SurvivalRun.New("crew dad");
        var hurry = new Hurry(run.Game);
        foreach (var (byPad, rhythm) in Ways)
        {
            run.Tomorrow("evt_quiet_day");
            run.Given("dad need_thirst 1, dad need_hunger 1");
            run.EndDay();
            // The opener must be reachable before it is selected, or the presses would have
            // nothing to open.
            run.Game.RunUntil(() => Book.Opener.IsReachable);
            hurry.Take(byPad, rhythm);
            Book.Opener.Select();
            // The book counts as answered when a press has moved the selection on to Next.
            hurry.Answer("the book", () => Book.Shell.CurrentJournalState == JournalController.JournalState.VISIBLE,
                () => Murrel.Events.Selected == Book.Next.Object);
        }
        hurry.Judge();
    }

    [Fact]
    public void The_last_page_of_a_stay_and_the_slides_after_it()
    {
        using var run = SurvivalRun.InMenu();
        var hurry = new Hurry(run.Game);
        foreach (var (byPad, rhythm) in Ways)
        {
            // Relief is scheduled and two days are ended, after which the plan has to want the
            // end. The assertion below stops the test if this preparation no longer works.
            run.Launch("");
            run.Given("rep_relief scheduled");
            run.EndDay();
            run.EndDay();
            Assert.True(PlanState.Ending.ShouldEndGame);
            // Fixes who gets a slide and which summaries are shown, so that the steps below meet
            // the same slides in each way: a first, a second with Previous and Next, and a last
            // with Close.
            foreach (var member in PlanState.Crew.CharactersInGame) member.RuntimeData.ShowsEndOfGameSlide = member.ID == "mom";
            (PlanState.Ending.MainQuestSummary, PlanState.Ending.SessionSummary) =
                (Assets.Get<EndGameCanvas>("endings/end_relief"), Assets.Get<EndGameCanvas>("endings/end_month"));
            run.Game.RunUntil(() => Book.Opener.IsReachable);
            hurry.Take(byPad, rhythm);
            Book.Opener.Select();
            hurry.Answer("the first page", () => Book.Shell.CurrentJournalState == JournalController.JournalState.VISIBLE,
                () => Murrel.Events.Selected == Book.Next.Object);
            // Seen only when pages can be switched again, not while the last one is still turning.
            // Any answer in the first five seconds is noted as too early.
            hurry.Answer("the last page", () => Book.Shown == Book.Days.DisplayablePages[^1] && !BasePagesDisplayController.BlockSwitchingPages,
                () => Murrel.Events.Selected == Book.Cord.Object, stays: 5);
            // It has hung there all the time.
            Assert.True(hurry.PressUntil(() => Book.Shell.CurrentJournalState == JournalController.JournalState.HIDE, atMost: 1));
            // The first press on a slide does not leave it but brings up its words, so their alpha
            // rising above zero is the answer. The next step then waits for Next to go.
            hurry.Answer("the first slide", () => run.IsOver && IsThere("Read on"), () => WordsAlpha > 0);
            hurry.Answer("its words", () => !IsThere("Read on"), () => !IsThere("Next"));
            hurry.Answer("the second slide", () => IsThere("Previous", "Next"), () => !IsThere("Next"));
            hurry.Answer("the last slide", () => IsThere("Close"), () => !IsThere("Close"));
            hurry.Answer("the notice", () => IsThere("Menu"), () => IsLoading, stays: 5);
            // The presses simply go on after loading, and the first screen has to take one of them
            // too.
            hurry.Answer("the menu after a stay", () => !IsLoading && !GameManager.Instance!.IsLoadingObscurerVisible,
                () => MenuVisit.Screen.ObjectName != "First");
        }
        hurry.Judge();
    }

    [Fact]
    public void The_notice_of_a_lost_stay_and_one_press_on_it_after_a_pause()
    {
        using var run = SurvivalRun.InMenu();
        var hurry = new Hurry(run.Game);
        foreach (var (byPad, rhythm) in Ways)
        {
            // First the notice is met with unbroken pressing, which must not close it for five
            // seconds. Then it is lost again, to try a single press after a rest.
            Lose();
            hurry.Answer("the notice", () => run.IsOver && IsThere("Menu"), () => IsLoading, stays: 5);
            run.Game.RunUntil(() => !IsLoading);

            Lose();
            hurry.PressUntil(() => run.IsOver && IsThere("Menu"), atMost: 30);
            // A second without presses is longer than the slowest rhythm, 0.9 s, so the next
            // PressUntil presses at once. It has only 0.1 s, too short for a second press even at
            // 0.3 s: one has to be enough, although five seconds have not passed.
            run.Game.Run(1);
            Assert.True(hurry.PressUntil(() => IsLoading, atMost: 0.1));
            run.Game.RunUntil(() => !IsLoading);

            void Lose()
            {
                run.Launch("");
                EndGameManager.Instance!.EndGame(won: false);
                // Taken up before the end scene is loaded, so that the pause inside Take does not
                // eat into the time in which the notice is seen.
                hurry.Take(byPad, rhythm);
                EndGameManager.Instance.LoadEndGameScene();
            }
        }
        hurry.Judge();
    }

    [Fact]
    public void The_list_of_a_lost_challenge_and_the_prize_of_one_that_is_won()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        var hurry = new Hurry(run.Game);
        foreach (var (byPad, rhythm) in Ways)
        {
            hurry.Take(byPad, rhythm);
            // The errand is launched for the same device that does the pressing.
            run.LaunchErrand("hide", byPad ? EPlayerInput.GAMEPAD : EPlayerInput.KEYBOARD);
            run.WaitForSiren();
            // Ends the run after the siren with the errand not done, which brings the list of a
            // lost challenge.
            run.Flow.Terminate();
            hurry.Answer("the list", () => Find.First<RestartPanelController>() != null, () => IsLoading);
            run.Until(() => !IsLoading);
            run.Days.ToMenu();

            run.Win("hide");
            // No pause here: the prize is already on its way, and waiting would let its first
            // moments pass without presses.
            hurry.Take(byPad, rhythm, after: 0);
            hurry.Answer("the prize", () => !GameManager.Instance!.IsLoadingObscurerVisible, () => IsLoading);
            run.WaitForMenu();
        }
        hurry.Judge();
    }

    /// <summary>Half a second is the rhythm of somebody who only wants to get on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void From_the_title_into_a_house_with_nothing_but_presses(bool byPad)
    {
        using var game = TestGame.Open("Boot");
        var hurry = new Hurry(game);
        hurry.Take(byPad, 0.5);
        double begin = Clock.RealTime;
        hurry.PressUntil(() => Scenes.Active?.Name.StartsWith("scavenge_house", StringComparison.Ordinal) == true, atMost: 30);
        // This is the real limit. If no house is reached, the loop above gives up only after 30 s,
        // so the same check fails then too.
        Assert.True(Clock.RealTime < begin + 20, $"{Clock.RealTime - begin:0} seconds");
    }

    /// <summary>Presses in a rhythm, and notes what is answered too soon or too late.</summary>
    sealed class Hurry(TestGame game)
    {
        /// <summary>All rhythms are made of whole frames.</summary>
        const double Frame = 0.05;

        readonly List<string> _wrong = [];
        RawPad? _pad;
        bool _byPad;
        /// <summary>
        /// _lastPress is a moment of Clock.RealTime. The next press is due one _rhythm after it,
        /// and Answer judges an answer by it.
        /// </summary>
        double _rhythm, _lastPress;

        /// <summary>Takes up the keyboard or the pad, after a pause unless something is about to come.</summary>
        public void Take(bool byPad, double rhythm, double after = 1.5)
        {
            (_byPad, _rhythm) = (byPad, rhythm);
            // One pad is plugged in at the first need and kept for all later ways.
            if (byPad) _pad ??= game.Hands.PlugIn();
            Wait(after);
            // With the mouse cursor showing, a press need not go to the selected control, so the
            // mouse is put aside, for the keyboard as well.
            if (HandCursor.Present != null && HandCursor.Present.MouseCursorVisible) HandCursor.Present.EnterGamepadMode();
        }

        public void GoBackTo(string screen)
        {
            while (MenuVisit.Screen.ObjectName != screen)
            {
                Tap(Key.Backspace, PadButton.B);
                Wait(_rhythm - Frame);
            }
            // Set one rhythm back, so that the next press is due at once.
            _lastPress = Clock.RealTime - _rhythm;
        }

        /// <summary>Presses on until something new can be seen, and then until a press has answered it.</summary>
        /// <param name="stays">For so many seconds no press answers what cannot be seen again.</param>
        public void Answer(string thing, Func<bool> isSeen, Func<bool> isAnswered, double stays = 0)
        {
            // An answer is in time if its press comes no later than this plus one rhythm after the
            // thing was seen, and no earlier than stays. At 0.3 s that is up to 2.3 s for an
            // ordinary screen, and from 5 to 5.3 s for one that stays five, give or take a frame.
            double within = Math.Max(2, stays);
            string way = FormattableString.Invariant($"{thing}, {(_byPad ? "A" : "Enter")} every {_rhythm} s");
            PressUntil(isSeen, atMost: 30);
            // The last press at the moment of seeing is the one that brought the thing up. The
            // presses right after it are the ones too many.
            double seen = Clock.RealTime, brought = _lastPress;
            if (!PressUntil(isAnswered, atMost: within + 4))
            {
                // The failure is noted, not thrown, so that the other ways are still tried. A rest
                // and then fresh presses, the first of them at once, try to bring the game on to
                // where the next step expects it.
                _wrong.Add($"{way}: never answered");
                Wait(1.5);
                _lastPress = double.NegativeInfinity;
                PressUntil(isAnswered, atMost: 3);
                return;
            }
            if (_lastPress - _rhythm > seen + within)
                _wrong.Add(FormattableString.Invariant($"{way}: answered after {_lastPress - seen:0.00} s"));
            if (_lastPress < seen + stays - Frame)
                _wrong.Add(FormattableString.Invariant($"{way}: answered already after {_lastPress - seen:0.00} s"));
            // At 0.3 s the answering press must come at least 0.75 s after the one that brought
            // the thing. The presses at 0.3 and 0.6 s have to be lost, and the one at 0.9 s is the
            // first that may count.
            if (_rhythm < 0.5 && _lastPress < brought + 2.5 * _rhythm)
                _wrong.Add(FormattableString.Invariant($"{way}: answered {_lastPress - brought:0.00} s after the press before it"));
        }

        public bool PressUntil(Func<bool> test, double atMost)
        {
            // The test is asked before each frame and before the time limit, so nothing is pressed
            // if it is true from the start.
            for (double end = Clock.RealTime + atMost; !test();)
            {
                if (Clock.RealTime > end) return false;
                // Half a frame of tolerance keeps rounding in the clock from putting a press one
                // frame late.
                if (Clock.RealTime < _lastPress + _rhythm - Frame / 2) game.Tick(Frame);
                else
                {
                    _lastPress = Clock.RealTime;
                    Tap(Key.Enter, PadButton.A);
                }
            }
            return true;
        }

        public void Judge() => Assert.True(_wrong.Count == 0, string.Join('\n', _wrong));

        void Tap(Key key, PadButton button)
        {
            // The pad's button is held for one frame and has to be let go by hand.
            if (_byPad) _pad!.Set((int)button, true);
            else game.Hands.Press(key);
            game.Tick(Frame);
            if (_byPad) _pad!.Set((int)button, false);
        }

        void Wait(double seconds)
        {
            // Rounded to whole frames, since a quotient such as 0.6 / 0.05 need not be exactly 12
            // in floating point.
            for (double left = Math.Round(seconds / Frame); left > 0; left--) game.Tick(Frame);
        }
    }
}
