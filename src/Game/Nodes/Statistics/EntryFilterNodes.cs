/*
 * Narrows lists of statistics entries to those that match a setting. A node's GetValue pulls its
 * settings into fields, takes the list from input 0 and hands it to Filter, which asks the node's
 * Keeps about one entry after another. Keeps reads those fields, so they must be up to date before
 * Filter starts. The incoming list is only read, and the result is a new list in the same order.
 */
using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>Makes a new list of those entries that have one property.</summary>
public abstract class EntryFilterNode<T>(string list) : GoalNode, IMakesLists where T : StatsEntry
{
    /// <summary>
    /// Working space that is used again at each evaluation, so it must not leave the node itself.
    /// </summary>
    readonly List<T> _kept = [];

    protected override void Create()
    {
        // Made first, so the list is input 0. Nodes with settings call base.Create() before adding
        // theirs, which therefore start at 1; GetValue relies on these numbers.
        CreateInput(list, "CNE_List").Needed();
        CreateOutput("Filtered List", "CNE_List");
    }

    /// <summary>To be called when everything has been pulled.</summary>
    protected KnobValue Filter(IList entries)
    {
        _kept.Clear();
        for (int i = 0; i < entries.Count; i++)
        {
            // Where a node pulls a plain IList, this cast is what demands the right kind: an entry
            // of another type throws here.
            var entry = (T)entries[i]!;
            if (Keeps(entry)) _kept.Add(entry);
        }
        // A copy, because the next evaluation clears _kept and would otherwise empty a list that
        // somebody still holds.
        return KnobValue.Of(new List<T>(_kept));
    }

    /// <summary>
    /// Asked once for each entry, in list order. An override may keep state between the calls, as
    /// the destination filter does.
    /// </summary>
    protected abstract bool Keeps(T entry);
}

/// <summary>Work of one kind on items.</summary>
[Node("GE_FilterCraftingOperationNode", "Filter Crafting Operation")]
public class FilterCraftingOperationNode() : EntryFilterNode<CraftingStatsEntry>("Crafing stats entry")
{
    /// <summary>
    /// Has no input, so GetValue has no setting to pull before it filters.
    /// </summary>
    [Data] EPlannedCraftingAction _operation;

    protected override KnobValue GetValue(int output) => Filter(Given(GetInputValue<List<CraftingStatsEntry>>(0), "a list"));

    protected override bool Keeps(CraftingStatsEntry entry) => entry.Action == _operation;
}

/// <summary>Work of one kind on the systems of the ship.</summary>
[Node("GE_FilterShipSystemOperationNode", "Filter Crafting Operation")]
public class FilterShipSystemOperationNode() : EntryFilterNode<ShipSystemUpgradeStatsEntry>("Ship system stats entry")
{
    [Data] EPlannedCraftingAction _operation;

    protected override KnobValue GetValue(int output) => Filter(Given(GetInputValue<List<ShipSystemUpgradeStatsEntry>>(0), "a list"));

    protected override bool Keeps(ShipSystemUpgradeStatsEntry entry) => entry.Action == _operation;
}

/// <summary>Statuses gained, or those lost. Tells the log what it does.</summary>
[Node("GE_FilterStatusGainedNode", "Filter Status Gained")]
public class FilterStatusGainedNode() : EntryFilterNode<CharacterStatusChangeStatsEntry>("Status Changes List")
{
    /// <summary>
    /// False does not switch the filter off, it selects the losses: of gained, lost, gained, true
    /// keeps two entries and false keeps one.
    /// </summary>
    [Data] bool _filterForStatusGained;

    protected override void Create()
    {
        base.Create();
        CreateInput("Filter for status gained", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _filterForStatusGained);
        var filtered = Filter(Given(GetInputValue<IList>(0), "a list"));
        Log.Info($"Filtered list count: {filtered.As<IList>().Count}");
        return filtered;
    }

    protected override bool Keeps(CharacterStatusChangeStatsEntry entry)
    {
        // Logged for every entry, kept or not. Three entries of which two match make six messages:
        // three here, two below and the count in GetValue.
        Log.Info($"Entry status change day {entry.Day}, status gained: {entry.StatusGained}, filter for status gained: "
            + $"{_filterForStatusGained}");
        if (entry.StatusGained != _filterForStatusGained) return false;
        Log.Info("Adding entry to filtered list");
        return true;
    }
}

/// <summary>Changes of one status.</summary>
[Node("GE_FilterStatusNode", "Filter Character Status")]
public class FilterStatusNode() : EntryFilterNode<CharacterStatusChangeStatsEntry>("Status Changes List")
{
    [Data] CharacterStatus? _filterForStatus;

