namespace Murrel;

/// <summary>Whether an action is pressed, over all bindings that answer in this frame.</summary>
internal sealed class ActionState
{
    double _pressed;
    int _repeats;
    bool _wasDown, _any, _pressing, _goesOn, _isDown;

    public bool Down { get; private set; }
    public bool Held { get; private set; }
    public bool Up { get; private set; }

    /// <summary>The press, and its repetitions while it is held.</summary>
    public bool DownOrRepeats { get; private set; }

    public void UseUp() => Down = DownOrRepeats = false;

    public void Begin() => _any = _pressing = _goesOn = _isDown = false;

    /// <summary>One binding: held at all, went down, held before and not let go, still down.</summary>
    public void Add(bool held, bool down, bool up, bool isDown)
    {
        _any |= held;
        _pressing |= down;
        _goesOn |= held && !down && !up;
        _isDown |= isDown;
    }

    public void End(InputBehaviour behaviour, double now)
    {
        // A second key for the same action is no second press.
        Down = _pressing && !_goesOn && (!_wasDown || _isDown);
        Held = _any;
        Up = !_goesOn && !_isDown && (_wasDown || Down);
        if (Down) (_pressed, _repeats) = (now, 0);
        DownOrRepeats = Down;
        if (Held && !Down)
        {
            double since = now - _pressed - behaviour.RepeatDelay + 1e-6;
            int due = since < 0 ? 0 : 1 + (int)(since / Math.Max(behaviour.RepeatEvery, 0.001f));
            DownOrRepeats = due > _repeats;
            _repeats = due;
        }
        _wasDown = _isDown;
    }
}
