/*
 * Checks the shelter's stocks, what crafting reserves of them, the rationing plan and the clock of
 * last rations. Each test opens its own game and keeps it until its end, since Store, Bleach and
 * Clock look their object up in the running game at every use. Stocks are set first, then changed
 * through the store or the workshop and read back. Two tests also go through saving and loading,
 * where totals and times have to survive but reservations do not.
 */
namespace MurrelKovrel.Tests.Survival;

public class SupplyTests
{
    static PlayerResources Store => Shelter.The<PlayerResources>("playerResource_store");
    static Resource Bleach => Shelter.The<Resource>("resource_chemical");

    /// <summary>
    /// Above the ceiling the answer is what still fitted: 990 + 20 stops at 999 and answers 9.
    /// Below the floor the answer stays the amount asked for: 4 - 10 leaves 0 but answers -10, so
    /// there it is not the change in stock.
    /// </summary>
    [Theory]
    [InlineData(990, 20, 999, 9)]
    [InlineData(990, 9, 999, 9)]
    [InlineData(4, -10, 0, -10)]
    public void The_store_has_a_floor_and_a_ceiling(int held, int added, int left, int answer)
    {
        using var game = Shelter.Open();
        Store.SetResource(Bleach, held);
        Assert.Equal(answer, Store.AddResource(Bleach, added));
        Assert.Equal(left, Store.GetResourceValue(Bleach));
    }

    [Fact]
    public void What_is_taken_is_there()
    {
        using var game = Shelter.Open();
        Store.SetResource("resource_chemical", 4);
        Assert.Equal(4, Store.RemoveResourceAndGetRemovedAmount(Bleach, 10));
        // The removal before took all 4, so the stock is filled again for the next check.
        Store.SetResource("resource_chemical", 4);
        List<GameResource> cost = [new(Shelter.The<Resource>("resource_power"), 0), new(Bleach, 5)];
        // The cost of 5 exceeds the 4 held. With safe the whole removal is refused and the stock
        // stays at 4; without it the call takes what there is, stops at 0 and still answers true.
        Assert.False(Store.RemoveResources(cost, safe: true));
        Assert.Equal(4, Store.GetResourceValue(Bleach));
        Assert.True(Store.RemoveResources(cost, safe: false));
        Assert.Equal(0, Store.GetResourceValue(Bleach));
        Assert.Contains("There is no gold", Assert.Throws<KeyNotFoundException>(() => Store.SetResource("gold", 1)).Message);
    }

    [Fact]
    public void Amounts_come_back_without_their_reservations()
    {
        using var game = Shelter.Open();
        Store.SetResource(Bleach, 7);
        Store.Lock(new(Bleach, 5));
        // Of 7, 5 are reserved, which leaves 2 free and 3 too many.
        Assert.False(Store.CanLock(Bleach, 3));
        // The file holds the full 7, not the 2 that are free, and no trace of the lock. That is
        // why all 7 can be locked after loading.
        Assert.Contains(
            """playerResource_store:{"ResourceID":["resource_chemical","resource_mineral","resource_power"],"ResourceAmount":[7,0,0]}""",
            Shelter.SaveAndContinue());
        Assert.True(Store.CanLock(Bleach, 7));
    }

    [Fact]
    public void The_workshop_shows_what_its_own_plan_reserves_as_free()
    {
        // Puts a cost of 5 in front of the rope's id in the items file, so that planning a rope
        // has something to reserve.
        using var game = Shelter.Enter("dad", ("assets/items.json", "\"_itemId\": \"item_rope\"",
            "\"_createCost\": { \"Resources\": [{ \"Resource\": \"run/resource_chemical\", \"Amount\": 5 }] }, \"_itemId\": "
                + "\"item_rope\""));
        Store.SetResource(Bleach, 9);
        var workshop = Shelter.The<CraftingData>("system_crafting").RuntimeData;
        workshop.PlannedCraftingActionData = new()
        {
            PlannedCraftingAction = EPlannedCraftingAction.CRAFT,
            Item = Shelter.Item<IItem>("rope")
        };

        workshop.LockCraftingResources();
        // Locking twice must reserve once: 9 - 5 leaves 4. The crafting screen adds the plan's own
        // 5 back and sees 9, so 9 can be afforded and 10 cannot.
        workshop.LockCraftingResources();
        Assert.Equal((4, 9), (Store.GetGameResourceById("resource_chemical")!.CurrentAmount, Store.GetResourceValueForCraftingUI(Bleach)));
        Assert.Equal((true, false),
            (Store.CanLockForCraftingUI(new GameResource(Bleach, 9)), Store.CanLockForCraftingUI(new GameResource(Bleach, 10))));
        workshop.UnlockCraftingResources();
        // A second unlock must give nothing back, or the stock would rise above 9.
        workshop.UnlockCraftingResources();
        Assert.Equal(9, Store.GetGameResourceById("resource_chemical")!.CurrentAmount);
    }

