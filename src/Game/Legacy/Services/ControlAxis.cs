/*
 * Turns two opposite controls, or one named axis of the engine, into a signed number from the
 * older input. A caller reports both keys through Activate, and Value works out the ramp from the
 * stored times when it is read, so nothing has to be advanced between frames. With a native axis
 * name the key states play no part.
 */
namespace Ostrel.Legacy;

public enum EControl
{
    NONE, GLOBAL_MENU, SCAVENGE_FORWARD, SCAVENGE_BACKWARD, SCAVENGE_ROTATE_LEFT, SCAVENGE_ROTATE_RIGHT, SCAVENGE_STRAFE_LEFT,
    SCAVENGE_STRAFE_RIGHT, SCAVENGE_INTERACTION, GLOBAL_ACTION1, GLOBAL_ACTION2, GLOBAL_ALTCHOICEX, GLOBAL_ALTCHOICEY, GLOBAL_CHOICE1,
    GLOBAL_CHOICE2, GLOBAL_CHOICE3, GLOBAL_CHOICE4, GLOBAL_NEXT, GLOBAL_PREV,
}

/// <summary>
/// An axis of the older input: one of the engine's named axes, or two keys that each take <c>filter</c> seconds to reach the end.
/// </summary>
public sealed class ControlAxis(EControl min, EControl max, float filter, string? nativeAxisName)
{
    public EControl Min => min;
    public EControl Max => max;
    public bool NativeAxis => !string.IsNullOrEmpty(nativeAxisName);
    public bool MinActive { get; private set; }
    public bool MaxActive { get; private set; }
    public double MinActivationTime { get; private set; }
    public double MaxActivationTime { get; private set; }

    public float Value => !NativeAxis ? Ramp(MaxActive, MaxActivationTime) - Ramp(MinActive, MinActivationTime)
        : NamedInput.HasAxis(nativeAxisName!) ? NamedInput.Axis(nativeAxisName!) : 0;

    /// <summary>
    /// Skips the ramp: -1, 0 or 1 for keys, and 0 when both are held.
    /// </summary>
    public float RawValue => !NativeAxis ? (MaxActive ? 1 : 0) - (MinActive ? 1 : 0)
        : NamedInput.HasAxis(nativeAxisName!) ? NamedInput.RawAxis(nativeAxisName!) : 0;

    public void Activate(bool max, bool active)
    {
        // The time is taken only when a key goes from up to held; a new time on each call would
        // keep the ramp at 0.
        if (max) (MaxActivationTime, MaxActive) = (active && !MaxActive ? Clock.Time : MaxActivationTime, active);
        else (MinActivationTime, MinActive) = (active && !MinActive ? Clock.Time : MinActivationTime, active);
    }

    /// <summary>
    /// Letting go drops to 0 at once. With a filter of 0.35, a key held for 0.07 seconds gives 0.2.
    /// </summary>
    float Ramp(bool active, double since) => !active ? 0 : filter > 0 ? (float)Math.Clamp((Clock.Time - since) / filter, 0, 1) : 1;
}
