/*
 * Sends the son to the shop with a rope and one water and follows him evening by evening. Begin
 * writes the plan straight into the expedition data, without the journal, and the tests then call
 * Evenings.End for departure, travel and return. What is checked is the crew's statuses, the stock
 * and the entry in the statistics, both for a good return and for trips that go wrong.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Days;

public class ExpeditionTests
{
    static ExpeditionData System => Shelter.The<ExpeditionData>("system_expedition");
    static Scheduler Schedule => Shelter.The<Scheduler>("schedule");
    static MurrelItem Rope => Shelter.Item<MurrelItem>("rope");
    static ConsumableRemedium Water => Shelter.Item<ConsumableRemedium>("water");

    /// <summary>
    /// Both bounds of the trip's length get the same number, which leaves nothing to chance. The
    /// items are added before they are planned, and locked as they are when the player has picked
    /// them.
    /// </summary>
    static TestGame Begin(int days)
    {
        var game = Evenings.Begin("dad son");
        foreach (string bound in new[] { "story/var_shop_min", "story/var_shop_max" }) Assets.Get<GlobalIntVariable>(bound).SetValue(days);
        Rope.Add();
        Water.Add(2);
        var plan = System.RuntimeData.PlannedExpeditionData;
        (plan.ChosenDestination, plan.ExpeditionCharacter, plan.ExpeditionItems) = (Shelter.The<ExpeditionDestination>("dst_shop"), Shelter.Member("son"), [Rope, Water]);
        System.RuntimeData.IsPlanned = true;
        Rope.Lock();
        Water.Lock();
        return game;
    }

    /// <summary>
    /// The evening of departure counts as number 0. With 2 days he is away after evenings 0 and 1
    /// and back after evening 2; with 0 days he leaves and returns within one call of End.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_leaves_in_an_evening_is_back_so_many_evenings_later(int days)
    {
        using var game = Begin(days);
        for (int evening = 0; evening <= days; evening++)
        {
            Evenings.End();
            Assert.Equal(evening < days, Shelter.Member("son").RuntimeData.IsOnExpedition());
            if (evening >= days) continue;
            Assert.Equal((false, 1f, 0f), (Rope.RuntimeData.IsAvailable, Water.RuntimeData.Amount, Water.RuntimeData.PlannedConsumption));
        }

        // The shop had two more.
        Assert.Equal((true, 4f), (Rope.RuntimeData.IsAvailable, Water.RuntimeData.Amount));
        var entry = Assert.Single(StatsManager.Instance!.ExpeditionStatsEntries);
        Assert.Equal((true, "son"), (entry.IsSuccessful, entry.CharacterId));
        Assert.Equal(["item_rope", "item_water"], entry.IdsOfItemsTaken);
        Assert.True(Shelter.The<ExpeditionDestination>("dst_shop").DynamicData.Visited);
        Assert.Equal((true, true), (Assets.Get<ExpeditionEvent>("events/exp_shop").WasEventExecuted, Assets.Get<ExpeditionEvent>("events/exp_shop").WasEventSuccessful));
    }

    [Fact]
    public void Who_cannot_return_is_missing_and_so_are_the_items()
    {
        using var game = Begin(1);
        Evenings.End();
        // A death on the way shows at home as missing, on the evening on which he was due. The
        // water he took is gone too, so the stock stays at 1.
        Shelter.Member("son").RuntimeData.AddStatus(Shelter.Status("dead"));
        Evenings.End();
        Assert.True(Shelter.Member("son").RuntimeData.HasStatus("status_missing"));
        Assert.Equal((false, 1f), (Rope.RuntimeData.IsAvailable, Water.RuntimeData.Amount));
        Assert.False(Assert.Single(StatsManager.Instance!.ExpeditionStatsEntries).IsSuccessful);
    }

    /// <summary>
    /// Losing the rope must not spoil the rest of the trip: the water still comes back with the two
    /// from the shop, which makes 4 again.
    /// </summary>
    [Fact]
    public void What_is_lost_on_the_way_does_not_come_back()
    {
        using var game = Begin(1);
        Evenings.End();
        ExpeditionManager.Instance!.RemoveExpeditionItem(Rope);
        Assert.Equal([Water], ExpeditionManager.Instance.GetExpeditionItems());
        Evenings.End();
        Assert.Equal((false, 4f), (Rope.RuntimeData.IsAvailable, Water.RuntimeData.Amount));
    }

    /// <summary>
    /// A plan without a destination is reported as an error but must not stop the evening. Two
    /// evenings after day 1 it is day 3.
    /// </summary>
    [Fact]
    public void Without_a_destination_everybody_stays()
    {
        using var game = Begin(1);
        System.RuntimeData.PlannedExpeditionData.ChosenDestination = null;
        Evenings.End();
        game.ExpectError("Everybody stays");
        Assert.False(System.RuntimeData.IsOngoing);
        Assert.False(Shelter.Member("son").RuntimeData.IsOnExpedition());
        Evenings.End();
        Assert.Equal(3, Schedule.CurrentDay);
    }
}
