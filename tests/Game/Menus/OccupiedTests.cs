/*
 * Plays a saved family into a temporary folder, then opens the menu on that same folder and tries
 * to start another game. Occupy does this in a run of its own, which is disposed before the
 * MenuVisit opens; for the games started aboard, the family is saved from within the visit itself.
 * LookFor leads to the start button, Question reads what the player is asked, and Files
 * fingerprints the folder, so that a "no" can be shown to have written nothing. The remaining
 * tests cover starts that need no question and how long a "yes" lasts.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Ship;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Menus;

/// <summary>Nobody loses a saved game without having been asked, whichever way leads to a game that takes its place.</summary>
public sealed class OccupiedTests : IDisposable
{
    /// <summary>
    /// Shared by the runs and visits of one test. xUnit builds a new instance for each row, so no
    /// row sees the saved games of another.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-occupied-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Null means that no question was found, which the asserts use as "nobody is asked".
    /// </summary>
    static string? Question => Find.Named("What goes") is var line && line != null ? line.Get<Label>()!.Text : null;

    /// <summary>
    /// Path, write time and bytes go into the text, so a file rewritten with the same content also
    /// counts as a change. The paths are sorted because the order of GetFiles isn't guaranteed, and
    /// "lock" is left out of the comparison.
    /// </summary>
    string Files => string.Join('\n', Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)
        .Where(path => Path.GetFileName(path) != "lock").Order()
        .Select(path => $"{path} {File.GetLastWriteTimeUtc(path).Ticks} {Convert.ToHexString(File.ReadAllBytes(path))}"));

    /// <summary>A family on its second day, or on its last entry.</summary>
    void Occupy(bool isLastEntry = false)
    {
        // The using ends this run on return, before the caller opens the menu on the same folder.
        using var run = SurvivalRun.InMenu(folder: _folder);
        run.Launch();
        // The last entry takes one more ended day than the plain case, and the event has to be
        // scheduled before that day ends.
        if (isLastEntry)
        {
            run.Given("rep_relief scheduled");
            run.EndDay();
        }
        run.EndDay();
        run.ToMenu();
    }

    /// <summary>
    /// Four games with three devices each make twelve rows, and the three aboard add one device
    /// each, so fifteen in all.
    /// </summary>
    public static TheoryData<string, string> Ways
    {
        get
        {
            var all = new TheoryData<string, string>();
            foreach (string game in (string[])["House and shelter", "Staying in", "sale", "Console"])
                foreach (string device in (string[])["mouse", "keys", "gamepad"]) all.Add(game, device);
            all.Add("Ship", "mouse");
            all.Add("Ship, as Livia", "keys");
            all.Add("Lesson", "gamepad");
            return all;
        }
    }

    /// <summary>
    /// Decides the way to the game, the name of its start button and the wording of the question.
    /// </summary>
    static bool IsAboard(string game) => game is "Console" or "Ship" or "Ship, as Livia" or "Lesson";

    /// <summary>Goes where that game can be started.</summary>
    static void LookFor(string game, MenuVisit menu)
    {
        if (IsAboard(game))
        {
            menu.Press(Key.F12);
            menu.Arrive();
        }
        else if (game is "sale" or "list") Carousel.Describe(menu.Game, game);
        else menu.Play(game);
        menu.Game.Run(0.5f);
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_saved_game_is_replaced_only_after_a_yes(string game, string device)
    {
        // A run starts away from the place where the saved family lives, so even after the yes its
        // files have to be untouched. The other games replace the family at once.
        bool isAboard = IsAboard(game), isRun = game is "House and shelter" or "Ship" or "Ship, as Livia" or "Lesson";
        if (!isAboard) Occupy();
        using var menu = new MenuVisit(folder: _folder);
        if (isAboard)
        {
            // Aboard, the family comes from a game played here: one ended day brings it to day 2,
            // and leaving by the pause returns to the menu.
            Lifeboat.Launcher.StartDirectGame();
            var boat = new Lifeboat(menu.Game);
            boat.ReadLog();
            boat.Answer();
            boat.EndDay();
            menu.LeaveByPause();
        }
        LookFor(game, menu);

        // Taken only once the start button is in reach, so that whatever the way there writes
        // isn't blamed on the question.
        string start = isAboard ? game : "Start", scene = Scenes.Active!.Name, files = Files;
        var pad = device == "gamepad" ? menu.Game.Hands.PlugIn() : null;
        if (device != "mouse")
        {
            // Keys and gamepad act on the selected control, so the start button must hold the
            // selection before the first press.
            HandCursor.Present!.EnterGamepadMode();
            Find.Named(start)!.Get<Control>()!.Select();
            menu.Game.Run(0.3f);
        }

        // With a double click, or five times as somebody in a hurry. That asks, and answers nothing.
        for (int round = 0; round < 3; round++)
        {
            // The presses come 0.2 seconds apart, so the later ones meet a question that is
            // already up. If one of them answered it, the assert below would find no question.
            for (int press = 0; press < (device == "mouse" ? 2 : 5); press++)
            {
                Press(start);
                menu.Game.Run(0.2f);
            }
            menu.Game.Run(0.6f);
            Assert.Equal(isAboard ? "There is a family in the lifeboat, on day 2." : "There is a family in the shelter, on day 2.", Question);
            if (device != "mouse") Assert.Equal("They stay", ControlBoard.Selected);
            // Round 0 declines with the button, round 1 with Escape and round 2 with Backspace; a
            // gamepad uses B in both later rounds. The repeated presses of round 0 must not bring
            // the question back either.
            if (round == 0)
                for (int press = 0; press < (device == "mouse" ? 1 : 3); press++)
                {
                    Press("They stay");
                    menu.Game.Run(0.2f);
                }
            else if (device == "gamepad") menu.Game.Tap(pad!, PadButton.B);
            else menu.Game.Tap(round == 1 ? Key.Escape : Key.Backspace);
            menu.Game.Run(0.8f);
            Assert.Equal((null, scene, false), (Question, Scenes.Active!.Name, GameManager.Instance!.LoadingManager.CurrentlyLoading));
            Assert.Equal(files, Files);
            if (device != "mouse") Assert.Equal(start, ControlBoard.Selected);
        }

        Press(start);
        menu.Game.Run(0.5f);
        // "They stay" is selected first, and Press ignores the name it is given unless a mouse is
        // used. Without this step to the right, Enter or A would decline.
        if (device == "keys") menu.Game.Tap(Key.Right);
        if (device == "gamepad") menu.Game.Tap(pad!, PadButton.Right);
        Press("They move out");
        menu.Arrive();
        // Whoever runs first has yet to get there.
        if (isRun) Assert.Equal(files, Files);
        else Assert.Equal(1, EndOfDayManager.Instance!.AcutalDay);

        // Only the mouse looks for the named button; Enter and A go to whatever is selected. A is
        // held for one tick and then released, so that the next call counts as a new press.
        void Press(string button)
        {
            if (device == "mouse") menu.Game.Hands.Click(Find.Named(button)!);
            else if (device == "keys") menu.Game.Hands.Press(Key.Enter);
            else
            {
                pad!.Set((int)PadButton.A, true);
                menu.Game.Tick();
                pad.Set((int)PadButton.A, false);
            }
            menu.Game.Tick();
        }
    }

    /// <summary>
    /// The first five rows have no family that could be lost; the last three have one, but start a
    /// game that leaves it alone.
    /// </summary>
    [Theory]
    [InlineData("House and shelter", false)]
    [InlineData("Staying in", false)]
    [InlineData("Ship", false)]
    [InlineData("Ship, as Livia", false)]
    [InlineData("Lesson", false)]
    [InlineData("Last shopping trip", true)]
    [InlineData("Fire drill", true)]
    [InlineData("list", true)]
    public void A_game_that_takes_nobodys_place_begins_at_once(string game, bool isFamilySaved)
    {
        if (isFamilySaved) Occupy();
        using var menu = new MenuVisit(folder: _folder);
        LookFor(game, menu);
        menu.Game.Hands.Click(Find.Named(IsAboard(game) ? game : "Start")!);
        menu.Game.Tick();
        // Loading has to be under way one tick after the click, so there is no room for a question
        // in between.
        Assert.Equal((null, true), (Question, GameManager.Instance!.LoadingManager.CurrentlyLoading));
    }

    [Fact]
    public void A_yes_holds_until_the_run_is_lost_and_the_family_still_lives_there()
    {
        Occupy();
        using var menu = new MenuVisit(folder: _folder);
        // DataTag is the file name of the saved run; its text is kept to compare after the lost
        // run.
        string run = Assets.Get<SaveEvent>("channels/run").DataTag, family = File.ReadAllText(Path.Combine(_folder, run));
        menu.Play("House and shelter");
        menu.Click("Start");
        MenuVisit.LetThemMoveOut(menu.Game);
        menu.Arrive();
        GameSessionData.Instance!.SetScavengeData(0, 3);
        menu.OpenPause();
        // The yes given at the start still holds here: the house loads again without another
        // answer.
        menu.Click("Start again");
        menu.Arrive();
        Assert.StartsWith("scavenge_house_", Scenes.Active!.Name);

        // Nobody goes to the hatch. The book on the shelf leads to the notice.
        menu.Game.RunUntil(() => Scenes.Active!.Name == "Survival", atMost: 60);
        menu.Arrive();
        menu.Game.Run(1);
        menu.Game.Hands.Click(Book.Opener.Object);
        menu.Game.RunUntil(() => Find.Named("Menu") is var leave && leave != null && leave.Active);
        menu.Game.Run(1);
        Assert.EndsWith("The earlier family stays below.", Find.First<EndReasonText>()!.Object.Child("Answer")!.Get<Label>()!.Text);
        menu.Game.Hands.Click(Find.Named("Menu")!);
        menu.Game.Tick();
        menu.Arrive();
        // The lost run has written nothing over the family, so the next start from the menu has to
        // ask again.
        Assert.Equal(family, File.ReadAllText(Path.Combine(_folder, run)));
        menu.Play("House and shelter");
        menu.Click("Start");
        menu.Game.Run(0.5f);
        Assert.Equal("There is a family in the shelter, on day 2.", Question);
    }

    [Fact]
    public void The_last_entry_is_told_and_without_a_saved_family_nobody_is_asked()
    {
        Occupy(isLastEntry: true);
        using var menu = new MenuVisit(folder: _folder);
        menu.Play("Staying in");
        menu.Click("Start");
        Assert.Equal("The family in the shelter is on its last entry.", Question);
        // Clearing the flag while the question is up shows that the next press on Start reads it
        // afresh: after Escape, the same button loads at once.
        Assets.Get<GlobalBoolVariable>("flags/var_continue").Value = false;
        menu.Game.Run(0.5f);
        menu.Press(Key.Escape);
        menu.Click("Start");
        Assert.Equal((null, true), (Question, GameManager.Instance!.LoadingManager.CurrentlyLoading));
    }
}
