/*
 * Checks how supplies are held back by a card or a ration, and how they are spent or released. Two
 * tests play a run through SurvivalRun, the third works on the supply directly. Shelter.Item looks
 * the item up from the shelter, so its runtime data can be compared before and after a step.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class ReservationTests
{
    /// <summary>The card stands for a whole soup, two rations for half of one.</summary>
    [Fact]
    public void Soup_can_answer_an_event_and_feed_the_family_on_the_same_evening()
    {
        using var run = SurvivalRun.New("item_food 2",
            files: Shelter.Changed(("graphs/events/everyday/evt_drip.json", "items/item_umbrella", "items/item_food")));
        run.Tomorrow("evt_drip");
        run.EndDay();
        run.Answer("item_food");
        run.Ration("item_food", "dad", "mom");
        var soup = Shelter.Item<ConsumableRemedium>("food").RuntimeData;
        // 1 for the card and 2 × 0.25 for the rations; the evening then leaves 2 − 1.5 = 0.5.
        Assert.Equal(1.5f, soup.PlannedConsumption);
        run.EndDay();
        Assert.Equal((0.5f, 0f), (soup.Amount, soup.PlannedConsumption));
        Assert.Equal("evt_drip/umbrella", run.Report);
    }

    [Fact]
    public void A_card_that_is_destroyed_gives_back_what_it_holds()
    {
        using var run = SurvivalRun.New("item_umbrella 1");
        run.Tomorrow("evt_drip");
        run.EndDay();
        run.Answer("item_umbrella");
        Assert.False(Shelter.Item<IItem>("umbrella").IsLockable());
        Destroy(EventManager.GetPlayerChoice()!.Object);
        run.Game.Tick();
        Assert.True(Shelter.Item<IItem>("umbrella").IsLockable());
    }

    [Fact]
    public void Taking_from_a_supply_never_adds_to_it()
    {
        using var game = Shelter.Open();
        var soup = Shelter.Item<ConsumableRemedium>("food");
        soup.RuntimeData.Amount = 1;
        soup.Lock();
        soup.Remove(0.75f);
        // The tuple is read from left to right: asking for 1 from 0.25 yields 0, and only then is
        // the untouched amount read.
        Assert.Equal((0, 0.25f), (soup.RemoveAndGetRemovedAmount(1), soup.RuntimeData.Amount));
    }
}
