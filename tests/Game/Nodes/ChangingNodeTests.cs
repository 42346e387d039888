/*
 * Runs nodes inside small graphs and compares the state of the run before and after. Most of the
 * simple nodes stand as rows in Steps, which name a probe in States; Read turns that probe into
 * text, and one test walks the rows in order within a single game. The other tests cover nodes
 * that need their own assets, a prepared state or a failure. Open builds a graph at home from node
 * text in single quotes, while GraphGame.Nodes is used where a node has to miss something.
 */
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>Nodes that change the run and that no shipped graph uses: each is run once, between a state before and a state after.</summary>
public class ChangingNodeTests
{
    /// <summary>
    /// These fragments use single quotes so that they need no escapes in C#. Open turns each one
    /// into a double quote before the graph is read, so an apostrophe inside a value would break
    /// the JSON.
    /// </summary>
    const string Mom = "'_character': 'crew/mom'", Rope = "'_item': 'items/item_rope'", Suit = "'_shipSystem': 'run/system_suit'";
    const string Tags = "'_tagList': 'month/tags_forbidden'", BothTags = "'_tags': ['month/tag_loss', 'month/tag_gift']";
    const string Shop = "'_destination': 'trips/dst_shop'", Dark = "'_threat': 'trips/threat_dark'",
        Power = "'_resource': 'run/resource_power'";
    /// <summary>
    /// Equal bounds leave no range to draw from, so the day on which the event lands is fixed.
    /// </summary>
    const string Drip = "'_event': 'events/everyday/evt_drip', '_min': 2, '_max': 2";

    /// <summary>The parts of the state that the table looks at.</summary>
    static readonly Dictionary<string, Func<object>> States = new()
    {
        ["strength"] = () => Shelter.Member("mom").RuntimeData.GetAttributeById("attr_str")!.Value,
        ["history"] = () => string.Join(' ', Shelter.Member("mom").RuntimeData.CharacterHistory.Select(text => text.Text)),
        ["durability"] = () => Shelter.Item<Item>("rope").RuntimeData.Durability,
        ["offered"] = () => Shelter.Item<Item>("rope").RuntimeData.IsEnabled,
        ["suit level"] = () => Shelter.The<ShipSystem>("system_suit").SystemLevel,
        ["suit"] = () => Shelter.The<ShipSystem>("system_suit").IsAvailable,
        ["power"] = () => Shelter.The<PlayerResources>("playerResource_store").GetResourceValue(Shelter.The<Resource>("resource_power")),
        ["tags"] = () => string.Join(' ', Assets.Get<EventTagList>("month/tags_forbidden").EventTags.Select(tag => tag.ObjectName)),
        ["dark at the shop"] = () => ExpeditionManager.Instance!.HasExpeditionThreat(Place, Threat),
        ["dark blocked"] = () => ExpeditionManager.Instance!.IsThreatBlocked(Threat),
        ["rope at the shop"] = () => Place.DynamicData.Items.Contains(Shelter.Item<Item>("rope")),
        ["drip"] = () => string.Join(' ', from day in SchedulerManager.Instance!.Scheduler.Days
                                          where day.HasSurvivalEvent
                                          select $"{day.SurvivalEvent!.Guid} {day.Day}"),
    };

    /// <summary>
    /// Looked up again on each use, so the asset belongs to the game that is open at that moment. A
    /// stored field would keep the one from an earlier test.
    /// </summary>
    static ExpeditionDestination Place => (ExpeditionDestination)PlanState.Asset("dst_shop")!;
    static ExpeditionThreat Threat => (ExpeditionThreat)PlanState.Asset("threat_dark")!;

