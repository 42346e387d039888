using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Items, supplies and the ship's systems. What comes and goes is told in the journal by amount lines.</summary>
public abstract class ResourceNode : EventNode
{
    /// <summary>Whether this run writes its lines. Nodes that can be told to keep quiet answer by their flag.</summary>
    protected virtual bool IsTold => true;

    /// <summary>The same for the content check, which knows only what is written in the file.</summary>
    internal bool MayTell => IsTold;

    protected void TellGain(IItem item) => TellGain(item.BaseStaticData.IconTerm, 1);
    protected void TellLoss(IItem item) => TellLoss(item.BaseStaticData.IconTerm, 1);
    protected void TellGain(LocalizedText icon, float amount) => Tell(icon, amount, ETextIconContentType.ADDITION);
    protected void TellLoss(LocalizedText icon, float amount) => Tell(icon, amount, ETextIconContentType.SUBTRACTION);

    void Tell(LocalizedText icon, float amount, ETextIconContentType kind)
    {
        if (IsTold) Tell(ParentCanvas, icon, amount, kind);
    }

    static void Tell(NodeCanvas canvas, LocalizedText icon, float amount, ETextIconContentType kind) =>
        MurrelEventManager.AddJournalContent(canvas, new TextIconJournalContent(icon, amount, kind, 0));

    /// <summary>Uses an item, unless it is damaged. The journal tells only what that has broken or used up.</summary>
    internal static void Use(NodeCanvas canvas, IItem item, Action<IItem> use)
    {
        if (item.IsDamaged()) return;
        bool wasThere = item.BaseRuntimeData.IsAvailable;
        use(item);
        if (item.IsDamaged() || (wasThere && !item.BaseRuntimeData.IsAvailable))
            Tell(canvas, item.BaseStaticData.IconTerm, 1, ETextIconContentType.SUBTRACTION);
    }

    /// <summary>One more thing that the family has come by. Only what an expedition's own graph gives counts as brought home.</summary>
    protected void CountCollected(IItem item)
    {
        var statistics = StatsManager.Instance;
        if (statistics != null)
            statistics.AddItemCollectedStatsEntry(
                new() { ItemId = item.BaseStaticData.ItemId, FromExpedition = ParentCanvas is ExpeditionEvent });
    }
}
