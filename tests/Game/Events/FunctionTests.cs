/*
 * Runs small JSON graphs that call NodeFunction graphs and checks outputs, log and exceptions. A
 * function is one shared asset: an ExecuteFunctionNode hands it inputs, runs it and keeps the
 * outputs for itself, while GetOutputValue reads what the latest run left in the asset. Character
 * parameters belong to events, so a function needs the event that began the calls; without a
 * caller it falls back on the presenter's RuntimeEvent.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

/// <summary>Graphs that call graphs: what is handed over, and for whom the called one runs.</summary>
public class FunctionTests
{
    /// <summary>
    /// Amount is wired to sum two times, so Total is double the input. Lookups use the file name
    /// "twice", while error messages show _functionName, "Twice".
    /// </summary>
    const string Twice = """
        { "type": "NodeFunction", "_functionName": "Twice",
          "_inputs": [{ "_connectionName": "Amount", "_connectionTypeId": "Int" }], "_outputs": [{ "_connectionName": "Total" }], "nodes": [
          { "id": "start", "type": "StartNode", "to": "set" },
          { "id": "amount", "type": "GetInputValueNode", "_inputDefinition": { "_connectionName": "Amount" }, "to": ["sum", "sum"] },
          { "id": "sum", "type": "AddNode", "to": "set" },
          { "id": "set", "type": "SetOutputValueNode", "_outputDefinition": { "_connectionName": "Total" }, "to": "end" } ] }
        """;

    [Fact]
    public void Each_call_keeps_what_it_was_given_back()
    {
        // One run of p goes on to q through Out, so the same function works with 4 and then with
        // 5.
        using var graph = GraphGame.Nodes("""
            { "id": "four", "type": "IntNode", "_value": 4, "to": "p.Amount" },
            { "id": "five", "type": "IntNode", "_value": 5, "to": "q.Amount" },
            { "id": "p", "type": "ExecuteFunctionNode", "_nodeFunction": "twice", "to": { "Out": "q" } },
            { "id": "q", "type": "ExecuteFunctionNode", "_nodeFunction": "twice", "to": { "Out": "end" } },
            { "id": "unfed", "type": "ExecuteFunctionNode", "_nodeFunction": "twice", "to": { "Out": "end" } },
            { "id": "again", "type": "ExecuteFunctionOnlyNode", "_nodeFunction": "twice", "to": "end" }
            """, files: ("graphs/twice.json", Twice));

        Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<int>("p", "Total"));
        graph.Run("p");
        // p still gives 4 + 4 = 8 after q made the shared function work out 5 + 5 = 10, so the
        // results must be held by the calling nodes.
        Assert.Equal((8, 10), (graph.Pull<int>("p", "Total"), graph.Pull<int>("q", "Total")));

        var twice = GraphGame.Get<NodeFunction>("twice");
        // Nothing feeds this node, so the function still has the 5 from q and its own Total reads
        // 10.
        graph.Run("again");
        Assert.Equal(10, twice.GetOutputValue("Total"));
        // An ExecuteFunctionNode with an unconnected Int input hands over 0, not the 5 left from
        // q.
        graph.Run("unfed");
        Assert.Equal(0, graph.Pull<int>("unfed", "Total"));

        // Setting an undeclared input passes without an exception; reading it throws.
        twice.SetInputValue("Price", 3);
        Assert.Equal("Function input Price was not found in function Twice",
            Assert.Throws<KeyNotFoundException>(() => twice.GetInputValue("Price")).Message);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_function_runs_for_the_event_that_began_the_calls(bool callsItself)
    {
        // The same node goes into f and g. Event s casts dad as Guest and event shown casts mom,
        // so the logged name tells for which event a function ran.
        const string Guest = """{ "id": "guest", "type": "GetCharacterParameterNode", "_name": "Guest", "to": "read" }""";
        const string Event = """
            { "type": "SurvivalEvent", "_guid": "NAME", "_characterParameters": [{ "Name": "Guest", "Character": "crew/WHO" }],
              "nodes": [ NODES ] }
            """;
        // With callsItself, f calls a second f with Depth 1, which takes True and ends without
        // logging; the outer f then goes on to g and read. Otherwise f goes straight to g, so both
        // cases log the same two lines. Replace minds case, so the capital placeholders leave the
        // JSON keys alone.
        string f = """
            { "type": "NodeFunction", "_inputs": [{ "_connectionName": "Depth" }], "nodes": [
              { "id": "start", "type": "StartNode", "to": "inner?" },
              { "id": "depth", "type": "GetInputValueNode", "_inputDefinition": { "_connectionName": "Depth" }, "to": "more.A" },
              { "id": "more", "type": "GreaterNode", "to": "inner?" },
              { "id": "inner?", "type": "IfNode", "to": { "True": "end", "False": "NEXT" } },
              { "id": "one", "type": "IntNode", "_value": 1, "to": "self" },
              { "id": "self", "type": "ExecuteFunctionNode", "_nodeFunction": "f", "to": { "Out": "g" } },
              { "id": "g", "type": "ExecuteFunctionNode", "_nodeFunction": "g", "to": "read" },
              GUEST, { "id": "read", "type": "DebugLogNode", "_textInput": "f {0}", "to": "end" } ] }
            """;
        using var graph = GraphGame.Open(false,
            ("graphs/s.json", Event.Replace("NAME", "s").Replace("WHO", "dad").Replace("NODES", """
                { "id": "action", "type": "OnActionNode", "to": "call" },
                { "id": "call", "type": "ExecuteFunctionNode", "_nodeFunction": "f", "to": { "Out": "end" } }
                """)),
            ("graphs/shown.json", Event.Replace("NAME", "shown").Replace("WHO", "mom").Replace("NODES", "")),
            ("graphs/f.json", f.Replace("GUEST", Guest).Replace("NEXT", callsItself ? "self" : "g")),
            ("graphs/g.json", """
                { "type": "NodeFunction", "nodes": [ { "id": "start", "type": "StartNode", "to": "read" },
                  GUEST, { "id": "read", "type": "DebugLogNode", "_textInput": "g {0}", "to": "end" } ] }
                """.Replace("GUEST", Guest)));
        // Another event is on show while s runs: a function that asked the presenter instead of
        // its caller would log mom.
        GraphGame.Presenter.RuntimeEvent = GraphGame.Get<TolvaneEvent>("shown");
        string[] Read() =>
            [.. graph.Log.Where(l => l.StartsWith("f ", StringComparison.Ordinal) || l.StartsWith("g ", StringComparison.Ordinal))];

        GraphGame.Get<SurvivalEvent>("s").ExecuteNode(OnActionNode.ID);
        Assert.Equal(["g dad", "f dad"], Read());

        var function = GraphGame.Get<NodeFunction>("f");
        // No node feeds Depth here. 0 takes the False way, whereas 1 would end f before it logs.
        function.SetInputValue("Depth", 0);
        function.Execute(null);
        Assert.Equal(["g mom", "f mom"], Read()[2..]);
    }

    [Fact]
    public void A_failed_call_leaves_no_caller_behind()
    {
        using var graph = GraphGame.Nodes("""{ "id": "call", "type": "ExecuteFunctionNode", "_nodeFunction": "broken", "to": "end" }""",
            files: ("graphs/broken.json", """{ "type": "NodeFunction", "nodes": [ { "id": "start", "type": "StartNode" } ] }"""));
        // With no event on show, the last assertion can only find a caller that the failed call
        // left behind.
        GraphGame.Presenter.RuntimeEvent = null;
        var broken = GraphGame.Get<NodeFunction>("broken");

        Assert.Contains("Node \"Start\"", Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("call")).Message);
        Assert.Null(broken.GetOriginalCanvasAs<TolvaneEvent>());
    }

    [Fact]
    public void Functions_travel_as_values()
    {
        // The node call names no _nodeFunction and gets its function over the wire from cast.
        using var graph = GraphGame.Nodes("""
            { "id": "name", "type": "GetFunctionNode", "_function": "twice", "to": "cast" },
            { "id": "cast", "type": "CastToNodeFunctionNode", "to": "call" },
            { "id": "call", "type": "ExecuteFunctionOnlyNode", "to": "end" },
            { "id": "nameless", "type": "GetFunctionNode" },
            { "id": "text", "type": "StringNode", "_value": "twice", "to": "wrong" },
            { "id": "wrong", "type": "CastToNodeFunctionNode" }
            """, files: ("graphs/twice.json", Twice));

        GraphGame.Get<NodeFunction>("twice").SetInputValue("Amount", 21);
        graph.Run("call");
        Assert.Equal(42, GraphGame.Get<NodeFunction>("twice").GetOutputValue("Total"));
        Assert.Contains("No function provided for Get Function Node!",
            Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<object>("nameless")).Message);
        // The string is not looked up as a name, though a function "twice" exists; the cast
        // refuses it by type, and the reason sits in the inner exception.
        Assert.IsType<MismatchedOutputTypeException>(
            Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<NodeFunction>("wrong")).InnerException);
    }
}
