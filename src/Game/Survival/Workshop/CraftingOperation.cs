namespace Ostrel.Tolvane;

/// <summary>What making, mending or upgrading something costs, or what taking it apart gives.</summary>
public class CraftingOperation
{
    public int MinDays = 1;
    public int MaxDays = 1;
    public List<GameResource> Resources = [];

    /// <summary>The workshop offers it from this level on.</summary>
    public int RequiredSystemLevel = 1;

    /// <summary>And at no higher one.</summary>
    public bool AvailableOnlyOnRequiredSystemLevel;
}
