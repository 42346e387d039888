using System.Security.Cryptography;
using System.Text;

namespace Murrel;

/// <summary>Keyboard, mouse, gamepad or one that the program moves itself.</summary>
public abstract class Controller
{
    /// <summary>A stick that has left its rest by this much counts as pressed.</summary>
    internal const float Half = 0.5f;

    private protected Controller(ControllerKind kind, int id, string name, int numberAmongEquals = 0)
    {
        (Kind, Id, Name) = (kind, id, name);
        TypeGuid = GuidOf(name);
        InstanceGuid = GuidOf($"{name}\n{numberAmongEquals}");
    }

    public ControllerKind Kind { get; }

    /// <summary>The lowest free number among controllers of its kind.</summary>
    public int Id { get; }

    public string Name { get; }

    /// <summary>What is known of the model. The system tells no more than the name.</summary>
    public string HardwareIdentifier => Name;

    /// <summary>The same for all of one model, and for each of them.</summary>
    public Guid TypeGuid { get; }
    public Guid InstanceGuid { get; }

    /// <summary>What kind of maps it takes.</summary>
    public string MapType => Kind + "Map";

    internal abstract bool Down(Binding b);
    internal abstract bool Held(Binding b);
    internal abstract bool Up(Binding b);

    /// <summary>Still down when the frame began.</summary>
    internal abstract bool IsDown(Binding b);

    /// <summary>The whole axis.</summary>
    internal abstract float Axis(int element);

    /// <summary>The player has taken it up in this frame: has done something with it that merely standing or lying does not.</summary>
    public bool IsTakenUp { get; private set; }

    /// <summary>Once a frame. What it does while the window has not got the focus is not meant for the game.</summary>
    internal void Notice(bool hasFocus) => IsTakenUp = HasActed(hasFocus) && hasFocus;

    /// <summary>Without the focus it takes note of where everything stands. What no player holds never acts.</summary>
    private protected virtual bool HasActed(bool hasFocus) => false;

    static Guid GuidOf(string text) => new(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 16));
}

public sealed class Keyboard : Controller
{
    internal Keyboard() : base(ControllerKind.Keyboard, 0, "Keyboard") { }

    /// <summary>Somebody types into a text field: then keys are letters and nothing else.</summary>
    static bool IsWriting => TextField.Writing != null;

    internal override bool Down(Binding b) => RawInput.Down(b.Key) && Answers(b);
    internal override bool Held(Binding b) => RawInput.Held(b.Key) && Answers(b);
    internal override bool Up(Binding b) => RawInput.Up(b.Key) && Answers(b);
    internal override bool IsDown(Binding b) => RawInput.IsDown(b.Key) && Answers(b);
    internal override float Axis(int element) => 0;
    private protected override bool HasActed(bool hasFocus) => RawInput.AnyKeyDown;

    static bool Answers(Binding b) => (b.Modifiers & ~Modifiers) == 0 && !IsWriting && !Inputs.Current.KeysSilent;

    static ModifierKeys Modifiers =>
        (RawInput.Held(Key.LeftControl) || RawInput.Held(Key.RightControl) ? ModifierKeys.Control : 0)
        | (RawInput.Held(Key.LeftAlt) || RawInput.Held(Key.RightAlt) ? ModifierKeys.Alt : 0)
        | (RawInput.Held(Key.LeftShift) || RawInput.Held(Key.RightShift) ? ModifierKeys.Shift : 0);
}

/// <summary>Its axes are pixels that it moved in this frame; inside a fixed step, since the one before.</summary>
public sealed class Mouse : Controller
{
    /// <summary>Going so many pixels within so many seconds is no knock at the table.</summary>
    const float Way = 30;
    const double WayTime = 0.5;

    readonly Queue<(double Time, Vector2 Moved)> _lately = new();
    Vector2 _sinceStep;
    bool _captured;

    internal Mouse() : base(ControllerKind.Mouse, 0, "Mouse") { }

    internal override bool Down(Binding b) => b.Element == ElementKind.Button && RawInput.Down((MouseButton)b.ElementId);
    internal override bool Held(Binding b) => b.Element == ElementKind.Button && RawInput.Held((MouseButton)b.ElementId);
    internal override bool Up(Binding b) => b.Element == ElementKind.Button && RawInput.Up((MouseButton)b.ElementId);
    internal override bool IsDown(Binding b) => b.Element == ElementKind.Button && RawInput.IsDown((MouseButton)b.ElementId);

