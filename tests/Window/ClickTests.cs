/*
 * Clicks with the real mouse at moments when no frame can see the button held down. The first test
 * taps two things in a window of this process, and a list of names shows what was hit and in which
 * order. The second halts a separate program by signal around each click, and takes exit code 0 as
 * the sign that its menu was worked.
 */
using MurrelKovrel.Tests.Menus;
using static MurrelKovrel.Window.Tests.Outside;

namespace MurrelKovrel.Window.Tests;

/// <summary>A real tap that is over before the window looks again.</summary>
public class ClickTests(Display display)
{
    sealed class Counter : Component, IMouseClick
    {
        public Action? Clicked;

        public void MouseClick() => Clicked?.Invoke();
    }

    [Theory]
    [InlineData("""
        { "name": "Canvas", "components": [{ "type": "Canvas", "layer": "scene" }], "children": [
          { "name": "A", "components": [{ "type": "Box", "at": [-480, 0] }, { "type": "Image" }, { "type": "Button" }] },
          { "name": "B", "components": [{ "type": "Box", "at": [480, 0] }, { "type": "Image" }, { "type": "Button" }] }] }
        """)]
    [InlineData("""
        { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10], "components": [{ "type": "Camera", "orthographic": true }] },
        { "name": "A", "position": [-4.44, 0, 0], "components": [{ "type": "ClickShape", "form": "Circle" }] },
        { "name": "B", "position": [4.44, 0, 0], "components": [{ "type": "ClickShape", "form": "Circle" }] }
        """)]
    public void Two_taps_between_two_frames_click_what_was_tapped(string objects)
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Taps", 1280, 720, ("scenes/Taps.json", $$"""{ "objects": [{{objects}}] }"""));
        List<string> clicks = [];
        foreach (string name in new[] { "A", "B" })
        {
            var thing = Find.Named(name)!;
            var button = thing.Get<Button>();
            if (button != null) button.Clicked.Add(() => clicks.Add(name));
            else thing.Add<Counter>().Clicked = () => clicks.Add(name);
        }
        game.Settle();

        string window = Outside.Window;
        // Both taps and the move away go out in one call, while this thread runs no frame. The
        // pointer then rests at 640, 100, on neither thing, so a click judged by its present place
        // would miss both.
        Do("mousemove", "--window", window, "320", "360", "click", "1", "mousemove", "--window", window, "960", "360", "click", "1",
            "mousemove", "--window", window, "640", "100");
        game.RunUntil(() => clicks.Count >= 2);
        // More frames after the second click let a surplus one show up in the list.
        game.Settle();
        Assert.Equal(["A", "B"], clicks);
    }

    [Fact]
    public void A_click_while_the_program_stands_still_works_the_menu()
    {
        display.NeedHands();
        var leave = MenuVisit.ShareOfTheScreen("Leave");
        using var program = new RunningGame();
        program.WaitFor("Entered the scene Opening");
        string window = Do("search", "--onlyvisible", "--name", "^Murrel Kovrel$").Split('\n')[^1];
        int[] size = [.. Do("getwindowgeometry", window).Split(' ')[^1].Split('x').Select(int.Parse)];
        // The share's Y counts from the bottom and the mouse's from the top: 0.25 of a height of
        // 720 becomes 540.
        Do("mousemove", "--window", window, $"{(int)(leave.X * size[0])}", $"{(int)((1 - leave.Y) * size[1])}");
        // Splash, blind and intro take their clicks too.
        for (int click = 0; click < 60 && program.IsRunning; click++)
        {
            // Press and release both arrive while the process is halted, so it finds them together
            // when it goes on.
            program.Signal("STOP");
            Do("click", "1");
            program.Signal("CONT");
            program.EndsWithin(TimeSpan.FromSeconds(3));
        }
        Assert.Equal(0, program.WaitForExit());
    }
}
