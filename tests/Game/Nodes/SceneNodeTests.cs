/*
 * Checks the nodes that change what the scene shows and sounds like: looks, tooltips, sound slots,
 * the day title and random texts. Open starts a game at home with the shared Assets; a test runs a
 * chain of nodes and then reads the data objects they wrote to, or pulls a value straight from a
 * node. Most of that state hangs on the run channel, whose reset puts a tooltip back to its first
 * term. The sound test lays its own tone and listens to the output while it moves the game's time
 * on.
 */
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>How graphs dress the scene, and the texts and sounds they give.</summary>
public class SceneNodeTests
{
    /// <summary>
    /// "look" names a sound slot and a tooltip in its static data, so showing it can change both;
    /// "moms" has neither. "tip" starts out with dad/name, which lets a test tell a changed term
    /// from a reset one.
    /// </summary>
    const string Assets = """
        { "look": { "type": "VisualsData", "_guid": "look", "_saveEvent": "channels/run", "_staticData": { "_soundSlot": "test/slot",
          "_tooltipTerm": "test/tip" } },
          "moms": { "type": "VisualsData", "_guid": "moms", "_saveEvent": "channels/run" },
          "here": { "type": "VisualId", "_guid": "here" }, "away": { "type": "VisualId", "_guid": "away" },
          "slot": { "type": "SoundSlot", "_guid": "slot", "_saveEvent": "channels/run" },
          "tip": { "type": "TooltipTerm", "_guid": "tip", "_saveEvent": "channels/run", "_initialTerm": "dad/name" },
          "tag": { "type": "TooltipTag", "_guid": "tag" },
          "tags": { "type": "TooltipTagData", "_allTags": ["test/tag"] } }
        """;

    static GraphGame Open(string nodes) => GraphGame.AtHome(nodes, files: [("assets/test.json", Assets)]);
    static VisualsData Look(string name) => GraphGame.Get<VisualsData>("test/" + name);

    [Fact]
    public void A_look_is_shown_with_its_sound_and_tooltip_until_it_is_hidden()
    {
        // "again" shows the same look but gives no sound and no term. IsVisualShownNode without a
        // _visualId asks whether anything is shown at all, with one whether it is that very look.
        using var game = Open("""
            { "id": "show", "type": "ShowVisualNode", "_visualsData": "test/look", "_visualId": "test/here",
              "_soundEvent": "event:/Shelter/CalendarLeaf", "_term": "mom/name", "to": "again" },
            { "id": "again", "type": "ShowVisualNode", "_visualsData": "test/look", "_visualId": "test/here", "to": "end" },
            { "id": "any", "type": "IsVisualShownNode", "_visualsData": "test/look" },
            { "id": "here", "type": "IsVisualShownNode", "_visualsData": "test/look", "_visualId": "test/here" },
            { "id": "away", "type": "IsVisualShownNode", "_visualsData": "test/look", "_visualId": "test/away" },
            { "id": "hide", "type": "HideVisualNode", "_visuals": "test/look", "to": "all" }, { "id": "all", "type": "HideAllVisualsNode",
              "to": "end" }
            """);
        Assert.False(game.Pull<bool>("any"));
        game.Run("show");
        Assert.True(game.Pull<bool>("any") && game.Pull<bool>("here") && !game.Pull<bool>("away"));
        // A second showing without them leaves sound and tooltip alone.
        Assert.Equal("event:/Shelter/CalendarLeaf", GraphGame.Get<SoundSlot>("test/slot").SoundEventName);
        Assert.Equal("mom/name", GraphGame.Get<TooltipTerm>("test/tip").Term.Term);
        // Both hiding nodes run in this chain, so the check that follows sees what they achieve
        // together.
        game.Run("hide");
        Assert.False(game.Pull<bool>("any"));

        // The tooltip names channels/run as its _saveEvent, so the reset of that channel reaches
        // it and brings back its _initialTerm.
        GraphGame.RunChannel.ResetGame();
        Assert.Equal("dad/name", GraphGame.Get<TooltipTerm>("test/tip").Term.Term);
    }

    [Fact]
    public void Only_the_living_are_shown()
    {
        // Each entry ties a member to a look of their own, so leaving out one member leaves that
        // look empty and the other filled.
        using var game = Open("""
            { "id": "show", "type": "ShowAllLiveCharacterVisualsNode", "to": "end", "_characterVisuals": [
                { "Character": "crew/dad", "VisualsData": "test/look", "VisualsId": "test/here" },
                { "Character": "crew/mom", "VisualsData": "test/moms", "VisualsId": "test/here" } ] }
            """);
        // The status must be there before the run, as the node judges who is alive when it is
        // reached.
        Shelter.Member("mom").RuntimeData.AddStatus(Shelter.Status("dead"));
        game.Run("show");
        Assert.Same(GraphGame.Get<VisualId>("test/here"), Look("look").RuntimeData.VisualToDisplay);
        Assert.Null(Look("moms").RuntimeData.VisualToDisplay);
    }

