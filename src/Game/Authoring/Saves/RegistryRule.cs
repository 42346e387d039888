/*
 * Checks that the assets which Existing finds for a registry's list, as far as AllBeside yields
 * them too, are listed exactly once. A PickUpOnlyItem is exempt.
 */
using Ostrel.Tolvane.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>What the run's registry does not list cannot be restored.</summary>
sealed class RegistryRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var registry in report.All<SurvivalAssetRegistry>())
            foreach (var list in registry.Lists)
                foreach (var asset in list.Existing(report).Intersect(report.AllBeside<OstrelDataAsset>(registry)))
                {
                    if (asset is PickUpOnlyItem) continue;
                    // Intersect yields an asset once, however often it is listed, so a double gets
                    // one fault that tells the count.
                    int times = list.Assets.Count(one => ReferenceEquals(one, asset));
                    if (times == 0) report.Fault(registry, $"{list.Field} lacks {asset.Guid}: saved games could not name it.", list.Field);
                    if (times > 1) report.Fault(registry, $"{list.Field} lists {asset.Guid} {times} times.", list.Field);
                }
    }
}
