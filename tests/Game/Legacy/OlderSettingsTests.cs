/*
 * Feeds hand-written settings lines to the older Settings component and compares the outcome with
 * its properties, the screen and the saved file. Each test opens a bench game before touching
 * Bench.Settings, and most then call Bench.Start with the lines that matter to them. What is
 * browsed or loaded shows in the component at once, whereas the screen is read only after the game
 * has ticked or run.
 */
using System.Globalization;
using Ostrel.Legacy;

namespace MurrelKovrel.Tests.Legacy;

public class OlderSettingsTests
{
    [Fact]
    public void Damaged_lines_cost_only_themselves()
    {
        using var game = Bench.Open();
        var settings = Bench.Start("Language=FR");
        // Each line tries one fault. Gamma=3 is cut to 2, a volume that is no number becomes 0,
        // and the unknown XX leaves the FR from the start. The value under the key ending in 12 is
        // found at control mode 2.
        File.WriteAllLines(settings.SettingsFilepath,
            ["Gamma=3", "VolumeSfx=x", "ControlRotationSensitivity12=2.5", "Language=XX", "noise"]);
        Assert.True(settings.LoadSettings(settings.SettingsFilepath, false));
        Assert.Equal((2, 0, 2.5f, "FR"),
            (settings.Gamma, settings.VolumeSfx, settings.GetControlMode(2)!.RotationSensitivity, settings.CurrentLanguageCode));

        // An unknown control mode makes the load return false, yet SkipIntro two lines further
        // down is still taken. The unreadable width gives ResX 0, and the screen keeps its 1280.
        File.WriteAllLines(settings.SettingsFilepath, ["ControlMode=7", "ScreenWidth=wide", "SkipIntro=True"]);
        Assert.False(settings.LoadSettings(settings.SettingsFilepath, true));
        game.Tick();
        Assert.Equal((null, true, 0, 1280), (settings.ControlMode, settings.SkipIntro, settings.ResX, Screen.Width));
    }

    [Fact]
    public void The_file_has_its_order_and_its_numbers_in_any_culture()
    {
        using var game = Bench.Open();
        var culture = CultureInfo.CurrentCulture;
        // German writes a decimal comma, so a save that followed the culture would give Gamma=0,85
        // and fail below.
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            Bench.Start("KM1_SCAVENGE_FORWARD=W", "KM1_GLOBAL_MENU=Escape", "KM1_SCAVENGE_FORWARD=I", "KM1_OTHER=X", "VolumeMusic=0.5")
                .ApplySettings();
        }
        finally
        {
            // Restored even after a failure, or later code on this thread would run in German.
            CultureInfo.CurrentCulture = culture;
        }
        Assert.Equal("Language=EN Subtitles=False ScreenWidth=1280 ScreenHeight=720 QualityIndex=0 FullScreen=False Gamma=0.85 VolumeSfx=1 "
            + "VolumeMusic=0.5 ControlMode=0 SkipIntro=False DisableFlashes=False DataLogging=False ResearchLogging=False "
            + "ControlRotationSensitivity0=1 ControlRotationSensitivity1=1 ControlRotationSensitivity2=1 KM1_SCAVENGE_FORWARD=I "
            + "KM1_GLOBAL_MENU=Escape", string.Join(' ', File.ReadAllLines(Bench.Settings.SettingsFilepath)));
    }

    [Fact]
    public void What_is_browsed_counts_only_when_it_is_applied()
    {
        using var game = Bench.Open();
        var settings = Bench.Start();
        void Browse()
        {
            // Two steps lead from 1280 x 720 to 1600 x 900. The second Browse gets there again
            // only because RejectSettings has also put the position back.
            foreach (var step in (Action[])[settings.NextResolution, settings.NextQualitySetting]) { step(); step(); }
            settings.PrevLanguage();
        }
        Browse();
        Assert.Equal(("1600 x 900", false), (settings.CurrentResolution, settings.LanguageSet));
        settings.RejectSettings();
        Assert.Equal(("1280 x 720", true), (settings.CurrentResolution, settings.LanguageSet));
        Browse();
        settings.ApplySettings();
        settings.PropagateSettings();
        game.Tick();
        Assert.Equal((1600, "Good"), (Screen.Width, Quality.Name));
    }

    [Fact]
    public void Without_a_file_the_system_language_and_the_largest_size_are_taken()
    {
        using var game = Bench.Open();
        // Must be set before Initialize, which finds no settings file here and falls back on the
        // system language.
        App.Language = "fr";
        Bench.Settings.Initialize();
        game.Tick();
        Assert.Equal(("lang_FR", 1600, true), (Bench.Settings.CurrentLanguage, Screen.Width, Screen.Full));
        Assert.False(File.Exists(Bench.Settings.SettingsFilepath));
    }

    [Fact]
    public void Control_modes_skip_the_disabled_and_leave_a_missing_gamepad()
    {
        using var game = Bench.Open();
        var settings = Bench.Start();
        settings.NextControl();
        Assert.Equal("JOY", settings.ControlMode!.Key);
        settings.ForceGamepad(false, false);
        // Nothing has called ApplySettings, so the mode must have reached the file through the
        // calls above.
        Assert.Contains("ControlMode=1", File.ReadAllLines(settings.SettingsFilepath));
        game.Hands.PlugIn("");
        game.Hands.PlugIn();
        game.Tick();
        settings.ForceGamepad(true, false);
        Assert.Equal(("JOY", 2, false), (settings.ControlMode.Key, settings.ActiveGamepad, settings.IsGamepadValid(-1)));
    }

    [Fact]
    public void The_book_gives_texts_and_languages()
    {
        using var game = Bench.Open();
        var texts = Bench.Settings.LocalizationManager;
        // Before Bench.Start no text is known, and a missing text comes back as its own key. The
        // same happens below in French, which has no "hello".
        Assert.Equal("hello", texts.GetValue("hello"));
        Bench.Start();
        Assert.Equal("Hello, you", texts.GetValue("hello"));
        texts.SetLanguage("fr");
        Assert.Equal("hello", texts.GetValue("hello"));
        Assert.Throws<ArgumentException>(() => texts.SetLanguage("XX"));
        // The new header replaces the known languages, so PL can be chosen and EN no longer can.
        // Both a comma and a semicolon part the columns.
        Bench.Settings.LoadSupportedLanguages("KEY,DE;PL\nhello,a,b");
        Assert.Equal((true, false), (Bench.Settings.SelectLanguage("PL"), Bench.Settings.SelectLanguage("EN")));
    }

    [Theory]
    [InlineData(1024, 768, 4, 0.748f)]
    [InlineData(1100, 700, 5, 1)]
    public void Camera_and_resizer_follow_a_listed_size_only(int width, int height, float halfHeight, float scale)
    {
        using var game =
            Bench.Open("""{ "name": "Sign", "components": [{ "type": "Resizer", "switchedOn": false, "_disableDepth": true }] }""");
        Bench.Start($"ScreenWidth={width}", $"ScreenHeight={height}");
        // Switched on only now, so that the resizer starts when the size from the settings is
        // already known.
        Find.Named("Sign")!.Get<Resizer>()!.SwitchedOn = true;
        game.Run(seconds: 0.1f);
        Assert.Equal(halfHeight, Find.First<Camera>()!.HalfHeight);
        // The distance covers all three axes at once, so z has to stay 1 while x and y shrink
        // alike.
        Assert.InRange(Vector3.Distance(new(scale, scale, 1), Find.Named("Sign")!.LocalScale), 0, 0.001f);
    }
}