    [Fact]
    public void Tooltips_titles_and_slots_change_by_the_graph()
    {
        // The same tag is switched off twice on purpose, to show that the repetition is not
        // announced. "on" leaves out _valueToSet, which makes it false and lifts the filter.
        using var game = Open("""
            { "id": "off", "type": "FilterTooltipTagNode", "_tooltipTag": "test/tag", "_valueToSet": true, "to": "off2" },
            { "id": "off2", "type": "FilterTooltipTagNode", "_tooltipTag": "test/tag", "_valueToSet": true, "to": "tip" },
            { "id": "tip", "type": "SetTooltipTermNode", "_tooltipTerm": "test/tip", "_valueToSet": "mom/name", "to": "slot" },
            { "id": "slot", "type": "SetSoundSlotEventNode", "_soundSlot": "test/slot", "_eventToSet": "event:/Shelter/CalendarLeaf",
              "to": "title" },
            { "id": "title", "type": "SetDayTitleNode", "_valueToSet": "Day/last", "to": "end" },
            { "id": "on", "type": "FilterTooltipTagNode", "_tooltipTag": "test/tag", "to": "end" },
            { "id": "day", "type": "GetCurrentDayNode" }
            """);
        var tags = TooltipTagManager.Instance!.TagData!;
        int told = 0;
        // Registered before the run, so that the count covers every change the graph makes.
        tags.Register(() => told++);
        game.Run("off");
        // One tag and one call, although two nodes asked for the filter.
        Assert.Equal(("tag", 1), (string.Join(' ', tags.CurrentFilteredTags), told));
        Assert.Equal("mom/name", GraphGame.Get<TooltipTerm>("test/tip").Term.Term);
        Assert.Equal("event:/Shelter/CalendarLeaf", GraphGame.Get<SoundSlot>("test/slot").SoundEventName);
        Assert.Equal("Day/last", EndOfDayManager.Instance!.DayTitle.Term);
        game.Run("on");
        // Lifting the filter is a change again, hence the second call.
        Assert.Equal((0, 2), (tags.CurrentFilteredTags.Count, told));
        // A new game starts on day 1, not 0.
        Assert.Equal(1, game.Pull<int>("day"));
    }

    [Fact]
    public void A_sound_begins_at_once_or_after_some_seconds_of_the_game()
    {
        const string tone = """
            { "event:/tone": { "bus": "bus:/Master/SFX", "play": [{ "length": 0.1, "layers": [{ "source": "sine", "pitch": 220 }] }] } }
            """;
        // The tone lasts 0.1 seconds, so it is over within the 0.2 that follow the first run and
        // cannot spill into the silence checked later.
        using var game = GraphGame.AtHome("""
            { "id": "now", "type": "PlaySoundNode", "_event": "event:/tone", "to": "end" },
            { "id": "later", "type": "PlaySoundNodeV2", "_event": "event:/tone", "_offset": 1, "_offsetCheck": true, "to": "end" }
            """, files: [("sounds/test.json", tone)]);
        var heard = game.Game.Listen();
        game.Run("now");
        game.Game.Run(0.2f);
        Assert.True(heard.Peak() > 0);
        // Drops what was heard so far; otherwise the first tone would still count in the peak.
        heard.Forget();

        game.Run("later");
        // While the scale is 0, two seconds go by without counting towards the offset. A delay
        // kept in real time would have let the tone sound here.
        Clock.Scale = 0;
        game.Game.Run(2);
        Clock.Scale = 1;
        // 0.9 seconds of game time stay short of the offset of 1, and the next 0.3 carry it past.
        game.Game.Run(0.9f);
        Assert.Equal(0, heard.Peak());
        game.Game.Run(0.3f);
        Assert.True(heard.Peak() > 0);
    }

    [Fact]
    public void Of_several_texts_each_is_drawn_equally_often()
    {
        using var game = Open("""
            { "id": "a", "type": "GetTextNode", "_text": "dad/name", "to": "any" }, { "id": "b", "type": "GetTextNode", "_text": "mom/name",
              "to": "any" },
            { "id": "c", "type": "GetTextNode", "_text": "son/name", "to": "any" }, { "id": "any", "type": "GetRandomTextNode" }
            """);
        // Three texts lead there and the node has four inputs: a graph read from a file keeps one
        // free place at the end.
        Assert.Equal(4, game.Node("any").Inputs.Count);
        var drawn = Enumerable.Range(0, 3000).CountBy(_ => game.Pull<LocalizedText>("any").Term).ToDictionary();
        Assert.Equal(["dad/name", "mom/name", "son/name"], drawn.Keys.Order());
        // 1000 draws are expected for each text. The margin of 100 is nearly four standard
        // deviations, wide enough for chance and too narrow for a lopsided draw.
        Assert.All(drawn.Values, times => Assert.InRange(times, 900, 1100));
    }

    /// <summary>The last place is never drawn; only graph files keep one free for that.</summary>
    [Fact]
    public void Laid_in_code_the_last_text_is_never_drawn()
    {
        using var game = Open(
            """{ "id": "a", "type": "GetTextNode", "_text": "dad/name" }, { "id": "b", "type": "GetTextNode", "_text": "mom/name" }""");
        // Made outside a graph file, the node has no inputs until LayKnobs is called, and both of
        // its places are then taken by texts.
        var any = new GetRandomTextNode();
        any.LayKnobs();
        game.Node("a").Outputs[0].Connect(any.Inputs[0]);
        game.Node("b").Outputs[0].Connect(any.Inputs[1]);
        // Fifty pulls that all give the first text: a fair draw between two would do that about
        // once in 2 to the power of 50.
        for (int i = 0; i < 50; i++)
            Assert.Equal("dad/name", any.GetValueWithErrorHandling<LocalizedText>(0, GraphGame.Get<SurvivalEvent>("test")).Term);
    }

    [Theory]
    [InlineData("GetSoundSlotForCharacterNode", "No character provided for Get Sound Slot For Character Node!")]
    [InlineData("GetIconTermForActionConditionNode", "Action Condition has not been set.")]
    public void What_is_missing_is_named(string type, string sentence)
    {
        using var game = Open($$"""{ "id": "node", "type": "{{type}}" }""");
        // The sentence belongs to the inner exception. Pulling an object leaves the type open, so
        // the failure comes from the missing input and not from a mismatched type.
        Assert.Equal(sentence, Assert.Throws<TolvaneNodeExecutionException>(() => game.Pull<object>("node")).InnerException!.Message);
    }
}