    protected override void Create()
    {
        base.Create();
        CreateInput("Filter for status", "CharacterStatusConnection").Needed(nameof(_filterForStatus));
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _filterForStatus);
        return Filter(Given(GetInputValue<IList>(0), "a list"));
    }

    /// <summary>
    /// Compares ids, since the entry holds only the id of its status. The status is demanded per
    /// entry, so an empty list gives an empty result without one.
    /// </summary>
    protected override bool Keeps(CharacterStatusChangeStatsEntry entry) => entry.ChangedStatusId == Given(_filterForStatus, "a status").Id;
}

/// <summary>Tests of one attribute, which is written in the graph.</summary>
[Node("GE_FilterTestStatNode", "Filter Test By Stat")]
public class FilterTestStatNode() : EntryFilterNode<TestStatsEntry>("Test List")
{
    [Data] CharacterAttribute? _characterAttribute;

    protected override void Create()
    {
        base.Create();
        // Of the wrong kind since the first graphs: no attribute can ever lead here.
        CreateInput("Filter for stat", "Character").Needed(nameof(_characterAttribute));
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _characterAttribute);
        return Filter(Given(GetInputValue<IList>(0), "a list"));
    }

    protected override bool Keeps(TestStatsEntry entry) => entry.TestedAttributeId == Given(_characterAttribute, "an attribute").Id;

    protected internal override void Check(Report report)
    {
        // Faults any connection, whatever it comes from, because only the written attribute can be
        // used.
        if (Inputs[1].isConnected)
            report.Fault("No value can lead to \"Filter for stat\": it takes a member, and the filter needs an attribute. Write that as "
                + "\"_characterAttribute\".");
    }
}

/// <summary>Tests that were passed, or those that were not.</summary>
[Node("GE_FilterTestSuccessfulNode", "Filter Test Successful")]
public class FilterTestSuccessfulNode() : EntryFilterNode<TestStatsEntry>("Test List")
{
    [Data] bool _filterForPassed;

    protected override void Create()
    {
        base.Create();
        CreateInput("Filter for passed", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _filterForPassed);
        return Filter(Given(GetInputValue<IList>(0), "a list"));
    }

    /// <summary>
    /// Compares for equality, so false returns the failed tests and not all of them.
    /// </summary>
    protected override bool Keeps(TestStatsEntry entry) => entry.IsPassed == _filterForPassed;
}

/// <summary>Expeditions that came home, or those that did not.</summary>
[Node("GE_FilterSuccessfulExpeditionsNode", "Filter Successful Expeditions")]
public class FilterSuccessfulExpeditionsNode() : EntryFilterNode<ExpeditionStatsEntry>("Expeditions Entries")
{
    [Data] bool _isSuccessful;

    protected override void Create()
    {
        base.Create();
        CreateInput("Is Successfull", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        // The list may come before the setting here, as Keeps reads nothing until Filter runs.
        var entries = Given(GetInputValue<List<ExpeditionStatsEntry>>(0), "a list");
        GetInputValue(1, ref _isSuccessful);
        return Filter(entries);
    }

    protected override bool Keeps(ExpeditionStatsEntry entry) => entry.IsSuccessful == _isSuccessful;
}

/// <summary>Expeditions to one place; with "Uniques" the first one to each place, whatever the destination.</summary>
[Node("GE_FilterDestinationExpeditionNode", "Filter Destination Expedition")]
public class FilterDestinationExpeditionNode() : EntryFilterNode<ExpeditionStatsEntry>("Expeditions")
{
    /// <summary>
    /// Places already met in the current evaluation; used only with "Uniques". Add returns false
    /// for a place it holds, which drops later visits: for the ids A, B, A, null, null, the first,
    /// second and fourth entries stay.
    /// </summary>
    readonly HashSet<string> _seen = [];

    [Data] bool _uniques;
    [Data] ExpeditionDestination? _destination;

    protected override void Create()
    {
        base.Create();
        CreateInput("Uniques", "Bool");
        CreateInput("Destination", "ExpeditionDestination");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(1, ref _uniques);
        // Pulled in both modes, but Keeps looks at it only when "Uniques" is off.
        GetInputValue(2, ref _destination);
        var entries = Given(GetInputValue<List<ExpeditionStatsEntry>>(0), "a list");
        // Must happen before each Filter. Otherwise a second evaluation would find every place
        // already seen and return an empty list.
        _seen.Clear();
        return Filter(entries);
    }

    /// <summary>Entries without a place count as one place.</summary>
    protected override bool Keeps(ExpeditionStatsEntry entry) =>
        _uniques ? _seen.Add(entry.DestinationId ?? "") : entry.DestinationId == Given(_destination, "a destination").StaticData.Id;

    protected internal override void Check(Report report)
    {
        // A connection on either input is enough to pass, since its value is known only when the
        // graph runs.
        if (!_uniques && _destination == null && !Inputs[1].isConnected && !Inputs[2].isConnected)
            report.Fault("Write a \"_destination\", or \"_uniques\": true for one expedition to each place.");
    }
}
