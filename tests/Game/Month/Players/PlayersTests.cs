/*
 * Plays whole months through a Simulator and judges them by what it hands back, a PlayedMonth or
 * the text of a Diary. Play catches exceptions and turns them into faults, so a broken month shows
 * in its Faults and not as a throw. Each test keeps one simulator for several runs, so state left
 * over from an earlier run can show in a later one.
 */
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
        using var simulator = new Simulator();
        foreach (int seed in Seeds)
        {
            var month = simulator.Play(player, seed);
            Assert.True(month.Faults.Count == 0, string.Join('\n', month.Faults));
            // The last day is read but not played, so a month that ends on day 10 has nine events.
            Assert.True(month.Days > 5 && month.Events.Count == month.Days - 1,
                $"It was over after {month.Events.Count} events: {month.Cite(month.Days)}");
        }
    }

    /// <summary>Else the command that a failure names would play another month than the one that failed.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(40)]
    public void The_same_seed_is_the_same_month_whatever_was_played_before(int seed)
    {
        // Seed 40 is a multiple of 20, so its program also ends midway and goes on from the save;
        // seed 5 stays in one.
        using var simulator = new Simulator();
        string first = Read();
        simulator.Play("random", 7);
        Assert.Equal(first, Read());

        string Read()
        {
            var diary = new Diary();
            simulator.Play("careful", seed, diary);
            return diary.ToString();
        }
    }

    [Fact]
    public void A_logged_error_is_a_fault_of_its_month_and_says_how_to_play_that_again()
    {
        // Every evening asks for the status of nobody.
        const string Broken = """
            { "type": "NodeFunction", "_guid": "fn_rain", "_functionName": "Rain", "nodes": [
              { "id": "start", "type": "StartNode", "to": "wet?" },
              { "id": "who", "type": "GetVariableNode", "_variable": "events/tins/var_tins_who", "to": "wet" },
              { "id": "wet", "type": "HasStatusNode", "_status": "crew/status_sick", "to": "wet?" },
              { "id": "wet?", "type": "IfNode", "to": { "True": "end", "False": "end" } } ] }
            """;
        using var simulator = new Simulator([("graphs/evening/rain.json", Broken)]);
        foreach (int seed in new[] { 3, 4 })
        {
            // The first evening logs its error while day 1 ends, and Listen takes it over at the
            // start of day 2.
            string fault = simulator.Play("never shares", seed).Faults[0];
            Assert.Contains("Has Status", fault, StringComparison.Ordinal);
            // A plain month without a stay before it adds no switches, so the command ends with
            // the player.
            Assert.EndsWith($"never shares, seed {seed}, day 2: dotnet run --project tests/Benchmarks -c Release -- --run {seed} --player "
                + $"\"never shares\"", fault, StringComparison.Ordinal);
        }
    }
}
