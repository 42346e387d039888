namespace Ostrel.Tolvane;

/// <summary>Names a place in a <see cref="NavigationMappingTemplate"/>. Its identity is all there is to it.</summary>
public sealed class InputMappingTag : OstrelDataAsset;

/// <summary>
/// Stands for controls that are made while the game runs: a neighbour list that names its control leads to the current target, and
/// each new control takes its neighbours from the entry with its tag.
/// </summary>
public sealed class NavigationMappingTemplate : Component
{
    public sealed class NavigationMappingEntry
    {
        public InputMappingTag? Tag;
        public List<Control> Down = [], Left = [], Up = [], Right = [];
    }

    /// <summary>How many entries there are; the list is padded or cut to it. Below 0 the list is taken as it is written.</summary>
    public int MappingCount = -1;
    public List<NavigationMappingEntry> Mappings = [];

    public Control? CurrentlyMappedTarget { get; set; }

    public NavigationMappingEntry? GetNavigationMappingEntry(InputMappingTag? tag) =>
        tag == null ? null : Mappings.Find(entry => entry.Tag == tag);

    protected override void Filled()
    {
        if (MappingCount < 0) return;
        while (Mappings.Count < MappingCount) Mappings.Add(new());
        Mappings.RemoveRange(MappingCount, Mappings.Count - MappingCount);
    }
}
