/*
 * Tests the nodes that read run history and counters out of StatsManager. Played starts a game
 * with the shared Graph and records a fixed set of trips, workshop jobs, status changes, tests and
 * yes/no decisions; the filter and counter tests pull node outputs and compare them with those
 * entries. The other two tests build small graphs of their own, one for filters fed with the wrong
 * kind of entry and one for a key that gathers distinct values. The expected numbers follow from
 * the entries in Played, so a change there must be carried into both count tables.
 */
using System.Collections;
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

/// <summary>How goals look back at the run and at all runs.</summary>
public class StatisticsNodeTests
{
    /// <summary>
    /// Several nodes come in pairs that differ in one setting, so that a filter ignoring it is
    /// caught. places and shop name the same destination, but only places sets _uniques; gained
    /// gets true from the BoolNode yes, while lost leaves that input unconnected.
    /// </summary>
    const string Graph = """
        { "id": "walks", "type": "ExpeditionEntriesNode", "to": ["home", "places", "shop"] },
        { "id": "home", "type": "FilterSuccessfulExpeditionsNode", "_isSuccessful": true },
        { "id": "places", "type": "FilterDestinationExpeditionNode", "_uniques": true, "_destination": "trips/dst_shop" },
        { "id": "shop", "type": "FilterDestinationExpeditionNode", "_destination": "trips/dst_shop" },

        { "id": "work", "type": "CraftingEntriesNode", "to": "mended" },
        { "id": "mended", "type": "FilterCraftingOperationNode", "_operation": "REPAIR" },
        { "id": "systems", "type": "ShipSystemEntriesNode", "to": "improved" },
        { "id": "improved", "type": "FilterShipSystemOperationNode", "_operation": "UPGRADE" },

        { "id": "changes", "type": "CharacterStatusChangeEntriesNode", "to": ["gained", "lost", "sick"] },
        { "id": "gained", "type": "FilterStatusGainedNode" }, { "id": "yes", "type": "BoolNode", "_value": true, "to": "gained" },
        { "id": "lost", "type": "FilterStatusGainedNode" },
        { "id": "sick", "type": "FilterStatusNode", "_filterForStatus": "crew/status_sick" },

        { "id": "tests", "type": "TestEntriesNode", "to": ["passed", "wits"] },
        { "id": "sameTests", "type": "AttributesEntiresNode" },
        { "id": "passed", "type": "FilterTestSuccessfulNode", "_filterForPassed": true },
        { "id": "wits", "type": "FilterTestStatNode", "_characterAttribute": "crew/attr_int" },

        { "id": "saidYes", "type": "GetYesNoStatsNode" }, { "id": "saidNo", "type": "GetYesNoStatsNode", "_decision": false },
        { "id": "crafted", "type": "CraftingOperationsCountNode" }, { "id": "repaired", "type": "CraftingOperationsCountNode",
          "_action": "REPAIR" },
        { "id": "made", "type": "ExpeditionCountNode" }, { "id": "came", "type": "ExpeditionCountNode", "_expeditionFilter": "SUCCESSFUL" },
        { "id": "failed", "type": "ExpeditionCountNode", "_expeditionFilter": "FAILED" },
        { "id": "testsMade", "type": "GetGlobalStatNode", "_key": "TestsMade" },
        { "id": "endings", "type": "GetGlobalStatNode", "_key": "UniqueUpgradedItemList" },
        { "id": "allMedals", "type": "GetMissionsWithAllMedalsCountNode" },
          { "id": "anyMedals", "type": "GetMissionsWithAnyMedalsCountNode" },
        { "id": "mission", "type": "IsMissionOngoingNode" }
        """;

    static GraphGame Played()
    {
        var game = GraphGame.AtHome(Graph);
        var stats = StatsManager.Instance!;
        // The trips with a null and an empty destination both succeed, which makes three successes
        // out of five. They also show whether trips without a destination count once or twice
        // among the unique ones.
        foreach (var (place, came) in new[] { ("dst_shop", true), ("dst_school", false), ("dst_shop", false), (null, true), ("", true) })
            stats.AddExpeditionStatsEntry(new() { DestinationId = place, IsSuccessful = came });
        // Each action is recorded twice, as a crafting entry and as a ship system entry, so both
        // lists hold four: one CRAFT, two REPAIR and one UPGRADE.
        foreach (var action in new[] { EPlannedCraftingAction.CRAFT, EPlannedCraftingAction.REPAIR, EPlannedCraftingAction.REPAIR,
            EPlannedCraftingAction.UPGRADE })
        {
            stats.AddCraftingStatsEntry(new() { Action = action, CraftedItemId = "item_rope" });
            stats.AddSystemUpgradeStatsEntry(new() { Action = action });
        }
        foreach (var (status, gained) in new[] { ("status_sick", true), ("status_sick", false), ("status_hungry", true) })
            stats.AddCharacterStatusChangeStatsEntry(new() { ChangedStatusId = status, StatusGained = gained });
        // attr_int is passed once and failed once, so filtering by attribute and filtering by
        // success both leave two entries, but not the same two.
        foreach (var (attribute, passed) in new[] { ("attr_int", true), ("attr_str", true), ("attr_int", false) })
            stats.AddTestStatsEntry(new() { TestedAttributeId = attribute, IsPassed = passed });
        foreach (bool yes in new[] { true, false, true }) stats.AddYesNoDecisionStatsEntry(new() { YesDecision = yes });
        return game;
    }

