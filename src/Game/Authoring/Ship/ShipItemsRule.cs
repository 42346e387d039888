/*
 * Checks each kind of item for its hand picture, its weight and its templates, and each plain
 * spawn point for a Room around it. Check walks the kinds through CheckKind and the points through
 * IsInRoom, which share nothing but the report.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Every kind of item can be shown wherever it may be placed, and every plain point gets collected.</summary>
sealed class ShipItemsRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var kind in report.All<ScavangeItemData>()) CheckKind(report, kind);
        // The exact type is compared, so points of derived classes are left out. Points in files
        // outside the scenes folder are skipped, too.
        foreach (var point in report.All<ItemSpawnPoint>().Where(point => point.GetType() == typeof(ItemSpawnPoint)))
            if (report.FileOf(point)!.StartsWith("scenes/", StringComparison.Ordinal) && !IsInRoom(point.Object))
                report.Fault(point, "This spawn point is not below a Room, so it would never be filled.");
    }

    /// <summary>
    /// Climbs from the object to its root and stops at the first Room. Past the root the parent is
    /// null, which gives false.
    /// </summary>
    static bool IsInRoom(SceneObject? one) => one != null && (one.Get<Room>() != null || IsInRoom(one.Parent));

    static void CheckKind(Report report, ScavangeItemData kind)
    {
        if (kind.handSprite == null) report.Fault(kind, $"{kind.ObjectName} has no picture for the hand.");
        int weight = kind.survivalItemRef.BaseStaticData.BaseWeight;
        // The weight is kept in two places that have to agree: a kind with 2 whose item has 3 is
        // reported.
        if (kind.Weight != weight)
            report.Fault(kind, $"{kind.ObjectName} weighs {kind.Weight}, but its item {weight}.", nameof(kind.Weight));
        // A type with weight 0 needs no template; any other weight requires a representation of
        // that type.
        foreach (var type in Enum.GetValues<ESpawnPointType>().Where(type => kind.ItemLikesToSpawn.WeightOf(type) != 0))
            if (!Array.Exists(kind.representations, shown => shown.type == type))
                report.Fault(kind, $"{kind.ObjectName} may be placed on a {type} point, but has no template for one.");
        // Get looks at the template's root alone, so a ScavengeItem on a child does not count.
        if (Array.Exists(kind.representations, shown => shown.template.Get<ScavengeItem>() == null))
            report.Fault(kind, $"A template of {kind.ObjectName} has no ScavengeItem on its root.", nameof(kind.representations));
    }
}