    /// <summary>Each row is a node with its fields, what it changes, and that value before and after. Rows build on those above.</summary>
    static readonly (string Node, string Fields, string State, string Before, string After)[] Steps =
    [
        ("SetAttributeNode", Mom + ", '_attribute': 'crew/attr_str', '_valueToSet': 0.125", "strength", "0.5", "0.125"),
        ("ModifyAttributeNode", Mom + ", '_attribute': 'crew/attr_str', '_changeAmount': 0.5", "strength", "0.125", "0.625"),
        ("AddCharacterHistoryTextNode", Mom + ", '_text': 'status_sick/name'", "history", "", "Sick"),
        ("SetItemDurabilityNode", Rope + ", '_durability': 5", "durability", "1", "5"),
        ("ChangeItemDurabilityNode", Rope + ", '_durabilityDelta': -2", "durability", "5", "3"),
        ("SetItemEnabledNode", Rope + ", '_valueToSet': false", "offered", "True", "False"),
        ("UpgradeSystemNode", Suit, "suit level", "1", "2"),
        ("SetSystemLevelNode", Suit + ", '_level': 9", "suit level", "2", "3"),
        ("DowngradeSystemNode", Suit, "suit level", "3", "2"),
        ("SetSystemLevelNode", Suit + ", '_level': 0", "suit level", "2", "1"),
        ("DowngradeSystemNode", Suit, "suit level", "1", "1"),
        ("DisableSystemNode", Suit, "suit", "True", "False"),
        ("EnableSystemNode", Suit, "suit", "False", "True"),
        ("SetResourceValueNode", Power + ", '_value': 6", "power", "0", "6"),
        ("AddResourceNode", Power + ", '_value': 3", "power", "6", "9"),
        ("RemoveResourceNode", Power + ", '_value': 4", "power", "9", "5"),
        ("AddEventTagListNode", Tags + ", " + BothTags, "tags", "", "tag_loss tag_gift"),
        ("RemoveEventTagNode", Tags + ", '_tag': 'month/tag_loss'", "tags", "tag_loss tag_gift", "tag_gift"),
        ("RemoveEventTagListNode", Tags + ", " + BothTags, "tags", "tag_gift", ""),
        ("AddExpeditionThreatNode", Shop + ", " + Dark, "dark at the shop", "False", "True"),
        ("RemoveExpeditionThreatNode", Shop + ", " + Dark, "dark at the shop", "True", "False"),
        ("BlockThreatNode", Dark, "dark blocked", "False", "True"),
        ("UnblockThreatNode", Dark, "dark blocked", "True", "False"),
        ("AddExpeditionItemToFindNode", Shop + ", " + Rope, "rope at the shop", "False", "True"),
        ("RemoveExpeditionItemToFindNode", Shop + ", " + Rope, "rope at the shop", "True", "False"),
    ];

    /// <summary>
    /// Only the node text has its quotes replaced. The extra files are passed on unchanged and must
    /// already be valid JSON.
    /// </summary>
    static GraphGame Open(string nodes, params (string, string)[] files) => GraphGame.AtHome(nodes.Replace('\'', '"'), files: files);

    /// <summary>
    /// The invariant culture keeps the decimal point: 0.125 would read "0,125" under some cultures
    /// and miss the table. Booleans come out as "True" and "False", and a state name that is not in
    /// States throws.
    /// </summary>
    static string Read(string state) => Convert.ToString(States[state](), CultureInfo.InvariantCulture)!;

    [Fact]
    public void Each_node_changes_what_it_is_named_for()
    {
        // The rows become nodes n0, n1 and so on in one graph. Each leads straight to the end, so
        // running one does not run the next, and the order is set by the loop below.
        using var graph = Open(string.Join(',',
            Steps.Select((step, i) => $"{{ 'id': 'n{i}', 'type': '{step.Node}', {step.Fields}, 'to': 'end' }}")));
        // The rows share one game, so order matters: strength goes from 0.5 to 0.125 and then,
        // with 0.5 added, to 0.625. The suit rows also show the limits of a level: asking for 9
        // gives 3, asking for 0 gives 1, and a downgrade at 1 stays at 1. A row put in between
        // must leave the values that later rows expect.
        for (int i = 0; i < Steps.Length; i++)
        {
            string before = Read(Steps[i].State);
            graph.Run($"n{i}");
            // The node's name is on both sides so that a failure shows which row broke. Comparing
            // the value before as well catches a row that starts from something other than what
            // the table says.
            Assert.Equal((Steps[i].Node, Steps[i].Before, Steps[i].After), (Steps[i].Node, before, Read(Steps[i].State)));
        }
    }

    [Theory]
    [InlineData("ScheduleNodeLegacy")]
    [InlineData("ScheduleNode")]
    [InlineData("ScheduleV2Node")]
    public void The_older_schedule_nodes_schedule(string type)
    {
        using var graph = Open($"{{ 'id': 'n', 'type': '{type}', {Drip}, 'to': 'end' }}");
        graph.Run("n");
        // Read joins the days that hold a survival event, so an exact match also shows that no
        // second day was filled.
        Assert.Equal("evt_drip 3", Read("drip"));
    }

    [Fact]
    public void An_item_is_downgraded_by_one_level()
    {
        using var graph = Open($"{{ 'id': 'n', 'type': 'DowngradeItemNode', {Rope}, 'to': 'end' }}");
        var rope = Shelter.Item<Item>("rope").RuntimeData;
        // The level is set by hand so that there is one to lose; the node then takes it from 2 to
        // 1.
        rope.Level = 2;
        graph.Run("n");
        Assert.Equal(1, rope.Level);
    }

