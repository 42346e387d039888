namespace Ostrel.Tolvane;

/// <summary>Drives the interface by the hand's mode: the pointer's events come only while the player points.</summary>
public sealed class GamepadPointerInputModule : InputModule
{
    /// <summary>
    /// Seconds after a press in which the next one does nothing on something new, and in which it is not yet one after a pause.
    /// </summary>
    const double Settling = 0.7, Pause = 1;

    /// <summary>Seconds for which something new can be seen before it answers whoever goes on pressing.</summary>
    const double Patience = 2;

    readonly Queue<Direction> _moves = [];
    bool _wasPointer;
    double _settled, _settling, _patientUntil, _lastPress = double.NegativeInfinity;

    public static GamepadPointerInputModule? I { get; set; }

    /// <summary>In gamepad-pointer mode the hand sends the scene's messages itself.</summary>
    public override bool Points => HandCursor.Present == null || !HandCursor.Present.isGamepadMode;

    /// <summary>The arrow or stick of this frame.</summary>
    Direction? Pressed => base.ReadMove();

    /// <summary>The player has not pressed for a while, so he has seen what the present press does.</summary>
    public static bool HasPaused => I == null || Clock.RealTime - I._lastPress >= Pause;

    /// <summary>
    /// Something new has come with a press. Whoever presses twice where once was enough means what he has just left, and not what has come in
    /// its place. An arrow ends it: he has seen the new.
    /// </summary>
    public static void Settle()
    {
        if (I == null) return;
        I._settling = Settling;
        I._settled = Clock.RealTime + Settling;
        Uncover();
    }

    /// <summary>
    /// The same for something that nobody can come back to. It answers only after a pause, or whoever has gone on pressing for so many seconds.
    /// </summary>
    public static void Stay(double seconds)
    {
        if (I == null) return;
        I._settling = Pause;
        I._settled = Clock.RealTime + Pause;
        I._patientUntil = Clock.RealTime + seconds;
    }

    /// <summary>What has come with a press can be seen only from now on.</summary>
    public static void Uncover()
    {
        if (I != null) I._patientUntil = Clock.RealTime + Patience;
    }

    /// <summary>
    /// The present press is one too many, and does nothing. The time for the next one begins anew, but whoever goes on pressing gets on.
    /// </summary>
    public static bool TakesAsTooMany()
    {
        if (I == null || Clock.RealTime >= I._settled) return false;
        I._settled = Math.Min(Clock.RealTime + I._settling, I._patientUntil);
        return true;
    }

    /// <summary>Where the player wants to go in this frame, for a screen on which nothing can be selected yet.</summary>
    public static Direction? ReadAhead() =>
        I == null || !HandCursor.IsPlainGamepad || HandCursor.Present!.HasJustSwitched ? null : I.Pressed;

    /// <summary>The selection goes there as soon as there is one, as if the player had waited for it.</summary>
    public static void MoveOn(IEnumerable<Direction> moves)
    {
        if (I == null) return;
        I._moves.Clear();
        foreach (var move in moves) I._moves.Enqueue(move);
    }

    /// <summary>The pointer leaves everything that it hovers over.</summary>
    public void ForceMouseExit() => HandleMouseExit(0, 0);

    /// <summary>There is one player with one mouse.</summary>
    public void HandleMouseExit(int playerId, int pointerIndex)
    {
        if (playerId == 0 && pointerIndex == 0) ExitAll();
    }

    protected override void Process()
    {
        if (GameManager.Instance is var game && game != null && game.IsLoadingObscurerVisible)
        {
            // Whoever goes on pressing before he sees anything means what he has left.
            if (base.ReadSubmit() && !HasPaused) Settle();
            else Uncover();
        }
        var hand = HandCursor.Present;
        if (hand != null) hand.NoticeGamepad();
        if (!UpdateSelected() && Navigates && !Input.IsListening && (hand == null || !hand.HasJustSwitched)) Navigate();

        if (!HandCursor.IsPlainGamepad)
        {
            _wasPointer = true;
            _moves.Clear();
            if (!Touch()) Mouse();
        }
        else if (_wasPointer)
        {
            _wasPointer = false;
            ForceMouseExit();
        }
        if (base.ReadSubmit()) _lastPress = Clock.RealTime;
    }

    protected override Direction? ReadMove() => Pressed ?? (_moves.TryDequeue(out var move) ? move : null);

    protected override bool ReadSubmit() => base.ReadSubmit() && !TakesAsTooMany()
        && (HasPaused || !(Events.Selected is var selected && selected != null && HasAnswered(selected)));

    protected override void Wake()
    {
        if (I == null) I = this;
        else Log.Error("More than one GamepadPointerInputModule in the scene.", this);
    }

    protected override void Enable()
    {
        if (I == this) base.Enable();
    }

    protected override void TearDown()
    {
        if (I == this) I = null;
    }

    void Navigate()
    {
        // Where the pointer is held, as in the house, sticks and keys belong to the player's figure.
        if (Pointer.Look == PointerLook.Captured) return;
        if (HandCursor.IsPlainGamepad && (Events.Selected == null || !IsInReach(Events.Selected)))
        {
            // A press too many may show the selection as well.
            if (Pressed is not null || base.ReadSubmit()) HandCursor.Present!.SelectPriorityButton();
        }
        else if (Move()) _settled = 0;
        else SubmitAndCancel();
    }

    static bool HasAnswered(SceneObject selected) => selected.Get<GamepadButton>() is var button && button != null && button.HasAnswered;

    static bool IsInReach(SceneObject selected) => selected.Get<GamepadButton>() is var button && (button == null || button.IsReachable);

    [AtStart]
    static void Forget() => I = null;
}
