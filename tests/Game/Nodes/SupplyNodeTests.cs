/*
 * Runs the nodes that add, remove, use, damage and mend supplies, and checks both the state they
 * leave and the amount lines they put in the journal. SupplyStage holds one graph with these
 * nodes. Many of them read their item from the variable test/thing, so a typical test prepares an
 * item with Make, puts it there, calls Run and reads StateOf. xUnit gives the tests of the class
 * one common stage, so node fields, items, counters and that variable can keep what an earlier
 * test left. A test therefore sets what it depends on and compares running totals with their value
 * before.
 */
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>A graph with one node of each class that changes supplies, in a report. What they work on is led to them.</summary>
public sealed class SupplyStage : IDisposable
{
    /// <summary>
    /// These classes take their item through an input named Item. A class added here gets both a
    /// node, with the class name as its id, and a link from thing.
    /// </summary>
    static readonly string[] About =
    [
        "AddItemNode", "AddItemVisualNode", "RemoveItemNode", "RemoveItemVisualNode", "UseItemNode", "UseItemWithDurability",
        "DamageItemNode", "DamageItemNodeV2", "FixItemNode",
    ];

    /// <summary>
    /// The ids are the names that tests pass to Run and Write. silent, put, take, add and remove
    /// name their item or resource in the JSON, so they do not depend on what test/thing holds.
    /// </summary>
    readonly GraphGame _graph = GraphGame.AtHome($$"""
        { "id": "thing", "type": "GetVariableNode", "_variable": "test/thing",
          "to": [{{string.Join(", ", About.Select(c => $"\"{c}.Item\""))}}, "break", "IsItemDamagedNode"] },
        {{string.Join(",\n", About.Select(c => $$"""{ "id": "{{c}}", "type": "{{c}}", "to": "end" }"""))}},
        { "id": "break", "type": "QmBreakItemNode" }, { "id": "IsItemDamagedNode", "type": "IsItemDamagedNode" },
        { "id": "silent", "type": "DamageItemNodeV2", "_item": "items/item_radio", "_showInStarlog": false, "to": "end" },
        { "id": "put", "type": "AddReourceVisualNode", "_resource": "run/resource_power", "to": "end" },
        { "id": "take", "type": "RemoveResourceVisualNode", "_resource": "run/resource_power", "to": "end" },
        { "id": "add", "type": "AddConsumableNode", "_consumableRemedium": "items/item_food", "to": "end" },
        { "id": "remove", "type": "RemoveConsumableNode", "_consumableRemedium": "items/item_food", "to": "end" },
        { "id": "add food", "type": "AddFoodVisualNode", "to": "end" }, { "id": "remove food", "type": "RemoveFoodVisualNode",
          "to": "end" },
        { "id": "count", "type": "AddGlobalStatsNode", "_key": "UsedMedkit", "to": "end" }
        """, files: ("assets/test.json", """{ "thing": { "type": "GlobalItemVariable", "_guid": "thing", "_isStatic": true } }"""));

    internal GraphGame Graph => _graph;

    /// <summary>Begins anew, runs a node and tells the amount lines that have come of it.</summary>
    internal string Run(string node)
    {
        // The page is cleared before the node runs, so the text holds nothing from an earlier
        // call. A node that writes no line gives an empty string.
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.REPORT;
        var page = GraphGame.Presenter.ReportContents;
        page.ClearJournalContentsList();
        _graph.Run(node);
        return string.Join(", ", page.GetSortedJournalContents().Select(Entry.Of));
    }

    /// <summary>
    /// Sets a field on the live node, past the JSON. The value stays for later runs on the shared
    /// stage, and it travels as an object, so the caller decides its exact type.
    /// </summary>
    internal void Write(string node, string field, object value) =>
        DataFields.Of(_graph.Node(node).GetType()).Named(field)!.Set(_graph.Node(node), value);

    public void Dispose() => _graph.Dispose();
}

public class SupplyNodeTests(SupplyStage stage) : IClassFixture<SupplyStage>
{
    static IItem Item(string id) => GraphGame.Get<IItem>("items/item_" + id);
    /// <summary>
    /// The same asset as Item("food"), typed so that its amounts can be reached. The nodes that
    /// name items/item_food work on it too, which is why tests that plan consumption put the
    /// defaults back.
    /// </summary>
    static ConsumableRemedium Soup => GraphGame.Get<ConsumableRemedium>("items/item_food");
    static IReadOnlyList<ItemCollectedStatsEntry> Collected => StatsManager.Instance!.ItemCollectedStatsEntries;

