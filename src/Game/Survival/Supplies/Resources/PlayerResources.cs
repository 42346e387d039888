/*
 * Holds one runtime entry per authored start resource, and those entries decide which resources
 * the store knows. ResetData fills the list with clones, and Deserialize then only writes amounts
 * into them, so a reset has to come before loading. Changes of amount go through the entry that
 * matches the resource's id. Reservations sit on the same entries and are separate from the
 * amounts. The methods for the crafting UI add back what the workshop itself has reserved, which
 * they learn from CraftingManager.
 */
using System.Runtime.InteropServices;

namespace Ostrel.Tolvane;

/// <summary>What the family holds of each resource. Amounts stay between nothing and the maximum.</summary>
public class PlayerResources : SavedAsset
{
    public const string ERROR_MESSAGE = "There is no {0} in the resource list";
    public const string PLAYER_RESOURCE_PREFIX = "playerResource";

    [Data] List<GameResource> _startResources = [];
    [Data] int _maxResourcesAmount = 999;
    readonly List<GameResource> _runtimeResources = [];

    /// <summary>In the order of the authored list.</summary>
    public List<GameResource> RuntimeResources => _runtimeResources;
    public override string GuidPrefix => PLAYER_RESOURCE_PREFIX;
    internal IReadOnlyList<GameResource> StartResources => _startResources;

    /// <summary>
    /// Answers null for an unknown id, where Entry and EntryById throw.
    /// </summary>
    public GameResource? GetGameResourceById(string id) => _runtimeResources.Find(entry => entry.Resource.ID == id);

    public int GetResourceValue(Resource resource) => Entry(resource).Amount;

    public void SetResource(Resource resource, int amount) => Entry(resource).Amount = Bounded(amount);

    public void SetResource(string id, int amount)
    {
        var entry = GetGameResourceById(id) ?? throw Missing(id);
        entry.Amount = Bounded(amount);
    }

    /// <summary>Answers how much found room. What is taken away with a negative amount is answered as asked for.</summary>
    public int AddResource(Resource resource, int amount)
    {
        // With a maximum of 999 and 990 held, adding 20 stores 999 and answers 9.
        var entry = Entry(resource);
        int before = entry.Amount;
        entry.Amount = Bounded(before + amount);
        return before + amount > _maxResourcesAmount ? _maxResourcesAmount - before : amount;
    }

    /// <summary>Passes over what the store does not know.</summary>
    public void AddResources(List<GameResource> resources)
    {
        foreach (var added in resources)
            foreach (var entry in _runtimeResources)
                if (entry.Resource.Equals(added.Resource)) entry.Amount = Bounded(entry.Amount + added.Amount);
    }

    /// <summary>
    /// Taking more than there is leaves zero, and the shortfall is not told. Reservations stay as
    /// they were.
    /// </summary>
    public void RemoveResource(Resource resource, int amount)
    {
        var entry = Entry(resource);
        entry.Amount = Bounded(entry.Amount - amount);
    }

    public int RemoveResourceAndGetRemovedAmount(Resource resource, int amount)
    {
        var entry = Entry(resource);
        int before = entry.Amount;
        // The amount may fall below zero for a moment to show the shortfall: taking 8 from 5 gives
        // -3, so the entry is set to 0 and 5 is answered.
        entry.Amount = before - amount;
        if (entry.Amount >= 0) return amount;
        entry.Amount = 0;
        return before;
    }

    /// <summary>When safe, takes all or nothing.</summary>
    public bool RemoveResources(List<GameResource> resources, bool safe)
    {
        // The test counts reserved amounts as gone: with 10 held and 4 reserved, a cost of 7 is
        // refused. Without safe, each resource gives what it has, down to zero.
        if (safe && !CanLock(resources)) return false;
        foreach (var removed in resources) RemoveResource(removed.Resource, removed.Amount);
        return true;
    }

    public void ClearResources()
    {
        foreach (var entry in _runtimeResources) entry.Amount = 0;
    }

    /// <summary>
    /// The span looks straight into the list's storage, so the list must not grow or shrink during
    /// the check.
    /// </summary>
    public bool CanLock(List<GameResource> resources) => CanLock(CollectionsMarshal.AsSpan(resources));

    public bool CanLock(ReadOnlySpan<GameResource> resources)
    {
        // Graphs ask all the time, so this makes nothing new.
        foreach (var resource in resources)
            if (!CanLock(resource)) return false;
        // An empty list of costs ends here too and can be paid.
        return true;
    }

