namespace Ostrel.Tolvane;

/// <summary>Makes, mends and takes apart, one thing at a time.</summary>
public class CraftingManager : Component
{
    [Data] CraftingData _craftingData;

    public static CraftingManager? Instance { get; set; }

    public static CraftingData GetCraftingSystem() => Instance!._craftingData;
}
