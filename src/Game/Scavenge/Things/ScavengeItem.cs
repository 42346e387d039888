namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A kind of thing, or a member of the family, that can be carried out of the house. Its counts last for one run.</summary>
public sealed class ScavengeItem : OstrelDataAsset
{
    [Data] IItem? _item;
    [Data] Character? _character;

    /// <summary>Hands that it takes.</summary>
    [Data] int _weight = 1;
    [Data] Sprite? _icon, _menuIcon;

    public IItem? Item => _item;
    public Character? Character => _character;
    public int Weight => _weight;
    public Sprite? Icon => _icon;
    public Sprite? MenuIcon => _menuIcon;

    /// <summary>How many lie in the shelter.</summary>
    public int Amount { get; private set; }

    /// <summary>How many are in the hands.</summary>
    public int AmountHolded { get; private set; }

    public bool WasTaken => Amount > 0;

    public void ResetItem(bool onlyHeld, int amountToLeave) => (Amount, AmountHolded) = (onlyHeld ? Amount : amountToLeave, 0);

    public void SetItemAmount(int amount) => Amount = amount;

    public void AddItem(int amount) => Amount += amount;

    public void AddHeldItem(int amount) => AmountHolded += amount;

    public void TransferHoldedItems() => (Amount, AmountHolded) = (Amount + AmountHolded, 0);
}

public sealed class ScavengeItemList : OstrelDataAsset
{
    [Data] List<ScavengeItem> _items = [];

    public IReadOnlyList<ScavengeItem> Items => _items;
}
