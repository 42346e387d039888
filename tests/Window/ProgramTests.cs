/*
 * Runs the game as a program of its own and judges it from outside, by its output, its exit code
 * and the fault it leaves. RunningGame starts it; WaitFor holds a test until a line shows how far
 * the program has come, so that signals arrive at a known moment. The last test starts no game and
 * checks how Display.Need answers when there is no screen.
 */
namespace MurrelKovrel.Window.Tests;

public class ProgramTests(Display display)
{
    [Fact]
    public void A_terminate_signal_ends_the_program_in_order()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no such signal.");
        display.Need();
        using var game = new RunningGame();
        game.WaitFor("Entered the scene");
        game.Terminate();
        Assert.Equal(0, game.WaitForExit());
        Assert.DoesNotContain("Error:", game.Output);
        Assert.Null(game.Fault);
    }

    [Fact]
    public void A_second_start_waits_until_the_first_is_gone_even_if_that_was_killed()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no such signals.");
        display.Need();
        using var first = new RunningGame();
        first.WaitFor("Entered the scene Opening");
        // Both later starts are given the first one, so they meet it while it runs and must stop
        // at the scene SecondStart.
        using var second = new RunningGame(first);
        second.WaitFor("Entered the scene SecondStart");
        using (var third = new RunningGame(first))
        {
            third.WaitFor("Entered the scene SecondStart");
            third.Terminate();
            Assert.Equal(0, third.WaitForExit());
        }
        // A waiting start that ends must not let another one through: after the third has gone,
        // the second still may not have touched the storage.
        Assert.DoesNotContain("Storage data initialized", second.Output);
        // KILL cannot be caught, so the first has no chance to tidy up. The second must notice by
        // itself that it is gone.
        first.Signal("KILL");
        second.WaitFor("Entered the scene Opening");
        second.Terminate();
        Assert.Equal(0, second.WaitForExit());
    }

    [Theory]
    [InlineData(0, "The content is sound.", "--check")]
    [InlineData(1, "There is no scene \"Nowhere\".", "--scene", "Nowhere")]
    [InlineData(2, "\"--chek\" is not understood.", "--chek")]
    public void The_exit_code_tells_how_it_went(int code, string words, params string[] arguments)
    {
        using var game = new RunningGame(arguments);
        Assert.Equal(code, game.WaitForExit());
        // The words are in the output in all three cases, but in the second line of the fault only
        // for "--scene". Without a fault the comparison with true gives false, as the other two
        // cases expect.
        Assert.Contains(words, game.Output);
        // Only somebody who wanted to play is told by a file.
        Assert.Equal(arguments[0] == "--scene", game.Fault?.Split('\n')[1].Contains(words) == true);
    }

    [Fact]
    public void Without_a_screen_window_tests_are_skipped_but_fail_on_the_build_server()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere there always is a screen.");
        using var here = new Display(null, "no-such-server", skipping: true);
        using var server = new Display("", "no-such-server", skipping: false);
        // What gives null if Need does not throw, and IsType fails on null, so a missing exception
        // does not pass.
        Assert.IsType<Xunit.Sdk.SkipException>(What(here));
        Assert.IsType<Xunit.Sdk.FailException>(What(server));

        static Exception? What(Display display)
        {
            // The test framework's own ways of catching let a skip pass.
            try
            {
                display.Need();
                return null;
            }
            catch (Exception e)
            {
                Assert.Contains("package xvfb", e.Message);
                return e;
            }
        }
    }
}
