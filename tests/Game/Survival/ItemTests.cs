/*
 * Follows items through wear, damage, repair, upgrades, locking, rationing and saving. Plain items
 * count durability, the crowbar as shipped and the medkit pass through a damaged state, and
 * consumables are held as amounts of which a part can be planned for use. Shelter.Open starts a
 * game, optionally with triples of file, text and replacement that alter the assets first. The
 * tests then act on the items directly, and only the last one goes through the ItemManager.
 */
namespace MurrelKovrel.Tests.Survival;

public class ItemTests
{
    /// <summary>The crowbar as a plain item, which wears before it breaks.</summary>
    static readonly (string, string, string) PlainCrowbar =
        ("assets/items.json", "\"MurrelItem\", \"_guid\": \"item_crowbar\"", "\"Item\", \"_guid\": \"item_crowbar\"");

    [Fact]
    public void A_worn_item_is_damaged_and_then_lost()
    {
        using var game = Shelter.Open(PlainCrowbar);
        var crowbar = Shelter.Item<Item>("crowbar");
        crowbar.Add();
        crowbar.Use();
        // Durability starts at 1, so the first use brings it to 0: damaged, but still there. The
        // comparison is with the exact saved text, so the order of the fields counts as well.
        Assert.Equal("""{"_level":1,"_isAvailable":true,"_lock":false,"_isOnExpedition":false,"_isEnabled":true,"_durability":"""
            + """0,"_isDamaged":true}""",
            crowbar.Serialize());
        // Using it while damaged loses it, which clears the damage and leaves durability at -1.
        crowbar.Use();
        Assert.Equal((false, false, -1), (crowbar.RuntimeData.IsAvailable, crowbar.RuntimeData.IsDamaged, crowbar.RuntimeData.Durability));

        crowbar.Add();
        crowbar.SetDamage();
        // Repairing restores the full durability of the level, here 1.
        crowbar.Repair();
        Assert.Equal((true, false, 1), (crowbar.RuntimeData.IsAvailable, crowbar.RuntimeData.IsDamaged, crowbar.RuntimeData.Durability));
    }

    [Fact]
    public void Levels_bring_durabilities_of_their_own()
    {
        // The replacements give each per-level list a second entry, as the item now has two
        // levels. Level n reads entry n - 1, so durability is 1 on the first level and 5 on the
        // second.
        using var game = Shelter.Open(PlainCrowbar, ("assets/items.json", "\"_weights\": [1], \"_recyclingCosts\": [{}]",
            "\"_weights\": [1], \"_maxLevel\": 2, \"_upgradeCosts\": [{}], \"_recyclingCosts\": [{}, {}]"),
            ("assets/items.json", "\"_durabilites\": [1], \"_repairCost\": [{}]", "\"_durabilites\": [1, 5], \"_repairCost\": [{}, {}]"),
            ("assets/items.json", "\"_influencesLevel\": [{", "\"_influencesLevel\": [{}, {"));
        var crowbar = Shelter.Item<Item>("crowbar");
        Assert.False(crowbar.IsUpgradable()); // not there
        crowbar.Add();
        Assert.True(crowbar.IsUpgradable());
        crowbar.Upgrade();
        Assert.Equal((2, 5, true, false),
            (crowbar.RuntimeData.Level, crowbar.RuntimeData.Durability, crowbar.IsMaxLevel(), crowbar.IsUpgradable()));
        // The second call finds the item on level 1 already and leaves it there; durability
        // follows the level back from 5 to 1.
        crowbar.Downgrade();
        crowbar.Downgrade();
        Assert.Equal((1, 1), (crowbar.RuntimeData.Level, crowbar.RuntimeData.Durability));
    }

    [Fact]
    public void One_use_damages_an_item_of_the_family_and_the_next_loses_it()
    {
        using var game = Shelter.Open();
        var crowbar = Shelter.Item<Item>("crowbar");
        crowbar.Add();
        // State gives available, damaged and lockable. Damage alone rules out locking while the
        // item is still there, and an item added after the loss starts undamaged.
        Assert.Equal((true, false, true), State());
        crowbar.SetDamage();
        Assert.Equal((true, true, false), State());
        crowbar.SetDamage();
        Assert.False(crowbar.RuntimeData.IsAvailable);
        crowbar.Add();
        Assert.Equal((true, false, true), State());

        var flare = Shelter.Item<Item>("flare");
        flare.Add();
        flare.UseItem(0); // whatever it wears: there is only one
        Assert.Equal((false, false), (flare.RuntimeData.IsAvailable, flare.IsDamaged()));

        (bool, bool, bool) State() => (crowbar.RuntimeData.IsAvailable, crowbar.IsDamaged(), crowbar.IsLockable());
    }

