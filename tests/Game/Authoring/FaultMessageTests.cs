using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Core;

/// <summary>One mistake in a shipped file gives the author one message, about that mistake.</summary>
public class FaultMessageTests
{
    static IReadOnlyList<Fault> FaultsWith(string file, string old, string wrong)
    {
        var overlay = Shelter.Changed((file, old, wrong)).ToDictionary(one => one.File, one => one.Text);
        using var engine = new Engine(new() { Headless = true, Overlay = overlay });
        return engine.CheckContent().Faults;
    }

    [Theory]
    [InlineData("assets/decks.json", "\"_guid\": \"deck_days\",", "\"_guid\": \"deck_days\"", "is invalid after a value")]
    [InlineData("assets/run.json", "\"_survivalEvents\": [", "\"_survivalEvents\": [ \"events/evt_nothing\",", "events/evt_nothing")]
    [InlineData("graphs/events/alone/evt_alone.json", "\"type\": \"IsGameFinishedNode\", \"to\": { \"Is Finished\"",
        "\"type\": \"IsGameFinishedNode\", \"to\": { \"Is Won\"", "Ask an IsGameFinishedNode first.")]
    public void One_mistake_is_one_fault(string file, string old, string wrong, string said)
    {
        var fault = Assert.Single(FaultsWith(file, old, wrong));
        Assert.Equal("content/" + file, fault.File);
        Assert.Contains(said, fault.Text);
    }

    [Fact]
    public void An_outdated_node_is_never_proposed() =>
        Assert.Contains(FaultsWith("graphs/events/alone/evt_alone.json", "\"DisplayTextNodeV3\"", "\"DisplayTextNod\""),
            fault => fault.Text.EndsWith("Did you mean \"DisplayTextNodeV3\"?", StringComparison.Ordinal));
}
