/*
 * Gives the content check one small faulty graph at a time and expects a certain sentence among
 * the faults it reports. A case names the type of the asset and its nodes; the test wraps them as
 * graphs/test.json, lays that over the content together with the helpers in Content, and calls
 * CheckContent on a headless engine. No graph is started, so each fault has to be found from the
 * content alone.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Goals;

/// <summary>What could only fail or do nothing in a goal, an ending or an event that ends the run is told before anything runs.</summary>
public class GoalFaultTests
{
    /// <summary>
    /// Both entries lead to the id "n", so a case that begins with one has to define that node.
    /// They end in a comma because more nodes must follow.
    /// </summary>
    const string Report = "{ 'id': 'start', 'type': 'OnReportNode', 'to': 'n' }, ",
        Start = "{ 'id': 'start', 'type': 'StartNode', 'to': 'n' }, ";
    /// <summary>
    /// Both exits are wired, but nothing feeds "Goal Achieved" or "Goal Failed". In a goal this
    /// verdict can never fall, and in a report event it has no place at all.
    /// </summary>
    const string Verdict = "{ 'id': 'n', 'type': 'GoalEvaluationNode', 'to': { 'Success rewards': 'end', 'Failure consequences': 'end' } }";

    /// <summary>
    /// Laid over the content in all cases. "high" has the priority 5 that the AddGoalNode case
    /// needs, and "twin" takes an id that exists already, which is the fault sought by the report
    /// event without nodes.
    /// </summary>
    static readonly Dictionary<string, string> Content = new()
    {
        ["graphs/high.json"] = """{ "type": "Goal", "_guid": "high", "_saveEvent": "channels/run", "_priority": 5, "nodes": [] }""",
        ["graphs/slide.json"] = """{ "type": "EndGameCanvas", "_guid": "slide", "nodes": [] }""",
        ["assets/test.json"] = """
            { "twin": { "type": "EndGameTextId", "_id": "txt_title" } }
            """,
    };

    /// <summary>
    /// One graph can have several faults: the first two cases share theirs and look for different
    /// sentences.
    /// </summary>
    [Theory]
    // Goals.
    [InlineData("Goal", Start + Verdict, "Nothing can ever decide this goal.")]
    [InlineData("Goal", Start + Verdict, "Nobody has played this goal through. Write a plan: content/graphs/test.plan.")]
    [InlineData("Goal", Start + "{ 'id': 'n', 'type': 'AddGoalNode', '_goal': 'high', 'to': 'end' }",
        "high has a higher priority than test, which adds it")]
    [InlineData("Goal", Start + "{ 'id': 'n', 'type': 'ModifyNeedNode', '_need': 'crew/need_thirst', 'to': 'end' }", "Take SetNeedNode.")]
    [InlineData("Goal", Start + "{ 'id': 'n', 'type': 'DisplayEndGameTextNode', '_textId': 'ending/txt_title', 'to': 'end' }",
        "Only an ending has slides to write on.")]
    [InlineData("ReportEvent", Report + Verdict, "Only the graph of a goal comes to a verdict.")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'FinishGoalNode', 'to': 'end' }", "\"n\" can only fail without \"Goal\".")]
    // Endings.
    [InlineData("EndGameCanvas", Start + "{ 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'dad/name', 'to': 'end' }",
        "In an ending nobody reads the journal any more.")]
    [InlineData("EndGameCanvas", Start + "{ 'id': 'n', 'type': 'DisplayYesNoNode' }", "In an ending nothing is left to choose.")]
    [InlineData("EndGameCanvas",
        "{ 'id': 'half', 'type': 'FloatNode', 'to': 'n.Var' }, " + Start
            + "{ 'id': 'n', 'type': 'DisplayEndGameTextNode', '_textId': 'ending/txt_title', 'to': 'end' }",
        "\"Var 0\" takes a yes or no, a whole number or a decision, and \"half\" gives a float.")]
    [InlineData("EndGameCanvas", "", "Nobody has played this ending through.")]
    [InlineData("ReportEvent", "", "The id \"txt_title\" is already that of ")]
    // What they look back at, and whom they change.
    [InlineData("ReportEvent", "{ 'id': 'n', 'type': 'GetGlobalStatNode', '_key': 'TestsMade' }", "Nobody counts \"TestsMade\"")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'AddStatsNode', '_key': 'Planet2Endings', 'to': 'end' }",
        "Nobody keeps \"Planet2Endings\"")]
    [InlineData("ReportEvent",
        "{ 'id': 'mom', 'type': 'GetCharacterNode', '_character': 'crew/mom', 'to': 'n' }, { 'id': 'n', 'type': 'FilterTestStatNode' }",
        "No value can lead to \"Filter for stat\"")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'AddStatusNode', '_runOnStatusEnterEvent': true, 'to': 'end' }",
        "\"Run on status enter event\" has no effect")]
    [InlineData("ReportEvent", Report + "{ 'id': 'any', 'type': 'GetRandomItemV2Node', 'to': { 'Chosen Item': 'n' } }, { 'id': 'n', "
        + "'type': 'UpgradeItemNode', 'to': 'end' }", "Ask \"Was Item Found\" before.")]
    public void Is_refused(string kind, string nodes, string sentence)
    {
        // Takes two keys out of the list of records, so that the cases about "TestsMade" and
        // "Planet2Endings" ask for something nobody counts. Both changes are in one file, and
        // Single fails if they come back as more than one.
        var (counters, fewer) = Shelter.Changed(("assets/records.json", "\"TestsMade\", ", ""),
            ("assets/records.json", "\"Planet2Endings\", ", "")).Single();
        // A copy, so that no case changes what the next one starts from. The nodes are written
        // with single quotes, all of which become double ones here; an apostrophe inside a node's
        // text would break the JSON.
        var overlay = new Dictionary<string, string>(Content)
        {
            [counters] = fewer,
            ["graphs/test.json"] = $"{{ \"type\": \"{kind}\", \"_guid\": \"test\", \"nodes\": [ {nodes.Replace('\'', '"')} ] }}"
        };
        using var engine = new Engine(new() { Headless = true, Overlay = overlay });
        // A part of one sentence is enough, since the helpers and the rest of the graph may add
        // faults of their own.
        Assert.Contains(engine.CheckContent().Faults, fault => fault.Text.Contains(sentence, StringComparison.Ordinal));
    }
}
