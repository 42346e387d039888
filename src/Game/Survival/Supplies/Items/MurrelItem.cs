namespace Ostrel.MurrelKovrel;

/// <summary>A durable item of this game: one use damages it, whatever it was used for, and one more loses it.</summary>
public class MurrelItem : Item
{
    [Data] bool _isDamageable = true;
    [Data] IconSizeDefinition? _iconSizeDefinition;

    public IconSizeDefinition? IconSizeDefinition => _iconSizeDefinition;
    internal bool IsDamageable => _isDamageable;

    public override bool IsLockable() => base.IsLockable() && !IsDamaged();

    /// <summary>What cannot be damaged is gone at once.</summary>
    public override void SetDamage()
    {
        if (_isDamageable) base.SetDamage();
        else Remove();
    }

    public override void UseItem(int amount) => SetDamage();
}