    /// <summary>"missing", "whole", "damaged", or an amount.</summary>
    static void Make(IItem item, string state)
    {
        // The defaults clear wear and amounts from earlier tests. For a supply the state is a
        // number, read with the invariant culture so that a decimal point means the same on every
        // machine; for other items damage is done by a single Use, after availability is set.
        item.InitializeWithDefaultData();
        if (item is ConsumableRemedium supply)
        {
            supply.RuntimeData.Amount = float.Parse(state, CultureInfo.InvariantCulture);
            return;
        }
        item.BaseRuntimeData.IsAvailable = state != "missing";
        if (state == "damaged") item.Use();
    }

    /// <summary>
    /// Missing is asked before damaged, so an item that is both reads as missing.
    /// </summary>
    static string StateOf(IItem item) => item is ConsumableRemedium supply
        ? supply.RuntimeData.Amount.ToString(CultureInfo.InvariantCulture)
        : !item.BaseRuntimeData.IsAvailable ? "missing" : item.IsDamaged() ? "damaged" : "whole";

    /// <summary>
    /// Not every change is news: using water from 3 to 2 tells nothing, while 1 to 0 tells -1, and
    /// removing a damaged rope is silent where removing a whole one is not. The flare goes from
    /// whole straight to missing in both its rows, while rope and medkit pass through damaged.
    /// </summary>
    [Theory]
    [InlineData("AddItemVisualNode", "rope", "missing", "whole", "+1 item_rope")]
    [InlineData("AddItemNode", "rope", "damaged", "whole", "+1 item_rope")]
    [InlineData("AddItemNode", "rope", "whole", "whole", "")]
    [InlineData("AddItemNode", "medkit", "damaged", "whole", "+1 item_medkit")]
    [InlineData("AddItemNode", "water", "3", "4", "+1 item_water")]
    [InlineData("RemoveItemVisualNode", "rope", "whole", "missing", "-1 item_rope")]
    [InlineData("RemoveItemNode", "rope", "damaged", "missing", "")]
    [InlineData("UseItemNode", "rope", "damaged", "damaged", "")]
    [InlineData("UseItemNode", "water", "3", "2", "")]
    [InlineData("UseItemNode", "water", "1", "0", "-1 item_water")]
    [InlineData("UseItemWithDurability", "rope", "whole", "damaged", "-1 item_rope")]
    [InlineData("UseItemWithDurability", "flare", "whole", "missing", "-1 item_flare")]
    [InlineData("DamageItemNodeV2", "rope", "missing", "missing", "")]
    [InlineData("DamageItemNodeV2", "flare", "whole", "missing", "-1 item_flare")]
    [InlineData("DamageItemNode", "medkit", "whole", "damaged", "-1 item_medkit")]
    [InlineData("DamageItemNode", "medkit", "damaged", "damaged", "")]
    [InlineData("FixItemNode", "medkit", "damaged", "whole", "+1 item_medkit")]
    [InlineData("FixItemNode", "rope", "whole", "whole", "")]
    [InlineData("FixItemNode", "water", "1", "1", "")]
    public void An_item_changes_and_the_journal_tells_what_is_news(string node, string id, string before, string after, string told)
    {
        var item = Item(id);
        Make(item, before);
        GraphGame.Get<GlobalItemVariable>("test/thing").Value = item;
        // Tuple parts are evaluated from left to right, so the node runs before the state is read.
        Assert.Equal((told, after), (stage.Run(node), StateOf(item)));
    }

    [Fact]
    public void A_crowbar_is_damaged_lost_and_found_again()
    {
        var crowbar = Item("crowbar");
        Make(crowbar, "whole");
        GraphGame.Get<GlobalItemVariable>("test/thing").Value = crowbar;
        int before = Collected.Count;
        // The query is lazy: the nodes run while Assert.Equal walks it, and each state is read
        // right after its own node. Walking days a second time would run the nodes again.
        var days = "DamageItemNodeV2 DamageItemNodeV2 RemoveItemNode AddItemNode".Split(' ')
            .Select(node => $"{stage.Run(node)} {StateOf(crowbar)}");
        Assert.Equal(["-1 item_crowbar damaged", "-1 item_crowbar missing", " missing", "+1 item_crowbar whole"], days);
        // Of the four steps only the find at the end is recorded as collected.
        var entry = Assert.Single(Collected.Skip(before));
        Assert.Equal(("item_crowbar", false), (entry.ItemId, entry.FromExpedition));
    }

