namespace Ostrel.Tolvane;

/// <summary>The store has a place for every resource.</summary>
sealed class StoreRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var store in report.All<PlayerResources>())
            foreach (var resource in report.AllBeside<Resource>(store))
                if (!store.StartResources.Any(entry => entry.Resource.Equals(resource)))
                    report.Fault(store, $"The store has no place for {resource.Guid}.", "_startResources");
    }
}
