namespace Murrel;

public enum ControllerKind
{
    Keyboard = 0,
    Mouse = 1,
    Joystick = 2,
    Custom = 20,
}

public enum ElementKind
{
    Axis = 0,
    Button = 1,
}

/// <summary>The part of an axis that counts.</summary>
public enum AxisRange
{
    Full = 0,
    Positive = 1,
    Negative = 2,
}

/// <summary>Which way a button or half axis moves its action.</summary>
public enum Pole
{
    Positive = 0,
    Negative = 1,
}

[Flags]
public enum ModifierKeys
{
    None = 0,
    Control = 1,
    Alt = 2,
    Shift = 4,
}

/// <summary>Leads from one key, button or axis of a controller to an action. Nobody changes it; a map takes another in its place.</summary>
public sealed record Binding
{
    /// <summary>The same as long as the program runs.</summary>
    public int Id { get; internal init; }

    public int Action { get; init; }
    public ElementKind Element { get; init; } = ElementKind.Button;

    /// <summary>Number of the axis or button; nothing for keys.</summary>
    public int ElementId { get; init; }

    public Key Key { get; init; }
    public ModifierKeys Modifiers { get; init; }
    public AxisRange Range { get; init; }
    public Pole Contribution { get; init; }
    public bool Inverted { get; init; }
    public float Scale { get; init; } = 1;

    /// <summary>What the player reads, as "W" or "Left stick X".</summary>
    public string ElementName { get; init; } = "";

    /// <summary>Both are worked by the same thing on the same controller.</summary>
    public bool SharesElement(Binding other) =>
        Element == other.Element && ElementId == other.ElementId && Key == other.Key && Modifiers == other.Modifiers;
}
