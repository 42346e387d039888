namespace Ostrel.Legacy;

/// <summary>
/// Scales a piece of interface with the room, whose camera always sees the same width, so that things stay on their planks.
/// </summary>
[Dormant]
public sealed class OnThePlanks : Component
{
    protected override void Frame() => Object.LocalScale = new(Screen.Width / Canvas.Width / Canvas.Scale);
}
