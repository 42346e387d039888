/*
 * Checks the values that assets start with and what survives saving and continuing. Most tests
 * open a game with the small set of assets in Open, change a value, let Shelter save and continue,
 * and look at the same asset object again. The last one builds a graph and resets a channel
 * directly.
 */
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Events;

/// <summary>What assets hold before anything is written to them, and what comes back of a saved list.</summary>
public class AuthoredValueTests
{
    static TestGame Open() => TestGame.Open(files: [("assets/test.json", """
        { "off": { "type": "GlobalBoolVariable", "_guid": "off", "_isStatic": true, "_initialValue": true, "Value": false },
          "three": { "type": "GlobalIntVariable", "_guid": "three", "_isStatic": true, "_initialValue": 3 },
          "fixed": { "type": "GlobalListVariable", "_guid": "fixed", "_isStatic": true },
          "list": { "type": "GlobalListVariable", "_guid": "list", "_saveEvent": "channels/run" },
          "slot": { "type": "SoundSlot", "_guid": "slot", "_defaultSoundEventName": "event:/Evening/Hatch" } }
        """)]);

    /// <summary>
    /// A written Value wins over _initialValue, so "off" is false although its initial value is
    /// true. With no Value the initial one counts, and a list with neither is empty, not null.
    /// </summary>
    [Fact]
    public void What_no_channel_resets_begins_as_it_is_written()
    {
        using var game = Open();
        Assert.False(Assets.Get<GlobalBoolVariable>("test/off").Value);
        Assert.Equal(3, Assets.Get<GlobalIntVariable>("test/three").Value);
        Assert.Empty(Assets.Get<GlobalListVariable>("test/fixed").Value!);
        Assert.Equal("event:/Evening/Hatch", Assets.Get<SoundSlot>("test/slot").SoundEventName);
    }

    [Fact]
    public void A_saved_list_keeps_its_tags_and_leaves_out_only_what_cannot_be_found_again()
    {
        using var game = Open();
        var list = Assets.Get<GlobalListVariable>("test/list");
        var tag = Assets.Get<EventTag>("month/tag_loss");
        // Three kinds of entry go in: the tag and the plain number come back in their order, while
        // the attribute is dropped with one warning that names it.
        list.Value = new List<object?> { tag, Assets.Get<CharacterAttribute>("crew/attr_str"), 7 };
        Shelter.SaveAndContinue();
        Assert.Equal([tag, 7], list.Value.Cast<object>());
        Assert.Contains("attr_str", Assert.Single(game.Log, entry => entry.Level == LogLevel.Warning).Text);
    }

    [Fact]
    public void A_picture_that_was_shown_is_shown_again_in_a_continued_game()
    {
        using var game = Open();
        var doodle = Assets.Get<VisualsData>("journal/vis_doodle").RuntimeData;
        var drip = doodle.VisualToDisplay = Assets.Get<VisualId>("doodles/vid_doodle_drip");
        Shelter.SaveAndContinue();
        Assert.Same(drip, doodle.VisualToDisplay);
    }

    /// <summary>
    /// The function's input stands for what a graph remembers. Resetting a channel clears it if
    /// that channel holds a game and leaves it alone otherwise.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Graphs_forget_when_a_channel_that_holds_a_game_is_reset(bool holdsGame, bool remembers)
    {
        string channel = $$"""{ "ship": { "type": "SaveEvent", "_dataTag": "Ship", "_holdsGame": {{(holdsGame ? "true" : "false")}} } }""";
        using var graph = GraphGame.Nodes("""{ "id": "call", "type": "ExecuteFunctionNode", "_nodeFunction": "functions/spirits" }""",
            files: ("assets/test.json", channel));
        var function = Assets.Get<NodeFunction>("functions/spirits");
        function.SetInputValue("Change", 1f);
        Assets.Get<SaveEvent>("test/ship").ResetGame();
        // Null means that the input was forgotten.
        Assert.Equal(remembers, function.GetInputValue("Change") is not null);
    }
}
