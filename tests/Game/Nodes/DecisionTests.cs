/*
 * Tests the nodes that receive a player's decision: which output they take, whether the event
 * counts as a success, and what goes into the statistics. Open sets up a survival event with dad
 * and mom in the shelter and an AnswerNode that leads to a node called "result", which each graph
 * must supply. Answer stores a decision and runs that node. The outputs lead to nodes from Says
 * that log their own id, so the last log entry names the way taken.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class DecisionTests
{
    const string People = """
        { "objects": [ { "name": "People", "components": [
            { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" } ] } ] }
        """;

    /// <summary>
    /// The id doubles as the logged text, so graph.Log.Last() tells which output was followed.
    /// </summary>
    static string Says(string id) => $$"""{ "id": "{{id}}", "type": "DebugLogNode", "_textInput": "{{id}}", "to": "end" }""";

    /// <summary>A survival event with an answer that leads to <c>result</c>; the family is in the shelter.</summary>
    static GraphGame Open(string nodes)
    {
        var graph = GraphGame.Nodes($$"""{ "id": "answer", "type": "AnswerNode", "to": "result" }, {{nodes}}""",
            files: ("scenes/People.json", People));
        // Dad is added first; the attribute test expects him to be recorded as the captain.
        foreach (string id in new[] { "dad", "mom" }) GraphGame.Get<CharacterList>("run/crew").AddCharToList(Member(id));
        EndOfDayManager.Instance = new() { Data = new() };
        Scenes.Add("People");
        // Gives the added scene one frame, so that its CharacterManager is in place before a node
        // asks for it.
        Engine.Current.Tick(1 / 60.0);
        return graph;
    }

    static Character Member(string id) => GraphGame.Get<Character>("crew/" + id);
    static SurvivalEvent Event => GraphGame.Get<SurvivalEvent>("test");

    static void Answer(GraphGame graph, PlayerDecision answer)
    {
        ((AnswerNode)graph.Node("answer")).Answer = answer;
        // An exception thrown by the node or further along its way comes out of this call, so
        // failing answers are wrapped in Assert.Throws.
        graph.Run("result");
    }

    [Fact]
    public void A_yes_is_a_success_and_is_counted_when_its_way_has_been_gone()
    {
        // The "No" output leads to a ForeachNode without a list, which throws, so that way is
        // never completed.
        using var graph = Open($$"""
            { "id": "result", "type": "GetYesNoResultNode", "to": { "Yes": "yes", "No": "fails" } },
            {{Says("yes")}}, { "id": "fails", "type": "ForeachNode", "to": { "Loop": "yes", "End Loop": "end" } }
            """);

        Answer(graph, new PlayerYesNoDecision { Result = true });
        Assert.Equal("yes", graph.Log.Last());
        Assert.True(Event.WasEventSuccessful);
        Assert.True(Assert.Single(StatsManager.Instance!.YesNoDecisionStatsEntries).YesDecision);

        // A new decision has Result false and takes the failing way. The event is already marked
        // as no success by then, but the entry is written only after the way is done, so the count
        // stays at one.
        Assert.Throws<TolvaneNodeExecutionException>(() => Answer(graph, new PlayerYesNoDecision()));
        Assert.False(Event.WasEventSuccessful);
        Assert.Single(StatsManager.Instance.YesNoDecisionStatsEntries);
    }

    [Fact]
    public void A_record_of_another_kind_is_refused_before_anything_changes()
    {
        using var graph = Open($$"""
            { "id": "result", "type": "GetSpriteResultNode", "to": { "Choice 1": "first" } }, {{Says("first")}}
            """);
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => Answer(graph, new PlayerYesNoDecision()));
        Assert.Equal("Wrong decision type!. Expected decision type was: PlayerSpriteDecision, found: PlayerYesNoDecision.",
            failure.InnerException!.Message);
        // The event starts out as successful and a "no" would have cleared that. It is still true,
        // so the kind is checked before the flag is touched.
        Assert.True(Event.WasEventSuccessful);
    }

    [Theory]
    [InlineData(2, "third", true)]
    [InlineData(-1, "none", false)]
    public void A_picture_leads_to_its_output(int number, string way, bool successful)
    {
        using var graph = Open($$"""
            { "id": "result", "type": "GetSpriteResultNode", "to": { "Choice 3": "third", "No Choice": "none" } }, {{Says("third")}},
              {{Says("none")}}
            """);
        // The number counts from 0: 2 leads to "Choice 3". A value of -1 means that nothing was
        // picked and leads to "No Choice".
        Answer(graph, new PlayerSpriteDecision { ChoosenNumber = number });
        Assert.Equal((way, successful), (graph.Log.Last(), Event.WasEventSuccessful));
    }

    [Theory]
    [InlineData("GetCharacterResultNode", "mom", "mom")]
    [InlineData("GetCharacterResultNode", null, "place")]
    [InlineData("QmGetCharacterResultNode", null, "nobody")]
    public void A_member_leads_to_their_output_and_nobody_to_the_first_empty_place(string type, string? chosen, string way)
    {
        // Only the Qm node is linked through "No Choice". The other kind has to send an empty
        // answer through a place that has no member.
        string nobody = type.StartsWith("Qm", StringComparison.Ordinal) ? ", \"No Choice\": \"nobody\"" : "";
        using var graph = Open($$"""
            { "id": "result", "type": "{{type}}", "_character1": "crew/dad", "_character3": "crew/mom",
              "to": { "Character 1": "dad", "Character 2": "place", "Character 3": "mom" {{nobody}} } },
            {{Says("dad")}}, {{Says("mom")}}, {{Says("place")}}, {{Says("nobody")}}
            """);
        Answer(graph, new PlayerCharacterDecision { Result = chosen is null ? null : Member(chosen) });
        // Places 1 and 3 are filled, so without a choice the first empty place is "Character 2",
        // which logs "place".
        Assert.Equal((way, chosen is not null), (graph.Log.Last(), Event.WasEventSuccessful));
    }

    [Fact]
    public void Where_a_list_ends_its_places_are_empty()
    {
        using var graph = Open($$"""
            { "id": "crew", "type": "MembersNode", "to": "result" },
            { "id": "result", "type": "GetCharacterResultListNode", "to": { "Character 1": "dad", "Character 3": "nobody" } },
              {{Says("dad")}}, {{Says("nobody")}}
            """);
        Answer(graph, new PlayerCharacterDecision());
        // The list holds dad and mom, so place 3 is the first one past its end and takes the empty
        // answer.
        Assert.Equal(("nobody", false), (graph.Log.Last(), Event.WasEventSuccessful));

        // Son is not on the list. An unknown member is an error and is not treated as an empty
        // answer.
        var stranger = new PlayerCharacterDecision { Result = Member("son") };
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => Answer(graph, stranger));
        Assert.IsType<WrongDecisionConnectionExcpetion>(failure.InnerException);
    }

    [Theory]
    [InlineData(0.5, true)]
    [InlineData(0.51, false)]
    public void An_attribute_is_tested_and_recorded_as_the_captains(double draw, bool passed)
    {
        using var graph = Open($$"""
            { "id": "result", "type": "GetAttributeResultNode", "_attribute1": "crew/attr_agl", "_attribute2": "crew/attr_str",
              "_successModifier": 0.5,
              "to": { "Attribute 2": "strength" } }, {{Says("strength")}}
            """);
        Dice.Script(draw);
        Answer(graph, new PlayerAttributeDecision { Result = GraphGame.Get<CharacterAttribute>("crew/attr_str") });

        // The way follows the attribute that was chosen, not the outcome, so it is "strength" in
        // both rows. Passing or failing shows only in the event and in the "Success" output.
        Assert.Equal("strength", graph.Log.Last());
        // The limit is included: a draw of 0.5 passes and 0.51 does not.
        Assert.Equal((passed, passed), (Event.WasEventSuccessful, graph.Pull<bool>("result", "Success")));
        var entry = Assert.Single(StatsManager.Instance!.TestStatsEntries);
        Assert.Equal((false, true, "dad", "attr_str", passed),
            (entry.IsCrewTest, entry.IsCaptain, entry.TestedCharacterId, entry.TestedAttributeId, entry.IsPassed));
    }

    [Fact]
    public void The_draw_comes_before_the_modifier_is_asked()
    {
        // "result" plays no part in this test. It is there because Open links the answer node to a
        // node of that name.
        using var graph = Open($$"""
            { "id": "modifier", "type": "GetRandomValueNode", "_type": "FLOAT", "_maxFloat": 1, "to": "test" },
            { "id": "test", "type": "TestAttributeNode", "_attribute": "crew/attr_int", "_character": "crew/mom",
              "to": { "Success": "passed", "Failure": "failed" } },
            {{Says("passed")}}, {{Says("failed")}}, { "id": "result", "type": "GetYesNoResultNode" }
            """);
        // The test takes the first number and the modifier the second, so 0.75 + 0.125 = 0.875,
        // and a draw of 0.875 just passes. In the other order, 0.125 against 0.75 + 0.875 would
        // pass too, so only the log line below proves which came first.
        Dice.Script(0.875, 0.125);
        graph.Run("test");
        Assert.Equal("passed", graph.Log.Last());
        Assert.Contains("Mode: mom | Original Value: 0.75 | Modifier: 0.125 | Value: 0.875 | Random: 0.875 | Result: True", graph.Log);
    }
}

/// <summary>Gives a list of two members.</summary>
[Node("Test_Members", "Members")]
public class MembersNode : CharacterNode
{
    protected override void Create() => CreateOutput("Members", "CharacterList");

    /// <summary>
    /// Read from the manager at each pull, so the graph needs the People scene that Open adds;
    /// without a manager this throws.
    /// </summary>
    protected override KnobValue GetValue(int output) => KnobValue.Of(CharacterManager.Instance!.GetCharacterList().CharactersInGame);
}
