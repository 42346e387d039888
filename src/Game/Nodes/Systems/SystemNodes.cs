namespace Ostrel.Tolvane;

/// <summary>Gives a system of the ship a level, at least 1 and at most its highest.</summary>
[Node("EE_SetSystemLevelNode", "Set system level")]
public class SetSystemLevelNode : ResourceNode
{
    public const int MINIMAL_SYSTEM_LEVEL = 1;

    [Data] ShipSystem? _shipSystem;
    [Data] int _level = 1;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Ship System", "ShipSystem").Needed(nameof(_shipSystem));
        CreateInput("Level", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        var system = GetInputValue(1, ref _shipSystem)!;
        system.SystemLevel = Math.Max(MINIMAL_SYSTEM_LEVEL, Math.Min(GetInputValue(2, ref _level), system.MaxLevel()));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Takes one level from a system of the ship; the first stays.</summary>
[Node("EE_DowngradeSystemNode", "Downgrade system")]
public class DowngradeSystemNode : ResourceNode
{
    [Data] ShipSystem? _shipSystem;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Ship System", "ShipSystem").Needed(nameof(_shipSystem));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        var system = GetInputValue(1, ref _shipSystem)!;
        if (system.SystemLevel > SetSystemLevelNode.MINIMAL_SYSTEM_LEVEL) system.Downgrade();
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>What kind of work was broken off last: "none", "craft", "recycle", "repair" or "upgrade".</summary>
[Node("Zv_GetInterruptedCraftingOperationNode", "Get Interrupted Crafting Operation")]
public class GetInterruptedCraftingOperationNode : EventNode
{
    protected override void Create() => CreateOutput("String", "String");

    protected override KnobValue GetValue(int output) => CraftingManager.GetInterruptedOperation() switch
    {
        EPlannedCraftingAction.NONE => "none",
        EPlannedCraftingAction.CRAFT => "craft",
        EPlannedCraftingAction.RECYCLE => "recycle",
        EPlannedCraftingAction.REPAIR => "repair",
        EPlannedCraftingAction.UPGRADE => "upgrade",
        var other => throw new ArgumentOutOfRangeException(nameof(output), other, null),
    };
}
