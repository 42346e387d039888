namespace Ostrel.Tolvane;

/// <summary>The console panel of the workshop.</summary>
public class CraftingView : Component
{
    public virtual void RepairCrafting() { }
    public virtual void ResetCraftingView() { }
}
