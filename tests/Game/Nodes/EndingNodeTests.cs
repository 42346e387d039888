/*
 * Runs small graphs written as JSON in a test game and checks how an ending comes about. One side
 * is the EndGameCanvas, whose Run is stepped by hand and writes texts into the controllers of
 * EndOfGameViewManager; the other is an event graph, which stores the chosen canvases, texts and
 * flags in the run's data. The tests share Texts and Files as their ground. They read the outcome
 * through GraphGame.Get and the managers' instances, before the game opened by the test is
 * disposed.
 */
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>How events end the run, and how an ending is written.</summary>
public class EndingNodeTests
{
    /// <summary>
    /// Number places are filled in the order in which nodes lead to Var. A plain {[1]} prints its
    /// number, while {[0|no/yes]} takes it as an index counted from zero, so true arrives as 1 and
    /// prints "yes".
    /// </summary>
    const string Texts = """
        { "slide/who": "{[CHARACTER_NAME]} and the {[ITEM_NAME]}: {[0|no/yes]}, {[1]}, {[2]}, {[3]}.", "slide/plain": "Nothing but {[0]}." }
        """;

    /// <summary>
    /// Path and content of the files laid into the game. The slide canvas has no nodes because the
    /// event tests merely refer to it. A canvas writes to "here"; "saved" is the text that an event
    /// sets.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("texts/English/slide.json", Texts),
        ("assets/slide.json", """
            { "here": { "type": "EndGameTextId", "_id": "txt_story" }, "saved": { "type": "DynamicEndGameText", "_guid": "saved",
              "_saveEvent": "channels/run" } }
            """),
        ("graphs/slide.json", """{ "type": "EndGameCanvas", "_guid": "slide", "nodes": [] }"""),
    ];

    /// <summary>
    /// Looked up anew at each read, so it gives the text as it stands at that moment. It needs a
    /// game opened with Files, which declare slide/here.
    /// </summary>
    static string Here => EndOfGameViewManager.Instance!.TextControllers[GraphGame.Get<EndGameTextId>("slide/here")].Text;

    [Fact]
    public void A_slide_speaks_of_a_member_an_item_and_any_number_of_values()
    {
        // Both text nodes write to slide/here, so the second text has to replace the first. The
        // four value nodes lead to who.Var in the order yes, seven, choice, half, which makes them
        // the values 0 to 3.
        using var game = GraphGame.AtHome("""
            { "id": "start", "type": "StartNode", "to": "plain" },
            { "id": "plain", "type": "DisplayEndGameTextNode", "_textId": "slide/here", "_text": "slide/plain", "to": "who" },
            { "id": "yes", "type": "BoolNode", "_value": true, "to": "who.Var" },
            { "id": "seven", "type": "IntNode", "_value": 7, "to": "who.Var" },
            { "id": "choice", "type": "DisplayYesNoNode", "to": "who.Var" },
            { "id": "half", "type": "FloatNode", "_value": 0.5, "to": "who.Var" },
            { "id": "who", "type": "DisplayEndGameTextNode", "_textId": "slide/here", "_text": "slide/who", "_character": "crew/mom",
              "_item": "items/item_rope", "to": "end" }
            """, "\"type\": \"EndGameCanvas\", \"_guid\": \"test\"", Files);
        var run = GraphGame.Get<EndGameCanvas>("test").Run();
        // False at the first step means that the whole canvas has run without a pause, so the text
        // read next is the final one.
        Assert.False(run.MoveNext());
        // True picks "yes", 7 stays 7, the yes/no choice without an answer gives 0, and the float
        // 0.5 is not taken and leaves -1 in its place.
        Assert.Equal($"{Shelter.Member("mom").StaticData.Name.Text} and the {Murrel.Texts.Get("item_rope/name")}: yes, 7, 0, -1.", Here);
        game.ExpectError("Error in DisplayTextNode - wrong connection!!!");
    }

    [Fact]
    public void An_ending_without_a_beginning_fails_with_its_name()
    {
        using var game = GraphGame.AtHome("", "\"type\": \"EndGameCanvas\", \"_guid\": \"test\"");
        // The stepping belongs inside the lambda: a lazy enumerator does nothing, and so throws
        // nothing, until MoveNext.
        Assert.Equal("Node of id: GE_StartNode, was not found on canvas: test.",
            Assert.Throws<NodeNotFoundException>(() => GraphGame.Get<EndGameCanvas>("test").Run().MoveNext()).Message);
    }

    [Fact]
    public void An_event_chooses_the_ending_and_ends_the_run()
    {
        // The order of the chain matters for the slides: "nobody" leaves out _valueToSet and so
        // clears the flag of the whole crew, then "mom" sets hers. The other way round, no one
        // would be left. "finished" stands outside the chain and is pulled for its values.
        using var game = GraphGame.AtHome("""
            { "id": "quest", "type": "SetQuestSummaryNode", "_endGameCanvas": "slide", "to": "fate" },
            { "id": "fate", "type": "SetCaptainsFateNode", "_endGameCanvas": "slide", "to": "session" },
            { "id": "session", "type": "SetSessionSummaryNode", "_endGameCanvas": "slide", "to": "text" },
            { "id": "text", "type": "SetEndGameTextNode", "_endgameText": "slide/saved", "_text": "slide/plain", "to": "nobody" },
            { "id": "nobody", "type": "SetDisplaysSlideInEndingNode", "_setForAll": true, "to": "mom" },
            { "id": "mom", "type": "SetDisplaysSlideInEndingNode", "_character": "crew/mom", "_valueToSet": true, "to": "landed" },
            { "id": "landed", "type": "SetPlanetLandingAnimationNode", "_showAnimation": false, "to": "over" },
            { "id": "over", "type": "EndGameNode", "_result": true, "to": "end" },
            { "id": "finished", "type": "IsGameFinishedNode" }
            """, files: Files);
        // Pulled before the run as well, so that the true at the end must come from the chain.
        Assert.False(game.Pull<bool>("finished", "Is Finished"));
        game.Run("quest");
        var ending = GraphGame.Get<EndGameData>("run/ending").RuntimeData;
        var slide = GraphGame.Get<EndGameCanvas>("slide");
        Assert.Equal([slide, slide, slide], [ending.MainQuestSummary!, ending.CaptainsFate!, ending.SessionSummary!]);
        // The data keeps the key of the text, not its wording.
        Assert.Equal("slide/plain", GraphGame.Get<DynamicEndGameText>("slide/saved").RuntimeData.RuntimeValue.Term);
        Assert.Equal("mom", string.Join(' ', Shelter.Crew.CharactersInGame.Where(one => one.RuntimeData.ShowsEndOfGameSlide)));
        // The landing is recorded although _showAnimation is false.
        Assert.True(GraphGame.Get<SurvivalData>("run/day").LandedOnPlanet);
        Assert.True(game.Pull<bool>("finished", "Is Finished") && game.Pull<bool>("finished", "Is Won"));
    }

    /// <summary>Whether a node has done its work by the time it misses a way on.</summary>
    [Theory]
    [InlineData("\"type\": \"EndGameNode\"", false)]
    [InlineData("\"type\": \"SetQuestSummaryNode\", \"_endGameCanvas\": \"slide\"", false)]
    [InlineData("\"type\": \"SetDisplaysSlideInEndingNode\", \"_character\": \"crew/mom\"", true)]
    [InlineData("\"type\": \"AddGoalNode\", \"_goal\": \"goal\"", false)]
    [InlineData("\"type\": \"ShowVisualNode\", \"_visualsData\": \"test/look\", \"_visualId\": \"test/id\"", true)]
    [InlineData("\"type\": \"SetDayTitleNode\", \"_valueToSet\": \"slide/plain\"", true)]
    public void Without_a_way_on_some_nodes_act_first(string node, bool acts)
    {
        // The node has no "to", so running it must throw. The look is laid for each row, whatever
        // node it tests, because State reads test/look every time.
        using var game = GraphGame.AtHome($$"""{ "id": "node", {{node}} }""", files:
        [
            .. Files, ("graphs/goal.json", """{ "type": "Goal", "_guid": "goal", "_saveEvent": "channels/run", "nodes": [] }"""),
            ("assets/test.json", """
                { "look": { "type": "VisualsData", "_guid": "look", "_saveEvent": "channels/run" },
                  "id": { "type": "VisualId", "_guid": "id" } }
                """),
        ]);
        // The exception is the same in both kinds of row; what tells them apart is the state
        // before and after. SetDayTitleNode, for one, changes the title and then throws, while
        // EndGameNode throws with ShouldEndGame as it was.
        string before = State();
        Assert.Throws<TolvaneNodeExecutionException>(() => game.Run("node"));
        Assert.Equal(acts, State() != before);
    }

    /// <summary>
    /// One piece for each thing the tested nodes can change. A new row whose effect is missing here
    /// would look as if its node had not acted. Mom's flag has to start as true, since the node of
    /// her row sets it to false.
    /// </summary>
    static string State()
    {
        var ending = GraphGame.Get<EndGameData>("run/ending").RuntimeData;
        return $"{ending.ShouldEndGame} {ending.MainQuestSummary != null} {Shelter.Member("mom").RuntimeData.ShowsEndOfGameSlide} "
            + $"{GoalManager.Instance!.ActiveGoals.Count} "
            + $"{GraphGame.Get<VisualsData>("test/look").RuntimeData.VisualToDisplay != null} {EndOfDayManager.Instance!.DayTitle.Term}";
    }
}
