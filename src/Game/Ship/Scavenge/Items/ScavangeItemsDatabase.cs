namespace Ostrel.Tolvane.Scavenge;

/// <summary>All that is placed in a ship, and how much of it.</summary>
public class ScavangeItemsDatabase : Asset
{
    /// <summary>Supplies and resources.</summary>
    [Data] public ScavangeItemDataEntry[] scavangeItems = [];
    [Data] public ScavangeItemDataEntry[] characterList = [];
    [Data] public ScavangeItemData? Soup;

    /// <summary>Null, with an error, when nobody is captain.</summary>
    public ScavangeItemDataEntry? CaptainCharacter
    {
        get
        {
            var captain = Array.Find(characterList, IsCaptain);
            if (captain is null) Log.Error("Captain not found", this);
            return captain;
        }
    }

    /// <summary>The supplies, then the crew without the captain.</summary>
    public ScavangeItemDataEntry[] allScavangeItems =>
        [.. scavangeItems, .. characterList.Where(entry => entry.scavangeItems.IsCrewMember && !IsCaptain(entry))];

    IEnumerable<IItem> Supplies => scavangeItems.Where(entry => entry.scavangeItems != Soup)
        .Select(entry => entry.scavangeItems.survivalItemRef).Where(item => item is not ScavangeResource);

    public void ResetState()
    {
        foreach (var entry in allScavangeItems) entry.scavangeItems.survivalItemRef.CreateNewRuntimeData();
    }

    /// <summary>Counts the kinds of supplies that were collected, without soup and resources, and appends their ids.</summary>
    public int TotalItemsGathered(List<string> itemIDs)
    {
        int before = itemIDs.Count;
        itemIDs.AddRange(Supplies.Where(item => item.BaseRuntimeData.IsAvailable).Select(item => item.BaseStaticData.ItemId));
        return itemIDs.Count - before;
    }

    public int TotalSoupsGathered() => Soup != null && Soup.survivalItemRef is ConsumableRemedium soup ? (int)soup.RuntimeData.Amount : 0;

    public bool CheckHandsFullAchievement(IReadOnlyCollection<string> itemIDs) => itemIDs.Count >= Supplies.Count();

    static bool IsCaptain(ScavangeItemDataEntry entry) =>
        entry.scavangeItems.survivalItemRef is ScavengeCharacterItem member && member.character.RuntimeData.IsCaptain;
}

public class ScavangeItemDataEntry
{
    [Data(Required = true)] public ScavangeItemData scavangeItems = null!;

    /// <summary>The number of copies; the maximum itself is never drawn.</summary>
    public IntRange amount = new(1, 1);
}