    /// <summary>It is whole again when somebody finds it, which the journal already celebrates.</summary>
    [Fact]
    public void What_is_lost_can_be_mended_and_stays_lost()
    {
        var rope = Item("rope");
        Make(rope, "missing");
        GraphGame.Get<GlobalItemVariable>("test/thing").Value = rope;
        // Mending a whole rope gives no line, so the +1 below shows that the damage took hold
        // although the rope was missing.
        stage.Run("DamageItemNode");
        Assert.Equal(("+1 item_rope", "missing", false), (stage.Run("FixItemNode"), StateOf(rope), rope.IsDamaged()));
    }

    /// <summary>
    /// Gaining the very item in work ends the work, while gaining another lets it go on. In the
    /// UPGRADE row the rope stays damaged, though without such work AddItemNode makes a damaged
    /// rope whole, and the journal still tells +1.
    /// </summary>
    [Theory]
    [InlineData(EPlannedCraftingAction.CRAFT, "rope", "rope", "missing", "whole", "+1 item_rope", false)]
    [InlineData(EPlannedCraftingAction.UPGRADE, "rope", "rope", "damaged", "damaged", "+1 item_rope", false)]
    [InlineData(EPlannedCraftingAction.REPAIR, "radio", "rope", "damaged", "whole", "", true)]
    [InlineData(EPlannedCraftingAction.REPAIR, "radio", "water", "0", "1", "+1 item_water", true)]
    public void A_gained_item_ends_the_work_on_it(EPlannedCraftingAction work, string inWork, string id, string before, string after,
        string told, bool goesOn)
    {
        var item = Item(id);
        Make(item, before);
        GraphGame.Get<GlobalItemVariable>("test/thing").Value = item;
        var workshop = GraphGame.Get<CraftingData>("run/system_crafting").RuntimeData;
        (workshop.IsOngoing, workshop.OngoingCraftingActionData) = (true, new() { PlannedCraftingAction = work, Item = Item(inWork) });
        Assert.Equal((told, after, goesOn), (stage.Run("AddItemNode"), StateOf(item), workshop.IsOngoing));
        // The workshop is shared, so it is switched off whatever the row did. Rows in which the
        // gain ended the work also bring an error, which is declared here as expected.
        workshop.IsOngoing = false;
        if (!goesOn) stage.Graph.ExpectError("An action of the workshop has no event");
    }

    /// <summary>
    /// The line tells what really moved: 990 plus 20 stops at 999 and tells +9, and 3 minus 5 stops
    /// at 0 and tells -3. Moving nothing still writes a line.
    /// </summary>
    [Theory]
    [InlineData("put", 0, 0, 0, "+0")]
    [InlineData("put", 990, 20, 999, "+9")]
    [InlineData("take", 3, 5, 0, "-3")]
    public void A_resource_moves_as_far_as_it_can(string node, int held, int value, int left, string told)
    {
        var power = GraphGame.Get<Resource>("run/resource_power");
        var store = GraphGame.Get<PlayerResources>("run/playerResource_store");
        store.SetResource(power, held);
        stage.Write(node, "_value", value);
        Assert.Equal((told, left), (stage.Run(node).Trim(), store.GetResourceValue(power)));
    }

    /// <summary>
    /// Removal stops at the planned amount: with 5 held and 4 planned, only 1 of the 3 asked for
    /// goes. With 2 held and 1.5 planned, 0.5 goes and is told as -0. The operation counts as
    /// finished even if nothing could be spared, but not if nothing was held. Adding has no lower
    /// limit, so 1 plus -2 leaves -1. A null in found means that this output is not checked.
    /// </summary>
    [Theory]
    [InlineData("remove", 5, 4, 3, 4, "-1 item_food", true)]
    [InlineData("remove", 4, 4, 3, 4, "-0 item_food", true)]
    [InlineData("remove", 0, 0, 3, 0, "", false)]
    [InlineData("remove food", 2, 1.5, 1, 1.5, "-0 item_food", true)]
    [InlineData("add", 1, 0, 2.75, 3.75, "+2 item_food", null)]
    [InlineData("add", 1, 0, -2, -1, "+-2 item_food", null)]
    public void Soup_comes_and_goes_but_not_what_is_planned(string node, float held, float planned, float amount, float left, string told,
        bool? found)
    {
        (Soup.RuntimeData.Amount, Soup.RuntimeData.PlannedConsumption) = (held, planned);
        // The _amount of "remove food" is written as an int. Without the cast to object, the
        // conditional would turn the int back into a float.
        stage.Write(node, "_amount", node == "remove food" ? (object)(int)amount : amount);
        Assert.Equal((told, left), (stage.Run(node), Soup.RuntimeData.Amount));
        // Current Amount is what is held less what is planned. The fractions in the rows are exact
        // in binary, so plain equality holds.
        Assert.Equal(left - planned, stage.Graph.Pull<float>(node, "Current Amount"));
        if (found is not null) Assert.Equal(found, stage.Graph.Pull<bool>(node, "Is Operation Finished"));
        Soup.InitializeWithDefaultData();
    }

