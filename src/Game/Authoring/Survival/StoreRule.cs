/*
 * Compares two kinds of lists with the assets beside them: the start resources of each
 * PlayerResources, and the items of each ItemList. Whatever has no entry is reported, for the
 * store as a fault of the store itself.
 */
using Ostrel.Tolvane.Scavenge;

namespace Ostrel.Tolvane;

/// <summary>The store has a place for every resource, and the list of belongings names every item.</summary>
sealed class StoreRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var store in report.All<PlayerResources>())
            foreach (var resource in report.AllBeside<Resource>(store))
                if (!store.StartResources.Any(entry => entry.Resource.Equals(resource)))
                    report.Fault(store, $"The store has no place for {resource.Guid}.", "_startResources");
        // A PickUpOnlyItem may be left out of the list without a report.
        foreach (var list in report.All<ItemList>())
            foreach (var item in report.AllBeside<IItem>(list).Where(item => item is not PickUpOnlyItem).Except(list.Items))
                report.Unnamed(item, $"{item.Guid} is missing, and could not be found by its id.", "Items", list);
    }
}
