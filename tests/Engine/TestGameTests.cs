/*
 * Checks that a test game keeps the errors logged in it: ExpectError accounts for a matching one
 * and throws if none is left, and Dispose throws with the rest.
 */
namespace Murrel.Tests;

public class TestGameTests
{
    [Fact]
    public void An_error_that_nobody_expected_fails_the_test_at_its_end()
    {
        var game = TestGame.Open();
        Log.Error("The oven burns.");
        Log.Error("The roof leaks.");
        game.ExpectError("oven");
        Assert.Throws<InvalidOperationException>(() => game.ExpectError("oven"));
        // Dispose is called by hand here, because its exception is the result under test.
        string message = Assert.Throws<InvalidOperationException>(game.Dispose).Message;
        Assert.Contains("The roof leaks.", message);
        Assert.DoesNotContain("The oven burns.", message);
    }
}
