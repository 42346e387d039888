namespace Ostrel.Tolvane;

/// <summary>Names a resource.</summary>
[Node("EE_GetResourceNode", "Get Resource Node")]
public class GetResourceNode : CalculationNode
{
    [Data] Resource? _value;

    protected override void Create() => CreateOutput("Resource", "Resources");

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => _value;
}

/// <summary>How much of a resource is in the store.</summary>
[Node("EE_GetResourceValueNode", "Get Resource Value")]
public class GetResourceValueNode : ResourceNode
{
    [Data] Resource? _resource;

    protected override void Create()
    {
        CreateInput("Resource", "Resources").Needed(nameof(_resource));
        CreateOutput("Value", "Int");
    }

    protected override KnobValue GetValue(int output) =>
        InScene(ItemManager.Instance).GetPlayerResources().GetResourceValue(Given(GetInputValue(0, ref _resource), "a resource"));
}

/// <summary>Puts an amount of a resource into the store in place of what was there.</summary>
[Node("EE_SetResourceValueNode", "Set Resource Value")]
public class SetResourceValueNode : ResourceNode
{
    [Data] Resource? _resource;
    [Data] int _value;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Resource", "Resources").Needed(nameof(_resource));
        CreateInput("Value", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _resource);
        GetInputValue(2, ref _value);
        InScene(ItemManager.Instance).GetPlayerResources().SetResource(Given(_resource, "a resource"), _value);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Names a supply.</summary>
[Node("EE_ConsumablelNode", "Consumable Node")]
public class ConsumableNode : CalculationNode
{
    [Data] ConsumableRemedium? _consumable;

    protected override void Create() => CreateOutput("Value", "ConsumableRemedium");

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => _consumable;
}

/// <summary>
/// What is left of a supply when today's plans are taken off. New graphs take <see cref="GetAvailableConsumableNodeV2"/>.
/// </summary>
[Node("EE_GetAvailableConsumableNode", "Get Available Consumable"), Outdated]
public class GetAvailableConsumableNode : ResourceNode
{
    [Data] ConsumableRemedium? _consumableRemedium;

    protected override void Create()
    {
        CreateInput("Consumable object", "ConsumableRemedium").Needed(nameof(_consumableRemedium));
        CreateOutput("Value", "Float");
    }

    protected override KnobValue GetValue(int output) => Given(GetInputValue(0, ref _consumableRemedium), "a supply").Free();
}

/// <summary>What is left of a supply when today's plans are taken off, and how much those are.</summary>
[Node("EE_GetAvailableConsumableNodeV2", "Get Available Consumable")]
public class GetAvailableConsumableNodeV2 : ResourceNode
{
    [Data] ConsumableRemedium? _consumableRemedium;

    protected override void Create()
    {
        CreateInput("Consumable object", "ConsumableRemedium").Needed(nameof(_consumableRemedium));
        CreateOutput("Value", "Float");
        CreateOutput("Planned consumption", "Float");
    }

    protected override KnobValue GetValue(int output)
    {
        var supply = Given(GetInputValue(0, ref _consumableRemedium), "a supply");
        return output == 0 ? supply.Free() : supply.RuntimeData.PlannedConsumption;
    }
}

/// <summary>
/// What is left of the soup when today's plans are taken off. New graphs take <see cref="GetAvailableConsumableNodeV2"/>.
/// </summary>
[Node("EE_GetAvailableFoodNode", "Get Available Food"), Outdated]
public class GetAvailableFoodNode : ResourceNode
{
    public const string FOOD_ID = "item_food";

    protected override void Create() => CreateOutput("Value", "Float");

    protected override KnobValue GetValue(int output) => ((ConsumableRemedium)InScene(ItemManager.Instance).GetItem(FOOD_ID)).Free();
}

/// <summary>Whether a member gets a remedy this evening.</summary>
[Node("EE_IsRemediumRationed", "Get Available Remedium")]
public class IsRemediumRationedNode : ResourceNode
{
    [Data] Character? _character;
    [Data] Remedium? _remedium;

    protected override void Create()
    {
        CreateInput("Character", "Character");
        CreateInput("Remedium", "Remedium");
        CreateOutput("Is Rationed", "Bool");
    }

    protected override void RefuseOutput(int output)
    {
        Pull();
        base.RefuseOutput(output);
    }

    protected override KnobValue GetValue(int output)
    {
        Pull();
        return InScene(RationingManager.Instance).IsRemediumRationedToCharacter(_character, _remedium);
    }

    void Pull()
    {
        GetInputValue(0, ref _character);
        GetInputValue(1, ref _remedium);
    }
}
