/*
 * Drives the settings screen by clicks, slides and key presses, and checks what each row does to
 * the running game. Tests of persistence open two MenuVisit programs one after the other on the
 * same temporary folder: the first changes settings and is disposed, the second must find them
 * there. Effects and TurnFor100Pixels measure the outcome in the engine and the player, so a row
 * that merely shows a new value does not pass. The tests that need no second program leave the
 * folder out.
 */
using MurrelKovrel.Tests.Interface;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Tolvane.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;
using Screen = Murrel.Screen;

namespace MurrelKovrel.Tests.Menus;

public class SettingsTests
{
    /// <summary>
    /// Adds a second language, Loud, to the shelter's content. Three lists in settings.json grow by
    /// one entry each, and the English text files are copied to texts/Loud. There language.json
    /// gets its own name and code, and the other files turn "Brightness" into "BRIGHTNESS", which
    /// is how a test can tell that a text comes from Loud.
    /// </summary>
    static readonly (string, string)[] TwoLanguages =
    [
        .. Survival.Shelter.Changed(("templates/menu/settings.json", "[\"English\"", "[\"English\", \"Loud\""),
            ("templates/menu/settings.json", "[\"en\"", "[\"en\", \"lo\""),
            ("templates/menu/settings.json", "[\"Language/English\"", "[\"Language/English\", \"Language/English\"")),
        .. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content/texts/English")).Select(file =>
            ("texts/Loud/" + Path.GetFileName(file), Path.GetFileName(file) == "language.json"
                ? """{ "name": "Loud", "code": "lo", "enabled": true }"""
                : File.ReadAllText(file).Replace("\"Brightness\"", "\"BRIGHTNESS\""))),
    ];

    /// <summary>
    /// Puts language, width, full screen, quality, exposure, music and sounds into one line, in
    /// that order, so that a single comparison covers them. The invariant format keeps the decimal
    /// point on a machine with another culture, and one decimal hides float noise.
    /// </summary>
    static string Effects()
    {
        float exposure = Assets.Get<PostEffectsProfile>("grading/house").Grading.exposure;
        var (music, sounds) = (AudioManager.Instance!.GetMusicVolume(), AudioManager.Instance.GetSfxVolume());
        return FormattableString.Invariant(
            $"{Texts.Language.Code} {Screen.Width} {Screen.Full} {Quality.Level} {exposure:0.0} {music:0.0} {sounds:0.0}");
    }

    /// <summary>In degrees; 35 at the usual turning speed.</summary>
    static float TurnFor100Pixels(MenuVisit menu)
    {
        var player = GlobalTools.GetPlayerInteraction()!.Object;
        var before = player.Forward;
        // Ten frames of 10 pixels make the 100. Five frames without movement follow, so that a
        // turn trailing behind the hand is still counted.
        for (int frame = 0; frame < 15; frame++)
        {
            menu.Game.Hands.Move(new(frame < 10 ? 10 : 0, 0));
            menu.Game.Tick();
        }
        // The angle between two directions has no sign and stops at 180 degrees, so a faster turn
        // than that would be read too small. The largest one expected here is 105.
        return float.RadiansToDegrees(MathF.Acos(Vector3.Dot(before, player.Forward)));
    }

    [Fact]
    public void Every_setting_acts_at_once_and_again_in_the_next_program_although_its_screen_was_never_left()
    {
        // Volume multiplies the other two: 0.5 x 0.4 gives 0.2 for music, and 0.5 x 0.8 gives 0.4
        // for sounds. 1680 is one step below 1920, and 3 is one step above the quality at the
        // start.
        const string Expected = "lo 1680 True 3 0.4 0.2 0.4";
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (var menu = new MenuVisit(TwoLanguages, folder))
        {
            menu.Click("Settings", "Controls", "Forward/Key");
            menu.Press(Key.I);
            menu.Slide("Slider", 1);
            menu.Click("Back", "Language/Chooser/Next", "Full screen/Switch", "Window size/Chooser/Previous", "Quality/Chooser/Next");
            foreach (var (row, share) in new[] { ("Brightness", 0.75f), ("Volume", 0.5f), ("Music", 0.4f), ("Sounds", 0.8f) })
                menu.Slide(row + "/Slider", share);
            // The caption is read without opening the screen anew, so the texts already on show
            // must change with the language. The program then ends with the settings still open,
            // and the values have to reach the folder without a click on Back there.
            Assert.Equal((Expected, "BRIGHTNESS"), (Effects(), Text("Brightness/Caption")));
        }
        using (var menu = new MenuVisit(TwoLanguages, folder))
        {
            // Read before any click, so the stored values must be applied when the program starts
            // and not when the settings are opened.
            Assert.Equal(Expected, Effects());
            menu.Play("Last shopping trip");
            menu.Click("Start");
            menu.Arrive();
            Assert.Equal(0.4f, Camera.Main!.Object.Get<PostEffects>()!.Profile!.Grading.exposure, 0.05f);
            // The slider at its right end means speed 3, and the usual speed turns 35 degrees.
            Assert.Equal(3 * 35, TurnFor100Pixels(menu), 1f);
            var player = GlobalTools.GetPlayerInteraction()!;
            var from = player.Position;
            menu.Game.Hands.Hold(Key.I);
            menu.Game.Run(0.4f);
            menu.Game.Hands.Release(Key.I);
            // The dot product keeps only the way gone straight ahead: a step sideways gives about
            // 0 and one backwards a negative number, so only the newly chosen key for walking
            // forward passes.
            Assert.InRange(Vector3.Dot(player.Position - from, player.Object.Forward), 0.2f, 5);

            menu.OpenPause();
            menu.Click("Settings", "Controls");
            menu.Slide("Slider", 0);
            menu.Click("Back", "Back", "Carry on");
            menu.Game.Run(0.3f);
            // The left end of the slider is speed 0.25, which makes 8.75 degrees. Changed in the
            // pause, it has to reach a player who is already in the house.
            Assert.Equal(0.25f * 35, TurnFor100Pixels(menu), 1f);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Keys_mouse_and_pad_have_a_turning_speed_each()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        RawPad pad = null!;
        // The speeds run evenly from 0.25 to 3 along the slider: a share of 0.2 gives 0.25 + 0.2 x
        // 2.75 = 0.8, and 0.6 gives 1.9. The pages come in the order mouse, keyboard, gamepad, on
        // which the last comparison relies.
        var pages = new (Action<MenuVisit> Open, float Share, float Speed)[]
        {
            (menu => menu.Click("Controls"), 0.2f, 0.8f),
            (menu => menu.Click("Controls", "Next"), 0.6f, 1.9f),
            (menu =>
            {
                // Opened with the pad's button, Controls shows the pad's slider, where a click
                // shows the mouse's. The lambda reads the variable when it runs, so it presses the
                // pad plugged into the current visit.
                menu.Game.Tap(pad, PadButton.A);
                Murrel.Events.Select(Thing("Controls"));
                menu.Game.Tap(pad, PadButton.A);
            }, 1, 3),
        };
        // The second round moves no slider, so its speeds can only come from the folder.
        foreach (bool isAgain in (bool[])[false, true])
        {
            using var menu = new MenuVisit(folder: folder);
            pad = menu.Game.Hands.PlugIn();
            menu.Click("Settings");
            foreach (var (open, share, speed) in pages)
            {
                Setting<GlobalIntVariable>("desk_mode").Value = (int)EPlayerInput.KEYBOARD_MOUSE;
                open(menu);
                if (!isAgain) menu.Slide("Slider", share);
                Assert.Equal(speed, Thing("Slider").Get<Slider>()!.Value, 0.1f);
                menu.Click("Back");
            }
            // Compares the three variables together, which also shows that no slider has moved
            // another device's speed.
            Assert.Equal(pages.Select(page => page.Speed),
                "mouse keyboard gamepad".Split(' ').Select(device => MathF.Round(Setting<GlobalFloatVariable>("turn_" + device).Value, 1)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Flashing_lights_are_switched_off_in_the_menu_for_good_and_on_again_in_the_pause()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (var menu = new MenuVisit(folder: folder))
        {
            menu.Click("Settings");
            menu.Game.Tick();
            Assert.Equal("On", Text("Flashing lights/Switch"));
            menu.Click("Flashing lights/Switch", "Back");
        }
        using (var menu = new MenuVisit(folder: folder))
        {
            // Asked before the settings are opened: the stored choice must hold from the start of
            // the program.
            Assert.False(FlashingLight.IsAllowed);
            menu.Play("Last shopping trip");
            menu.Click("Start");
            menu.Arrive();
            menu.OpenPause();
            menu.Click("Settings");
            menu.Game.Tick();
            Assert.Equal("Off", Text("Flashing lights/Switch"));
            menu.Click("Flashing lights/Switch");
            Assert.True(FlashingLight.IsAllowed);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Sizes_stop_at_the_monitor_and_a_dragged_window_is_shown_as_it_is()
    {
        using var menu = new MenuVisit();
        // Takes one step and checks that the row shows the size the window really has, then
        // returns that text.
        string Step(string arrow)
        {
            menu.Click("Window size/Chooser/" + arrow);
            Assert.Equal($"{Screen.Width} x {Screen.Height}", Text("Window size/Chooser/Value"));
            return Text("Window size/Chooser/Value");
        }
        menu.Click("Settings");
        // The elements are evaluated from left to right, so the clicks happen in this order. The
        // second Next finds nothing larger that the monitor can hold and changes nothing.
        Assert.Equal(["1680 x 1050", "1920 x 1080", "1920 x 1080"], [Step("Previous"), Step("Next"), Step("Next")]);
        Screen.Set(1300, 700, full: false);
        menu.Game.Run(0.1f);
        // 1300 x 700 is not among the sizes offered. The row shows it all the same, and Next goes
        // to the nearest larger one. The text must be read before the step, as the tuple does.
        Assert.Equal(("1300 x 700", "1366 x 768"), (Text("Window size/Chooser/Value"), Step("Next")));
    }

    [Fact]
    public void The_full_screen_has_the_monitors_size_and_both_rows_tell_what_holds()
    {
        using var menu = new MenuVisit();
        // Gives the size shown, whether Previous and Next can be clicked, and the stored full
        // screen value, after a short run in which the rows can catch up with the screen.
        string Told()
        {
            menu.Game.Run(0.1f);
            return $"{Text("Window size/Chooser/Value")} {Thing("Window size/Chooser/Previous").Get<Button>()!.Interactable} "
                + $"{Thing("Window size/Chooser/Next").Get<Button>()!.Interactable} {Setting<GlobalBoolVariable>("fullscreen").Value}";
        }
        menu.Click("Settings");
        Screen.Monitor = new(2560, 1440, 60);
        Screen.Set(1920, 1200, full: false);
        Assert.Equal("1920 x 1200 True True False", Told());
        menu.Click("Full screen/Switch");
        Assert.Equal("2560 x 1440 True False True", Told());
        menu.Click("Window size/Chooser/Previous");
        // A smaller size keeps the full screen, and Next is open again because the monitor's own
        // size lies above.
        Assert.Equal("2560 x 1080 True True True", Told());
        menu.Click("Full screen/Switch");
        // Back in a window, the size from before the full screen returns, not the last one chosen
        // within it.
        Assert.Equal("1920 x 1200 True True False", Told());
        // The window has been taken to another monitor.
        Screen.Monitor = new(1920, 1200, 60);
        Assert.Equal("1920 x 1200 True False False", Told());
    }

    [Fact]
    public void Who_clicks_on_steps_through_the_sizes()
    {
        using var menu = new MenuVisit();
        menu.Click("Settings");
        Screen.Set(960, 540, full: false);
        menu.Game.Run(0.1f);
        menu.Click("Window size/Chooser/Next");
        var sizes = new List<string>();
        // Each round notes the size and then clicks twice with the pointer resting on the arrow,
        // so two sizes are passed. From 1600 x 900 the clicks lead over 1680 x 1050 to 1920 x
        // 1080. A second click that counted from the window's old size would stop at 1680 x 1050.
        for (int click = 0; click < 5; click++)
        {
            sizes.Add(Text("Window size/Chooser/Value"));
            menu.Game.Hands.Hold();
            menu.Game.Tick();
            menu.Game.Hands.Release();
            menu.Game.Tick();
            // So quick that the window still has its old size.
            menu.Game.Hands.Hold();
            menu.Game.Tick();
            menu.Game.Hands.Release();
            menu.Game.Run(0.1f);
        }
        Assert.Equal(["1024 x 768", "1280 x 720", "1366 x 768", "1600 x 900", "1920 x 1080"], sizes);
    }

    [Fact]
    public void Quality_goes_round_brightness_snaps_and_one_language_has_no_arrows()
    {
        using var menu = new MenuVisit();
        menu.Click("Settings", "Quality/Chooser/Next", "Quality/Chooser/Next");
        // Next leads from 3, the last level, round to 0, and Previous leads back from 0 to 3.
        Assert.Equal((0, "Fast"), (Quality.Level, Text("Quality/Chooser/Value")));
        menu.Click("Quality/Chooser/Previous");
        Assert.Equal(3, Quality.Level);
        menu.Slide("Brightness/Slider", 1);
        // Sliding to the end first makes sure that the snap moves the value. A share of 0.53125 is
        // a little off the middle and is pulled to 0, which is stored as a gamma of about 0.05.
        menu.Slide("Brightness/Slider", 0.53125f);
        Assert.Equal(0, Thing("Brightness/Slider").Get<Slider>()!.Value);
        Assert.Equal(0.05f, Setting<GlobalFloatVariable>("gamma").Value, 0.01f);
        bool several = Texts.Languages.Count > 1;
        Assert.Equal(several, Thing("Language/Chooser/Next").Get<Button>()!.Interactable);
        if (!several) Assert.Equal("Only English has been printed.", Text("Language/Remark"));
    }

    [Fact]
    public void A_failed_write_is_told_and_the_setting_holds()
    {
        using var menu = new MenuVisit();
        string file = Path.Combine(menu.Game.DataFolder, "settings");
        // A folder with the name of the settings file makes the write fail. It is made after the
        // menu has started, so loading is not disturbed.
        Directory.CreateDirectory(file);
        menu.Click("Settings", "Quality/Chooser/Next", "Back");
        menu.Game.ExpectError("settings");
        Assert.Equal(("The settings could not be saved.", 3), (Find.Named("Strip")!.GetBelow<Label>()!.Text, Quality.Level));
        // Without the recursive flag this throws on a folder that is not empty, so nothing may
        // have been written into it.
        Directory.Delete(file);
    }

    [Fact]
    public void The_record_keeps_defaults_for_what_a_file_lacks_and_one_entry_for_each_key()
    {
        using var game = TestGame.Open();
        var asset = Assets.Get<SettingsSO>("settings/record");
        asset.Deserialize("""{"gammaVal":0.25,"unknown":1}""");
        var record = asset.runtimeData;
        // A key not yet set adds nothing to the text, so "a" becomes "x" and then "xx", while "A"
        // counts as another key and gets a single "x".
        foreach (string key in "a a A".Split(' ')) record.SetString(key, $"{record.GetString(key)}x");
        Assert.StartsWith("""{"musicVolume":0.5,"soundVolume":0.5,"masterVolume":0.5,"gammaVal":0.25,""", asset.Serialize());
        Assert.EndsWith("""[{"Key":"a","Value":"xx"},{"Key":"A","Value":"x"}]}""", asset.Serialize());
    }
}
