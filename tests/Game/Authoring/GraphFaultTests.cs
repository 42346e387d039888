using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>Asks the player to pick a member.</summary>
[Node("Test_Pick", "Pick")]
public class PickNode : PlayerDecisionNode
{
    public override Type Asks => typeof(PlayerCharacterDecision);

    protected override void Create() => CreateOutput("Result", "PlayerDecision");
}

/// <summary>Keeps its memory where no new game would reset it.</summary>
[Node("Test_Forgetful", "Forgetful")]
public class ForgetfulNode : TolvaneNode
{
    public int Visits;

    protected override void Create() => CreateOutput("Visits", "Int");
}

/// <summary>Every mistake in a graph file is told where it stands, before anything runs.</summary>
public class GraphFaultTests
{
    /// <summary>A graph with a mistake, the line of the mistake, and the sentence about it.</summary>
    public static TheoryData<string, int, string> Faults => new()
    {
        // What is written does not exist or cannot be joined.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'ned' }", 1, "There is no node \"ned\"." },
        { "R { 'id': 'r', 'type': 'OnReportNod', 'to': 'end' }", 1, "There is no class \"OnReportNod\". Did you mean \"OnReportNode\"?" },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': { 'Aut': 'end' } }", 1, "OnReportNode has no output \"Aut\". It has \"Out\"." },
        { "R { 'id': 'r.1', 'type': 'OnReportNode', 'to': 'end' }", 1, "An id has no dot: behind one stands the name of an input." },
        { "R { 'type': 'OnReportNode', 'to': 'end' }", 1, "This node needs an \"id\", by which others lead to it." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'r', 'type': 'IntNode' }", 2, "There is already a node \"r\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': ['end', 'r'] }", 1, "A flow goes one way. Lead it to a single node." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'i' },\n{ 'id': 'i', 'type': 'IfNode', 'to': 'end' }", 2,
            "IfNode has several ways on: \"True\", \"False\". Write each with its target: { \"True\": ... }." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'IntNode' }", 1,
            "Nothing can lead to \"n\": IntNode is no step of the flow, or begins it." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'n', 'type': 'IntNode', 'to': 'm' },\n{ 'id': 'm', 'type': "
            + "'GreaterNode' }", 2,
            "\"n\" leads to \"m\", which takes two whole numbers. Write \"m.A\" or \"m.B\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'n', 'type': 'IntNode', 'to': ['m.A', 'm.A'] },\n{ 'id': 'm', "
            + "'type': 'GreaterNode' }", 2,
            "\"m.A\" has its value already, and takes only one." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'n', 'type': 'IntNode', 'to': 'm.C' },\n{ 'id': 'm', 'type': "
            + "'GreaterNode' }", 2,
            "\"m\" has no input \"C\". It has \"A\", \"B\"." },

        // Values that do not fit.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'n', 'type': 'FloatNode', 'to': 'm.A' },\n{ 'id': 'm', 'type': "
            + "'GreaterNode' }", 2,
            "\"n\" gives a float, but \"m.A\" takes a whole number." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'each' },\n{ 'id': 'none', 'type': 'GetEmptyListNode', 'to': 'each' },\n"
            + "{ 'id': 'each', 'type': 'ForeachNode', 'to': { 'Loop': 'end', 'End Loop': 'end', 'Element': 'm.A' } },\n{ 'id': 'm', "
            + "'type': 'GreaterNode' }", 3,
            "\"each\" gives any object, but \"m.A\" takes a whole number. Put a cast node between them." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'v' },\n{ 'id': 'v', 'type': 'SetVariableNode', '_variable': "
            + "'events/hatch/var_cat_visits', 'to': { 'Out': 'end' } }", 2,
            "Write \"_data\", or connect \"Data\": there is no value for the variable." },

        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'later' },\n{ 'id': 'later', 'type': 'RescheduleNode' }", 2,
            "Only a condition has an answer to set." },

        // Texts with parameters that nothing fills, and inputs without which a node can only fail.
        { "R { 'id': 'q', 'type': 'DisplayChooseCharacterNodeV2', '_callToActionTerm': 'test/places' }", 1, "a place for {[ITEM_NAME]}" },
        { "R { 'id': 'a', 'type': 'GetTextNode', '_text': 'test/places', 'to': 'l.Value 0' }, { 'id': 'l', 'type': 'TermListNode', "
            + "'to': 't.Terms' },\n{ 'id': 't', 'type': 'DisplayTextNodeV3', 'to': 'end' }", 2, "a place for {[ITEM_NAME]}" },
        { "R { 'id': 'f', 'type': 'FilterOutCharacterNode', '_character': 'crew/mom' }", 1, "can only fail without \"Characters\"" },
        { "R { 'id': 'f', 'type': 'FilterOutWithStatusNode' }", 1, "can only fail without \"Filtered out status\"" },
        { "R { 'id': 'n', 'type': 'ForgetfulNode' }", 1, "ForgetfulNode.Visits is public, so a new game would not reset it." },

        // The flow.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'i' },\n{ 'id': 'i', 'type': 'IfNode',\n'to': { 'True': 'end' } }", 3,
            "\"i\" has no way on for \"False\". Lead it to a node, or to \"end\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'p', 'type': 'DebugLogNode', 'to': 'end' }", 2,
            "Nothing leads to \"p\", so it never runs." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'p' },\n{ 'id': 'p', 'type': 'DebugLogNode', 'to': 'p' }", 2,
            "The flow goes in a ring: \"p\", \"p\". Loops have nodes of their own, such as RepeatNode." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'a', 'type': 'NegateNode', 'to': 'b' },\n{ 'id': 'b', 'type': "
            + "'NegateNode', 'to': 'a' }", 2,
            "Values go in a ring: \"a\", \"b\", \"a\". None of them can ever be known." },

        // Where a canvas is entered, and where it answers.
        { "R", 1, "ReportEvent needs a node of the class OnReportNode, where it is entered." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 's', 'type': 'OnReportNode', 'to': 'end' }", 2,
            "There is already a node of the class OnReportNode. Only the first is ever entered." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 's', 'type': 'OnActionNode', 'to': 'end' }", 2,
            "ReportEvent is never entered at \"s\"." },
        { "C { 'id': 'c', 'type': 'ConditionEvaluationNode', 'to': 'i' },\n{ 'id': 'i', 'type': 'IfNode', 'to': { 'True': 'yes', 'False': "
            + "'end' } },\n{ 'id': 'yes', 'type': 'SetConditionResultNode' }", 1,
            "A way from \"c\" ends at \"end\" without an answer. Lead it to a node of the class SetConditionResultNode or "
                + "RescheduleNode." },

        { "D { 'id': 'p', 'type': 'OnPrepareNode', 'to': 'end' }", 1, "A survival event needs a \"_saveEvent\"" },

        // Nodes that could only fail.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'yes' },\n{ 'id': 'yes', 'type': 'SetConditionResultNode' }", 2,
            "Only a condition has an answer to set." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'w', 'type': 'WasEventExecutedNode' }", 2,
            "\"w\" can only fail without \"Survival Event\". Lead a value there, or write \"_survivalEvent\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'ill' },\n{ 'id': 'ill', 'type': 'AddStatusNode', '_status': 'crew/status_sick', "
            + "'to': 'end' }", 2, "_character" },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'v', 'type': 'GetInputValueNode' }", 2,
            "This node works only in a function." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'g', 'type': 'GetCharacterParameterNode', '_name': 'Guest' }", 2,
            "This event has no parameter \"Guest\"." },
        { "S { 'id': 's', 'type': 'OnStatusNode', 'to': { 'On Expedition': 'end', 'Normal': 'end' } }", 1,
            "There is no parameter \"StatusCharacter\" in this event, and a status event tells by it whom it is about." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'd', 'type': 'GetRandomRoundedValueNode', '_precision': 0 }", 2,
            "A precision of 0 gives no number." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'n', 'type': 'IntToFloatNode' }", 2,
            "No number leads here, so the result is always 0." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 't' },\n{ 'id': 't', 'type': 'TestAttributeNode', '_attribute': 'crew/attr_agl', "
            + "'to': { 'Success': 'end', 'Failure': 'end' } }", 2, "Nobody is tested, so the way is always \"Failure\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'log' },\n{ 'id': 'log', 'type': 'DebugLogNode', '_textInput': '{0} and {1}', "
            + "'to': 'end' }", 2, "The text has a place for a value that does not lead here, or a brace that has no partner." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'log' },\n{ 'id': 'n', 'type': 'IntNode', 'to': 'log.Param 0' },\n"
            + "{ 'id': 'log', 'type': 'DebugLogNode', '_textInput': 'Here', 'to': 'end' }", 3,
            "The text has no place for \"Param 0\". Write {0} where it belongs." },

        // Answers and lists.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'a' },\n{ 'id': 'a', 'type': 'GetYesNoResultNode', 'to': { 'Yes': 'end', 'No': "
            + "'end' } }", 2,
            "\"a\" acts on an answer, but no node that asks leads to its \"Result\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'a' },\n{ 'id': 'who', 'type': 'PickNode', 'to': 'a' },\n{ 'id': 'a', 'type': "
            + "'GetYesNoResultNode', 'to': { 'Yes': 'end', 'No': 'end' } }", 2,
            "\"who\" asks for something else than \"a\" acts on." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'a' },\n{ 'id': 'who', 'type': 'PickNode', 'to': 'a' },\n"
            + "{ 'id': 'a', 'type': 'GetCharacterResultNode', 'to': { 'Character 1': 'end', 'Character 2': 'end', 'Character 3': 'end', "
            + "'Character 4': 'end' } }", 3,
            "The player may end the day without picking anybody, and GetCharacterResultNode has no \"No Choice\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'add' },\n{ 'id': 'v', 'type': 'GetVariableNode', '_variable': 'test/list', 'to': "
            + "'add.List' },\n"
            + "{ 'id': 'add', 'type': 'AddToListNode', 'to': 'end' }", 3,
            "\"add\" changes a list that \"v\" only hands on, and that others may hold. Make a new one with ListUnionNode." },

        // Questions.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'ask' },\n{ 'id': 'ask', 'type': 'DisplayYesNoNode' }", 2,
            "Nobody can answer \"ask\" when the flow comes from \"r\". Ask on the way from OnActionNode." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'end' },\n{ 'id': 'ask', 'type': 'DisplayChooseResourceNode' }", 2,
            "The journal has no cards for DisplayChooseResourceNode, only the ship's console" },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'a' },\n{ 'id': 'ask', 'type': 'QmDisplayChooseItemNode', '_item1': "
            + "'items/item_rope', '_item2': 'items/item_gong', 'to': 'a' },\n"
            + "{ 'id': 'a', 'type': 'GetItemResultOptionNode', '_item1': 'items/item_rope', 'to': { 'Item 1': 'end', 'Item 2': 'end', "
            + "'Item 3': 'end', 'No Choice': 'end' } }", 3,
            "\"a\" has no place for item_gong, which \"ask\" offers." },
        { Split("'Output 1': 'n', 'Output 2': 'y'"), 3, "\"ask\" asks for something else than \"y\" acts on." },
        { Split("'Output 1': 'y', 'Output 2': 'n', 'Output 3': 'end'"), 4,
            "\"Output 3\" is the way on from \"Decision 3\", and no question leads there." },
        { Split("'Output 1': 'end', 'Output 2': 'n'"), 5, "\"y\" takes its answer from \"which\", but no way on from there leads to it." },

        // What would break off each time.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'IncrementIntVariableNode', '_variable': "
            + "'month/var_own_story', 'to': { 'Out': 'end' } }", 2, "Only whole numbers are counted, and var_own_story is none." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'SwitchNode', '_type': 'FLOAT', 'to': { 'Default': "
            + "'end' } }", 2, "SwitchNode switches on INT, STRING, CHARACTER, ITEM, STATUS, not on FLOAT." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'ChanceNode', '_values': [] }", 2,
            "A chance has a weight for each way on." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'DowngradeItemNode', '_item': 'items/item_water', "
            + "'to': 'end' }", 2, "Supplies and remedies have no levels." },

        // Supplies, texts and sounds.
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'AddItemVisualNode', 'to': 'end' }", 2,
            "\"n\" can only fail without \"Item\"." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'DamageItemNodeV2', 'to': 'end' },\n{ 'id': 'soup', "
            + "'type': 'GetItemNode', '_item': 'items/item_food', 'to': 'n.Item' }", 2,
            "item_food is never damaged." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'FixItemNode', 'to': 'end' },\n{ 'id': 'soup', "
            + "'type': 'ConsumableNode', '_consumable': 'items/item_food', 'to': 'n.Item' }", 2,
            "Supplies are never damaged." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'AddGlobalStatsNode', '_key': 'UsedMedkits', 'to': "
            + "'end' }", 2,
            "Nobody counts \"UsedMedkits\": GlobalStatsList lacks it. Did you mean \"UsedMedkit\"?" },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'one', 'type': 'IntNode', 'to': 'n' },\n{ 'id': 'n', 'type': "
            + "'DisplayTextNode', '_text': 'test/places', 'to': 'end' }", 3,
            "The English text \"test/places\" has a place for {[1|no/yes]}, and this node has nothing to put there." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'one', 'type': 'IntNode', 'to': 'n' },\n{ 'id': 'n', 'type': "
            + "'DisplayTextNode', '_text': 'test/places', 'to': 'end' }", 3,
            "The English text \"test/places\" has a place for {[TERM_0]}, and this node has nothing to put there." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'one', 'type': 'IntNode', 'to': 'n' },\n{ 'id': 'n', 'type': "
            + "'DisplayTextNode', '_text': 'test/places', 'to': 'end' }", 3,
            "The English text \"test/places\" has a place for {[CHARACTER_NAME]}, and this node has nothing to put there." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'one', 'type': 'IntNode', 'to': 'n' },\n{ 'id': 'n', 'type': "
            + "'DisplayTextNode', '_text': 'test/places', 'to': 'end' }", 3,
            "The English text \"test/places\" has a place for {[ITEM_NAME]}, and this node has nothing to put there." },
        { Turns("'sts_sick_over/flowers',\n'test/places'"), 2,
            "The English text \"test/places\" has a place for {[0]}, and this node has nothing to put there." },
        { Turns("'evt_ironing/collar',\n'test/nowhere'"), 3, "There is no English text \"test/nowhere\"." },
        { Turns("'evt_quiet_day/dust'"), 2, "This node needs two texts or more. For a single one take DisplayTextNodeV3." },
        { Turns("'evt_quiet_day/dust', 'evt_quiet_day/dust'"), 2, "\"evt_quiet_day/dust\" stands in such a list of this graph already." },
        { Turns("'evt_quiet_day/dust', 'evt_quiet_day/dust 2'") + ",\n{ 'id': 'm', 'type': 'DisplayNextTextNode', '_texts': "
            + "['evt_quiet_day/dust 3', 'evt_quiet_day/dust 2'], 'to': 'end' }", 3,
            "\"evt_quiet_day/dust 2\" stands in such a list of this graph already." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'DrawNextTextsNode', '_graphs': "
            + "['endings/end_month'], 'to': 'end' }", 2, "end_month has no DisplayNextTextNode." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'AddHistoryTextNode', '_term': 'sts_sick/sick', "
            + "'to': 'end' }", 2,
            "has a place for {[CHARACTER_NAME]}" },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'PlaySoundWithPriorityNode', '_priority': -1, 'to': "
            + "'end' }", 2,
            "Below 0 the sound may never be heard." },
        { "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n{ 'id': 'n', 'type': 'PlaySoundWithPriorityNode', 'to': 'end' }", 2,
            "the slot in which it waits for the evening" },
    };

    /// <summary>Yes or no on the first way, an item on the second, if the ways are right.</summary>
    static string Split(string ways) =>
        "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'which' },\n{ 'id': 'sure', 'type': 'DisplayYesNoNode', 'to': 'which' },\n"
        + $"{{ 'id': 'ask', 'type': 'QmDisplayChooseItemNode', 'to': 'which' }},\n{{ 'id': 'which', 'type': 'SplitPlayerInputNode', 'to': "
        + $"{{ 'Result': ['y', 'n'], {ways} }} }},\n"
        + "{ 'id': 'y', 'type': 'GetYesNoResultNode', 'to': { 'Yes': 'end', 'No': 'end' } },\n"
        + "{ 'id': 'n', 'type': 'GetItemResultOptionNode', 'to': { 'Item 1': 'end', 'Item 2': 'end', 'Item 3': 'end', 'No Choice': "
        + "'end' } }";

    static string Turns(string texts) =>
        "R { 'id': 'r', 'type': 'OnReportNode', 'to': 'n' },\n"
        + $"{{ 'id': 'n', 'type': 'DisplayNextTextNode', '_texts': [{texts}], 'to': 'end' }}";

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_faulty_graph_does_not_start(string text, int line, string sentence)
    {
        string head = text[0] switch
        {
            'C' => "\"type\": \"ConditionEvent\"",
            'S' => "\"type\": \"SystemStatusEvent\"",
            'D' => "\"type\": \"SurvivalEvent\"",
            _ => "\"type\": \"ReportEvent\"",
        };
        string file = $"{{ {head}, \"_guid\": \"test\", \"nodes\": [ {text[1..].Replace('\'', '"')} ] }}";

        var failure = Assert.Throws<ContentException>(() => GraphGame.Open(true, ("graphs/test.json", file),
            ("texts/English/test.json",
                """
                { "test/places": "{[0]}{[1|no/yes]}{[TERM_0]}{[CHARACTER_NAME]}{[ITEM_NAME]}{[CAPTAIN_NAME]}" }
                """),
            ("assets/test.json", """{ "list": { "type": "GlobalListVariable", "_guid": "list", "_saveEvent": "channels/run" } }""")));
        Assert.Contains(failure.Faults, f =>
            f.File == "content/graphs/test.json" && f.Line == line && f.Text.Contains(sentence, StringComparison.Ordinal));
    }

    [Fact]
    public void One_mistake_is_told_once()
    {
        using var engine = new Engine(new()
        {
            Headless = true,
            Overlay = new Dictionary<string, string>
            {
                ["graphs/test.json"] = """
                    { "type": "ReportEvent", "_guid": "test", "nodes": [
                      { "id": "r", "type": "OnReportNode", "to": "typo" },
                      { "id": "typo", "type": "DebugLogNod", "to": "more" },
                      { "id": "more", "type": "DebugLogNode", "_textInputt": "", "to": "end" } ] }
                    """,
            },
        });
        Assert.Equal(["test.json:3: There is no class \"DebugLogNod\". Did you mean \"DebugLogNode\"?",
            "test.json:4: DebugLogNode has no field \"_textInputt\". Did you mean \"_textInput\"?"],
            engine.CheckContent().Faults.Where(f => f.File.EndsWith("test.json", StringComparison.Ordinal))
                .Select(f => f.ToString()["content/graphs/".Length..]));
    }

    /// <summary>The function "asks" puts a question, and "again" calls itself.</summary>
    [Theory]
    [InlineData("ReportEvent", "OnReportNode", "{ 'id': 'n', 'type': 'ExecuteFunctionOnlyNode', '_nodeFunction': 'asks', 'to': 'end' }",
        "Nobody can answer", true)]
    [InlineData("ConditionEvent", "ConditionEvaluationNode",
        "{ 'id': 'n', 'type': 'ExecuteFunctionNode', '_nodeFunction': 'again', 'to': 'yes' }, { 'id': 'yes', 'type': "
            + "'SetConditionResultNode' }", "without an answer", false)]
    [InlineData("ReportEvent", "OnReportNode", "{ 'id': 'n', 'type': 'SetQuestSummaryNode', '_endGameCanvas': 'endings/end_coach', 'to': "
        + "'wno' }, { 'id': 'won', 'type': 'EndGameNode', '_result': true, 'to': 'end' }", "A won run needs", false)]
    public void The_check_follows_calls_and_does_not_guess_behind_a_broken_way(string kind, string entry, string nodes, string sentence,
        bool told)
    {
        static string Graph(string kind, string entry, string nodes) =>
            $"{{ 'type': '{kind}', 'nodes': [ {{ 'id': 'e', 'type': '{entry}', 'to': 'n' }}, {nodes} ] }}".Replace('\'', '"');

        using var engine = new Engine(new()
        {
            Headless = true,
            Overlay = new Dictionary<string, string>
            {
                ["graphs/test.json"] = Graph(kind, entry, nodes),
                ["graphs/asks.json"] = Graph("NodeFunction", "StartNode", "{ 'id': 'n', 'type': 'DisplayYesNoNode' }"),
                ["graphs/again.json"] = Graph("NodeFunction", "StartNode",
                    "{ 'id': 'n', 'type': 'ExecuteFunctionNode', '_nodeFunction': 'again', 'to': 'end' }"),
            },
        });
        Assert.Equal(told, engine.CheckContent().Faults.Any(fault => fault.Text.Contains(sentence, StringComparison.Ordinal)));
    }

    [Fact]
    public void A_survival_event_without_a_plan_is_refused()
    {
        using var engine = new Engine(new()
        {
            Headless = true,
            Overlay = new Dictionary<string, string>
            {
                ["graphs/untried.json"] = """{ "type": "SurvivalEvent", "_guid": "untried", "nodes": [] }"""
            },
        });
        Assert.Contains("content/graphs/untried.json:1: Nobody has played this event through. Write a plan: content/graphs/untried.plan.",
            engine.CheckContent().Faults.Select(f => f.ToString()));
    }
}
