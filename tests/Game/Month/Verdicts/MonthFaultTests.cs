namespace MurrelKovrel.Tests.Month;

/// <summary>What would spoil a month for whoever plays it is told before anybody does.</summary>
public class MonthFaultTests
{
    const string Quiet = "{ 'id': 'p', 'type': 'OnPrepareNode', 'to': 'end' }, { 'id': 'a', 'type': 'OnActionNode', 'to': 'end' }, { "
        + "'id': 'r', 'type': 'OnReportNode', 'to': 'n' }, ";
    const string Report = "{ 'id': 'r', 'type': 'OnReportNode', 'to': 'n' }, ",
        Asked = "{ 'id': 'ask', 'type': 'ConditionEvaluationNode', 'to': 'n' }, ";
    const string Trip = "{ 'id': 's', 'type': 'OnExpeditionStartNode', 'to': 'end' }, { 'id': 'e', 'type': "
        + "'OnEvaluateCharacterReturnNode', 'to': 'back' }, { 'id': 'back', 'type': 'EndCharacterReturnEvaluationNode' }, ";

    /// <summary>There are months without a rope.</summary>
    [Fact]
    public void A_question_for_what_may_be_missing_waits_for_it()
    {
        const string Rope = """
            { "type": "SurvivalEvent", "_guid": "test", "_saveEvent": "channels/run", "_conditionEvents": [], "nodes": [
              { "id": "p", "type": "OnPrepareNode", "to": "end" }, { "id": "a", "type": "OnActionNode", "to": "with?" },
              { "id": "r", "type": "OnReportNode", "to": "answer" },
              { "id": "with?", "type": "QmDisplayChooseItemNode", "_item1": "items/item_rope", "to": "answer" },
              { "id": "answer", "type": "QmGetItemResultOptionNode", "_item1": "items/item_rope",
                "to": { "Item 1": "end", "Item 2": "end", "Item 3": "end", "Item 4": "end", "No Choice": "end" } } ] }
            """, Sentence = "The family may have nothing that \"with?\" offers.";
        FaultyContent.IsRefused(Sentence, ("graphs/events/test.json", Rope));
        string waiting = Rope.Replace("[]", "[\"events/cnd_at_hand\"]", StringComparison.Ordinal);
        Assert.DoesNotContain(Sentence, FaultyContent.Told([("graphs/events/test.json", waiting)]), StringComparison.Ordinal);
    }