    [Fact]
    public void A_remedy_is_reserved_used_and_replaced()
    {
        using var game = Shelter.Open();
        var tin = Shelter.Item<MurrelRemedium>("medkit");
        tin.Add();
        tin.Lock();
        Assert.False(tin.IsLockable());
        tin.Unlock();
        Assert.True(tin.IsLockable());
        tin.Lock();
        tin.Use();
        // It was used while locked, so the lock has to go first: only then does the next
        // IsLockable show that damage by itself prevents locking.
        tin.Unlock();
        Assert.Equal("""{"IsDamage":true,"IsAvailable":true,"Level":1,"Lock":false,"OnExpedition":false,"IsEnable":true}""",
            tin.Serialize());
        Assert.False(tin.IsLockable());

        Shelter.SaveAndContinue();
        Assert.True(tin.IsDamaged());
        // Adding to a damaged tin that is still there replaces it with a sound one.
        tin.Add();
        Assert.Equal((true, true), (tin.RuntimeData.IsAvailable, tin.IsLockable()));
        Assert.Throws<InvalidOperationException>(tin.Upgrade);
    }

    [Fact]
    public void Planned_rations_are_out_of_reach_for_others()
    {
        using var game = Shelter.Open();
        var soup = Shelter.Item<ConsumableRemedium>("food");
        // Amount has to be set before PlannedConsumption, which is capped by it; the tuple assigns
        // from left to right. With 2.5 held and 1 planned, 1.5 is free to lock.
        var data = soup.RuntimeData;
        (data.Amount, data.PlannedConsumption) = (2.5f, 1);
        Assert.Equal((true, false), (soup.CanLock(1.5f), soup.CanLock(1.6f)));
        // Asked for 5, it hands out only the free 1.5 and leaves the planned 1 alone.
        Assert.Equal(1.5f, soup.RemoveAndGetRemovedAmount(5));
        Assert.Equal((1, 1), (data.Amount, data.PlannedConsumption));

        soup.Unlock(2);
        Assert.Equal(1, data.PlannedConsumption);
        // The plan is kept between 0 and the amount: 3 becomes 1, and -1 becomes 0.
        data.PlannedConsumption = 3;
        Assert.Equal(1, data.PlannedConsumption);
        data.PlannedConsumption = -1;
        Assert.Equal(0, data.PlannedConsumption);
    }

    /// <summary>
    /// In the second row, taking 1 of 2 leaves 1, less than the planned 1.5, so the rations use up
    /// that 1 and stop at 0. The first row leaves 2 - 1.5 = 0.5.
    /// </summary>
    [Theory]
    [InlineData(2, 1.5f, 0, 0.5f)]
    [InlineData(2, 1.5f, 1, 0)] // supplies were taken after planning
    [InlineData(0, 0, 0, 0)]
    public void Rations_eat_no_more_than_there_is(float held, float planned, float taken, float left)
    {
        using var game = Shelter.Open();
        var soup = Shelter.Item<ConsumableRemedium>("food");
        (soup.RuntimeData.Amount, soup.RuntimeData.PlannedConsumption) = (held, planned);
        soup.Remove(taken);
        soup.SetAmountBasedOnPlannedConsumption();
        soup.SetAmountBasedOnPlannedConsumption(); // once for each ration; the first eats them all
        Assert.Equal((left, 0), (soup.RuntimeData.Amount, soup.RuntimeData.PlannedConsumption));
    }

    [Fact]
    public void A_consumable_is_there_as_long_as_there_is_some()
    {
        using var game = Shelter.Open();
        var water = Shelter.Item<ConsumableRemedium>("water");
        Assert.False(water.RuntimeData.IsAvailable);
        water.Add(0.5f);
        Assert.True(water.RuntimeData.IsAvailable);
        Shelter.SaveAndContinue();
        Assert.Equal(0.5f, water.RuntimeData.Amount);
        // Only half a bottle is left, and the amount stops at 0 instead of going below.
        water.Use(); // by the whole bottle
        Assert.Equal((0, false), (water.RuntimeData.Amount, water.RuntimeData.IsAvailable));
        // Availability follows from the amount, so setting it directly throws.
        Assert.Throws<InvalidOperationException>(() => water.RuntimeData.IsAvailable = true);
    }

    [Fact]
    public void Items_are_found_by_their_ids()
    {
        using var game = Shelter.Enter("dad");
        Assert.Same(Shelter.Item<IItem>("radio"), ItemManager.Instance!.GetItem("item_radio"));
        Assert.Throws<KeyNotFoundException>(() => ItemManager.Instance!.GetItem("item_television"));
        var all = Shelter.The<ItemList>("items");
        Assert.Contains("item_radio", all.GetItems().Select(item => item.Guid));
        Assert.Contains("item_medkit", all.GetRemedies().Select(item => item.Guid));
        Assert.Contains("item_water", all.GetConsumableRemedies().Select(item => item.Guid));
        // The sums match only if each item of the list falls into exactly one of the three kinds.
        Assert.Equal(all.Items.Count, all.GetItems().Count + all.GetRemedies().Count + all.GetConsumableRemedies().Count);
        Assert.Equal("Radio", all.GetItemOfId("item_radio")!.GetParameterValue("ITEM_NAME"));
    }
}
