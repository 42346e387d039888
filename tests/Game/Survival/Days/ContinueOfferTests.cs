/*
 * Checks when the main menu offers to continue a run, with the run file and the progress file in
 * various states of damage. One short run is played and its two files are kept as texts. Each test
 * writes altered copies into a folder of its own, boots a game on that folder, goes to the menu
 * with ToMenu and reads the flag var_continue. The tests also check what the player is told on the
 * strip and that damaged files are kept beside the new ones. Where two programs share the folder,
 * the first must be disposed before the second opens.
 */
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Days;

/// <summary>Whether the menu offers a run depends on the run, whatever has become of the file of the progress.</summary>
public sealed class ContinueOfferTests : IDisposable
{
    /// <summary>
    /// Played once, on first use, and shared by the tests as plain texts, which outlive the run's
    /// own folder. The 7 is a mark that shows later whether the progress was really restored.
    /// </summary>
    static readonly Lazy<(string Run, string Progress)> Played = new(() =>
    {
        using var run = SurvivalRun.New("var_soup_eaten 7");
        run.EndDay();
        return (run.Saved, File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData")));
    });

    /// <summary>
    /// xUnit makes a new instance for each test case, so each case gets an empty folder and Dispose
    /// removes it.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-offer-").FullName;

    string Run => Path.Combine(_folder, "Run");
    string Progress => Path.Combine(_folder, "GlobalGameData");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Waits until the opening can be seen before pressing the key, then until loading is over. The
    /// last Tick gives the menu one more step before anything is read from it.
    /// </summary>
    static void ToMenu(TestGame game)
    {
        game.RunUntil(() => Scenes.Active?.Name == "Opening" && !GameManager.Instance!.IsLoadingObscurerVisible);
        game.Hands.Press(Key.Space);
        game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        game.Tick();
    }

    static bool IsOffered => Assets.Get<GlobalBoolVariable>("flags/var_continue").Value;

    /// <param name="olderIsOffered">A run from before it said so itself is offered although it has ended.</param>
    [Theory]
    [InlineData("whole", false)]
    [InlineData("missing", true)]
    [InlineData("empty", true)]
    [InlineData("cut", true)]
    [InlineData("locked for a second", false)]
    [InlineData("locked", true)]
    [InlineData("without the flag", true)]
    public void It_is_offered_until_it_has_ended(string progress, bool olderIsOffered)
    {
        // Each state of the progress is tried with a run that can go on and with one that has
        // ended. The state is put on both sides of the comparison so that a failure names it.
        foreach (bool isOver in (bool[])[false, true])
        {
            string run = Played.Value.Run.Replace("var_run_over:{\"Value\":false}", $"var_run_over:{{\"Value\":{(isOver ? "true" : "false")}}}");
            Assert.Equal((progress, !isOver), (progress, IsOfferedWith(progress, run, !isOver)));
            // An older run lacks the record var_run_over altogether. Replace does nothing when its
            // text is not found, so the next line makes sure that the record was there to remove.
            string older = Played.Value.Run.Replace("var_run_over:{\"Value\":false},", "");
            Assert.NotEqual(run, older);
            // Without its own word on the matter, an ended run is hidden if the progress can be
            // read and still has the flag. In the other states it is offered.
            Assert.Equal((progress, !isOver || olderIsOffered), (progress, IsOfferedWith(progress, older, !isOver)));
        }
    }

    bool IsOfferedWith(string state, string run, bool flag)
    {
        // The flag in the progress is set to agree with the run, so a wrong offer cannot come from
        // the two contradicting each other.
        string whole = Played.Value.Progress.Replace("var_continue:{\"Value\":true}", $"var_continue:{{\"Value\":{(flag ? "true" : "false")}}}");
        // One test case comes through here four times with the same folder. A file left from the
        // round before, such as a kept copy, would spoil the next.
        foreach (string file in Directory.GetFiles(_folder)) File.Delete(file);
        File.WriteAllText(Run, run);
        if (state != "missing")
            File.WriteAllText(Progress, state switch
            {
                "empty" => "",
                "cut" => whole[..(whole.IndexOf("var_continue", StringComparison.Ordinal) + 20)],
                "without the flag" => whole.Replace($"var_continue:{{\"Value\":{(flag ? "true" : "false")}}},", ""),
                _ => whole,
            });
        // Remembers the exact text for the comparisons below. In the state "cut" it breaks off 20
        // characters after the start of the record, at var_continue:{"Value, so it is no longer
        // whole JSON.
        string before = state == "missing" ? "" : File.ReadAllText(Progress);

        using var game = TestGame.Open("Boot", dataFolder: _folder, prepare: engine =>
        {
            if (!state.StartsWith("locked", StringComparison.Ordinal)) return;
            Files.Fail(Progress);
            // In the state "locked for a second" the file opens again once the clock has passed 1.
            // In the state "locked" it goes on failing until the test itself stops it.
            if (state != "locked") engine.At(Phase.Events, () => { if (Clock.RealTime > 1) Files.StopFailing(Progress); });
        });
        ToMenu(game);
        // Read before the menu is loaded again below, because that load restores the progress and
        // with it the flag.
        bool offered = IsOffered;
        // Showing the menu must leave the run file as it was, whatever state the progress is in.
        Assert.Equal(run, File.ReadAllText(Run));
        // Progress that cannot be used is kept word for word under another name before a new file
        // takes its place.
        if (state is "empty" or "cut") Assert.Equal(before, File.ReadAllText(Progress + ".kept1"));
        if (state == "locked")
        {
            Assert.Equal(["The records could not be opened.", "Close what else uses them, and start again."], RefusedEveningTests.Strip());
            // A file that could not be opened may be perfectly good, so it must not be written
            // over.
            Assert.Equal(before, File.ReadAllText(Progress));
            // At the next entry into the menu it is restored.
            Files.StopFailing(Progress);
            GameManager.Instance!.LoadMenu();
            game.RunUntil(() => !GameManager.Instance.LoadingManager.CurrentlyLoading);
            game.Tick();
            Assert.Empty(RefusedEveningTests.Strip());
        }
        // In these states the text was whole, so the 7 has to come back. For "locked" that holds
        // because of the second load above.
        if (state is "whole" or "locked" or "locked for a second")
            Assert.Equal(7, Assets.Get<GlobalFloatVariable>("flags/var_soup_eaten").Value);
        foreach (var error in game.Log.Where(entry => entry.Level == LogLevel.Error).ToArray()) game.ExpectError(error.Text);
        Assert.True(game.Log.Count(entry => entry.Level == LogLevel.Error) <= 1);
        return offered;
    }

    /// <summary>An event of the last morning can end it, when the evening's save is written.</summary>
    [Fact]
    public void A_run_that_ends_after_the_evenings_save_is_not_offered_by_the_next_program()
    {
        using (var run = SurvivalRun.New(folder: _folder))
        {
            run.EndDay();
            // The evening's save is already written and still describes a run in progress. The end
            // has to reach the disk after it, or the next program would offer the run.
            EndGameManager.Instance!.EndGame(won: false);
            run.EndDay();
        }
        using var next = TestGame.Open("Boot", dataFolder: _folder);
        ToMenu(next);
        Assert.False(IsOffered);
    }

    [Theory]
    [InlineData("soup", "The saved run could not be read.", "The old file is kept.")]
    [InlineData("", "The saved run could not be read.", "The old file is kept.")]
    public void A_run_that_nobody_can_go_on_with_is_offered_once(string damaged, params string[] told)
    {
        // There is no progress file here, so the offer rests on the run file merely being there,
        // even when it is empty.
        File.WriteAllText(Run, damaged);
        using (var game = TestGame.Open("Boot", dataFolder: _folder))
        {
            ToMenu(game);
            Assert.True(IsOffered);
            Find.First<KovrelMenuManager>()!.Continue();
            // The menu is still the active scene just after Continue. Waiting for Survival first
            // keeps the next wait from ending before the attempt has begun.
            game.RunUntil(() => Scenes.Active!.Name == "Survival");
            game.RunUntil(() => Scenes.Active!.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading);
            game.Tick();
            game.ExpectError("No live characters");
            game.ExpectError("");
            Assert.Equal(told, RefusedEveningTests.Strip());
            Assert.False(IsOffered);
            // The damaged file is moved aside with its text intact. With no Run left, neither this
            // menu nor the next program offers it.
            Assert.Equal((false, damaged), (File.Exists(Run), File.ReadAllText(Run + ".kept1")));
        }
        using var next = TestGame.Open("Boot", dataFolder: _folder);
        ToMenu(next);
        Assert.False(IsOffered);
    }

    [Fact]
    public void What_has_happened_once_is_told_until_the_next_day_or_screen()
    {
        const string goesOn = "We go on with the rest. The old file is kept.";
        // The question mark spoils a single record and leaves the rest readable. The same is done
        // to the soup in the run file, so each file has its own error to tell.
        File.WriteAllText(Progress, Played.Value.Progress.Replace("var_soup_eaten:{", "var_soup_eaten:{?"));
        // The message about the records is checked in prepare, because the one about the run has
        // replaced it on the strip by the time Continue returns.
        using var run = SurvivalRun.Continue(Played.Value.Run.Replace("item_food:{", "item_food:{?"), folder: _folder,
            prepare: _ => Assert.Equal(["The records were damaged.", goesOn], RefusedEveningTests.Strip()));
        run.Game.ExpectError("'?' is an invalid start");
        run.Game.ExpectError("'?' is an invalid start");
        Assert.Equal(["The saved run was damaged.", goesOn], RefusedEveningTests.Strip());
        run.EndDay();
        Assert.Empty(RefusedEveningTests.Strip());

        run.ToMenu();
        Files.Fail(Run);
        Find.First<KovrelMenuManager>()!.Continue();
        // Waits for the old menu to go and then for a new one, since the old one would satisfy the
        // second wait at once.
        run.Game.RunUntil(() => Find.First<KovrelMenuManager>() == null);
        run.Game.RunUntil(() => Find.First<KovrelMenuManager>() != null && !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        run.Game.Tick();
        Assert.Equal(["The saved run could not be opened.", "It is still there. Try again in a moment."], RefusedEveningTests.Strip());
        var screens = Find.First<ScreensController>()!;
        // Changing to another screen is enough to clear the strip, with no day passing.
        screens.ShowScreen(Find.Named("Tube")!.Child("Credits")!);
        run.Game.Tick();
        Assert.Empty(RefusedEveningTests.Strip());
        run.Game.ExpectError("The disk refuses");
        run.Game.ExpectError("could not be opened");
    }
}