    /// <summary>
    /// The count of entries rounds halves to the even neighbour, 2.5 to 2 but 3.5 to 4, while the
    /// line cuts the fraction off, so 3.5 is told as +3.
    /// </summary>
    [Theory]
    [InlineData(2.5, 2, "+2 item_food")]
    [InlineData(3.5, 4, "+3 item_food")]
    [InlineData(0.4, 0, "+0 item_food")]
    public void Collected_soup_is_counted_to_the_nearest_unit_and_told_in_whole_ones(float amount, int entries, string told)
    {
        int before = Collected.Count;
        stage.Write("add food", "_amount", amount);
        Assert.Equal((told, entries), (stage.Run("add food"), Collected.Count - before));
    }

    [Fact]
    public void A_silent_node_does_the_same_and_tells_nothing()
    {
        Make(Item("radio"), "whole");
        // _showInStarlog is false on this node, which holds back the line but not the damage.
        Assert.Equal(("", "damaged"), (stage.Run("silent"), StateOf(Item("radio"))));
    }

    [Fact]
    public void An_item_is_taken_apart_into_what_there_is_to_say_of_it()
    {
        var thing = GraphGame.Get<GlobalItemVariable>("test/thing");
        (thing.Value, Soup.RuntimeData.Amount, Soup.RuntimeData.PlannedConsumption) = (Soup, 3.5f, 1);
        // 3.5 held less 1 planned leaves 2.5, which comes out as 2 when pulled as an int. For soup
        // the break node answers that it is not damaged, whereas IsItemDamagedNode throws.
        Assert.Equal((2, 2.5f, 1, false), (Of<int>("Amount"), Of<float>("Amount"), Of<int>("Durability"), Of<bool>("Is damage")));
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => stage.Graph.Pull<bool>("IsItemDamagedNode"));
        Assert.Equal("Non damageable item in IsItemDamageNode", failure.InnerException!.Message);
        Soup.InitializeWithDefaultData();

        thing.Value = Item("medkit");
        Make(thing.Value, "damaged");
        Assert.Equal((1, 1f, true, true),
            (Of<int>("Amount"), Of<float>("Amount"), Of<bool>("Is damage"), stage.Graph.Pull<bool>("IsItemDamagedNode")));

        T Of<T>(string output) => stage.Graph.Pull<T>("break", output);
    }

    [Fact]
    public void Without_anything_to_work_on_a_node_says_so_and_changes_nothing()
    {
        GraphGame.Get<GlobalItemVariable>("test/thing").Value = null;
        // Mending nothing is accepted quietly, while the three nodes below throw and give their
        // own name in the message.
        Assert.Equal("", stage.Run("FixItemNode"));
        foreach (string node in new[] { "AddItemNode", "UseItemWithDurability", "DamageItemNodeV2" })
        {
            var failure = Assert.Throws<TolvaneNodeExecutionException>(() => stage.Run(node));
            Assert.Equal($"{stage.Graph.Node(node).Name} needs an item, and was given none.", failure.InnerException!.Message);
        }
    }

    [Fact]
    public void A_counter_goes_on_over_all_runs()
    {
        // The total may already hold counts, so only its growth is checked: 1 from the node as
        // built and 3 from the written _value.
        int before = StatsManager.Instance!.GetGlobalData("UsedMedkit");
        stage.Run("count");
        stage.Write("count", "_value", 3);
        stage.Run("count");
        Assert.Equal(before + 4, StatsManager.Instance.GetGlobalData("UsedMedkit"));
    }
}
