/*
 * Checks what a player sees and clicks in one small room: the width of the view, an animation
 * started by a click, and labels that fill themselves. All tests open the same scene and differ
 * only in the screen size they pass to it. The values are read from the components after the game
 * has opened or run on a little.
 */
namespace MurrelKovrel.Tests.Core;

public class PresentationTests
{
    /// <summary>
    /// The size is written into two variables that the camera component reads, so it need not be
    /// the size of the real test screen.
    /// </summary>
    static TestGame Open(int width, int height) => TestGame.Open("Room",
    [
        ("motion/cat.json", """
            { "parameters": { "purr": "trigger" }, "states": { "Asleep": null, "Purring": "purr" },
              "transitions": [["any", "Purring", "purr"]], "clips": { "purr": { "turnZ": [[0, 0], [1, 3]] } } }
            """),
        ("assets/test.json", $$"""
            { "width": { "type": "GlobalIntVariable", "_guid": "width", "_initialValue": {{width}} },
              "height": { "type": "GlobalIntVariable", "_guid": "height", "_initialValue": {{height}} },
              "version": { "type": "GameVersion.GameVersion", "Major": 1, "Minor": 4, "Patch": 2, "Build": 37, "BuildName": "Cellar" } }
            """),
        ("texts/English/test.json", """{ "one": "One.", "two": "Two." }"""),
        ("scenes/Room.json", """
            { "objects": [
              { "name": "Hand", "components": [{ "type": "HandCursor" }] },
              { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10], "components": [{ "type": "Camera" },
                { "type": "CameraBrain", "id": "brain" }] },
              { "name": "View", "position": [0, 0, -10], "components": [{ "type": "PlainVirtualCamera", "fieldOfView": 50 },
                { "type": "PerspectiveCameraAspect", "_screenWidth": "test/width", "_screenHeight": "test/height",
                  "_cameraBrain": "#brain" }] },
              { "name": "Cat", "components": [{ "type": "ClickShape", "form": "Circle", "radius": 2 },
                { "type": "Animator", "id": "cat", "controller": "cat" },
                { "type": "OnSpriteClickAnimationPlayer", "_animator": "#cat", "_animationTriggerNames": ["purr"], "_useRightClick": true,
                  "_useLeftClick": false }] },
              { "name": "Page", "components": [{ "type": "Canvas", "layer": "scene" }], "children": [
                { "name": "Lines", "components": [{ "type": "Label" }, { "type": "LocalizeMultiTexts", "content": ["one", "two"] }] },
                { "name": "Version", "components": [{ "type": "Label" }, { "type": "SetGameVersion", "GameVersion": "test/version" }] },
                { "name": "Lid", "active": false, "components": [{ "type": "Box", "size": [800, 800] }, { "type": "Image" }] }] }] }
            """),
    ], prepare: _ => App.DevelopmentBuild = true);

    /// <summary>
    /// The vertical angle is chosen so that the horizontal one stays at 90 degrees. At 1920 by 1080
    /// half the height is 1080 / 1920 = 0.5625 of the distance, whose arc tangent is 29.36 degrees,
    /// and twice that is 58.7. A square screen gives 90. With a width of 0 there is nothing to
    /// reckon with, and the authored 50 remains.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 58.7f)]
    [InlineData(1000, 1000, 90)]
    [InlineData(0, 1080, 50)]
    public void The_view_is_as_wide_on_every_screen(int width, int height, float angle)
    {
        using var game = Open(width, height);
        game.Run(0.1f);
        Assert.Equal(angle, Find.First<PlainVirtualCamera>()!.FieldOfView, 0.1f);
    }

    [Fact]
    public void A_thing_moves_when_it_is_clicked_and_nothing_lies_over_it()
    {
        using var game = Open(1000, 1000);
        // The cat sits at the origin in front of the camera, so the middle of the screen hits its
        // circle.
        string State(MouseButton button)
        {
            game.Hands.Click(Screen.Size / 2, button);
            game.Tick();
            return Find.Named("Cat")!.Get<Animator>()!.StateName;
        }
        Assert.Equal("Asleep", State(MouseButton.Left));
        var lid = Find.Named("Page")!.Child("Lid")!;
        lid.Active = true;
        // The lid covers the middle and has to swallow the right click. The click that works comes
        // last, because no transition leads back from Purring and an earlier one would hide a
        // failure here.
        Assert.Equal("Asleep", State(MouseButton.Right));
        lid.Active = false;
        Assert.Equal("Purring", State(MouseButton.Right));
    }

    [Fact]
    public void Labels_show_several_texts_and_the_version()
    {
        using var game = Open(1000, 1000);
        // Each text ends with its own line break, the last one too.
        Assert.Equal("One.\nTwo.\n", Find.Named("Lines")!.Get<Label>()!.Text);
        Assert.Equal("Cellar\n1.4.2 Build 37", Find.Named("Version")!.Get<Label>()!.Text);
        var version = Find.First<Ostrel.Core.GameVersion.SetGameVersion>()!.GameVersion;
        // The number of the build is not part of the bundle version and is asked for separately.
        Assert.Equal(("1.4.2", "37"), (version.GetBundleVersion(), version.GetBuildNumber()));
    }
}
