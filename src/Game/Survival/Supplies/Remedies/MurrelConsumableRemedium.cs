namespace Ostrel.MurrelKovrel;

/// <summary>A consumable of this game. Outside of rations it is used by the whole unit.</summary>
public class MurrelConsumableRemedium : ConsumableRemedium
{
    public new const float WHOLE_CONSUMABLE_AMOUNT = 1;

    [Data] IconSizeDefinition? _iconSizeDefinition;

    public IconSizeDefinition? IconSizeDefinition => _iconSizeDefinition;

    public override void Use() => Remove(WHOLE_CONSUMABLE_AMOUNT);
}
