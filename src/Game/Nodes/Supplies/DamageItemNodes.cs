using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>Works on something that can be damaged. The item written in the graph stays the same, whatever was led there before.</summary>
public abstract class DamageNode : ResourceNode, IWritesJournal
{
    [Data] Item? _item;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Item", "Item").Needed(nameof(_item));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Change(GetInputValue<IItem?>(1, _item));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(IItem? item);

    protected internal override void Check(Report report) => Damageable.Check(Inputs[1], report);
}

/// <summary>
/// Damages a durable item or a remedy. A durable one that is damaged already, or that breaks for good, is lost. New graphs take
/// <see cref="DamageItemNodeV2"/>.
/// </summary>
[Node("EE_DamageItemNode", "Damage Item"), Outdated]
public class DamageItemNode : DamageNode
{
    protected override void Change(IItem? given)
    {
        var item = Given(given, "an item");
        var (wasThere, wasDamaged) = (item.BaseRuntimeData.IsAvailable, item.IsDamaged());
        switch (item)
        {
            case Item durable: durable.SetDamage(); break;
            case MurrelRemedium remedy: remedy.SetDamage(); break;
            default: throw new InvalidOperationException("Cannot damage item: " + item.BaseStaticData.ItemId);
        }
        if (item.BaseRuntimeData.IsAvailable ? item.IsDamaged() && !wasDamaged : wasThere) TellLoss(item);
    }
}

/// <summary>Damages a durable item or a remedy. A durable one that is damaged already, or that breaks for good, is lost.</summary>
[Node("EE_DamageItemNodeV2", "Damage Item")]
public class DamageItemNodeV2 : DamageItemNode
{
    [Data] bool _showInStarlog = true;

    protected override bool IsTold => _showInStarlog;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show In Starlog", "Bool");
    }

    protected override void Change(IItem? given)
    {
        GetInputValue(2, ref _showInStarlog);
        base.Change(given);
    }
}

/// <summary>Mends a durable item or a remedy, and leaves everything else alone. What is lost stays lost, but is whole.</summary>
[Node("EE_FixItemNode", "Fix Item")]
public class FixItemNode : DamageNode
{
    protected override void Change(IItem? item)
    {
        if (item == null) return;
        bool wasDamaged = item.IsDamaged();
        if (item is Item durable) durable.Repair();
        else if (item is MurrelRemedium remedy) remedy.Repair();
        if (wasDamaged && !item.IsDamaged()) TellGain(item);
    }
}

/// <summary>Whether a durable item or a remedy is damaged. Fails for everything else.</summary>
[Node("EE_IsDamagedItemNode", "Is Item Damaged")]
public class IsItemDamagedNode : ResourceNode
{
    [Data] Item? _item;

    protected override void Create()
    {
        CreateInput("Item", "Item").Needed(nameof(_item));
        CreateOutput("Is Damaged", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var item = GetInputValue<IItem?>(0, _item);
        return Damageable.Is(item) ? item!.IsDamaged() : throw new InvalidOperationException("Non damageable item in IsItemDamageNode");
    }

    protected internal override void Check(Report report) => Damageable.Check(Inputs[0], report);
}

/// <summary>What can be damaged: everything durable, and remedies.</summary>
static class Damageable
{
    public static bool Is(IItem? item) => item is Item or MurrelRemedium;

    /// <summary>Tells when something that cannot be damaged is led to an input.</summary>
    public static void Check(NodeInput input, Report report)
    {
        var item = input.Source is GetItemNode named ? named.Item : null;
        if (item != null && !Is(item))
            report.Fault($"{item.Guid} is never damaged. Lead something durable or a remedy to \"{input.Name}\".");
        else if (input.connection?.typeID == ConsumableRemediumConnection.ID)
            report.Fault($"Supplies are never damaged. Lead something durable or a remedy to \"{input.Name}\".");
    }
}
