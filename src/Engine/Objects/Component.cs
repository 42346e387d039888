namespace Murrel;

/// <summary>
/// Behaviour of a scene object.
/// <code>
/// Filled    once, after the authored or copied values are in, before anything wakes
/// Wake      once, when the object first becomes active, also while the component is switched off
/// Enable    each time "switched on and object active in its scene" becomes true, inside the call that changes it
/// Start     once, before the first Step or Frame, while enabled
/// Step      in each fixed step, 60 a second of game time, while enabled
/// Frame     once per frame, while enabled
/// Late      once per frame after all routines and motion, while enabled
/// Disable   the opposite of Enable
/// TearDown  once, at the end of the object, its scene or the program, if it has woken
/// </code>
/// What is enabled after the starts of a frame has its first Step, Frame and Late in the next one, so it is drawn once before them.
/// </summary>
public abstract class Component : EngineObject
{
    /// <summary>What this component belongs to.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>World position of the object.</summary>
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    bool _switchedOn = true;

    /// <summary>Switching off stops callbacks only: calls, subscriptions, routines and delayed calls go on.</summary>
    public bool SwitchedOn
    {
        get => _switchedOn;
        set
        {
            if (_switchedOn == value) return;
            _switchedOn = value;
            Life.Update(this);
        }
    }

    /// <summary>Between Enable and Disable.</summary>
    public bool IsEnabled => Is(ComponentState.Enabled);

    /// <summary>Runs the first step at once and the others as their waits say. The routine belongs to this component.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Engine.Current.Routines.Run(this, steps);

    /// <summary>Calls once after some game time, also when the object has become inactive; not after its end.</summary>
    public void Later(float seconds, Action action) => Engine.Current.Routines.Later(this, seconds, action);

    protected internal virtual void Filled() { }
    protected internal virtual void Wake() { }
    protected internal virtual void Enable() { }
    protected internal virtual void Start() { }
    protected internal virtual void Step() { }
    protected internal virtual void Frame() { }
    protected internal virtual void Late() { }
    protected internal virtual void Disable() { }
    protected internal virtual void TearDown() { }

    /// <summary>Tests of the authored values beyond their types. Nothing has woken; other assets and objects are filled.</summary>
    protected internal virtual void Check(Report report) { }

    /// <summary>The end of the component or its object was asked for, or is off again.</summary>
    internal virtual void EndForeseen() { }

    internal ComponentState State;
    internal ComponentKind Kind = null!;

    /// <summary>Number of the waking, which orders starts and frames.</summary>
    internal long WakeNumber;

    /// <summary>First frame in which Step, Frame and Late are called; none while not enabled.</summary>
    internal long RunsFrom = long.MaxValue;

    internal int IndexPlace = -1;

    /// <summary>Routines of this component that have not ended.</summary>
    internal List<Routine>? Routines;

    internal bool Is(ComponentState state) => (State & state) != 0;
}

[Flags]
internal enum ComponentState : ushort
{
    None = 0,
    Filled = 1,
    Woken = 2,
    Enabled = 4,
    Started = 8,
    StartPending = 16,
    Doomed = 32,
    InSteps = 64,
    InFrames = 128,
    InLates = 256,
    Waking = 512,
}
