using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class PlayersTests
{
    /// <summary>Run 20 is one of those that end their program and go on with the file.</summary>
    static readonly int[] Seeds = [1, 2, 3, 20];

    public static TheoryData<string> Kinds => [.. Player.Kinds.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Whoever_plays_every_day_has_an_event_and_nothing_goes_wrong(string player)
    {
        var run = SurvivalRun.InMenu();
        try
        {
            foreach (int seed in Seeds)
            {
                if (seed != Seeds[0]) run.ToMenu();
                var month = PlayedMonth.Play(run, player, seed, saved =>
                {
                    run.Dispose();
                    return run = SurvivalRun.Continue(saved, evenings: true);
                });
                Assert.True(month.Faults.Count == 0, $"Play it again with --run {seed} --player \"{player}\":\n{string.Join('\n', month.Faults)}");
                Assert.True(month.Days > 5 && month.Events.Count >= month.Days - 1, $"Run {seed} of the {player} player was over on day {month.Days}, after {month.Events.Count} events.");
            }
        }
        finally
        {
            run.Dispose();
        }
    }

    /// <summary>Whoever thinks longer does not change the world.</summary>
    [Fact]
    public void The_same_seed_is_the_same_month()
    {
        using var run = SurvivalRun.InMenu();
        string first = Play();
        run.ToMenu();
        Assert.Equal(first, Play());

        string Play() => Records.Write(PlayedMonth.Play(run, "careful", 5, _ => run));
    }
}