    [Fact]
    public void A_personality_raises_the_need_of_who_likes_it_and_lowers_that_of_who_does_not()
    {
        // The profile comes from a test asset, and the crew file is changed so that mom answers to
        // it positively and son negatively. The daughter gets no response and serves as the
        // control. The replacement texts repeat the "_name" field they match, so the names
        // survive.
        using var graph = Open("""
            { 'id': 'n', 'type': 'MakePersonalityChoiceNode', '_personality': 'test/tidy', '_need': 'crew/need_spirits',
              '_increaseAmount': 0.25, '_decreaseAmount': 0.125, 'to': 'end' }
            """,
        [
            ("assets/test.json", """{ "tidy": { "type": "PersonalityProfile", "_guid": "tidy" } }"""),
            .. Shelter.Changed(
                ("assets/crew.json", "\"_name\": \"mom/name\"", "\"_positiveResponse\": [\"test/tidy\"], \"_name\": \"mom/name\""),
                ("assets/crew.json", "\"_name\": \"son/name\"", "\"_negativeResponse\": [\"test/tidy\"], \"_name\": \"son/name\"")),
        ]);
        graph.Run("n");
        // The daughter's 0.625 is the untouched value. Mom gains 0.25 and reaches 0.875, son loses
        // 0.125 and drops to 0.5.
        Assert.Equal([0.875f, 0.5f, 0.625f],
            ((string[])["mom", "son", "daughter"]).Select(id => Shelter.Member(id).RuntimeData.GetNeedById("need_spirits")!.Value));
    }

    [Fact]
    public void A_forced_look_can_be_changed_again_when_that_is_allowed()
    {
        using var graph = Open("""
            { 'id': 'force', 'type': 'ForceSkinUseNode', '_dataList': 'skins/skins_chair', '_skinId': 'skins/skin_chair', 'to': 'end' },
            { 'id': 'allow', 'type': 'AllowSkinChangesNode', '_dataList': 'skins/skins_chair', 'to': 'end' }
            """);
        new PlanState().Set("var_cat_stays true");
        // Single fails if no controller, or more than one, uses this list of looks, so the checks
        // below cannot read the wrong chair.
        var chair = Find.All<SkinController>().Single(one => one.DataList == Assets.Get<SkinDataList>("skins/skins_chair"));
        graph.Run("force");
        // The same call is made before and after the allowing node. While the look is forced the
        // index stays at 0; once changes are allowed it moves to 1, so the difference comes from
        // that node.
        chair.ChangeLook();
        Assert.Equal(0, chair.CurrentSkinIndex.Value);
        graph.Run("allow");
        chair.ChangeLook();
        Assert.Equal(1, chair.CurrentSkinIndex.Value);
    }

    [Fact]
    public void An_action_that_costs_a_resource_reserves_it_while_it_is_picked()
    {
        using var graph = Open("", ("assets/test.json", """
            { "act": { "type": "ResourceActionCondition", "_guid": "act", "_useResource": true,
              "_playerResources": "run/playerResource_store",
              "_resource": { "Resource": "run/resource_power", "Amount": 3 } } }
            """));
        var action = Assets.Get<BaseActionCondition>("test/act");
        Assert.False(action.CanSelect());
        // The action costs 3. With 4 in store it can be picked once, and the 1 left over is too
        // little for a second pick. With 6 or more the check after OnSelect would no longer show
        // the reservation.
        new PlanState().Set("resource_power 4");
        Assert.True(action.CanSelect());
        action.OnSelect();
        Assert.False(action.CanSelect());
        action.OnDeselect();
        Assert.True(action.CanSelect());
    }

    [Theory]
    [InlineData(true, "mom not status_missing")]
    [InlineData(false, "mom status_missing")]
    public void Once_the_return_is_decided_nothing_keeps_the_member_away(bool returns, string state)
    {
        // Calls AtHome directly because the event has to be an ExpeditionEvent, which Open gives
        // no way to ask for. The text therefore uses real double quotes.
        using var graph = GraphGame.AtHome("""
            { "id": "n", "type": "AddStatusNode", "_character": "crew/mom", "_status": "crew/status_missing", "to": "end" }
            """, "\"type\": \"ExpeditionEvent\", \"_guid\": \"test\"");
        var trip = Assets.Get<ExpeditionEvent>("test");
        (trip.ReturnEvaluated, trip.CharacterReturned) = (true, returns);
        // Both rows have the return evaluated and differ only in CharacterReturned. If the member
        // has returned, the missing status does not stick although the node adds it; if not, it
        // does.
        graph.Run("n");
        Assert.Equal(state, new PlanState().Now(state));
    }

