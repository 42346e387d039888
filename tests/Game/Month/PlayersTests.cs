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
        using var sitting = new Sitting();
        foreach (int seed in Seeds)
        {
            var month = sitting.Play(player, seed);
            Assert.True(month.Faults.Count == 0, string.Join('\n', month.Faults));
            Assert.True(month.Days > 5 && month.Events.Count == month.Days - 1, $"It was over after {month.Events.Count} events: {month.Cite(month.Days)}");
        }
    }

    /// <summary>Else the command that a failure names would play another month than the one that failed.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(40)]
    public void The_same_seed_is_the_same_month_whatever_was_played_before(int seed)
    {
        using var sitting = new Sitting();
        string first = Read();
        sitting.Play("random", 7);
        Assert.Equal(first, Read());

        string Read()
        {
            var diary = new Diary();
            sitting.Play("careful", seed, diary);
            return diary.ToString();
        }
    }
}
