/*
 * Checks the way from the first splash to the main menu, once inside this process and otherwise on
 * the real program. The splash test drives a ShownGame by raw input and compares colours at chosen
 * pixels for two shapes of window. The exit test plays with outside commands for mouse and
 * keyboard, and follows the program by its output and exit code. The last test reads the table of
 * times that the program prints with --start-times.
 */
using System.Diagnostics;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using SkiaSharp;
using static MurrelKovrel.Window.Tests.Outside;

namespace MurrelKovrel.Window.Tests;

/// <summary>The first things a player sees.</summary>
public class StartTests(Display display)
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 900)]
    public void Splash_page_and_menu_fill_the_window(int width, int height)
    {
        using var game = new ShownGame(display, "Boot", width, height);
        game.RunUntil(() => Scenes.Active?.Name == "Opening" && !GameManager.Instance!.IsLoadingObscurerVisible);
        game.Settle();
        // Places are given in units of the canvas from the middle of the window, so the same
        // numbers serve both sizes.
        float middle = width / 2f, unit = Canvas.Scale;
        using (var splash = game.Look($"splash {width}"))
        {
            // The dark grass in front, and the soup in the hand, above the hatch.
            ShownGame.IsColor(splash, "#2e342c", 5, 5);
            ShownGame.IsColor(splash, "#2e342c", width - 5, 5);
            // Fifty points in a row, 200 to 249 units right of the middle. One of them in the red
            // of the tin is enough. The bitmap counts rows from the top, hence the height minus
            // the 522 units.
            var tin = Enumerable.Range(200, 50).Select(x => splash.GetPixel((int)(middle + x * unit), height - 1 - (int)(522 * unit)));
            Assert.Contains(tin, seen => ShownGame.AreAlike(seen, SKColor.Parse("#c94f3d")));
        }

        // The tick between press and release gives the game a frame in which the key is down.
        RawInput.Set(Key.Space, true);
        game.Tick();
        RawInput.Set(Key.Space, false);
        game.Tick();
        using (var page = game.Look($"page {width}")) ShownGame.IsColor(page, "#f3e6c4", middle - 340 * unit, height / 2f);

        game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        game.Settle();
        // Past the intro.
        RawInput.Set(MouseButton.Left, true);
        RawInput.Set(MouseButton.Left, false);
        game.RunUntil(() => Find.First<IntroController>() == null);
        game.Settle();
        using var menu = game.Look($"menu {width}");
        // The tube is bright in its middle, and the dark workshop reaches the corners.
        Assert.InRange(menu.GetPixel((int)(middle + 200 * unit), (int)(height / 2f + 330 * unit)).Green, 190, 255);
        foreach (var (x, y) in new[] { (5, 5), (width - 5, 5) }) Assert.InRange(menu.GetPixel(x, y).Green, 20, 160);
    }

    [Fact]
    public void The_exit_button_ends_the_program()
    {
        display.NeedHands();
        var leave = MenuVisit.ShareOfTheScreen("Leave");
        using var game = new RunningGame();
        game.WaitFor("Entered the scene Opening");
        // If several windows bear the name, the last one listed is taken.
        string window = Do("search", "--sync", "--onlyvisible", "--name", "^Murrel Kovrel$").Split('\n')[^1];
        // Until the blind is up the splash is in nobody's view, but a key counts from its first moment on.
        for (var watch = Stopwatch.StartNew(); !game.Output.Contains("Entered the scene MainMenu", StringComparison.Ordinal)
            && watch.Elapsed.TotalSeconds < 30; Thread.Sleep(100))
            Do("key", "--delay", "50", "space");
        string[] size = Do("getwindowgeometry", "--shell", window).Split('\n');
        int width = Told("WIDTH"), height = Told("HEIGHT");
        // The share is counted from the bottom but the mouse from the top: with Y at 0.25 and a
        // height of 720 the pointer goes to row 540.
        Do("mousemove", "--window", window, $"{(int)(leave.X * width)}", $"{(int)((1 - leave.Y) * height)}");
        // Clicks again until the program has ended, as a single click may come before the menu
        // listens.
        for (var watch = Stopwatch.StartNew(); game.IsRunning && watch.Elapsed.TotalSeconds < 30; Thread.Sleep(100))
        {
            Do("mousedown", "1");
            Thread.Sleep(50);
            Do("mouseup", "1");
        }
        Assert.Equal(0, game.WaitForExit());
        Assert.DoesNotContain("Error:", game.Output);

        // Turns a line such as WIDTH=1280 into 1280, and throws if no line begins with the word.
        int Told(string what) => int.Parse(size.First(line => line.StartsWith(what, StringComparison.Ordinal)).Split('=')[1],
            System.Globalization.CultureInfo.InvariantCulture);
    }

    [Fact]
    public void The_times_of_a_start_add_up()
    {
        display.Need();
        using var game = new RunningGame("--start-times");
        Assert.Equal(0, game.WaitForExit());
        var times = game.Output.Split('\n').Where(line => line.Contains(" ms  ", StringComparison.Ordinal))
            .Select(line => int.Parse(line.Split(" ms  ")[0], System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        Assert.Equal(10, times.Length);
        Assert.All(times, time => Assert.True(time >= 0));
        // A stage that is no longer recognised would leave its time to another line.
        foreach (string stage in new[] { "scene \"Opening\"", "scene \"MainMenu\"", "overlay clips" })
            Assert.Matches($"[1-9]\\d* ms  {stage}", game.Output);
        // The last line is the sum of the nine before it. If all ten are rounded to whole
        // milliseconds, they can be apart by 10 * 0.5 = 5, which 6 allows.
        Assert.Equal(times[^1], times[..^1].Sum(), 6.0);
    }
}
