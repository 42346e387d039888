namespace MurrelKovrel.Tests.Interface;

public enum PadButton { Up = 1, Right = 2, Down = 3, Left = 4, Y = 5, B = 6, A = 7, LB = 9, RB = 11, RT = 12, Start = 15 }

/// <summary>A scene with the hand, input and tooltips, and whatever controls a test puts on its one panel.</summary>
public static class ControlBoard
{
    const string Hand = """{ "name": "Input", "components": [{ "type": "Murrel.InputManager" }] }, { "template": "interface/hand" },""";

    /// <param name="controls">Children of the panel, as they stand in a scene file.</param>
    /// <param name="more">Further objects of the scene.</param>
    public static TestGame Open(string controls, string more = "", bool hand = true)
    {
        var game = TestGame.Open("Board", [
            ("texts/English/fixture.json", """
                { "Board/can": "Opens the hatch. It has been oiled for the purpose, and nobody has asked by whom.",
                  "Board/cannot": "Somebody is sitting on it.", "Board/short": "Soup.\n", "Board/none": "" }
                """),
            ("scenes/Board.json", $$"""
                { "objects": [
                  {{(hand ? Hand : "")}}
                  { "template": "interface/tooltips", "id": "tips" },
                  { "name": "Panel", "id": "panel", "components": [{ "type": "Canvas", "layer": "window" }, { "type": "GamepadPanel" }],
                    "children": [{{controls}}] },
                  {{more}} ] }
                """)]);
        if (hand) HandCursor.Instance!.MouseCursorVisible = true;
        game.Tick();
        return game;
    }

    /// <summary>A ready-made control at a place from the middle, with further keys for its "set".</summary>
    public static string Control(string kind, string name, float x, float y, string set = "") => string.Create(
        System.Globalization.CultureInfo.InvariantCulture,
        $$"""{ "template": "interface/{{kind}}", "name": "{{name}}", "id": "{{name}}", "set": { "Box.at": [{{x}}, {{y}}], {{set}} } },""");

    /// <summary>Presses and releases a button of the pad, and waits until a selection that it has asked for is there.</summary>
    public static void Tap(this TestGame game, RawPad pad, PadButton button)
    {
        pad.Set((int)button, true);
        game.Tick();
        pad.Set((int)button, false);
        game.Run(seconds: 0.25f);
    }

    /// <summary>The same for a key.</summary>
    public static void Tap(this TestGame game, Key key)
    {
        game.Hands.Press(key);
        game.Run(seconds: 0.25f);
    }

    public static string? Selected => Murrel.Events.Selected == null ? null : Murrel.Events.Selected.ObjectName;
}
