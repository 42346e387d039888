namespace Ostrel.Tolvane;

/// <summary>Everything of one kind that has happened in this run, in order. The list is the run's own.</summary>
public abstract class EntriesNode(string output, Func<StatsManager, object> entries) : GoalNode
{
    protected override void Create() => CreateOutput(output, "CNE_List");

    protected override KnobValue GetValue(int output) => KnobValue.Of(entries(InScene(StatsManager.Instance)));
}

/// <summary>Tests of attributes, as <see cref="TestEntriesNode"/>. New graphs take that one.</summary>
[Node("Zv_AttributesEntriesNode", "Attributes Entries Node"), Outdated]
public class AttributesEntiresNode() : EntriesNode("List", stats => stats.TestStatsEntries);

/// <summary>Tests of attributes.</summary>
[Node("GE_TestEntriesNode", "Test Entries")]
public class TestEntriesNode() : EntriesNode("Output", stats => stats.TestStatsEntries);

/// <summary>Statuses that members have gained and lost.</summary>
[Node("GE_CharacterStatusChangeEntriesNode", "Status Change Entries")]
public class CharacterStatusChangeEntriesNode() : EntriesNode("Output", stats => stats.CharacterStatusChangeStatsEntries);

/// <summary>Items made, mended, improved and taken apart.</summary>
[Node("GE_CraftingEntriesNode", "Crafting Entries")]
public class CraftingEntriesNode() : EntriesNode("Output", stats => stats.CraftingStatsEntries);

/// <summary>Work on the systems of the ship.</summary>
[Node("GE_ShipSystemEntriesNode", "Ship system Entries")]
public class ShipSystemEntriesNode() : EntriesNode("Output", stats => stats.SystemUpgradeEntries);

/// <summary>Expeditions that are over, successful or not.</summary>
[Node("GE_ExpeditionEntriesNode", "Get Expedition Entries")]
public class ExpeditionEntriesNode() : EntriesNode("Entries", stats => stats.ExpeditionStatsEntries);
