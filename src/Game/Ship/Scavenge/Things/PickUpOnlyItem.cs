namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// An item that exists only to be picked up: adding it changes something else of the game. It has no state, is not saved and cannot be
/// reserved.
/// </summary>
public abstract class PickUpOnlyItem : IItem
{
    [Data] IItemStaticData _staticData = new();

    public sealed override IItemStaticData BaseStaticData => _staticData;
    public sealed override IItemRuntimeData BaseRuntimeData => null!;

    public sealed override void Upgrade() { }
    public sealed override void Downgrade() { }
    public sealed override void Use() { }

    public sealed override void Lock() => throw new NotImplementedException();
    public sealed override void Unlock() => throw new NotImplementedException();
    public sealed override bool IsLockable() => throw new NotImplementedException();
    public sealed override bool IsUpgradable() => throw new NotImplementedException();

    public sealed override string Serialize() => "{}";
    public sealed override void Deserialize(string jsonData) { }
    public sealed override void ResetData() { }

    protected sealed override void WithoutChannel() { }

    /// <summary>Of all that is written about an item, only its weight is needed.</summary>
    protected sealed override void Check(Report report) { }
}
