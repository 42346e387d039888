namespace Murrel;

/// <summary>
/// Turns what the player does into events of the interface, once per frame. The one last enabled is at work. The actions "UIHorizontal",
/// "UIVertical", "UISubmit" and "UICancel" drive it; as long as nothing is mapped, arrow keys, Enter and Escape do. Derive from it to drive
/// the interface in another way: its steps can be called one by one.
/// </summary>
public class InputModule : Component
{
    /// <summary>Numbers of the actions that drive the interface.</summary>
    const int Horizontal = 6, Vertical = 7, Submit = 8, Cancel = 9;

    static readonly List<InputModule> Enabled = [];
    static readonly PointerState Mice = new();

    /// <summary>At work while no module is enabled in a scene.</summary>
    public static InputModule Default { get; set; } = new();

    public static InputModule Current => Enabled.Count > 0 ? Enabled[^1] : Default;

    /// <summary>The player moves the selection, submits and cancels.</summary>
    public bool Navigates { get; set; } = true;

    /// <summary>False while the pointer is out of use: objects of the scene then get no mouse messages.</summary>
    public virtual bool Points => true;

    /// <summary>All steps, in their order.</summary>
    protected internal virtual void Process()
    {
        bool used = UpdateSelected();
        if (Navigates && !used && !Move()) SubmitAndCancel();
        if (!Touch()) Mouse();
    }

    /// <summary>Tells the selected object that a frame passes. True when it has use for the player's keys itself.</summary>
    protected bool UpdateSelected() =>
        Events.Receiver<IUpdateSelected>(Events.Selected) != null
        && Send<IUpdateSelected, InterfaceEvent>(new(), (r, e) => r.OnUpdateSelected(e));

    /// <summary>True when the selected object has used a move.</summary>
    protected bool Move() => ReadMove() is { } direction && Send<IMove, MoveEvent>(new(direction), (r, e) => r.OnMove(e));

    protected void SubmitAndCancel()
    {
        if (ReadSubmit()) Send<ISubmit, InterfaceEvent>(new(), (r, e) => r.OnSubmit(e));
        // A cancel that the selected control has used is nobody else's.
        if (ReadCancel() && Send<ICancel, InterfaceEvent>(new(), (r, e) => r.OnCancel(e)) && IsMapped) Input.Player(0).UseUpPress(Cancel);
    }

    /// <summary>True when fingers have done something, which then is not the mouse's. There is no touch screen here.</summary>
    protected virtual bool Touch() => false;

    protected static void Mouse()
    {
        if (Pointer.Look == PointerLook.Captured) Mice.ExitAll();
        else Mice.Process();
    }

    /// <summary>Everything the pointer is over is left, as if there were no pointer.</summary>
    public static void ExitAll() => Mice.ExitAll();

    /// <summary>Where the player wants the selection to go in this frame.</summary>
    protected virtual Direction? ReadMove()
    {
        if (IsMapped)
        {
            var player = Input.Player(0);
            if (player.DownOrRepeats(Horizontal) && player.Axis(Horizontal) is not 0 and var x)
                return x > 0 ? Direction.Right : Direction.Left;
            if (player.DownOrRepeats(Vertical) && player.Axis(Vertical) is not 0 and var y) return y > 0 ? Direction.Up : Direction.Down;
            return null;
        }
        foreach (var key in RawInput.KeysDown)
            switch (key)
            {
                case Key.Left: return Direction.Left;
                case Key.Right: return Direction.Right;
                case Key.Down: return Direction.Down;
                case Key.Up: return Direction.Up;
            }
        return null;
    }

    protected virtual bool ReadSubmit() =>
        IsMapped ? Input.Player(0).Down(Submit) : RawInput.Down(Key.Enter) || RawInput.Down(Key.PadEnter);

    protected virtual bool ReadCancel() => IsMapped ? Input.Player(0).Down(Cancel) : RawInput.Down(Key.Escape);

    static bool IsMapped => Input.Ready && Input.Vocabulary.Action(Submit) is not null;

    protected internal override void Enable() => Enabled.Add(this);

    protected internal override void Disable() => Enabled.Remove(this);

    static bool Send<TReceiver, TEvent>(TEvent e, Action<TReceiver, TEvent> call) where TReceiver : class where TEvent : InterfaceEvent
    {
        var selected = Events.Selected;
        if (selected != null) Events.Send<TReceiver>(selected, r => call(r, e));
        return e.Used;
    }

    /// <summary>After the messages to scene objects.</summary>
    [AtStart(1)]
    static void Begin(Engine engine)
    {
        Enabled.Clear();
        Default = new();
        Mice.Forget();
        engine.At(Phase.Pointer, () => Current.Process());
    }
}
