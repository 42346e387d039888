/*
 * Turns the text of a condition into a parameter, a sign and a number, and later tells whether a
 * value passes. Read refuses a form that does not fit the kind of the parameter, so Holds can
 * compare without checks.
 */
using System.Globalization;

namespace Murrel;

/// <summary>
/// A test of one parameter: <c>Open</c>, <c>!Open</c>, <c>Speed &gt; 0.5</c>, <c>Planet = 2</c>; a trigger stands by its name alone.
/// </summary>
internal readonly record struct MotionCondition(ParameterId Parameter, char Test, float Value)
{
    public bool Holds(float value) => Test switch
    {
        '<' => value < Value,
        '>' => value > Value,
        '=' => value == Value,
        _ => value != Value,
    };

    /// <summary>Null with a sentence when it cannot be read.</summary>
    public static MotionCondition? Read(string text, MotionController controller, out string? fault)
    {
        fault = null;
        // The first sign splits the text. In "Speed >= 2" the rest is "= 2", which is no number,
        // so the condition is refused.
        int at = text.IndexOfAny(['<', '>', '=']);
        string name = (at >= 0 ? text[..at] : text.TrimStart('!')).Trim();
        float value = 0;
        if (!controller.Parameters.TryGetValue(name, out var parameter))
            fault = $"There is no parameter \"{name}\".{Nearest.To(name, controller.Parameters.Keys.Select(p => p.ToString()))}";
        else if (at >= 0 && !float.TryParse(text[(at + 1)..], CultureInfo.InvariantCulture, out value))
            fault = $"\"{text}\" compares with something that is no number.";
        else if (at >= 0 != parameter.Kind is MotionParameterKind.Int or MotionParameterKind.Float)
            fault = at >= 0
                ? $"\"{name}\" is no number that can be compared."
                : $"\"{name}\" is a number. Compare it, as in \"{name} > 0\".";
        else if (text[0] == '!' && parameter.Kind == MotionParameterKind.Trigger)
            fault = "A trigger can only be waited for.";
        if (fault is not null) return null;
        // Without a sign the value stays 0: "Open" tests for anything but 0 and "!Open" for 0
        // itself. "Speed > 0.5" gives '>' with 0.5.
        return new(name, at >= 0 ? text[at] : text[0] == '!' ? '=' : '!', value);
    }
}
