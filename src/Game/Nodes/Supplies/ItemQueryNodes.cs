namespace Ostrel.Tolvane;

/// <summary>Names an item.</summary>
[Node("EE_GetItemNode", "Get Item")]
public class GetItemNode : ResourceNode
{
    [Data(Required = true)] IItem? _item;

    internal IItem? Item => _item;

    protected override void Create() => CreateOutput("Out", "Item");

    protected override KnobValue GetValue(int output) =>
        _item != null ? _item : throw new InvalidOperationException("No item provided for Get Item Node!");

    public override string? ToString() => _item!.ToString();
}

/// <summary>Answers one question about one item.</summary>
public abstract class AskItemNode(string output, string knob) : ResourceNode
{
    [Data] IItem? _item;

    internal IItem? Item => _item;

    protected override void Create()
    {
        CreateInput("Item", "Item").Needed(nameof(_item));
        CreateOutput(output, knob);
    }

    protected override KnobValue GetValue(int output) => Answer(Given(GetInputValue(0, ref _item), "an item"));

    protected abstract KnobValue Answer(IItem item);
}

/// <summary>Whether the family has it, at home or on the way.</summary>
[Node("EE_IsAvailableNode", "Is Item Available")]
public class IsItemAvailableNode() : AskItemNode("Is Available", "Bool")
{
    protected override KnobValue Answer(IItem item) => item.BaseRuntimeData.IsAvailable || item.BaseRuntimeData.IsOnExpedition;
}

/// <summary>Whether an item may be offered.</summary>
[Node("GE_IsItemEnabledNode", "Is Item Enabled")]
public class IsItemEnabledNode() : AskItemNode("Is Enabled", "Bool")
{
    protected override KnobValue Answer(IItem item) => item.BaseRuntimeData.IsEnabled;
}

/// <summary>Whether an item cannot be upgraded further.</summary>
[Node("EE_IsItemMaxLevelNode", "Is Max Level")]
public class IsItemMaxLevelNode() : AskItemNode("Result", "Bool")
{
    protected override KnobValue Answer(IItem item) => item.IsMaxLevel();
}

/// <summary>The level of an item, from 1.</summary>
[Node("EE_GetItemLevelNode", "Get Item Level")]
public class GetItemLevelNode() : AskItemNode("Get Level", "Int")
{
    protected override KnobValue Answer(IItem item) => item.BaseRuntimeData.Level;
}

/// <summary>What an item is called, or what it is called when it has been improved.</summary>
[Node("EE_GetItemNameNode", "Get Item Name")]
public class GetItemNameNode() : AskItemNode("Get Name", "LocalizedString")
{
    [Data] bool _upgraded;

    protected override void Create()
    {
        base.Create();
        CreateInput("Upgraded", "Bool");
    }

    protected override KnobValue Answer(IItem item) =>
        KnobValue.Of(GetInputValue(1, ref _upgraded) ? item.BaseStaticData.UpgradedName : item.BaseStaticData.Name);
}

/// <summary>
/// What there is to say of an item. "Amount" is a float for supplies, less what is planned, and the whole number 1 for all else.
/// An unknown output is refused only when the item has been pulled.
/// </summary>
public abstract class AnyBreakItemNode(int outputs) : ResourceNode
{
    static readonly (string Name, string Knob)[] Known =
    [
        ("Name", "LocalizedString"), ("Is Available", "Bool"), ("Is On Expedition", "Bool"), ("Actual Level", "Int"),
        ("Is max level", "Bool"),
        ("Durability", "Int"), ("Is damage", "Bool"), ("Amount", "Int"), ("Icon Term", "LocalizedString"),
    ];

    const int Durability = 5, Damage = 6, Amount = 7;

    [Data] IItem? _item;

    protected override void Create()
    {
        CreateInput("Item", "Item").Needed(nameof(_item));
        foreach (var (name, knob) in Known.Take(outputs)) CreateOutput(name, knob);
        Outputs[Amount].GivesFloats = true;
    }

    protected override void RefuseOutput(int output)
    {
        GetInputValue(0, ref _item);
        base.RefuseOutput(output);
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _item);
        // Of nothing at all there is one, and it is whole.
        var item = output is Durability or Damage or Amount ? _item! : Given(_item, "an item");
        return output switch
        {
            0 => KnobValue.Of(item.BaseStaticData.Name),
            1 => item.BaseRuntimeData.IsAvailable,
            2 => item.BaseRuntimeData.IsOnExpedition,
            3 => item.BaseRuntimeData.Level,
            4 => item.IsMaxLevel(),
            Durability => item is Item durable ? durable.RuntimeData.Durability : 1,
            Damage => IsDamaged(item),
            Amount => AmountOf(item),
            _ => KnobValue.Of(item.BaseStaticData.IconTerm),
        };
    }

    protected virtual bool IsDamaged(IItem? item) => item is Item { RuntimeData.IsDamaged: true };
    protected virtual KnobValue AmountOf(IItem? item) => item is ConsumableRemedium supply ? (KnobValue)supply.Free() : 1;
}

[Node("EE_breakItemNodeLegacy", "Break Item"), Outdated]
public class BreakItemNodeLegacy() : AnyBreakItemNode(8);

[Node("EE_breakItemNode", "Break Item"), Outdated]
public class BreakItemNode() : AnyBreakItemNode(9);

/// <summary>
/// What there is to say of an item. "Amount" goes where a whole number is wanted and where a float is: of a supply what no plan has
/// reserved, of all else 1. Remedies can be damaged, too.
/// </summary>
[Node("EE_QmBreakItemNode", "Break Item Kovrel")]
public class QmBreakItemNode() : AnyBreakItemNode(9)
{
    protected override bool IsDamaged(IItem? item) => Damageable.Is(item) && item!.IsDamaged();
    protected override KnobValue AmountOf(IItem? item) => KnobValue.AnyNumber(item is ConsumableRemedium supply ? supply.Free() : 1);
}
