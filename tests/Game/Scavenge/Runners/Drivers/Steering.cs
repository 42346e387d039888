namespace MurrelKovrel.Tests.Runners;

/// <summary>A runner's fingers: the keys, mouse or pad of one control mode, at the usual sensitivity.</summary>
public sealed class Steering(Hands hands, EPlayerInput mode, RawPad? pad = null)
{
    public static readonly EPlayerInput[] Modes = [EPlayerInput.KEYBOARD_MOUSE, EPlayerInput.KEYBOARD, EPlayerInput.GAMEPAD,
        EPlayerInput.MOUSE_ONLY];

    /// <summary>Degrees: in a second on a key or a stick, in a second of a quick wrist, and for a pixel.</summary>
    const float HeldRate = 210, WristRate = 360, PerPixel = 0.35f;
    const int LeftY = 1, RightX = 2;

    bool _left, _right;

    /// <summary>The runner pushes forward.</summary>
    public bool IsPushing { get; private set; }

    /// <summary>For the coming frame: turns to the right by as much of these degrees as its length allows.</summary>
    public void Steer(float degrees, bool forward, float seconds)
    {
        float most = HeldRate * seconds;
        if (mode == EPlayerInput.GAMEPAD) pad!.SetAxis(RightX, Math.Clamp(degrees / most, -1, 1));
        else if (mode == EPlayerInput.KEYBOARD)
        {
            Work(Key.A, ref _left, degrees < -most * 0.6f);
            Work(Key.D, ref _right, degrees > most * 0.6f);
        }
        else hands.Move(new(MathF.Round(Math.Clamp(degrees, -WristRate * seconds, WristRate * seconds) / PerPixel), 0));

        if (forward == IsPushing) return;
        IsPushing = forward;
        if (mode == EPlayerInput.GAMEPAD) pad!.SetAxis(LeftY, forward ? 1 : 0);
        else if (forward) hands.Hold("Vertical");
        else hands.Release("Vertical");
    }

    public void LetGo() => Steer(0, forward: false, seconds: 1);

    /// <summary>Grabs or drops.</summary>
    public void Interact() => hands.Press("PickUp");

    void Work(Key key, ref bool held, bool down)
    {
        if (down == held) return;
        held = down;
        if (down) hands.Hold(key);
        else hands.Release(key);
    }
}
