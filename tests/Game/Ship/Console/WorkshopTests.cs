/*
 * Tests how the workshop's planned work passes through an evening: what is paid, when the work
 * ends, and what happens to the item and the event that reports it. Begin starts a game with fixed
 * costs and durations, and Plan writes a plan straight into the shared CraftingRuntimeData and
 * locks what it needs. Console.EndDay then lets the game act on it, after which the tests read the
 * store, the runtime data and the event. Begin has to come first, since the static properties look
 * things up in the running game.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Ship;

public class WorkshopTests
{
    static CraftingRuntimeData Workshop => Shelter.The<CraftingData>("system_crafting").RuntimeData;
    static PlayerResources Store => Shelter.The<PlayerResources>("playerResource_store");
    static GameResource Bleach => Store.GetGameResourceById("resource_chemical")!;

    /// <summary>Making and taking apart cost five bleach, and making takes so many days.</summary>
    static TestGame Begin(int days, string parameter = "CraftItem")
    {
        // Spliced into both cost blocks below, so that making and taking apart have the same
        // price.
        const string cost = "\"Resources\": [{ \"Resource\": \"run/resource_chemical\", \"Amount\": 5 }]";
        // MinDays and MaxDays are equal, so the length of the work is not left to chance. All
        // three endings lead to the same event, whose item parameter gets the name passed in.
        var game = Console.Begin([.. Shelter.Changed(("assets/items.json", "\"_recyclingCosts\": [{}]", $$"""
            "_createCost": { "MinDays": {{days}}, "MaxDays": {{days}}, {{cost}} }, "_recyclingCosts": [{ {{cost}} }],
            "_createEvent": "made", "_recyclingEvent": "made", "_interruptCraftingEvent": "made"
            """)), ("graphs/made.json", $$"""
            { "type": "SystemEvent", "_guid": "made", "_itemParameters": [{ "Name": "{{parameter}}" }],
              "nodes": [{ "id": "report", "type": "OnReportNode", "to": "end" }] }
            """)]);
        // One payment of 5 out of 9 leaves 4, too little for a second, so a remainder of 4 means
        // it was paid exactly once.
        Store.SetResource(Bleach.Resource, 9);
        return game;
    }

    static IItem Plan(EPlannedCraftingAction action, string item)
    {
        var planned = Shelter.Item<IItem>(item);
        (Workshop.PlannedCraftingActionData, Workshop.IsPlanned) = (new() { PlannedCraftingAction = action, Item = planned }, true);
        // This takes no argument, so the plan must already be in the runtime data.
        Workshop.LockCraftingResources();
        planned.Lock();
        return planned;
    }

    [Fact]
    public void A_planned_thing_is_paid_in_the_evening_and_ready_when_its_days_are_over()
    {
        using var game = Begin(days: 2);
        var rope = Plan(EPlannedCraftingAction.CRAFT, "rope");
        Console.EndDay();
        Assert.Equal((4, 4), (Bleach.Amount, Bleach.CurrentAmount));
        Assert.True(CraftingManager.IsCraftingOngoing());
        // The item reaches the event only when the work is over: with two days, that is the second
        // evening, not the first.
        Assert.Null(Made.GetItemParameterByName("CraftItem"));
        Console.EndDay();
        Assert.False(CraftingManager.IsCraftingOngoing());
        Assert.Same(rope, Made.GetItemParameterByName("CraftItem"));
        Assert.True(rope.IsLockable());
        Assert.Equal("item_rope", Assert.Single(StatsManager.Instance!.CraftingStatsEntries).CraftedItemId);
    }

    [Theory]
    [InlineData(EPlannedCraftingAction.CRAFT, 4, true)]
    [InlineData(EPlannedCraftingAction.RECYCLE, 9, false)]
    public void Only_taking_apart_costs_nothing_and_lets_go_of_what_is_eaten(EPlannedCraftingAction action, int left, bool locked)
    {
        using var game = Begin(days: 1);
        Shelter.Item<ConsumableRemedium>("food").Add(1);
        var soup = Plan(action, "food");
        Console.EndDay();
        Assert.Equal((left, false, locked), (Bleach.Amount, Workshop.IsOngoing, !soup.IsLockable()));
    }

    [Fact]
    public void Getting_the_very_thing_elsewhere_ends_the_work_on_it()
    {
        using var game = Begin(days: 3);
        var rope = Plan(EPlannedCraftingAction.CRAFT, "rope");
        Console.EndDay();
        // The other item is tried first, while there is still work that it could wrongly end.
        Assert.False(CraftingManager.InterruptCraftingIfOngoing(Shelter.Item<IItem>("gong")));
        Assert.True(CraftingManager.InterruptCraftingIfOngoing(rope));
        Assert.Equal((false, EPlannedCraftingAction.CRAFT),
            (CraftingManager.IsCraftingOngoing(), CraftingManager.GetInterruptedOperation()));
        Assert.Contains(Shelter.The<Scheduler>("schedule").Days, day => day.SystemEvents.Any(entry => entry.Event == Made));
        // The 5 paid on the first evening are not given back: 9 - 5 stays 4.
        Assert.Equal(4, Bleach.Amount);
    }

    [Fact]
    public void An_event_that_fails_does_not_keep_the_workshop_busy()
    {
        // The event offers only "Thing", so handing over the finished item as "CraftItem" fails.
        using var game = Begin(days: 1, parameter: "Thing");
        Plan(EPlannedCraftingAction.CRAFT, "rope");
        Console.EndDay();
        game.ExpectError("There is no parameter named CraftItem in TolvaneEvent made");
        Assert.False(CraftingManager.IsCraftingOngoing());
    }

    [Fact]
    public void A_plan_for_nothing_stays_a_plan()
    {
        // Plan is not used here, because it needs an item to lock. The evening has to leave the
        // plan standing without starting it.
        using var game = Begin(days: 1);
        (Workshop.PlannedCraftingActionData.PlannedCraftingAction, Workshop.IsPlanned) = (EPlannedCraftingAction.CRAFT, true);
        Console.EndDay();
        Assert.Equal((true, false), (Workshop.IsPlanned, Workshop.IsOngoing));
    }

    static SystemEvent Made => Assets.Get<SystemEvent>("made");
}
