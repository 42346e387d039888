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
}