    internal override float Axis(int element)
    {
        var moved = Engine.Current.Phase == Phase.Steps ? _sinceStep : RawInput.MouseMovement;
        return element switch { 0 => moved.X, 1 => moved.Y, _ => RawInput.Wheel.Y };
    }

    private protected override bool HasActed(bool hasFocus)
    {
        if (RawInput.MouseMovement != default) _lately.Enqueue((Clock.RealTime, RawInput.MouseMovement));
        while (_lately.TryPeek(out var oldest) && oldest.Time < Clock.RealTime - WayTime) _lately.Dequeue();
        var way = Vector2.Zero;
        foreach (var (_, moved) in _lately) way += moved;
        bool hasGone = way.Length() >= Way;
        if (hasGone || !hasFocus) _lately.Clear();
        return hasGone || RawInput.AnyMouseButtonDown || RawInput.Wheel != default;
    }

    /// <summary>
    /// While time stands no step comes, and none is owed the way afterwards. Nor is a captured pointer owed what the free one did.
    /// </summary>
    internal void NextFrame()
    {
        bool captured = Pointer.Look == PointerLook.Captured;
        if (captured != _captured) _sinceStep = default;
        _captured = captured;
        _sinceStep = Clock.Scale == 0 ? default : _sinceStep + RawInput.MouseMovement;
    }

    internal void StepDone() => _sinceStep = default;
}

/// <summary>A gamepad.</summary>
public sealed class Pad : Controller
{
    readonly AxisWatch[] _watches = new AxisWatch[RawPad.Axes];

    internal Pad(RawPad raw, int id, int numberAmongEquals) : base(ControllerKind.Joystick, id, raw.Name, numberAmongEquals)
    {
        Raw = raw;
        Rest();
    }

    internal RawPad Raw { get; }

    /// <summary>How its axes are read.</summary>
    public Calibration Calibration { get; } = new();

    /// <summary>How many motors can shake it; none when the system cannot reach them.</summary>
    public int Motors => Raw.Motors;

    public float MotorLevel(int motor) => Raw.MotorLevel(motor);

    /// <summary>For some real time. The other motors go on.</summary>
    public void SetMotor(int motor, float level, float seconds) => Raw.SetMotor(motor, level, seconds);

    internal override bool Down(Binding b) => b.Element == ElementKind.Button && Raw.Down(b.ElementId);
    internal override bool Held(Binding b) => b.Element == ElementKind.Button && Raw.Held(b.ElementId);
    internal override bool Up(Binding b) => b.Element == ElementKind.Button && Raw.Up(b.ElementId);
    internal override bool IsDown(Binding b) => b.Element == ElementKind.Button && Raw.IsDown(b.ElementId);
    internal override float Axis(int element) => Calibration.Read(element, Raw.Axis(element));

    /// <summary>A button has gone down in this frame, or a stick is beyond half way.</summary>
    public bool IsPushed
    {
        get
        {
            for (int axis = 0; axis < RawPad.Triggers; axis++)
                if (Math.Abs(Raw.Axis(axis)) > Half) return true;
            return Raw.AnythingDown;
        }
    }

    private protected override bool HasActed(bool hasFocus)
    {
        if (!hasFocus) Rest();
        bool moved = false;
        for (int axis = 0; axis < RawPad.Axes; axis++) moved |= _watches[axis].Moves(Raw.Axis(axis));
        return moved || Raw.AnythingDown;
    }

    void Rest()
    {
        for (int axis = 0; axis < RawPad.Axes; axis++) _watches[axis] = new(Raw.Axis(axis));
    }
}

/// <summary>A controller whose axes code sets. Each keeps its value until it is set anew.</summary>
public sealed class CustomController : Controller
{
    readonly List<(int Id, string Name)> _axes;
    readonly float[] _values;

    internal CustomController(int id, string name, List<(int, string)> axes) : base(ControllerKind.Custom, id, name) =>
        (_axes, _values) = (axes, new float[axes.Count]);

    public int Axes => _axes.Count;

    /// <summary>By its position among the axes, not by its number.</summary>
    public void SetAxis(int position, float value)
    {
        if (position >= 0 && position < _values.Length) _values[position] = value;
        else WrongNames.Tell($"\"{Name}\" has no axis at position {position}.");
    }

    internal override bool Down(Binding b) => false;
    internal override bool Held(Binding b) => false;
    internal override bool Up(Binding b) => false;
    internal override bool IsDown(Binding b) => false;
    internal override float Axis(int element)
    {
        for (int i = 0; i < _axes.Count; i++)
            if (_axes[i].Id == element) return _values[i];
        return 0;
    }
}
