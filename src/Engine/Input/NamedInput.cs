using System.Text.RegularExpressions;

namespace Murrel;

/// <summary>
/// Axes and buttons by fixed names, without maps: "Horizontal", "Vertical", "JoyAxisX", "JoyAxisY", "JoyAxis3" to "JoyAxis5", and
/// "joystick 1 button 3". An unknown name raises.
/// </summary>
public static partial class NamedInput
{
    /// <summary>How far a smoothed axis goes in a second.</summary>
    const float Pace = 3;

    static readonly Dictionary<string, Func<float>> Axes = new()
    {
        ["Horizontal"] = () => Math.Clamp(Keys(Key.Left, Key.Right) + Keys(Key.A, Key.D) + PadAxis(0), -1, 1),
        ["Vertical"] = () => Math.Clamp(Keys(Key.Down, Key.Up) + Keys(Key.S, Key.W) + PadAxis(1), -1, 1),
        ["JoyAxisX"] = () => PadAxis(0),
        ["JoyAxisY"] = () => PadAxis(1),
        ["JoyAxis3"] = () => PadAxis(4) - PadAxis(5),
        ["JoyAxis4"] = () => PadAxis(2),
        ["JoyAxis5"] = () => PadAxis(3),
    };

    /// <summary>Numbers of a pad's buttons in the order that names count them: a, b, x, y, shoulders, back, start, sticks.</summary>
    static readonly int[] PadButtons = [7, 6, 8, 5, 9, 11, 13, 15, 16, 17];

    static readonly Dictionary<string, float> Smoothed = [];

    /// <summary>Names of the gamepads, the first one first.</summary>
    public static IReadOnlyList<string> PadNames => [.. RawInput.Pads.Select(p => p.Name)];

    public static bool HasAxis(string name) => Axes.ContainsKey(name);
    public static bool HasButton(string name) => PadButton().IsMatch(name);

    /// <summary>As it is now.</summary>
    public static float RawAxis(string name) =>
        Axes.TryGetValue(name, out var read) ? read() : throw new ArgumentException($"There is no axis \"{name}\".");

    /// <summary>Follows the raw value within a third of a second, but turns round at once.</summary>
    public static float Axis(string name) => Axes.ContainsKey(name) ? Smoothed.GetValueOrDefault(name) : RawAxis(name);

    public static bool Held(string button) => Find(button, out int number) is { } pad && pad.Held(number);
    public static bool Down(string button) => Find(button, out int number) is { } pad && pad.Down(number);
    public static bool Up(string button) => Find(button, out int number) is { } pad && pad.Up(number);

    static float Keys(Key negative, Key positive) => (RawInput.Held(positive) ? 1 : 0) - (RawInput.Held(negative) ? 1 : 0);

    static float PadAxis(int axis) => RawInput.Pads.Count == 0 ? 0 : RawInput.Pads[0].Axis(axis);

    /// <summary>A pad that is not there has no button down.</summary>
    static RawPad? Find(string name, out int button)
    {
        var parts = PadButton().Match(name);
        if (!parts.Success) throw new ArgumentException($"There is no input \"{name}\".");
        int pad = int.Parse(parts.Groups[1].ValueSpan, System.Globalization.CultureInfo.InvariantCulture);
        int number = int.Parse(parts.Groups[2].ValueSpan, System.Globalization.CultureInfo.InvariantCulture);
        button = number < PadButtons.Length ? PadButtons[number] : 0;
        return pad <= RawInput.Pads.Count ? RawInput.Pads[pad - 1] : null;
    }

    [GeneratedRegex("^joystick ([1-9][0-9]?) button ([0-9]|1[0-9])$", RegexOptions.CultureInvariant)]
    private static partial Regex PadButton();

    static void Follow()
    {
        foreach (var (name, read) in Axes)
        {
            float now = Smoothed.GetValueOrDefault(name), to = read();
            if (now * to < 0) now = 0;
            Smoothed[name] = now + Math.Clamp(to - now, -Pace * Clock.RealStep, Pace * Clock.RealStep);
        }
    }

    [AtStart(-49)]
    static void Plug(Engine engine)
    {
        Smoothed.Clear();
        engine.At(Phase.Events, Follow);
    }
}
