namespace Ostrel.Tolvane;

/// <summary>
/// It comes over a screen while somebody presses, and goes with a press. One too many answers neither it nor what lies behind.
/// </summary>
public sealed class PaperOnTop : Component
{
    protected override void Enable() => GamepadPointerInputModule.Settle();

    protected override void Disable() => GamepadPointerInputModule.Settle();
}
