/*
 * Covers the entry and answer nodes of events when parameters are missing, empty or doubled, and
 * when an answer comes twice or from the wrong place. Each test writes a small graph as JSON,
 * opens it through GraphGame and runs either the whole event or one node by its id. Errors raised
 * inside a node arrive wrapped in TolvaneNodeExecutionException, so the tests look at its message
 * or its inner exception.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

/// <summary>Where events begin and come to an answer, when something is missing or comes twice.</summary>
public class EntryNodeTests
{
    /// <summary>
    /// The two graphs share their nodes and differ in the parameter: one declares it without a
    /// character, the other not at all. Each case has its own message.
    /// </summary>
    [Fact]
    public void A_status_event_needs_to_know_whom_it_is_about()
    {
        const string Nodes = """{ "id": "s", "type": "OnStatusNode", "to": { "On Expedition": "end", "Normal": "end" } }""";
        using var graph = GraphGame.Open(false,
            ("graphs/nobody.json", $$"""
                { "type": "SystemStatusEvent", "_guid": "nobody", "_characterParameters": [{ "Name": "StatusCharacter" }],
                  "nodes": [ {{Nodes}} ] }
                """),
            ("graphs/unasked.json", $$"""{ "type": "SystemStatusEvent", "_guid": "unasked", "nodes": [ {{Nodes}} ] }"""));

        Assert.Contains("This Status Event parameter: StatusCharacter is empty.",
            Assert.Throws<TolvaneNodeExecutionException>(GraphGame.Get<TolvaneEvent>("nobody").Run).Message);
        Assert.Contains("There is no parameter named StatusCharacter in TolvaneEvent unasked",
            Assert.Throws<TolvaneNodeExecutionException>(GraphGame.Get<TolvaneEvent>("unasked").Run).Message);
    }

    /// <summary>
    /// Reading gives the first Guest, the father, while writing changes both entries, so they agree
    /// afterwards.
    /// </summary>
    [Fact]
    public void Parameters_of_one_name_are_set_together_and_the_first_is_read()
    {
        using var graph = GraphGame.Nodes("", """
            "type": "SurvivalEvent", "_guid": "test", "_characterParameters": [{ "Name": "Guest", "Character": "crew/dad" },
              { "Name": "Guest", "Character": "crew/mom" }],
            "_itemParameters": [{ "Name": "Gift", "Item": "items/item_kettle" }]
            """);
        var day = GraphGame.Get<SurvivalEvent>("test");

        Assert.Equal(("dad", "item_kettle"),
            (day.GetCharacterParameterByName("Guest")!.ID, day.GetItemParameterByName("Gift")!.BaseStaticData.ItemId));
        day.SetCharacterParameterByName("Guest", GraphGame.Get<Character>("crew/son"));
        Assert.All(day.CharacterParameters, p => Assert.Equal("son", p.Character!.ID));
        // Names are compared with regard to case.
        Assert.Equal((true, false), (day.ContainsParameter("Gift"), day.ContainsParameter("guest")));
        // Guest exists, but as a character. Setting an item looks among the item parameters and
        // throws.
        Assert.Throws<TolvaneEventParameterNotFoundException>(() => day.SetItemParameterByName("Guest", null));
    }

    [Fact]
    public void The_first_decision_on_a_return_counts()
    {
        using var graph = GraphGame.Nodes("""{ "id": "back?", "type": "EndCharacterReturnEvaluationNode" }""",
            "\"type\": \"ExpeditionEvent\", \"_guid\": \"test\"");
        var dad = GraphGame.Get<Character>("crew/dad");
        GraphGame.Traveller = dad;
        var trip = GraphGame.Get<ExpeditionEvent>("test");

        // Missing at the first evaluation means not returned. The status is then taken away and
        // the node run again, yet the answer stays.
        dad.RuntimeData.AddStatus(GraphGame.Get<CharacterStatus>("crew/status_missing"));
        graph.Run("back?");
        Assert.Equal((true, false), (trip.ReturnEvaluated, trip.CharacterReturned));
        dad.RuntimeData.RemoveStatus(GraphGame.Get<CharacterStatus>("crew/status_missing"));
        graph.Run("back?");
        Assert.False(trip.CharacterReturned);
    }

    /// <summary>
    /// The node that sets a result sits in the helper's graph, which is a NodeFunction and no
    /// ConditionEvent. The cast fails, and the caller's Result is still true.
    /// </summary>
    [Fact]
    public void A_function_cannot_answer_for_the_condition_that_calls_it()
    {
        using var graph = GraphGame.Nodes("""{ "id": "call", "type": "ExecuteFunctionNode", "_nodeFunction": "helper", "to": "end" }""",
            "\"type\": \"ConditionEvent\", \"_guid\": \"test\"",
            ("graphs/helper.json", """
                { "type": "NodeFunction", "_guid": "helper", "nodes": [ { "id": "s", "type": "StartNode", "to": "no" },
                  { "id": "no", "type": "SetConditionResultNode" } ] }
                """));

        Assert.IsType<InvalidCastException>(Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("call")).InnerException);
        Assert.True(GraphGame.Get<ConditionEvent>("test").Result);
    }
}
