namespace Ostrel.MurrelKovrel;

/// <summary>An item in the shelter, where remedies look damaged too once they have been used.</summary>
public class KovrelItemVisibility : ItemVisibility
{
    protected override bool LooksDamaged => Item.IsDamaged();
}
