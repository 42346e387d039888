namespace Ostrel.Tolvane.Scavenge;

/// <summary>A handful of any one of some resources. Which and how much is drawn when it is picked up.</summary>
public sealed class ScavangeResource : PickUpOnlyItem
{
    [Data(Required = true)] public List<Resource> resources = [];
    public IntRange amount = new();
    public PlayerResources resourcesFile;

    public override void Add() => resourcesFile.AddResource(resources.RandomElement(), amount.RandomValue);

    /// <summary>What was drawn is not remembered.</summary>
    public override void Remove() { }

    public override void CreateNewRuntimeData()
    {
        foreach (var resource in resources) resourcesFile.SetResource(resource, 0);
    }
}
