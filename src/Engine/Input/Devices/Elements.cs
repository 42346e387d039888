/*
 * Lists what can be bound on a mouse or pad, and turns keys into readable text. Of picks the table
 * for a kind of controller and gives an empty list for the others. Keys have no table: Shown makes
 * their text from the enum name unless Signs holds a better one. InputListener walks the list from
 * Of to poll each element by its id, and stores the shown text in the binding.
 */
using System.Text.RegularExpressions;

namespace Murrel;

/// <summary>An axis or button of a kind of controller: how files name it, and what the player reads.</summary>
internal sealed record Element(ElementKind Kind, int Id, string Name, string Shown);

/// <summary>All axes and buttons by kind of controller.</summary>
internal static partial class Elements
{
    /// <summary>
    /// Axes and buttons are numbered separately, so an id means something only with its kind: 2 is
    /// both the wheel and the middle button.
    /// </summary>
    static readonly Element[] Mouse =
    [
        new(ElementKind.Axis, 0, "x", "Mouse X"), new(ElementKind.Axis, 1, "y", "Mouse Y"),
        new(ElementKind.Axis, 2, "wheel", "Mouse Wheel"),
        new(ElementKind.Button, 0, "left", "Left Mouse Button"), new(ElementKind.Button, 1, "right", "Right Mouse Button"),
        new(ElementKind.Button, 2, "middle", "Middle Mouse Button"),
    ];

    /// <summary>
    /// Ids stay within what PadPorts polls: axes 0 to 5, buttons 1 to 17. Axis 4 and button 10 are
    /// both shown as Left Trigger, so the shown text does not identify an element.
    /// </summary>
    static readonly Element[] Pad =
    [
        new(ElementKind.Axis, 0, "leftX", "Left Stick X"), new(ElementKind.Axis, 1, "leftY", "Left Stick Y"),
        new(ElementKind.Axis, 2, "rightX", "Right Stick X"), new(ElementKind.Axis, 3, "rightY", "Right Stick Y"),
        new(ElementKind.Axis, 4, "leftTrigger", "Left Trigger"), new(ElementKind.Axis, 5, "rightTrigger", "Right Trigger"),
        new(ElementKind.Button, 1, "up", "D-Pad Up"), new(ElementKind.Button, 2, "right", "D-Pad Right"),
        new(ElementKind.Button, 3, "down", "D-Pad Down"), new(ElementKind.Button, 4, "left", "D-Pad Left"),
        new(ElementKind.Button, 5, "y", "Y"), new(ElementKind.Button, 6, "b", "B"), new(ElementKind.Button, 7, "a", "A"),
        new(ElementKind.Button, 8, "x", "X"),
        new(ElementKind.Button, 9, "lb", "Left Shoulder"), new(ElementKind.Button, 10, "lt", "Left Trigger"),
        new(ElementKind.Button, 11, "rb", "Right Shoulder"), new(ElementKind.Button, 12, "rt", "Right Trigger"),
        new(ElementKind.Button, 13, "back", "Back"), new(ElementKind.Button, 14, "home", "Home"),
        new(ElementKind.Button, 15, "start", "Start"),
        new(ElementKind.Button, 16, "leftStick", "Left Stick"), new(ElementKind.Button, 17, "rightStick", "Right Stick"),
    ];

    /// <summary>Signs are shown as they are printed.</summary>
    static readonly Dictionary<Key, string> Signs = new()
    {
        [Key.Quote] = "'",
        [Key.Comma] = ",",
        [Key.Minus] = "-",
        [Key.Period] = ".",
        [Key.Slash] = "/",
        [Key.Semicolon] = ";",
        [Key.Equal] = "=",
        [Key.LeftBracket] = "[",
        [Key.RightBracket] = "]",
        [Key.Backslash] = "\\",
        [Key.Backquote] = "`",
        [Key.Left] = "Left Arrow",
        [Key.Right] = "Right Arrow",
        [Key.Up] = "Up Arrow",
        [Key.Down] = "Down Arrow",
    };

    /// <summary>Those of a mouse or pad; keys and custom controllers have others.</summary>
    public static IReadOnlyList<Element> Of(ControllerKind kind) => kind switch
    {
        ControllerKind.Mouse => Mouse,
        ControllerKind.Joystick => Pad,
        _ => [],
    };

    public static string Shown(Key key)
    {
        // Goes first, or Key.Left would come out as plain Left.
        if (Signs.TryGetValue(key, out string? sign)) return sign;
        string name = key.ToString();
        // Digit7 becomes 7; the split below would make it Digit 7.
        if (name.StartsWith("Digit", StringComparison.Ordinal)) return name["Digit".Length..];
        return BetweenWords().Replace(name, " ");
    }

    /// <summary>
    /// Matches the empty place between a small letter and a capital or digit, so the replacement
    /// only inserts a space: LeftAlt becomes Left Alt, while F10 stays whole.
    /// </summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])")]
    private static partial Regex BetweenWords();
}
