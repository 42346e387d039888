namespace Murrel;

/// <summary>
/// A pointer that a gamepad can move, within the window and in real time. It goes with the mouse while that moves and has its buttons, so
/// that the player finds back to it.
/// </summary>
public sealed class VirtualPointer : Component
{
    /// <summary>Numbers of the actions that move it and press its left button.</summary>
    const int Horizontal = 31, Vertical = 32, Click = 19;

    const int Buttons = 2;

    /// <summary>How fast a stick moves the pointer: heights of the window in a second.</summary>
    [Data] float speed = 0.9f;

    readonly bool[] _held = new bool[Buttons], _before = new bool[Buttons], _down = new bool[Buttons], _up = new bool[Buttons];
    Vector2 _position, _mouse;

    /// <summary>In pixels of the picture, origin lower left.</summary>
    public Vector2 ScreenPosition
    {
        get => _position;
        set
        {
            if (_position == value) return;
            _position = value;
            Moved?.Invoke(value);
        }
    }

    /// <summary>While set, neither mouse nor stick moves it. Its buttons still report.</summary>
    public bool Parked { get; set; }

    /// <summary>Its place has changed.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>One of its buttons went down or up: 0 is the left one, 1 the right one.</summary>
    public event Action<int, bool>? ButtonChanged;

    public bool Held(int button) => button is >= 0 and < Buttons && _held[button];

    /// <summary>Went down in this frame.</summary>
    public bool Down(int button) => button is >= 0 and < Buttons && _down[button];

    /// <summary>Went up in this frame.</summary>
    public bool Up(int button) => button is >= 0 and < Buttons && _up[button];

    protected internal override void Enable() => Inputs.Current.Pointers.Add(this);

    protected internal override void Disable()
    {
        Inputs.Current.Pointers.Remove(this);
        Array.Clear(_held);
        Array.Clear(_before);
        Array.Clear(_down);
        Array.Clear(_up);
    }

    internal void NextFrame()
    {
        var player = Input.Ready ? Input.Player(0) : null;
        if (!Parked) Follow(player);
        _mouse = RawInput.Mouse;
        Press(0, RawInput.Held(MouseButton.Left) || player is not null && player.Held(Click),
            RawInput.IsDown(MouseButton.Left) || player is not null && player.Held(Click) && !player.Up(Click));
        Press(1, RawInput.Held(MouseButton.Right), RawInput.IsDown(MouseButton.Right));
    }

    void Follow(InputPlayer? player)
    {
        if (RawInput.Mouse != _mouse) ScreenPosition = RawInput.Mouse;
        else if (player is not null)
        {
            var way = new Vector2(player.Axis(Horizontal), player.Axis(Vertical)) * (speed * Screen.Height * Clock.RealStep);
            if (way != default) ScreenPosition = Vector2.Clamp(_position + way, Vector2.Zero, Screen.Size);
        }
    }

    /// <summary>A press shorter than a frame is held in it, but not any more after it.</summary>
    void Press(int button, bool held, bool isDown)
    {
        _held[button] = held;
        _down[button] = held && !_before[button];
        _up[button] = !isDown && (_before[button] || held);
        _before[button] = isDown;
        if (_down[button]) ButtonChanged?.Invoke(button, true);
        if (_up[button]) ButtonChanged?.Invoke(button, false);
    }
}
