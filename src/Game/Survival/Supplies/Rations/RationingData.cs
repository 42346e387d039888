/*
 * Holds the day's plan as a flat list of pairs of member and item, which RationingManager changes
 * while the day lasts and walks through in the evening. Lookups go by item id and place in the
 * crew. The list records only who gets what: locks and planned amounts are kept on the items, so
 * whoever changes it must keep those in step, as CharacterRationed does.
 */
namespace Ostrel.Tolvane;

/// <summary>Who gets what at the end of today. Members are known by their place in the crew.</summary>
public class RationingData : Asset
{
    public List<Ration> Rations = [];

    public void Reset() => Rations.Clear();
    public void ResetRationingData() => Rations.Clear();

    public bool IsItemRationedForCharacter(int characterIndex, string itemId)
    {
        foreach (var ration in Rations)
            if (ration.Is(characterIndex, itemId)) return true;
        return false;
    }

    public bool IsItemRationedForAnyone(string itemId) => Rations.Exists(ration => ration.Is(itemId));

    /// <summary>The same as for anyone.</summary>
    public bool IsItemRationedForEveryone(string itemId) => IsItemRationedForAnyone(itemId);

    /// <summary>Once per member and item.</summary>
    public void RationItemForCharacter(int characterIndex, IItem item)
    {
        // A second call for the same pair ends here without an error, before the kind of item is
        // looked at.
        if (IsItemRationedForCharacter(characterIndex, item.BaseStaticData.ItemId)) return;
        if (item is not (Remedium or ConsumableRemedium))
            throw new ArgumentException("Cannot ration an IItem that isn't a Remedium nor ConsumableRemedium");
        Rations.Add(new Ration { CharacterIndex = characterIndex, RationedItem = item });
    }

    public void UnrationItemFromCharacter(int characterIndex, string itemId)
    {
        // Nothing happens when there is no such ration, since the index is then -1.
        int last = Rations.FindLastIndex(ration => ration.Is(characterIndex, itemId));
        if (last >= 0) Rations.RemoveAt(last);
    }

    /// <summary>How much of a consumable today's rations are.</summary>
    public float GetPlannedConsumptionForRationingOnly(string consumableId)
    {
        // Three members down for an item with a ConsumeRatio of 0.25 give 0.75. The id must belong
        // to a consumable, or the cast throws.
        float sum = 0;
        foreach (var ration in Rations)
            if (ration.Is(consumableId)) sum += ((ConsumableRemedium)ration.RationedItem).StaticData.ConsumeRatio;
        return sum;
    }
}

/// <summary>One member gets one item.</summary>
public class Ration
{
    public int CharacterIndex;
    public IItem RationedItem = null!;

    internal bool Is(string itemId) => RationedItem.BaseStaticData.ItemId == itemId;
    internal bool Is(int characterIndex, string itemId) => CharacterIndex == characterIndex && Is(itemId);

    public override bool Equals(object? obj) =>
        obj is Ration other && CharacterIndex == other.CharacterIndex && RationedItem == other.RationedItem;

    public override int GetHashCode() => HashCode.Combine(CharacterIndex, RationedItem);
}
