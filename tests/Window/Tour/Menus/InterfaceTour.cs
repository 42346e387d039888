/*
 * Builds small boards of controls from pieces of JSON and takes pictures of them under mouse and
 * gamepad. Ground and Tip return or hold such pieces, which the tests join with controls and hand
 * to Open as one text. The tour then keeps each picture and checks that the hand or label in
 * question can be seen.
 */
using MurrelKovrel.Tests.Interface;
using static MurrelKovrel.Tests.Interface.ControlBoard;

namespace MurrelKovrel.Window.Tests;

public class InterfaceTour(Display display)
{
    /// <summary>
    /// Bare properties without braces, to be added after a control's own, which must therefore end
    /// in a comma.
    /// </summary>
    const string Tip = """
        "TooltipController._tooltipRect": "#tips#plain",
        "UIButtonTooltipContent._activeButtonTerm": "Board/can", "UIButtonTooltipContent._inactiveButtonTerm": "Board/cannot"
        """;

    /// <summary>
    /// From and to are shares of the height, and a size of zero makes the box fill just that band.
    /// The invariant format keeps 0.5 from becoming "0,5", which would break the JSON, and the
    /// comma at the end lets further pieces follow.
    /// </summary>
    static string Ground(string color, float from, float to) => FormattableString.Invariant($$"""
        { "name": "Ground", "components": [{ "type": "Box", "anchorMin": [0, {{from}}], "anchorMax": [1, {{to}}], "size": [0, 0] },
          { "type": "Image", "color": "{{color}}", "hits": false }] },
        """);

    [Fact]
    public void Four_hands_can_be_seen_on_night_and_on_paper()
    {
        using var tour = new Tour(display);
        string[] members = ["dad", "mom", "son", "daughter"];
        // The remainder gives the member and column, the quotient the row, so each ground gets all
        // four hands. Hand 5 is mom's, at -200 and 250.
        using var game = Open(Ground("night", 0, 0.5f) + Ground("paper", 0.5f, 1) + string.Concat(Enumerable.Range(0, 8).Select(i => $$"""
            { "name": "Hand {{i}}", "components": [
              { "type": "Box", "at": [{{i % 4 * 400 - 600}}, {{i / 4 * 500 - 250}}], "size": [264, 312] },
              { "type": "Image", "sprite": "hand/hand_{{members[i % 4]}}" }] },
            """)));
        tour.Keep(game, "hand-four");
        tour.Shows(game, Find.Named("Hand 3")!);
    }

    [Fact]
    public void Controls_answer_mouse_and_gamepad_and_say_what_they_have_to_say()
    {
        using var tour = new Tour(display);
        using var game = Open(Ground("worn paper", 0, 1)
            + Control("button", "Open", -250, 200, """ "Label.text": "Open", "GamepadButton.SelectionPriority": 1 """)
            + Control("button", "Locked", 250, 200, """ "Label.text": "Leave", "Button.interactable": false, """ + Tip)
            + Control("toggle", "Toggle", -250, 40, """ "Label.text": "Soup", "Toggle.on": true """)
            + Control("slider", "Slider", 290, 40, """ "Slider.value": 0.6 """)
            + Control("field", "Field", 0, -120, """ "TextField.text": "Trivet" """)
            + Control("button", "Corner", 780, -480, """ "Label.text": "Hatch", """ + Tip));
        foreach (var atlas in Art.Atlases.Where(atlas => atlas.Tag == "interface")) atlas.Load();
        var hand = HandCursor.Instance!.Object;
        var label = Find.First<TooltipsUIManager>()!.Object;

        // Each entry names the control to point at, the picture, and what has to be visible in it.
        foreach (var (name, picture, seen) in new[] { ("Open", "controls-mouse", hand), ("Locked", "tooltip-unusable", label),
            ("Corner", "tooltip-corner", label) })
        {
            game.Hands.MoveTo(Find.Named(name)!);
            game.Run(seconds: 0.8f);
            tour.Keep(game, picture);
            tour.Shows(game, seen);
        }
        // The pointer still rests on "Corner", yet the first step by key must land on "Open", the
        // one control given a selection priority.
        game.Tap(Key.Down);
        game.Run(seconds: 0.8f);
        tour.Keep(game, "controls-gamepad");
        Assert.Equal("Open", Selected);
    }
}
