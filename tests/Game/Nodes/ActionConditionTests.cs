/*
 * Checks how action conditions test, reserve and release what an action costs. A test opens a game
 * that carries the Conditions asset file, fetches one condition by its short name with The, and
 * drives CanSelect, OnSelect and OnDeselect on it. The game must be open before a condition is
 * fetched, because the "test/" assets exist only through that file.
 */
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class ActionConditionTests
{
    const string Conditions = """
        {
          "soup": { "type": "ConsumableActionCondition", "_consumables": ["items/item_food"], "_amount": 2,
            "_multiplyByConsumption": true },
          "twice": { "type": "ConsumableActionCondition", "_consumables": ["items/item_food", "items/item_water", "items/item_food"],
            "_amount": 0 },
          "rope": { "type": "ItemActionCondition", "_items": ["items/item_rope"] },
          "both": { "type": "MultipleActionCondition", "_actionConditions": ["test/rope", "test/soup"] },
          "overlap": { "type": "MultipleActionCondition", "_actionConditions": ["test/soup", "test/soup"] },
          "free": { "type": "FunctionActionCondition" }
        }
        """;

    static TestGame Open() => TestGame.Open(files: [("assets/test.json", Conditions)]);

    static BaseActionCondition The(string name) => Assets.Get<BaseActionCondition>("test/" + name);

    [Fact]
    public void An_action_reserves_what_it_needs_and_gives_it_back()
    {
        using var game = Open();
        var soup = Assets.Get<ConsumableRemedium>("items/item_food");
        var rope = Assets.Get<Item>("items/item_rope");
        Assert.False(The("both").CanSelect());

        soup.Add(1);
        rope.Add();
        Assert.True(The("both").CanSelect());
        The("both").OnSelect();
        // The condition asks for 2, but _multiplyByConsumption scales that by the item's
        // consumption, so 0.5 is planned.
        Assert.Equal(0.5f, soup.RuntimeData.PlannedConsumption);
        // Only one rope was added and "both" holds it now, so the plain rope condition fails until
        // OnDeselect gives it back.
        Assert.False(The("rope").CanSelect());

        The("both").OnDeselect();
        Assert.Equal(0f, soup.RuntimeData.PlannedConsumption);
        Assert.True(The("rope").CanSelect());
    }

    [Theory]
    [InlineData("twice", "item_food is used more than once in twice Consumable Action")]
    [InlineData("overlap", "overlap Action Condition multiple usages of the same Consumable type object. It's not allowed.")]
    public void No_stock_is_counted_twice(string condition, string message)
    {
        using var game = Open();
        // The "twice" row repeats an item inside one list, "overlap" repeats a whole condition.
        // CanSelect throws for both, even with no stock added.
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => The(condition).CanSelect()).Message);
    }

    [Fact]
    public void Without_a_function_an_action_is_free()
    {
        using var game = Open();
        Assert.True(The("free").CanSelect());
    }
}