    [Fact]
    public void Filters_keep_what_they_are_asked_for_in_a_list_of_their_own()
    {
        using var game = Played();
        var counts = new Dictionary<string, int>
        {
            ["walks"] = 5,
            ["home"] = 3,
            ["places"] = 3,
            ["shop"] = 2,
            ["work"] = 4,
            ["mended"] = 2,
            ["systems"] = 4,
            ["improved"] = 1,
            ["changes"] = 3,
            ["gained"] = 2,
            ["lost"] = 1,
            ["sick"] = 2,
            ["tests"] = 3,
            ["passed"] = 2,
            ["wits"] = 2,
        };
        Assert.Equal(counts, counts.Keys.ToDictionary(id => id, id => game.Pull<IList>(id).Count));
        // With _uniques set, _destination does not narrow the list, since dst_school stays in. The
        // order is that of first appearance, and the empty destination falls together with the
        // null before it, so five trips give three.
        Assert.Equal(["dst_shop", "dst_school", null],
            game.Pull<List<ExpeditionStatsEntry>>("places").Select(entry => entry.DestinationId));
        // The home filter builds a new list at each pull, whereas tests and sameTests hand out the
        // very list StatsManager holds. Changing that pulled list would change the history itself.
        Assert.NotSame(game.Pull<IList>("home"), game.Pull<IList>("home"));
        Assert.Same(StatsManager.Instance!.TestStatsEntries, game.Pull<IList>("tests"));
        Assert.Same(game.Pull<IList>("tests"), game.Pull<IList>("sameTests"));
        Assert.Contains("Filtered list count: 2", game.Log);
    }

    [Fact]
    public void Counters_tell_what_happened_in_this_run_and_in_all_of_them()
    {
        using var game = Played();
        // came and failed split the five trips of made into 3 and 2. endings is 1 although four
        // crafting entries name item_rope.
        var counts = new Dictionary<string, int>
        {
            ["saidYes"] = 2,
            ["saidNo"] = 1,
            ["crafted"] = 1,
            ["repaired"] = 2,
            ["made"] = 5,
            ["came"] = 3,
            ["failed"] = 2,
            ["testsMade"] = 3,
            ["endings"] = 1,
            ["allMedals"] = 3,
            ["anyMedals"] = 0,
        };
        Assert.Equal(counts, counts.Keys.ToDictionary(id => id, id => game.Pull<int>(id)));
        // Played sets no mission, so the node has to say false first and turn true only after one
        // is set.
        Assert.False(game.Pull<bool>("mission"));
        MissionManager.Instance!.SetActualMission(GraphGame.Get<Mission>("run/ms_TutorialMission"));
        Assert.True(game.Pull<bool>("mission"));
    }

    [Fact]
    public void A_list_of_another_kind_is_no_history()
    {
        using var game = GraphGame.AtHome("""
            { "id": "tests", "type": "TestEntriesNode", "to": ["mended", "sick"] },
            { "id": "mended", "type": "FilterCraftingOperationNode" },
            { "id": "sick", "type": "FilterStatusNode", "_filterForStatus": "crew/status_sick" }
            """);
        // An empty list passes, because it has no entry of a wrong type. The test entry must
        // therefore be added before the failures below can be provoked.
        Assert.Empty(game.Pull<IList>("sick"));
        StatsManager.Instance!.AddTestStatsEntry(new());
        // What goes wrong inside a node arrives wrapped in TolvaneNodeExecutionException, so the
        // cause is read from InnerException. The two filters fail on the same list with different
        // causes.
        Assert.IsType<InvalidCastException>(Assert.Throws<TolvaneNodeExecutionException>(() => game.Pull<IList>("sick")).InnerException);
        Assert.IsType<MismatchedOutputTypeException>(
            Assert.Throws<TolvaneNodeExecutionException>(() => game.Pull<IList>("mended")).InnerException);
    }

    [Fact]
    public void Events_remember_each_ending_once_for_all_runs()
    {
        using var game = GraphGame.AtHome("""
            { "id": "add", "type": "AddStatsNode", "_key": "Planet2Endings", "_value": "moss", "to": "end" }
            """);
        // The same value goes in twice under one key and the count stays at 1, so it counts
        // distinct values and not runs of the node.
        game.Run("add");
        game.Run("add");
        Assert.Equal(1, StatsManager.Instance!.GetGlobalData("Planet2Endings"));
    }
}
