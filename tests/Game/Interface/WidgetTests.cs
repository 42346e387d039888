/*
 * Covers separate helpers: panel and camera correction for the window's shape, random wordings,
 * the combined time scale and screenshots. Each test opens a board or a bare game, changes one
 * condition and reads the result, so the tests share nothing but the way a game is opened.
 */
using static MurrelKovrel.Tests.Interface.ControlBoard;

namespace MurrelKovrel.Tests.Interface;

public class WidgetTests
{
    [Theory]
    [InlineData(2560, 900, 450)]
    [InlineData(1920, 1000, 500)]
    public void A_corrected_panel_has_the_same_size_however_often_it_opens(int window, float width, float height)
    {
        using var game = Open("""
            { "name": "Sheet", "components": [{ "type": "Box", "size": [1000, 500] },
              { "type": "ScreenScaleCorrector", "UseWidthAndHeightModification": true }] }
            """);
        Screen.Monitor = new(2560, 1440, 60);
        Screen.Set(window, 1080, full: false);
        game.Tick();
        var sheet = Find.Named("Sheet")!;
        // Reopening repeats the correction. If it started from the size already corrected, 900
        // would shrink to 810 the second time.
        for (int i = 0; i < 10; i++)
        {
            Assert.Equal(new(width, height), sheet.Get<Box>()!.Size);
            sheet.Active = false;
            sheet.Active = true;
        }
    }

    [Theory]
    [InlineData(1920, 1080, 0.45f)]
    [InlineData(1440, 1080, 0.6f)]
    [InlineData(1920, 960, 0.65f)]
    public void The_camera_follows_the_windows_shape(int width, int height, float halfHeight)
    {
        using var game = Open("", """
            { "name": "Camera", "components": [{ "type": "Camera", "id": "eye", "orthographic": true },
              { "type": "CameraAspect", "_camera": "#eye", "_backgroundSprite": "survival/item_food_journal" }] }
            """);
        Screen.Set(width, height, full: false);
        game.Tick();
        // The first two shapes keep half the width at 0.8: 0.45 * 16 / 9 and 0.6 * 4 / 3. The
        // third, at 2 to 1, does not follow that: it has 0.65, not 0.4.
        Assert.Equal(halfHeight, Find.First<Camera>()!.HalfHeight, 0.001);
    }

    [Fact]
    public void A_random_wording_leaves_the_storys_dice_alone()
    {
        using var game = Open("");
        Dice.Script();
        var words = Find.First<LocalisationGlobalVariables>()!;
        // With even draws, forty of them miss one of the three words less than once in a million
        // runs. Sorting makes the order of the draws irrelevant.
        Assert.Equal(["a", "b", "c"], Enumerable.Range(0, 40).Select(_ => words.GetParameterValue("RANDOMIZE|a/b/c")).Distinct().Order());
        Assert.Null(words.GetParameterValue("CHARACTER_NAME"));
    }

    [Fact]
    public void The_older_time_scale_is_the_product_of_its_factors()
    {
        using var game = TestGame.Open();
        (MCTime.BulletTimeScale, MCTime.IntroductionTimeScale) = (0.5f, 0.5f);
        Assert.Equal(0.25f, Clock.Scale);
        // The reset has to clear both factors of 0.5, or the result below would be 0.125.
        MCTime.ResetTimeScale();
        MCTime.PauseTimeScale = 0.5f;
        Assert.Equal(0.5f, MCTime.timeScale);
    }

    [Fact]
    public void A_screenshot_goes_to_the_players_folder()
    {
        using var game = Open("", """{ "name": "Tool", "components": [{ "type": "ScreenshotHelper", "_screnshotPrefix": "shot" }] }""");
        game.Tap(Key.Q);
        string path = Path.Combine(game.DataFolder, "Screenshots", "shot0RES2688x1242.png");
        // The file may appear later than the key press, so the test looks for it for up to ten
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(path), 10_000));
        Assert.Contains(game.Log, entry => entry.Text.EndsWith(path, StringComparison.Ordinal));
    }
}
