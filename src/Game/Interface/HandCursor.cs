/*
 * Carries settable flags for the hand, the mouse cursor and gamepad input, and wakes through the
 * singleton's WakeUp.
 */
namespace Ostrel.Tolvane;

/// <summary>The player's hand on the screen.</summary>
public sealed class HandCursor : Singleton<HandCursor>
{
    public bool IsGamepadInputBlocked { get; set; }
    public bool HandSpriteVisible { get; set; }
    public bool MouseCursorVisible { get; set; }
    public bool isPointerMode { get; } = true;

    protected override void Wake() => WakeUp();
}
