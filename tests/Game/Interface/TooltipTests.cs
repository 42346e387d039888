/*
 * Tests tooltips on a small board that each test fills with JSON objects: when a panel appears,
 * where it lies, what it says and what makes it go. Patch and Control write things of the
 * interface, and Thing is an object of the scene with a click shape instead of a box. The tests
 * move the hands, advance the clock and then read the panel through Label, Shown and Said. Tests
 * with a second set of tooltips look through the panels of both sets instead, because those three
 * see only the first manager found.
 */
using static MurrelKovrel.Tests.Interface.ControlBoard;

namespace MurrelKovrel.Tests.Interface;

public class TooltipTests
{
    /// <summary>
    /// The text has to end with the closing brace of the object Thing, because the gamepad test
    /// cuts off that one character to append a position and children.
    /// </summary>
    const string Thing = """
        { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10], "components": [{ "type": "Camera", "orthographic": true }] },
        { "name": "Thing", "components": [{ "type": "ClickShape", "form": "Circle", "radius": 2 },
          { "type": "TooltipController", "_tooltipRect": "#tips#plain" }, { "type": "TextTooltipContent", "_textTerm": "Board/short" }] }
        """;

    static Box Label => Find.First<TooltipsUIManager>()!.Object.Children[0].Get<Box>()!;
    static bool Shown => Label.Object.Active;
    /// <summary>
    /// Inactive objects are searched as well, so the text can be read while the panel is hidden.
    /// </summary>
    static string Said => Label.Object.GetBelow<Label>(inactive: true)!.Text;

    /// <summary>
    /// The result ends with a comma so that patches can be joined. An empty box or trigger leaves a
    /// comma before a brace, which the reader of the scene has to accept.
    /// </summary>
    static string Patch(string name, string box, string trigger = "", string term = "Board/short", string tips = "tips") => $$"""
        { "name": "{{name}}", "components": [{ "type": "Box", {{box}} }, { "type": "Image" },
          { "type": "TooltipController", "_tooltipRect": "#{{tips}}#plain", {{trigger}} },
          { "type": "TextTooltipContent", "_textTerm": "{{term}}" }] },
        """;

    [Fact]
    public void A_hover_shows_after_its_delay_follows_the_pointer_and_ends_with_it()
    {
        using var game = Open(Patch("Wide", """ "size": [1880, 1060] """));
        game.Hands.MoveTo(300, 800);
        game.Tick(0.25);
        game.Tick(0.25);
        game.Tick(0.25);
        Assert.False(Shown);
        game.Tick();
        // The pivot is the label's upper left corner, 88 to the right of the pointer. In the
        // middle of the picture it becomes the upper right corner, 75 to the left of the pointer
        // and 75 below it.
        Assert.Equal((true, new Vector2(0, 1), "Soup."), (Shown, Label.Pivot, Said));
        Assert.True(Vector3.Distance(new(388, 800, 0), Label.Position) < 0.01f);
        game.Hands.MoveTo(960, 540);
        game.Tick();
        Assert.Equal((new Vector2(1, 1), new Vector3(885, 465, 0)), (Label.Pivot, Label.Position));
        // The box of 1880 by 1060 is centred in 1920 by 1080 and so begins at (20, 10). The point
        // (5, 5) lies outside it.
        game.Hands.MoveTo(5, 5);
        game.Tick();
        Assert.False(Shown);
    }

