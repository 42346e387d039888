namespace Murrel;

/// <summary>A gamepad as it is held. The window and a test write into it at any time; the frame sees it from its Events phase on.</summary>
public sealed class RawPad(string name, int motors = 0)
{
    /// <summary>Left and right stick with x and y (right and up are positive), then both triggers (0 to 1).</summary>
    public const int Axes = 6;

    public const int Buttons = 18;

    /// <summary>The first of the two.</summary>
    internal const int Triggers = 4;

    readonly float[] _axes = new float[Axes], _shown = new float[Axes];
    readonly bool[] _exists = new bool[Axes];
    readonly Pressed<int> _buttons = new();
    readonly float[] _levels = new float[motors];
    readonly double[] _ends = new double[motors];

    public string Name => name;
    public int Motors => motors;

    public bool Down(int button) => _buttons.Down.Contains(button);
    public bool Held(int button) => _buttons.Held.Contains(button) || Down(button);
    public bool Up(int button) => _buttons.Up.Contains(button);
    internal bool IsDown(int button) => _buttons.Held.Contains(button);
    public float Axis(int axis) => _shown[axis];

    public bool AnythingDown => _buttons.Down.Count > 0;
    public bool AnythingHeld => AnythingDown || _buttons.Held.Count > 0;

    public void Set(int button, bool down) => _buttons.Set(button, down);

    public void SetAxis(int axis, float value) => _axes[axis] = value;

    /// <summary>
    /// As the window tells it: down is positive, and a trigger goes from -1 to 1. Of a trigger that the pad does not have it tells 0, so
    /// that counts only after another value.
    /// </summary>
    internal void SetFromWindow(int axis, float value)
    {
        _exists[axis] |= value != 0;
        _axes[axis] = axis is 1 or 3 ? -value : axis < Triggers ? value : _exists[axis] ? (value + 1) / 2 : 0;
    }

    public void ReleaseAll()
    {
        _buttons.ReleaseAll();
        Array.Clear(_axes);
    }

    /// <summary>How strongly a motor shakes now, from 0 to 1.</summary>
    public float MotorLevel(int motor) => Clock.RealTime < _ends[motor] ? _levels[motor] : 0;

    /// <summary>For some real time. The other motors go on.</summary>
    public void SetMotor(int motor, float level, float seconds) =>
        (_levels[motor], _ends[motor]) = (Math.Clamp(level, 0, 1), Clock.RealTime + seconds);

    internal void NextFrame()
    {
        _buttons.NextFrame();
        _axes.CopyTo(_shown, 0);
    }
}
