namespace Ostrel.MurrelKovrel;

/// <summary>The owner of the tooltip panels of the shelter and its journal.</summary>
public sealed class KovrelTooltipsUIManager : TooltipsUIManager
{
    public void HideTooltipsUI() => Activate(null);
}
