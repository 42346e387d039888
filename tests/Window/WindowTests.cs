/*
 * Opens a real window on a nearly empty scene and checks size, full screen, pointer, keys, focus
 * and image grabbing. Commands go through Outside to the window system, and their effect is read
 * back from RawInput, Screen and App, or the other way round. Such effects arrive some frames
 * later, so most steps run the game until a condition holds instead of checking at once. Tests
 * that send input or resize the window call NeedHands first.
 */
using System.Globalization;

namespace MurrelKovrel.Window.Tests;

/// <summary>The window as the player handles it. Input comes from outside the program.</summary>
public class WindowTests(Display display)
{
    static readonly (string, string)[] Files =
    [
        ("scenes/Porch.json", """
            { "objects": [{ "name": "Camera", "tag": "MainCamera", "position": [0, 0, -5],
              "components": [{ "type": "Camera", "background": "#ff8000" }] }] }
            """),
    ];

    [Fact]
    public void Mouse_and_keys_arrive_in_pixels_of_the_picture()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        // The command counts y from the top, the game from the bottom: 720 - 100 = 620.
        Outside.Do("mousemove", "--window", Outside.Window, "300", "100");
        game.RunUntil(() => RawInput.Mouse == new Vector2(300, 620));
        Outside.Do("mousedown", "1");
        game.RunUntil(() => RawInput.Held(MouseButton.Left));
        Outside.Do("mouseup", "1");
        game.RunUntil(() => RawInput.Up(MouseButton.Left));
        // Button 4 is one notch of the wheel upwards in X11.
        Outside.Do("click", "4");
        game.RunUntil(() => RawInput.Wheel.Y > 0);
        Outside.Do("keydown", "Escape");
        game.RunUntil(() => RawInput.Held(Key.Escape));
        Outside.Do("keyup", "Escape");
        game.RunUntil(() => RawInput.Up(Key.Escape));
        // Escape is an ordinary key here and must not ask the program to quit.
        Assert.False(App.QuitAsked);
        // Down and up again between two frames.
        Outside.Do("key", "space");
        game.RunUntil(() => RawInput.Down(Key.Space));
        Outside.Do("type", "--delay", "50", "k");
        game.RunUntil(() => RawInput.Typed == "k");
    }

    [Fact]
    public void The_picture_follows_the_border_and_the_wanted_size_the_window()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        Outside.Do("windowsize", Outside.Window, "1000", "600");
        game.RunUntil(() => Screen.Size == new Vector2(1000, 600));
        // Now the other way: the game asks for a size, and the window system is asked whether the
        // window has it.
        Screen.Set(1440, 900, false);
        game.RunUntil(() => Size() == "1440 900");
        Assert.Equal(new Vector2(1440, 900), Screen.Size);
    }

    [Fact]
    public void Full_screen_has_the_monitors_size_or_the_chosen_one_and_the_monitor_its_mode()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        var monitor = Screen.Monitor;
        Screen.Fill(true);
        game.RunUntil(() => Size() == $"{monitor.Width} {monitor.Height}");
        Assert.Equal(new Vector2(monitor.Width, monitor.Height), Screen.Size);
        Screen.Set(1024, 768, true);
        game.RunUntil(() => Screen.Size == new Vector2(1024, 768));
        // The chosen size is that of the picture alone; the window still covers the monitor.
        Assert.Equal(($"{monitor.Width} {monitor.Height}", true), (Size(), Screen.Full));
        // The middle of the monitor is the middle of the picture, its left edge a black bar.
        Outside.Do("mousemove", $"{monitor.Width / 2}", $"{monitor.Height / 2}");
        // Scaling between monitor and picture rounds, hence the two pixels of leeway.
        game.RunUntil(() => Vector2.Distance(RawInput.Mouse, new(512, 384)) < 2);
        Outside.Do("mousemove", "0", $"{monitor.Height / 2}");
        // Left of the picture x is negative. This takes a monitor wider than 4:3, or there would
        // be no bar at the side.
        game.RunUntil(() => RawInput.Mouse.X < 0);
        Screen.Fill(false);
        // Back to the size of the window before full screen, not to the 1024x768 chosen within it.
        game.RunUntil(() => Size() == "1280 720");
        Assert.Equal(monitor, Screen.Monitor);
    }

    [Fact]
    public void The_pointer_stays_on_the_pixel_on_which_it_is_put_while_the_window_changes()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        Outside.Do("mousemove", "--window", Outside.Window, "1200", "700");
        game.RunUntil(() => RawInput.Mouse == new Vector2(1200, 20));
        // Put there in the moment of the change. In a window 540 high, y = 100 from the bottom is
        // 440 from the top, which is what Place reports.
        Screen.Changed += () => Pointer.CarryTo(new(900, 100));
        Screen.Set(960, 540, false);
        game.RunUntil(() => Size() == "960 540");
        game.RunUntil(() => Place() == "900 440");
        // Ten more frames, to catch a late event that would move the pointer off again.
        for (int frame = 0; frame < 10; frame++) game.Tick();
        Assert.Equal((new Vector2(900, 100), "900 440"), (RawInput.Mouse, Place()));

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

        static string Place()
        {
            // Cut at line ends and equals signs, names and values alternate. The pointer's x and y
            // are at 1 and 3, the window's at 3 and 5, behind its id. The difference is the place
            // within the window.
            string[] pointer = Outside.Do("getmouselocation", "--shell").Split('\n', '=');
            string[] window = Outside.Do("getwindowgeometry", "--shell", Outside.Window).Split('\n', '=');
            return $"{Number(pointer[1]) - Number(window[3])} {Number(pointer[3]) - Number(window[5])}";
        }
    }

    /// <summary>Else whoever changes the window with the keys would be taken for somebody with a mouse.</summary>
    [Fact]
    public void A_window_that_changes_does_not_move_the_pointer()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        Outside.Do("mousemove", "--window", Outside.Window, "1200", "700");
        game.RunUntil(() => RawInput.Mouse == new Vector2(1200, 20));
        // Lengths are summed, so a jump there and back cannot cancel out.
        float way = 0;
        foreach (var (width, height, full) in new[] { (960, 540, false), (1920, 1080, true), (960, 540, false) })
        {
            Screen.Set(width, height, full);
            // Sixty frames for each change, since the window system may report it late.
            for (int frame = 0; frame < 60; frame++)
            {
                game.Tick();
                way += RawInput.MouseMovement.Length();
            }
        }
        Assert.Equal(0, way);
    }

    [Fact]
    public void A_captured_pointer_tells_its_movement_beyond_every_edge()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        Outside.Do("mousemove", "--window", Outside.Window, "640", "360");
        game.RunUntil(() => RawInput.Mouse == new Vector2(640, 360));
        Pointer.Look = PointerLook.Captured;
        // Two frames go by uncounted, so that what the capture itself brings about stays out of
        // the sum.
        game.Tick();
        game.Tick();
        float way = 0;
        // Twenty steps of 100 make 2000 pixels, while the window's right edge is only 640 away
        // from the start.
        for (int i = 0; i < 20; i++)
        {
            Outside.Do("mousemove_relative", "100", "0");
            for (int frame = 0; frame < 3; frame++)
            {
                game.Tick();
                way += RawInput.MouseMovement.X;
            }
        }
        Assert.Equal(2000, way, 1f);
        // The position stands still while captured, and below it must be the same after the
        // release.
        Assert.Equal(new Vector2(640, 360), RawInput.Mouse);
        Pointer.Look = PointerLook.Shown;
        game.Tick();
        game.Tick();
        Assert.Equal(new Vector2(640, 360), RawInput.Mouse);
    }

    [Fact]
    public void Without_the_focus_everything_is_up_and_the_pointer_is_free()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Porch", 1280, 720, Files);
        var told = new List<bool>();
        App.FocusChanged += told.Add;
        Pointer.Look = PointerLook.Captured;
        Outside.Do("keydown", "w");
        game.RunUntil(() => RawInput.Held(Key.W));
        // A search of depth 0 finds the root window, which takes the focus away from the game.
        Outside.Do("windowfocus", Outside.Do("search", "--maxdepth", "0", "--name", ".*"));
        game.RunUntil(() => !App.Focused);
        // The key is still down outside, as its release is sent only afterwards; losing the focus
        // alone must lift it.
        Assert.True(RawInput.Up(Key.W));
        Outside.Do("keyup", "w");
        Outside.Do("mousemove", "--window", Outside.Window, "200", "320");
        // Position 720 - 320 = 400 is reached although the look is still Captured: without the
        // focus the pointer is not held.
        game.RunUntil(() => RawInput.Mouse == new Vector2(200, 400));
        Outside.Do("windowfocus", Outside.Window);
        game.RunUntil(() => App.Focused);
        // One message for the loss and one for the return, with no repeats.
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void A_grabbed_image_can_be_read_without_padding_from_its_lower_left_pixel_on()
    {
        using var game = new ShownGame(display, "Porch", 1280, 720,
        [
            .. Files, ("shapes/corner.json", """{ "parts": [{ "sheet": [1, 1], "color": "#0000ff" }] }"""),
        ]);
        // Lies on the lower left pixel, 5 units before the camera, and marks where the bytes must
        // begin.
        var corner = new SceneObject("Corner") { Position = Camera.Main!.ToWorld(Vector2.Zero, 5) };
        corner.Add<MeshRenderer>(r => (r.Shape, r.Outline, r.SharedMaterials) = (ShapeFiles.Named("corner"), false, [new("unlit")]));
        var camera = new SceneObject("Grab camera") { Position = new(0, 0, -5) }.Add<Camera>(c => c.Background = new(1, 0.5f, 0));
        // Off until it has a target, because OnImage copies into Shot.
        camera.SwitchedOn = false;
        var grab = camera.Object.Add<Grab>();
        // A row of 700 pixels has 2100 bytes, a multiple of 4; one of 701 has 2103 and would show
        // any padding to 4.
        foreach (int width in new[] { 700, 701 })
        {
            grab.Shot = new(width, 394);
            // On for a single frame, so each width adds one image, which the count at the end
            // confirms.
            camera.SwitchedOn = true;
            game.Tick();
            camera.SwitchedOn = false;
            game.Tick();
            byte[] bytes = grab.Shot.ReadRgb();
            Assert.Equal(width * 394 * 3, bytes.Length);
            Assert.Equal([0, 0, 255], bytes[..3]);
            // The last pixel, at the upper right, shows the background; its green of 0.5 becomes
            // 128.
            Assert.Equal([255, 128, 0], bytes[^3..]);
        }
        Assert.Equal(2, grab.Images);
    }

    sealed class Grab : Component, IImageHook
    {
        public Target Shot = null!;
        public int Images;

        public void OnImage(Texture source, Target destination)
        {
            Images++;
            source.CopyTo(Shot);
            // The image is also passed on to its destination, so the hook only takes a copy on the
            // way.
            source.CopyTo(destination);
        }
    }

    /// <summary>
    /// The window's size as the window system tells it, such as "1280 720", independent of what the
    /// game believes.
    /// </summary>
    static string Size()
    {
        string[] told = Outside.Do("getwindowgeometry", "--shell", Outside.Window).Split('\n');
        return string.Join(' ',
            told.Where(t => t.StartsWith("WIDTH", StringComparison.Ordinal) || t.StartsWith("HEIGHT", StringComparison.Ordinal))
                .Select(t => t.Split('=')[1]));
    }
}
