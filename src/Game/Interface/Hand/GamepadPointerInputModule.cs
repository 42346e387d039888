namespace Ostrel.Tolvane;

/// <summary>Drives the interface by the hand's mode: the pointer's events come only while the player points.</summary>
public sealed class GamepadPointerInputModule : InputModule
{
    /// <summary>
    /// Seconds after a press in which the next one does nothing on something new, and in which it is not yet one after a pause.
    /// </summary>
    const double Settling = 0.7, Pause = 1;

    bool _wasPointer;
    double _settled, _lastPress = double.NegativeInfinity;

    public static GamepadPointerInputModule? I { get; set; }

    /// <summary>In gamepad-pointer mode the hand sends the scene's messages itself.</summary>
    public override bool Points => HandCursor.Present == null || !HandCursor.Present.isGamepadMode;

    /// <summary>The player has not pressed for a while, so he has seen what the present press does.</summary>
    public static bool HasPaused => I == null || Clock.RealTime - I._lastPress >= Pause;

    /// <summary>
    /// Something new has come with a press. Whoever presses twice where once was enough means what he has just left, and not what has come in
    /// its place. An arrow ends it: he has seen the new.
    /// </summary>
    public static void Settle()
    {
        if (I != null) I._settled = Clock.RealTime + Settling;
    }

    /// <summary>The present press is one too many, and does nothing. The time for the next one begins anew.</summary>
    public static bool TakesAsTooMany()
    {
        if (I == null || Clock.RealTime >= I._settled) return false;
        Settle();
        return true;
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
        var hand = HandCursor.Present;
        if (hand != null) hand.NoticeGamepad();
        if (!UpdateSelected() && Navigates && !Input.IsListening && (hand == null || !hand.HasJustSwitched)) Navigate();

        if (!HandCursor.IsPlainGamepad)
        {
            _wasPointer = true;
            if (!Touch()) Mouse();
        }
        else if (_wasPointer)
        {
            _wasPointer = false;
            ForceMouseExit();
        }
        if (base.ReadSubmit()) _lastPress = Clock.RealTime;
    }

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
            if (ReadMove() is not null || base.ReadSubmit()) HandCursor.Present!.SelectPriorityButton();
        }
        else if (Move()) _settled = 0;
        else SubmitAndCancel();
    }

    static bool HasAnswered(SceneObject selected) => selected.Get<GamepadButton>() is var button && button != null && button.HasAnswered;

    static bool IsInReach(SceneObject selected) => selected.Get<GamepadButton>() is var button && (button == null || button.IsReachable);

    [AtStart]
    static void Forget() => I = null;
}