    [Fact]
    public void A_label_covers_neither_its_thing_nor_a_text_or_control_beside_it_and_goes_when_the_thing_is_covered()
    {
        // Five lines of text at heights -200, -100, 0, 100 and 200 leave little free room around
        // the three patches.
        string words = string.Concat(Enumerable.Range(0, 5).Select(row => $$"""
            { "name": "Text {{row}}", "components": [{ "type": "Box", "at": [0, {{row * 100 - 200}}], "size": [700, 60] },
              { "type": "Label", "size": 40, "text": "What the page says, in one long line." }] },
            """));
        using var game = Open(words + Patch("High", """ "at": [-250, 230], "size": [120, 120] """)
            + Patch("Middle", """ "at": [0, -50], "size": [120, 40] """) + Patch("Low", """ "at": [300, -250], "size": [120, 40] """)
            + Control("button", "Beside", -480, 230, """ "Box.size": [300, 100] """), """
            { "name": "Window", "active": false, "components": [{ "type": "Canvas", "layer": "window", "order": 5 }],
              "children": [{ "name": "Paper", "components": [{ "type": "Box", "size": [1000, 900] }, { "type": "Image" }] }] }
            """);
        foreach (string name in (string[])["High", "Middle", "Low"])
        {
            game.Hands.MoveTo(Find.Named(name)!);
            game.Run(seconds: 0.7f);
            Assert.True(Shown);
            var tag = Label.Pixels;
            // The tooltip's own text is left out, since it would always overlap its panel. The
            // thing pointed at and the button beside it are added to the texts.
            var covered = Find.All<Label>()
                .Where(label => label.Object.GetAbove<TooltipsUIManager>() == null).Select(label => label.TextPixels)
                .Append(Find.Named(name)!.Get<Box>()!.Pixels).Append(Find.Named("Beside")!.Get<Box>()!.Pixels);
            Assert.DoesNotContain(covered, tag.Overlaps);
        }
        // The pointer still rests on "Low" at (300, -250), which lies under the sheet of 1000 by
        // 900. The label has to go although the pointer has not moved.
        Scenes.Active!.Roots.Single(one => one.ObjectName == "Window").Active = true;
        game.Tick();
        game.Tick();
        Assert.False(Shown);
    }

    [Fact]
    public void Click_tooltips_share_their_three_seconds_also_with_nothing_to_say()
    {
        const string Click = """ "_tooltipFlow": "ON_CLICK" """;
        using var game = Open(Patch("One", """ "at": [-300, 0] """, Click) + Patch("Two", """ "at": [300, 0] """, Click, "Board/none",
            "more"),
            """{ "template": "interface/tooltips", "id": "more" }""");
        int Panels() => Find.All<TooltipContentHandler>().Count(panel => panel.Object.Active);
        game.Hands.Click(Find.Named("One")!);
        game.Run(seconds: 1.95f);
        game.Hands.Click(Find.Named("Two")!);
        game.Run(seconds: 2.9f);
        // 4.85 seconds after the first click both panels are still there, so the second click has
        // renewed the time of the first. Three seconds counted from 1.95 end at 4.95, and at 4.97
        // both are gone. The second thing has nothing to say, yet it renews the time all the same.
        Assert.Equal(2, Panels());
        game.Run(seconds: 0.12f);
        Assert.Equal(0, Panels());
    }

    [Theory]
    [InlineData(true, "Opens the hatch")]
    [InlineData(false, "Somebody is sitting")]
    public void A_control_says_what_it_does_or_why_not_and_the_label_stays_in_the_picture(bool usable, string words)
    {
        using var game = Open(Control("button", "Hatch", 480, 180, """
            "TooltipController._tooltipRect": "#tips#plain", "TooltipController._useOffset": true, "TooltipController._offset": [900, 900],
            "UIButtonTooltipContent._activeButtonTerm": "Board/can", "UIButtonTooltipContent._inactiveButtonTerm": "Board/cannot"
            """));
        game.Hands.MoveTo(Find.Named("Hatch")!);
        game.Run(seconds: 0.6f);
        // The button changes while its tooltip is already open, so the words have to follow within
        // a tick.
        Find.First<Button>()!.Interactable = usable;
        game.Tick();
        Assert.StartsWith(words, Said, StringComparison.Ordinal);
        // The offset of 900 would carry the label out of the picture. It is held 12 short of the
        // right and upper edges, at 1920 - 12 and 1080 - 12.
        Assert.Equal(new(1908, 1068, 0), Label.Position);
        Assert.InRange(Label.Width, 300, 504);
    }