    [Fact]
    public void An_amount_arrives_as_a_whole_number_in_a_variable_and_in_a_function()
    {
        // One output feeds two inputs: the data of the variable node and the "Tins" input of the
        // function. Running "set" goes on to "call", so a single run fills both.
        using var graph = Open("""
            { 'id': 'soup', 'type': 'QmBreakItemNode', '_item': 'items/item_food', 'to': { 'Amount': ['set.Data', 'call.Tins'] } },
            { 'id': 'set', 'type': 'SetVariableNode', '_variable': 'events/hatch/var_cat_visits', 'to': { 'Out': 'call' } },
            { 'id': 'call', 'type': 'ExecuteFunctionNode', '_nodeFunction': 'count', 'to': 'end' }
            """, ("graphs/count.json", """
            { "type": "NodeFunction", "_guid": "count", "_inputs": [{ "_connectionName": "Tins", "_connectionTypeId": "Int" }],
              "nodes": [{ "id": "start", "type": "StartNode", "to": "end" }] }
            """));
        // The stock is a fraction, while both receivers hold whole numbers: 2.5 has to arrive as 2
        // in each.
        new PlanState().Set("item_food 2.5");
        graph.Run("set");
        Assert.Equal(2, Assets.Get<GlobalIntVariable>("events/hatch/var_cat_visits").Value);
        Assert.Equal(2, Assets.Get<NodeFunction>("count").GetInputValue("Tins"));
    }

    [Fact]
    public void The_ration_clock_of_nobody_reads_0_and_stores_nothing()
    {
        using var graph = Open("""
            { 'id': 'set', 'type': 'SetTimeSinceRationingNode', '_consumable': 'items/item_food', '_days': 3, 'to': 'end' },
            { 'id': 'get', 'type': 'GetTimeSinceRationingNode', '_consumable': 'items/item_food' }
            """);
        // Neither node names a member. Setting 3 days must then pass without an exception, and
        // reading gives 0, not 3.
        graph.Run("set");
        Assert.Equal(0, graph.Pull<int>("get"));
    }

    [Theory]
    [InlineData("'type': 'SetNeedNode', '_need': 'crew/need_thirst'", "needs a member, and was given none.")]
    [InlineData("'type': 'UpgradeSystemNode'", "needs a system, and was given none.")]
    [InlineData("'type': 'SetTimeSinceRationingNode', " + Mom, "needs a MurrelRationingManager, and the scene has none.")]
    public void A_node_says_what_it_lacks(string node, string sentence)
    {
        // Uses the bare Nodes instead of Open, because the rationing row relies on a scene without
        // its manager. That row does name mom, so that the member is not what is lacking.
        using var graph = GraphGame.Nodes($"{{ 'id': 'n', {node}, 'to': 'end' }}".Replace('\'', '"'));
        Assert.Contains(sentence, Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("n")).Message);
    }

    [Fact]
    public void A_text_keeps_its_group_and_a_term_inside_itself_stays_unanswered()
    {
        // The text "test/ring" is used as its own term: "inner" supplies it as value 0, "terms"
        // passes it on, and "n" displays the same text with those terms.
        using var graph = Open("""
            { 'id': 'inner', 'type': 'GetTextNode', '_text': 'test/ring', 'to': 'terms.Value 0' },
            { 'id': 'terms', 'type': 'TermListNode', 'to': 'n.Terms' },
            { 'id': 'n', 'type': 'DisplayTextNodeV3', '_text': 'test/ring', '_groupId': 'journal/group_cat', 'to': 'end' }
            """, ("texts/English/test.json", """{ "test/ring": "a{[TERM_0]}" }"""));
        // The phase must be REPORT before the run, since the text is looked for among the report
        // contents afterwards.
        Assets.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.REPORT;
        graph.Run("n");
        var text = (TextJournalContent)Assert.Single(GraphGame.Presenter.ReportContents.GetSortedJournalContents());
        Assert.Same(Assets.Get<TextJournalGroupId>("journal/group_cat"), text.GroupId);
        // The outer "a" is followed by the inner text, which brings its own "a" and its own
        // placeholder. That second placeholder is left as it stands, so the replacement ends
        // instead of going round forever.
        Assert.Equal("aa{[TERM_0]}", text.Text);
        graph.ExpectError("contains itself");
    }
}