    [Theory]
    // Events that could not come, and conditions that do more than look.
    [InlineData("SurvivalEvent", Quiet + "{ 'id': 'n', 'type': 'DebugLogNode', 'to': 'end' }",
        "test never comes: it stands in no deck, and nothing schedules it.")]
    [InlineData("ConditionEvent", Asked + "{ 'id': 'n', 'type': 'ChanceNode', '_values': [1, 1], 'to': { 'Out 1': 'yes', 'Out 2': 'yes' } "
        + "}, { 'id': 'yes', 'type': 'SetConditionResultNode' }", "\"n\" would draw or change something each time.")]
    [InlineData("ConditionEvent", Asked + "{ 'id': 'any', 'type': 'GetRandomValueNode', 'to': 'low.A' }, { 'id': 'low', 'type': "
        + "'GreaterNode', 'to': 'n' }, { 'id': 'n', 'type': 'SetConditionResultNode' }",
        "\"any\" would draw or change something each time.")]
    [InlineData("ConditionEvent", Asked + "{ 'id': 'n', 'type': 'ExecuteFunctionNode', '_nodeFunction': 'functions/noise', 'to': 'yes' }, "
        + "{ 'id': 'yes', 'type': 'SetConditionResultNode' }", "\"louder\" would draw or change something each time.")]
    [InlineData("ConditionEvent", Asked + "{ 'id': 'any', 'type': 'GetRandomEventFromDeckNode', '_deck': 'decks/deck_days' }, { 'id': "
        + "'n', 'type': 'SetConditionResultNode' }", "\"any\" would draw or change something each time.")]
    // Endings that nobody would read.
    [InlineData("SurvivalEvent", "{ 'id': 'p', 'type': 'OnPrepareNode', 'to': 'end' }, { 'id': 'a', 'type': 'OnActionNode', 'to': 'n' }, "
        + "{ 'id': 'r', 'type': 'OnReportNode', 'to': 'end' }, { 'id': 'n', 'type': 'EndGameNode', 'to': 'end' }",
        "The run would end on the way from \"a\", and nobody would read why.")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'SetQuestSummaryNode', '_endGameCanvas': 'endings/end_coach', 'to': 'won' "
        + "}, { 'id': 'won', 'type': 'EndGameNode', '_result': true, 'to': 'end' }",
        "A won run needs a node of the class SetSessionSummaryNode before \"won\".")]
    // Days and supplies are counted one by one.
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'SkipDaysNode', 'to': 'end' }",
        "Days are skipped only in content/graphs/ship/.")]
    [InlineData("ReportEvent",
        Report + "{ 'id': 'n', 'type': 'AddConsumableNode', '_consumableRemedium': 'items/item_water', '_amount': 0.5, 'to': 'end' }",
        "\"n\" changes a supply by 0.5, and the journal tells whole units.")]
    [InlineData("ReportEvent", Report + "{ 'id': 'half', 'type': 'FloatNode', '_value': 1.5, 'to': 'n.Amount' }, { 'id': 'n', 'type': "
        + "'RemoveConsumableNode', '_consumableRemedium': 'items/item_water', 'to': { 'Out': 'end' } }", "\"n\" changes a supply by 1.5")]
    // Places that would not take turns.
    [InlineData("ExpeditionEvent", Trip + "{ 'id': 'end of it', 'type': 'OnExpeditionEndNode', 'to': { 'Character Returned': 'n', "
        + "'Character Lost': 'end' } }, { 'id': 'n', 'type': 'LockExpeditionDestinationNode', '_destination': 'test/dst_test', 'to': "
        + "'end' }",
        "Behind \"Character Lost\" a LockExpeditionDestinationNode has to close dst_test")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'DebugLogNode', 'to': 'end' }", "dad can be sent to 1 places only.")]
    // What the journal never says.
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'test/loud', 'to': 'end' }",
        "\"test/loud\", which graphs/test.json shows, has an exclamation mark.")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'test/long', 'to': 'end' }",
        "\"test/long\", which graphs/test.json shows, has 141 characters")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'test/named', 'to': 'end' }",
        "\"test/named\", which graphs/test.json shows, names Nell, who may not be there.")]
    [InlineData("ReportEvent", Report + "{ 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'test/alone', 'to': 'end' }",
        "\"test/alone\", which graphs/test.json shows, has a place for CAPTAIN_IS_ALONE")]
    // A question on which simulated players have no advice.
    [InlineData("SurvivalEvent", "{ 'id': 'p', 'type': 'OnPrepareNode', 'to': 'end' }, { 'id': 'a', 'type': 'OnActionNode', 'to': 'n' }, "
        + "{ 'id': 'r', 'type': 'OnReportNode', 'to': 'answer' }, { 'id': 'n', 'type': 'DisplayYesNoNode', 'to': 'answer' }, { 'id': "
        + "'answer', 'type': 'GetYesNoResultNode', 'to': { 'Yes': 'end', 'No': 'end' } }",
        "Begin content/graphs/test.plan with a line \"careful\".")]
    public void Is_refused(string kind, string nodes, string sentence)
    {
        string trip = kind == "ExpeditionEvent" ? ", \"_event\": \"test\"" : "";
        var overlay = new Dictionary<string, string>
        {
            ["graphs/test.json"] = $"{{ \"type\": \"{kind}\", \"_guid\": \"test\", \"_saveEvent\": \"channels/run\", \"nodes\": [ "
                + $"{nodes.Replace('\'', '"')} ] }}",
            ["graphs/test.plan"] = "no advice\n  careful  yes\n",
            ["texts/English/test.json"] =
                $"{{ \"test/loud\": \"Supper!\", \"test/long\": \"{new string('m', 135)}{{[CHARACTER_NAME]}}\", \"test/named\": \"It was "
                    + $"Nell.\", \"test/alone\": \"{{[CAPTAIN_IS_ALONE|I/We]}} sat down.\" }}",
            ["assets/test.json"] = $$"""
                {
                  "dst_test": { "type": "ExpeditionDestination", "_guid": "dst_test", "_saveEvent": "channels/run",
                    "_staticData": { "_id": "dst_test"{{trip}} } },
                  "few": { "type": "ExpeditionDestinationList", "_guid": "few",
                    "_expeditionDestinations": [{ "_expeditionDestination": "test/dst_test" }] }
                }
                """,
        };
        FaultyContent.IsRefused(sentence, overlay.Select(file => (file.Key, file.Value)));
    }
}
