/*
 * Pins down the random draws of Dice: fixed results for a seed, the ends of ranges, and scripted
 * results. Dice is static and draws consume a shared sequence, so the order of calls within a test
 * matters.
 */
namespace Murrel.Tests;

public class DiceTests
{
    [Fact]
    public void A_seed_gives_the_same_draws_on_every_machine()
    {
        using var game = TestGame.Open();
        Dice.Seed(2030);
        // Every draw moves the sequence on, so adding or swapping one here changes all later
        // numbers, including the two floats below.
        int[] whole = [Dice.Int(0, 6), Dice.Int(0, 6), Dice.Int(-1000, 1000), Dice.Int(int.MinValue, int.MaxValue)];
        float[] broken = [Dice.Float(0, 1), Dice.Float(-5, 5)];
        Assert.Equal([0, 3, 689, -1323353896], whole);
        Assert.Equal([0.822446465f, 3.757761f], broken);
    }

    [Fact]
    public void Whole_numbers_leave_out_the_upper_end_and_the_others_reach_it()
    {
        using var game = TestGame.Open();
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 200).Select(_ => Dice.Int(1, 4)).Distinct().Order());
        // An empty or reversed range gives its lower argument instead of failing.
        Assert.Equal([4, 4], [Dice.Int(4, 4), Dice.Int(4, 1)]);
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(Dice.Float(2, 2.5f), 2, 2.5f));
    }

    [Fact]
    public void Scripted_draws_come_in_order_and_running_out_fails_the_test_even_when_the_game_goes_on()
    {
        // Opened without using, because Dispose itself must throw below.
        var game = TestGame.Open();
        Dice.Script(3, 0.25);
        Assert.Equal(3, Dice.Int(0, 6));
        Assert.Equal(0.25f, Dice.Float(0, 1));
        Assert.Throws<InvalidOperationException>(() => Dice.Int(0, 6));
        Assert.Contains("no scripted result left", Assert.Throws<InvalidOperationException>(game.Dispose).Message);
    }
}
