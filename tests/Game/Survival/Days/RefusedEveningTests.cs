/*
 * Makes saving fail in several ways and checks what the player is told, what stays in the files
 * and when the store catches up. Refuse breaks the data folder or its two files and returns the
 * action that mends them, so a test decides how long the trouble lasts. Meanwhile the run lives on
 * in memory, ahead of the file: Strip reads the message on screen and DayIn reads the day from
 * disk, and the tests compare both sides.
 */
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Days;

/// <summary>An evening that the disk does not take.</summary>
public class RefusedEveningTests
{
    /// <summary>What the only strip that is seen says.</summary>
    internal static string[] Strip() =>
        Find.All<BadNewsStrip>().Select(strip => strip.Object.GetBelow<Label>()).Where(label => label != null && label.Object.ActiveInScene)
            .ToArray() is [var only] ? only!.Text.Split('\n') : [];

    /// <summary>Makes a folder or a file useless, and gives back what makes it work again.</summary>
    static Action Refuse(string how, SurvivalRun run)
    {
        string folder = run.Game.DataFolder;
        if (how == "gone")
        {
            Directory.Move(folder, folder + ".away");
            // A file takes the folder's name, so the folder cannot simply be created again.
            // Mending has to delete this file before it can move the folder back.
            File.WriteAllText(folder, "");
            return () =>
            {
                File.Delete(folder);
                Directory.Move(folder + ".away", folder);
            };
        }
        // A full disk is recognised by its error code, which differs between Windows and other
        // systems. "broken" gives null and leaves the choice of error to Files.Fail.
        Exception? error = how switch
        {
            "full" => new IOException("No space left on device", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28),
            "locked" => new UnauthorizedAccessException("Access to the path is denied."),
            _ => null,
        };
        string[] files = [run.RunFile, Path.Combine(folder, "GlobalGameData")];
        foreach (string file in files) Files.Fail(file, error);
        return () =>
        {
            foreach (string file in files) Files.StopFailing(file);
        };
    }

    static int DayIn(string file) => SurvivalData.DayIn(Assets.Get<SaveEvent>("channels/run"), file)!.Value;

    [Theory]
    [InlineData("full", "the disk is full.", "Make room. We keep trying.")]
    [InlineData("locked", "its folder is locked.", "Allow writing to Ostrel/Murrel Kovrel.")]
    [InlineData("gone", "its folder is gone.", "Bring back Ostrel/Murrel Kovrel.")]
    [InlineData("broken", "the disk refuses.", "We keep trying.")]
    public void Is_told_and_goes_on_and_is_written_as_soon_as_that_is_possible(string how, string reason, string advice)
    {
        using var run = SurvivalRun.New();
        run.EndDay();
        Assert.Empty(Strip());
        string progress = File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData"));
        var mend = Refuse(how, run);
        run.EndDay();
        // Day 2 was the last one written. The message names the day now in memory, so it moves on
        // to 4 while the file stays at 2.
        Assert.Equal(["Day 3 is not saved: " + reason, advice], Strip());
        run.EndDay();
        Assert.Equal(["Day 4 is not saved: " + reason, advice], Strip());

        run.Game.Hands.Press(Key.Escape);
        run.Game.Run(0.5f);
        Assert.Contains("Closed now, we go on from day 2.", Find.Named("Page")!.GetBelow<BadNewsStrip>()!.Object.GetBelow<Label>()!.Text);
        Assert.Equal(Texts.Get("Pause/foot_not_saved"), Find.Named("Foot")!.Get<Label>()!.Text);
        run.Game.Hands.Press(Key.Escape);
        run.Game.Run(0.5f);

        run.ToMenu();
        Assert.Equal(["Day 4 is not saved: " + reason, "Closed now, we go on from day 2."], Strip());
        run.Expect("var_continue true");
        // Resuming from the menu must take up the run in memory; loading the file would lead back
        // to day 2.
        run.Resume();
        Assert.Equal(4, run.Day);

        mend();
        // Mending alone writes nothing: the files are still old here, until the store's next
        // attempt.
        Assert.Equal((2, progress), (DayIn(run.Saved), File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData"))));
        // Nothing is played in this time, so the save has to come from the store's own retry,
        // within about ten seconds.
        run.Game.RunUntil(() => Strip() is ["Day 4 is saved after all."], atMost: 10.1f);
        Assert.Equal(4, DayIn(run.Saved));
        Assert.NotEqual(progress, File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData")));
        run.Game.Run(5.1f);
        Assert.Empty(Strip());

        // Each file's trouble is logged once, however often the store has tried.
        foreach (string words in (string[])["Save game failed!!!", "Save game failed!!!"]) run.Game.ExpectError(words);
        var errors = run.Game.Log.Where(entry => entry.Level == LogLevel.Error && entry.Exception is not null).ToArray();
        Assert.InRange(errors.Length, 1, 2);
        foreach (var error in errors) run.Game.ExpectError(error.Text);
    }

    [Fact]
    public void Of_a_new_game_leaves_the_older_one_in_the_file_and_says_that_this_one_would_be_lost()
    {
        using var run = SurvivalRun.New();
        run.EndDay();
        string older = run.Saved;
        run.ToMenu();
        // Set only after the older game is safely in the file, so that the new game's first save
        // is the one that fails.
        Files.Fail(run.RunFile);
        run.Launch();
        run.ToMenu();
        // There is no saved day of this game to go back to, hence other words than in the test
        // above.
        Assert.Equal(["Day 1 is not saved: the disk refuses.", "Closed now, this game is lost."], Strip());
        run.Game.ExpectError("The disk refuses");
        run.Game.ExpectError("Save game failed!!!");
        Assert.Equal(older, run.Saved);

        // The end of the program is the last attempt.
        Files.StopFailing(run.RunFile);
        run.Game.End();
        // The new game's day 1 has now replaced the older run, which had reached day 2.
        Assert.Contains("CurrentDay\":1,", run.Saved);
    }
}
