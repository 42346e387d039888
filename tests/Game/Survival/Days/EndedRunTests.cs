using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Days;

/// <summary>
/// A run and its progress are two files, and each may be older than the other: the program was killed between them, or the disk has refused
/// one. Whatever they hold, the result is counted once, and nobody gets another day in a game whose result is known.
/// </summary>
public sealed class EndedRunTests : IDisposable
{
    static readonly string[] Names = ["Run", "GlobalGameData"];

    /// <summary>Both files on the morning before the last evening, on the last entry, and when the notice has been shown.</summary>
    static readonly Lazy<Dictionary<string, string[]>> Played = new(() =>
    {
        using var run = SurvivalRun.New();
        run.Given("rep_relief scheduled");
        run.EndDay();
        var files = new Dictionary<string, string[]>();
        void Keep(string state) => files[state] = [.. Names.Select(name => File.ReadAllText(Path.Combine(run.Game.DataFolder, name)))];
        Keep("a day");
        run.EndDay();
        Keep("last entry");
        run.ReadEnding();
        Keep("over");
        return files;
    });

    readonly string _folder = Directory.CreateTempSubdirectory("murrel-ended-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    static (int Won, int Days, int Asked) Counted => (Of("records/rec_won"), Of("records/rec_days"), Of("flags/var_won_survivals"));

    static int Of(string variable) => Assets.Get<GlobalIntVariable>(variable).Value;

    /// <param name="offered">The day that "Continue" leads to; 3 is the last entry.</param>
    /// <param name="won">What the records say before that.</param>
    [Theory]
    [InlineData("a day", "a day", 2, 0)]
    [InlineData("a day", "last entry", null, 1)]
    [InlineData("a day", "over", null, 1)]
    [InlineData("last entry", "a day", 3, 1)]
    [InlineData("last entry", "last entry", 3, 1)]
    [InlineData("last entry", "over", 3, 1)]
    [InlineData("over", "a day", null, 1)]
    [InlineData("over", "last entry", null, 1)]
    [InlineData("over", "over", null, 1)]
    public void Is_counted_once_whichever_of_its_files_is_older(string run, string progress, int? offered, int won)
    {
        File.WriteAllText(Path.Combine(_folder, Names[0]), Played.Value[run][0]);
        File.WriteAllText(Path.Combine(_folder, Names[1]), Played.Value[progress][1]);
        using (var game = SurvivalRun.InMenu(folder: _folder))
        {
            Assert.Equal(won, Counted.Won);
            Assert.Equal(offered is not null, game.TryToContinue());
            if (offered is { } day)
            {
                Assert.Equal((day, day == 3), (game.Day, PlanState.Ending.ShouldEndGame));
                if (day < 3) game.EndDay();
                game.ReadEnding();
            }
            Assert.Equal((1, 3, 1), Counted);
        }
        using var next = SurvivalRun.InMenu(folder: _folder);
        Assert.Equal((1, 3, 1), Counted);
        Assert.False(next.TryToContinue());
    }

    /// <summary>The disk refuses some file from the last evening on, and the player leaves on the last entry and goes on with it.</summary>
    [Theory]
    [InlineData("Run")]
    [InlineData("GlobalGameData")]
    [InlineData("Run, GlobalGameData")]
    public void Is_counted_once_whatever_the_disk_refuses(string refused)
    {
        string killed;
        using (var run = SurvivalRun.New(folder: _folder))
        {
            run.Given("rep_relief scheduled");
            run.EndDay();
            foreach (string file in refused.Split(", ")) Files.Fail(Path.Combine(_folder, file));
            run.EndDay();
            run.ToMenu();
            Assert.Equal((1, 3, 1), Counted);
            Assert.True(run.TryToContinue() && PlanState.Ending.ShouldEndGame);
            run.ReadEnding();
            run.ToMenu();
            Assert.False(run.TryToContinue());
            killed = Copy(_folder, _folder);
            foreach (string file in refused.Split(", ")) Files.StopFailing(Path.Combine(_folder, file));
            foreach (var error in run.Game.Log.Where(entry => entry.Level == LogLevel.Error).ToArray()) run.Game.ExpectError(error.Text);
        }
        // The program that was closed has written all that had waited.
        using (var next = SurvivalRun.InMenu(folder: _folder))
        {
            Assert.Equal((1, 3, 1), Counted);
            Assert.False(next.TryToContinue());
        }
        // One that was killed has not, and perhaps there is still something to read.
        using var later = SurvivalRun.InMenu(folder: killed);
        if (later.TryToContinue())
        {
            if (!PlanState.Ending.ShouldEndGame) later.EndDay();
            later.ReadEnding();
        }
        Assert.Equal((1, 3, 1), Counted);
    }

    [Fact]
    public void Has_the_same_drawings_in_its_last_entry_whenever_that_is_opened()
    {
        using var run = SurvivalRun.New(folder: _folder);
        run.Given("rep_relief scheduled");
        run.EndDay();
        run.EndDay();
        string drawn = Drawings();
        for (int visit = 0; visit < 4; visit++)
        {
            run.ToMenu();
            Assert.True(run.TryToContinue() && PlanState.Ending.ShouldEndGame);
            Assert.Equal(drawn, Drawings());
        }

        string Drawings() => string.Join("\n", Book.Readable.ToList().Select(page =>
        {
            run.Book.TurnTo(page);
            return string.Join(' ', page.RootPage.Object.GetAllBelow<Image>().Where(picture => picture.Sprite != null)
                .Select(picture => picture.Sprite!.ObjectName));
        }));
    }

    [Fact]
    public void Whose_slide_no_longer_exists_is_still_won()
    {
        string saved = Played.Value["last entry"][0].Replace("\"MainQuestSummary\":\"end_relief\"", "\"MainQuestSummary\":\"end_moon\"");
        using var run = SurvivalRun.Continue(saved, folder: _folder);
        run.Game.ExpectError("\"end_moon\", which is no slide");
        run.Expect("won, end_month chosen");
    }

    [Fact]
    public void A_new_stay_takes_the_pictures_away_but_no_result_and_other_games_take_nothing()
    {
        foreach (var (name, text) in Names.Zip(Played.Value["a day"])) File.WriteAllText(Path.Combine(_folder, name), text);
        using var run = SurvivalRun.InMenu(folder: _folder);
        run.LaunchDrill();
        for (int day = 1; day < 5; day++)
        {
            if (Journal.Cards() is [var first, ..]) run.Answer(first);
            run.EndDay();
        }
        run.ToMenu();
        Assert.True(run.TryToContinue());
        run.EndDay();
        run.ToMenu();
        Assert.Equal(1, Counted.Won);
        run.Launch();
        run.Given("rep_relief scheduled");
        run.EndDay();
        run.EndDay();
        Assert.Equal(2, Counted.Won);
        run.ToMenu();
        Assert.True(run.TryToContinue());
    }

    /// <summary>The player's files as a killed program leaves them.</summary>
    /// <param name="within">The folder for the copy, which goes with it.</param>
    internal static string Copy(string folder, string within)
    {
        string copy = Directory.CreateDirectory(Path.Combine(within, $"killed {Directory.GetDirectories(within).Length}")).FullName;
        foreach (string file in Directory.GetFiles(folder).Where(file => Path.GetFileName(file) != "lock"))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