    public bool CanLock(GameResource resource) => CanLock(resource.Resource, resource.Amount);
    public bool CanLock(Resource resource, int amount) => EntryById(resource).CanLock(amount);
    /// <summary>
    /// Does nothing when too little is free, since the entry itself refuses.
    /// </summary>
    public void Lock(GameResource resource) => EntryById(resource.Resource).Lock(resource.Amount);
    public void Unlock(GameResource resource) => EntryById(resource.Resource).Unlock(resource.Amount);

    /// <summary>What the workshop shows: the share of whatever it has planned itself counts as free.</summary>
    public int GetResourceValueForCraftingUI(Resource resource) =>
        EntryById(resource).CurrentAmount + (PlannedShare(resource)?.Amount ?? 0);

    /// <summary>Whether a cost could be paid if the planned action were dropped.</summary>
    public bool CanLockForCraftingUI(GameResource resource) =>
        EntryById(resource.Resource).CanLock(resource.Amount - (PlannedShare(resource.Resource)?.Amount ?? 0));

    public bool CanLockForCraftingUI(List<GameResource> resources) => resources.TrueForAll(CanLockForCraftingUI);

    /// <summary>
    /// What the workshop has reserved of a resource: for its own mending, or for the planned action. Taking apart reserves nothing.
    /// </summary>
    static GameResource? PlannedShare(Resource resource)
    {
        // Callers give this share back. With 10 held and 6 reserved by the plan, 4 + 6 = 10 are
        // shown as free, and a cost of 8 is tested as 8 - 6 = 2, which fits beside the 6.
        var workshop = CraftingManager.GetCraftingSystem();
        if (workshop == null) return null;
        var crafting = workshop.RuntimeData;
        // The price of mending the workshop goes before any planned action, so the plan is not
        // looked at in this case.
        if (crafting.ShouldReactivate) return Array.Find(workshop.StaticData.RequiredResources, price => price.Resource.ID == resource.ID);
        if (crafting.PlannedCraftingActionData.PlannedCraftingAction is EPlannedCraftingAction.NONE or EPlannedCraftingAction.RECYCLE)
            return null;
        return crafting.GetCurrentCraftingOperation()?.Resources.Find(cost => cost.Resource.ID == resource.ID);
    }

    /// <summary>
    /// Finds the same entry as EntryById, because two resources are equal when their ids are. A
    /// resource outside the list is an error and not an amount of zero.
    /// </summary>
    GameResource Entry(Resource resource)
    {
        foreach (var entry in _runtimeResources)
            if (entry.Resource.Equals(resource)) return entry;
        throw Missing(resource.Name.Text);
    }

    GameResource EntryById(Resource resource) => GetGameResourceById(resource.ID) ?? throw Missing(resource.Name.Text);

    static KeyNotFoundException Missing(string what) => new(ERROR_MESSAGE.Replace("{0}", what));

    /// <summary>
    /// Math.Clamp throws when its upper bound is below the lower one, so the authored maximum must
    /// not be negative.
    /// </summary>
    int Bounded(int amount) => Math.Clamp(amount, 0, _maxResourcesAmount);

    protected override void TearDown()
    {
        _runtimeResources.Clear();
        Unregister();
    }

    /// <summary>
    /// The two lists belong together by index. Reservations are not written.
    /// </summary>
    public override string Serialize() => Records.Write(new PlayerResourceWrapper
    {
        ResourceID = [.. _runtimeResources.Select(entry => entry.Resource.ID)],
        ResourceAmount = [.. _runtimeResources.Select(entry => entry.Amount)],
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<PlayerResourceWrapper>(jsonData);
        // An id the store does not know throws and ends the loading there. Entries the record does
        // not name keep their amounts.
        for (int i = 0; i < saved.ResourceAmount.Count; i++) SetResource(saved.ResourceID[i], saved.ResourceAmount[i]);
    }

    public override void ResetData()
    {
        _runtimeResources.Clear();
        // Clones keep play from changing the authored amounts. Entries fetched before a reset no
        // longer belong to the store.
        _runtimeResources.AddRange(_startResources.Select(entry => entry.Clone()));
    }
}

class PlayerResourceWrapper
{
    public List<string> ResourceID = [];
    public List<int> ResourceAmount = [];
}