    [Fact]
    public void A_things_tooltip_goes_when_the_interface_comes_between_and_then_waits_again()
    {
        using var game = Open("""{ "name": "Lid", "active": false, "components": [{ "type": "Image" }] }""", Thing);
        var lid = Find.Named("Panel")!.Children[0];
        game.Hands.MoveTo(960, 540);
        game.Run(seconds: 0.6f);
        Assert.True(Shown);
        lid.Active = true;
        game.Run(seconds: 1);
        Assert.False(Shown);
        lid.Active = false;
        // The wait starts afresh once the lid is gone: 0.4 seconds are too short, 0.6 are enough.
        // Time spent under the lid does not count.
        game.Run(seconds: 0.4f);
        Assert.False(Shown);
        game.Run(seconds: 0.2f);
        Assert.True(Shown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_the_games_clock_stands_only_a_screen_in_real_time_has_tooltips(bool inRealTime)
    {
        using var game = Open(Patch("One", "", tips: "more"), $$"""
            { "template": "interface/tooltips", "id": "more", "set": { "TooltipsUIManager._realTime": {{(inRealTime ? "true" : "false")}} } }
            """);
        Clock.Scale = 0;
        game.Hands.MoveTo(960, 540);
        game.Run(seconds: 0.6f);
        // All panels are searched, because the patch uses the second set of tooltips, the one
        // whose _realTime is set here.
        Assert.Equal(inRealTime, Find.All<TooltipContentHandler>().Exists(panel => panel.Object.Active));
    }

    [Fact]
    public void Only_the_trigger_that_shows_the_panel_hides_it()
    {
        using var game = Open(Patch("One", """ "at": [-300, 0] """) + Patch("Two", """ "at": [300, 0] """));
        game.Hands.MoveTo(Find.Named("One")!);
        game.Run(seconds: 0.6f);
        // "Two" uses the same panel but does not show it at the moment, so switching it off has to
        // leave the panel alone. Switching off "One" hides it at once, without a tick.
        Find.Named("Two")!.Active = false;
        Assert.True(Shown);
        Find.Named("One")!.Active = false;
        Assert.False(Shown);
    }

    [Fact]
    public void A_hover_that_a_touch_began_ends_with_the_touch()
    {
        using var game = Open(Patch("One", ""));
        game.Hands.Touch(0, new(960, 540));
        game.Hands.MoveTo(960, 540);
        game.Run(seconds: 0.6f);
        Assert.True(Shown);
        // The pointer stays where it was, so only the lifted finger can end the hover.
        game.Hands.Lift(0);
        game.Tick();
        game.Tick();
        Assert.False(Shown);
    }

    [Fact]
    public void The_gamepad_reaches_a_thing_by_its_spot_and_gets_its_tooltip()
    {
        // Without its last brace, Thing takes a position and a spot as its child. The spot lies
        // outside the panel of "Room", does not register by itself and is therefore named among
        // that panel's ExternalButtons.
        string thing = Thing[..^1] + """
            , "position": [4, 0, 0], "children": [{ "template": "interface/spot", "id": "spot",
              "set": { "GamepadButton.RegisterAutomatically": false } }] },
            { "name": "Room", "components": [{ "type": "Canvas", "layer": "scene" },
              { "type": "GamepadPanel", "ExternalButtons": ["#spot"] }],
              "children": [
            """ + Control("button", "Book", -400, 0, """ "GamepadButton.SelectionPriority": 1 """) + "] }";
        using var game = Open("", thing);
        game.Tap(Key.Right);
        game.Tap(Key.Right);
        game.Run(seconds: 0.5f);
        Assert.Equal(("Spot", true), (Selected, Shown));
        // One unit of the scene is 108 pixels wide here, so x = 4 lies at 960 + 432 = 1392.
        // Selecting the spot has brought the pointer there.
        Assert.Equal(960 + 4 * 108, HandCursor.PointerPlace.X, 0.5);
    }
}
