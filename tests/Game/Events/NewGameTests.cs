/*
 * Plays a graph, resets the run channel and checks that nodes, functions and decisions have
 * dropped what they held. The first test fills a loop node, a call node and a function, and plays
 * again after the reset to show that the wiring still works. The second follows one yes/no
 * decision from unasked to answered to reset.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

public class NewGameTests
{
    [Fact]
    public void A_new_game_remembers_nothing_of_the_last_one()
    {
        // The call hangs on "End Loop", so a single run of each leaves something in three places:
        // the loop's Element, the call node's Same, and the function's own input and output.
        using var graph = GraphGame.Nodes("""
            { "id": "list", "type": "GetVariableNode", "_variable": "test/list", "to": "each" },
            { "id": "each", "type": "ForeachNode", "to": { "Loop": "end", "End Loop": "twice" } },
            { "id": "four", "type": "IntNode", "_value": 4, "to": "twice.Amount" },
            { "id": "twice", "type": "ExecuteFunctionNode", "_nodeFunction": "same", "to": { "Out": "end" } }
            """, files: [
                ("assets/test.json",
                    """{ "list": { "type": "GlobalListVariable", "_guid": "test_list", "_saveEvent": "channels/run" } }"""),
                ("graphs/same.json", """
                    { "type": "NodeFunction", "_inputs": [{ "_connectionName": "Amount" }], "_outputs": [{ "_connectionName": "Same" }],
                      "nodes": [
                      { "id": "start", "type": "StartNode", "to": "set" },
                      { "id": "get", "type": "GetInputValueNode", "_inputDefinition": { "_connectionName": "Amount" }, "to": "set" },
                      { "id": "set", "type": "SetOutputValueNode", "_outputDefinition": { "_connectionName": "Same" }, "to": "end" } ] }
                    """)]);
        var dad = GraphGame.Get<Character>("crew/dad");
        var same = GraphGame.Get<NodeFunction>("same");

        void Play()
        {
            // The list is set anew for each play, so the second one does not depend on what the
            // reset leaves in the variable.
            GraphGame.Get<GlobalListVariable>("test/list").SetValue(new List<object?> { dad });
            graph.Run("each");
            Assert.Same(dad, graph.Pull<Character>("each", "Element"));
            Assert.Equal((4, 4), (graph.Pull<int>("twice", "Same"), (int)same.GetOutputValue("Same")!));
        }

        Play();
        GraphGame.RunChannel.ResetGame();
        Assert.Null(graph.Pull<Character>("each", "Element"));
        // The call node throws as if it had never run, while the function asset answers null for
        // its output and input.
        Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<int>("twice", "Same"));
        Assert.Null(same.GetOutputValue("Same"));
        Assert.Null(same.GetInputValue("Amount"));
        // What is written and connected stays.
        Play();
    }

    [Fact]
    public void An_answer_of_the_last_game_counts_for_nothing()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "ask", "type": "OnActionNode", "to": "look?" }, { "id": "look?", "type": "DisplayYesNoNode", "to": "answer" },
            { "id": "answer", "type": "GetYesNoResultNode", "to": { "Yes": "end", "No": "end" } }
            """);
        var decision = graph.Pull<PlayerYesNoDecision>("look?");
        Assert.False(decision.WasChosen);

        graph.Run("ask");
        var row = GraphGame.NewRow();
        row.SetYesNoCards(null, null);
        Assert.False(graph.Pull<PlayerYesNoDecision>("look?").Result);
        row.SetCurrentChoice(row.ChoiceCards[2]);
        // Card 2 is yes and card 3 is no. The tuple is worked out from left to right, so
        // ChoosenNumber is read after the pull.
        Assert.Equal((true, 1), (graph.Pull<PlayerYesNoDecision>("look?").Result, decision.ChoosenNumber));
        row.SetCurrentChoice(row.ChoiceCards[3]);
        Assert.Equal((false, 0), (graph.Pull<PlayerYesNoDecision>("look?").Result, decision.ChoosenNumber));
        row.ChoiceCards[3].SetCurrentChoiceType(GraphGame.Get<Character>("crew/dad"));
        Assert.IsType<ArgumentOutOfRangeException>(
            Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<object>("look?")).InnerException);

        GraphGame.RunChannel.ResetGame();
        // The reset clears the decision but does not replace it, so a reference held from the last
        // game stays the current one.
        Assert.Same(decision, graph.Pull<PlayerYesNoDecision>("look?"));
        Assert.False(graph.Pull<PlayerYesNoDecision>("look?").WasChosen);
    }
}
