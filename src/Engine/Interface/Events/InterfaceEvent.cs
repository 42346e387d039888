namespace Murrel;

/// <summary>
/// Something that happened to a piece of interface. The first receiver may mark it as used, to keep others from acting on it.
/// </summary>
public class InterfaceEvent
{
    public bool Used { get; private set; }

    public void Use() => Used = true;
}

/// <summary>What the pointer did.</summary>
public sealed class PointerEvent : InterfaceEvent
{
    /// <summary>In pixels of the picture.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressPosition { get; init; }

    /// <summary>Way since the frame before, in pixels.</summary>
    public Vector2 Movement { get; init; }

    /// <summary>Notches of the wheel, up and right positive.</summary>
    public Vector2 Wheel { get; init; }

    public MouseButton Button { get; init; }
}

public enum Direction
{
    Left,
    Right,
    Down,
    Up,
}

/// <summary>The player wants to go on to a neighbour.</summary>
public sealed class MoveEvent(Direction direction) : InterfaceEvent
{
    public Direction Direction => direction;
}
