namespace Ostrel.Tolvane;

/// <summary>Changes a system of the ship and goes on.</summary>
public abstract class ChangeSystemNode : ResourceNode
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
        Change(Given(GetInputValue(1, ref _shipSystem), "a system"));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(ShipSystem system);
}

/// <summary>Gives a system a level, at least 1 and at most its highest.</summary>
[Node("EE_SetSystemLevelNode", "Set system level")]
public class SetSystemLevelNode : ChangeSystemNode
{
    public const int MINIMAL_SYSTEM_LEVEL = 1;

    [Data] int _level = 1;

    protected override void Create()
    {
        base.Create();
        CreateInput("Level", "Int");
    }

    protected override void Change(ShipSystem system) =>
        system.SystemLevel = Math.Max(MINIMAL_SYSTEM_LEVEL, Math.Min(GetInputValue(2, ref _level), system.MaxLevel()));
}

/// <summary>Takes one level from a system; the first stays.</summary>
[Node("EE_DowngradeSystemNode", "Downgrade system")]
public class DowngradeSystemNode : ChangeSystemNode
{
    protected override void Change(ShipSystem system)
    {
        if (system.SystemLevel > SetSystemLevelNode.MINIMAL_SYSTEM_LEVEL) system.Downgrade();
    }
}

/// <summary>
/// Adds one level to a system, if it has one more. The expedition system also notes how many places are within reach now.
/// </summary>
[Node("EE_UpgradeSystemNode", "Upgrade System")]
public class UpgradeSystemNode : ChangeSystemNode
{
    protected override void Change(ShipSystem system)
    {
        if (system.IsUpgradable) system.Upgrade();
        if (system is ExpeditionData) OpenDestinationNode.Note();
    }
}

/// <summary>Makes one of the shelter's systems usable.</summary>
[Node("EE_EnableSystemNode", "Enable System")]
public class EnableSystemNode : ChangeSystemNode
{
    protected override void Change(ShipSystem system)
    {
        system.IsAvailable = true;
        system.SetDisabledReason(default, default);
    }
}

/// <summary>Switches a system off; its panel says why.</summary>
[Node("EE_DisableSystemNode", "Disable System")]
public class DisableSystemNode : ChangeSystemNode
{
    [Data] LocalizedText _disabledSystemTitle;
    [Data] LocalizedText _disabledSystemDescription;

    protected override void Create()
    {
        base.Create();
        CreateInput("Title", "LocalizedString");
        CreateInput("Description", "LocalizedString");
    }

    protected override void Change(ShipSystem system)
    {
        GetInputValue(2, ref _disabledSystemTitle);
        GetInputValue(3, ref _disabledSystemDescription);
        system.IsAvailable = false;
        system.SetDisabledReason(_disabledSystemTitle, _disabledSystemDescription);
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
