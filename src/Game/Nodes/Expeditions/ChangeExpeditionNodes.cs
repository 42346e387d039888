namespace Ostrel.Tolvane;

/// <summary>Changes something about places, threats or the trip, and goes on.</summary>
public abstract class ChangeExpeditionNode : ExpeditionNode
{
    protected static ExpeditionManager Expeditions => InScene(ExpeditionManager.Instance);

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Change();
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change();
}

/// <summary>Opens or closes a destination, and notes how many are open now.</summary>
public abstract class OpenDestinationNode : ChangeExpeditionNode
{
    [Data] ExpeditionDestination? _destination;

    internal ExpeditionDestination? Destination => _destination;

    protected override void Create()
    {
        base.Create();
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
    }

    protected override void Change()
    {
        Change(Given(GetInputValue(1, ref _destination), "a destination"));
        Note();
    }

    protected abstract void Change(ExpeditionDestination destination);

    /// <summary>How many places are within reach since this change.</summary>
    internal static void Note() => InScene(StatsManager.Instance).AddAvailableDestinationsChangeStatsEntry(new()
    {
        Planet = Expeditions.GetPlanet(),
        AvailableDestinations = Expeditions.AvailableDestinationsCount(),
    });
}

/// <summary>Closes a destination.</summary>
[Node("EE_LockExpeditionDestinationNode", "Lock Expedition Destination")]
public class LockExpeditionDestinationNode : OpenDestinationNode
{
    protected override void Change(ExpeditionDestination destination) => Expeditions.LockExpeditionDestination(destination);
}

/// <summary>Opens a destination.</summary>
[Node("EE_UnlockExpeditionDestinationNode", "Unlock Expedition Destination")]
public class UnlockExpeditionDestinationNode : OpenDestinationNode
{
    protected override void Change(ExpeditionDestination destination) => Expeditions.UnlockExpeditionDestination(destination);
}

/// <summary>Changes which threats wait at a destination.</summary>
public abstract class ChangeThreatsNode : ChangeExpeditionNode
{
    [Data] ExpeditionDestination? _destination;
    [Data] ExpeditionThreat? _threat;

    protected override void Create()
    {
        base.Create();
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
        CreateInput("Threat", "ExpeditionThreat").Needed(nameof(_threat));
    }

    protected override void Change() =>
        Change(Given(GetInputValue(1, ref _destination), "a destination"), Given(GetInputValue(2, ref _threat), "a threat"));

    protected abstract void Change(ExpeditionDestination destination, ExpeditionThreat threat);
}

/// <summary>Lets a threat wait at a destination.</summary>
[Node("EE_AddExpeditionThreatNode", "Add Expedition Threat")]
public class AddExpeditionThreatNode : ChangeThreatsNode
{
    protected override void Change(ExpeditionDestination destination, ExpeditionThreat threat) =>
        Expeditions.AddExpeditionThreat(destination, threat);
}

/// <summary>Takes a threat from a destination.</summary>
[Node("EE_RemoveExpeditionThreatNode", "Remove Expedition Threat")]
public class RemoveExpeditionThreatNode : ChangeThreatsNode
{
    protected override void Change(ExpeditionDestination destination, ExpeditionThreat threat) =>
        Expeditions.RemoveExpeditionThreat(destination, threat);
}

/// <summary>Changes which items can be found at a destination.</summary>
public abstract class ChangeFindsNode : ChangeExpeditionNode
{
    [Data] ExpeditionDestination? _destination;
    [Data] IItem? _item;

    protected override void Create()
    {
        base.Create();
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
        CreateInput("Item", "Item").Needed(nameof(_item));
    }

    protected override void Change() =>
        Change(Given(GetInputValue(1, ref _destination), "a destination"), Given(GetInputValue(2, ref _item), "an item"));

    protected abstract void Change(ExpeditionDestination destination, IItem item);
}

/// <summary>Lets an item be found at a destination.</summary>
[Node("EE_AddExpeditionItemToFindNode", "Add Expedition Item To Find")]
public class AddExpeditionItemToFindNode : ChangeFindsNode
{
    protected override void Change(ExpeditionDestination destination, IItem item) => Expeditions.AddExpeditionItemToFind(destination, item);
}

/// <summary>Lets an item no longer be found at a destination.</summary>
[Node("EE_RemoveExpeditionItemToFindNode", "Remove Expedition Item To Find")]
public class RemoveExpeditionItemToFindNode : ChangeFindsNode
{
    protected override void Change(ExpeditionDestination destination, IItem item) =>
        Expeditions.RemoveExpeditionItemToFind(destination, item);
}

/// <summary>The traveller loses an item: it will not come back.</summary>
[Node("EE_RemoveExpeditionItemNode", "Remove Expedition Item")]
public class RemoveExpeditionItemNode : ChangeExpeditionNode
{
    [Data] IItem? _item;

    protected override void Create()
    {
        base.Create();
        CreateInput("Item", "Item").Needed(nameof(_item));
    }

    protected override void Change() => Expeditions.RemoveExpeditionItem(Given(GetInputValue(1, ref _item), "an item"));
}

/// <summary>Takes a threat out of all places for a while, or lets it back.</summary>
public abstract class SwitchThreatNode : ChangeExpeditionNode
{
    [Data] ExpeditionThreat? _threat;

    protected override void Create()
    {
        base.Create();
        CreateInput("Threat", "ExpeditionThreat").Needed(nameof(_threat));
    }

    protected override void Change() => Change(Given(GetInputValue(1, ref _threat), "a threat"));

    protected abstract void Change(ExpeditionThreat threat);
}

/// <summary>Keeps a threat away from all destinations.</summary>
[Node("EE_BlockThreatNode", "Block Threat")]
public class BlockThreatNode : SwitchThreatNode
{
    protected override void Change(ExpeditionThreat threat) => Expeditions.BlockThreat(threat);
}

/// <summary>Lets a threat wait again where it belongs.</summary>
[Node("EE_UnblockThreatNode", "Unblock Threat")]
public class UnblockThreatNode : SwitchThreatNode
{
    protected override void Change(ExpeditionThreat threat) => Expeditions.UnblockThreat(threat);
}