    [Fact]
    public void Everybody_gets_each_ration_once()
    {
        using var game = Shelter.Open();
        var plan = Shelter.The<RationingData>("rationing");
        var (soup, tin) = (Shelter.Item<IItem>("food"), Shelter.Item<IItem>("medkit"));
        plan.RationItemForCharacter(0, soup);
        // The repeated soup for place 0 is not counted, so 3 rations remain: two soups, together
        // 0.5, and one tin.
        plan.RationItemForCharacter(0, soup);
        plan.RationItemForCharacter(1, soup);
        plan.RationItemForCharacter(1, tin);
        Assert.Equal((3, 0.5f), (plan.Rations.Count, plan.GetPlannedConsumptionForRationingOnly("item_food")));
        plan.UnrationItemFromCharacter(1, "item_food");
        Assert.Equal([true, false, true], [plan.IsItemRationedForCharacter(0, "item_food"), plan.IsItemRationedForCharacter(1, "item_food"),
            plan.IsItemRationedForAnyone("item_medkit")]);
        // A gong is an item too, but not one that can be rationed.
        Assert.Throws<ArgumentException>(() => plan.RationItemForCharacter(0, Shelter.Item<IItem>("gong")));
    }

    static TimeRationing Clock => Shelter.The<TimeRationing>("ration_clock");
    /// <summary>
    /// A fresh copy at each reading, of the times for the first tracked item, which is water.
    /// </summary>
    static int[] Water => [.. Clock.Tracked[0].Characters];

    [Fact]
    public void The_ration_clock_counts_for_each_place_in_the_crew()
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom son");
        var (water, dad) = (Shelter.Item<ConsumableRemedium>("water"), Shelter.Member("dad"));
        Clock.SetLastRationingTime(water, dad, 2);
        Clock.SetLastRationingTime(water, 2, 5);
        // Only places with somebody in them grow older: [2, 0, 5, 0] becomes [3, 1, 6, 0], and the
        // reset then clears the first.
        Clock.IncrementTime();
        Clock.ResetLastRationingTime(water, 0);
        Assert.Equal([0, 1, 6, 0], Water);

        // Nobody is in place 3 yet. The 9 left there must be gone when the daughter takes the
        // place, or she would inherit it.
        Clock.SetLastRationingTime(water, 3, 9);
        Shelter.Join("daughter");
        Assert.Equal([0, 1, 6, 0], Water);
        Assert.Equal(6, Clock.GetLastRationingTime(water, Shelter.Member("son")));
        Shelter.Crew.RemoveCharFromList(dad);
        Assert.Equal(0, Clock.GetLastRationingTime(water, dad));
    }

    /// <summary>A crew that comes back is told of like one that has grown.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_ration_clock_comes_back_before_and_after_the_crew(bool clockFirst)
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom son");
        for (int place = 0; place < 3; place++) Clock.SetLastRationingTime(Shelter.Item<ConsumableRemedium>("water"), place, place + 4);
        var (crew, clock) = (Shelter.Crew.Serialize(), Clock.Serialize());
        Assert.Equal("""{"Entries":[{"ConsumableRemediumID":"item_water","Characters":[4,5,6,"""
            + """0]},{"ConsumableRemediumID":"item_food","Characters":[0,0,0,0]}]}""", clock);

        Shelter.Run.ResetGame();
        Assert.Equal([0, 0, 0, 0], Water);
        // In this order the crew returns after its times were read, and must not clear them as a
        // newcomer's arrival does.
        if (clockFirst) Clock.Deserialize(clock);
        Shelter.Crew.Deserialize(crew);
        if (!clockFirst) Clock.Deserialize(clock);
        Assert.Equal([4, 5, 6, 0], Water);
    }
}
