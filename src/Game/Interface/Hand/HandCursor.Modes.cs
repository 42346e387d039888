namespace Ostrel.Tolvane;

// Mouse, plain gamepad and gamepad pointer, and the ways from one to another.
public sealed partial class HandCursor
{
    bool _isInputBlocked, _hasPointed;
    long _switchedIn = -1;
    Control? _movedTo;

    public bool isGamepadMode { get; set { field = value; ParkPointer(); } }
    public bool isGamepadPointerMode { get; set { field = value; ParkPointer(); } }

    /// <summary>The player points, with whatever device, instead of going from control to control.</summary>
    public bool isPointerMode => !isGamepadMode || isGamepadPointerMode;

    /// <summary>There is a hand, and the player goes from control to control.</summary>
    public static bool IsPlainGamepad => Present != null && !Present.isPointerMode;

    /// <summary>
    /// The player goes from control to control by keys, or is going to: whoever has pressed keys and never taken up the mouse plays without.
    /// </summary>
    public static bool IsByKeys => Input.Ready && Input.Player(0).LastController is not Pad
        && (IsPlainGamepad || Present != null && !Present._hasPointed && Input.Player(0).LastController is Keyboard);

    /// <summary>The input of this frame has brought the gamepad mode, and must do nothing else in the interface.</summary>
    public bool HasJustSwitched => _switchedIn == Clock.Frame;

    /// <summary>The block holds now. It never holds for the pause menu.</summary>
    public bool BlocksGamepad => _isInputBlocked && !(GamepadPanel.CurrentPanel != null && GamepadPanel.CurrentPanel is GamepadPanelPause);

    /// <summary>Blocking takes the selection away; releasing gives it to the priority button.</summary>
    public bool IsGamepadInputBlocked
    {
        get => _isInputBlocked;
        set
        {
            _isInputBlocked = value;
            if (BlocksGamepad)
            {
                RemoveSelection();
                if (!isPointerMode) HandSpriteVisible = false;
            }
            else if (!isPointerMode) SelectPriorityButton();
        }
    }

    public void EnterGamepadMode()
    {
        if (!isGamepadMode) SetMousePosition(new(Pointer.Position, 0), tween: false);
        (isGamepadMode, isGamepadPointerMode) = (true, false);
    }

    public void EnterMouseMode()
    {
        Events.Select(null);
        (isGamepadMode, isGamepadPointerMode) = (false, false);
        SetMousePosition(new(Pointer.Position, 0), tween: false);
        if (!IsNothingToClick) _wayMoved = float.PositiveInfinity;
        HandSpriteVisible = true;
        Log.Info("Changed to mouse", this);
    }

    public void RemoveSelection()
    {
        HandleGamepadMouseExit();
        if (GamepadPointerInputModule.I != null) GamepadPointerInputModule.I.ForceMouseExit();
        Events.Select(null);
    }

    /// <summary>The arrow keys go through the text.</summary>
    static bool IsTyping => TextField.Writing != null && RawInput.KeysDown.Count > 0;

    /// <summary>Asks the panel that has the focus, else the first one that can be used.</summary>
    public void SelectPriorityButton()
    {
        var panel = GamepadPanel.CurrentPanel;
        if (panel == null || !panel.Interactable) panel = Find.All<GamepadPanel>().Find(one => one.Interactable);
        if (panel != null) panel.SelectPriorityButton();
    }

    /// <summary>
    /// Enters the gamepad mode when the player has just touched a pad, an arrow key or Enter. Whoever has come by keys alone is in it as
    /// soon as a screen expects something, so he never sees the pointer rest on another control by chance.
    /// </summary>
    internal void NoticeGamepad()
    {
        if (isGamepadMode || !_isMouseCursorVisible || IsTyping || Input.IsListening || !IsGamepadTouched() && !IsByKeysAlone()) return;
        var pressed = PressedByEnter();
        EnterGamepadMode();
        _switchedIn = Clock.Frame;
        Events.Select(null);
        if (BlocksGamepad) HandSpriteVisible = false;
        else if (pressed != null)
        {
            Events.Select(pressed.Object);
            if (!GamepadPointerInputModule.TakesAsTooMany()) Events.Submit(pressed.Object);
        }
        else SelectPriorityButton();
    }

    /// <summary>
    /// Leaves the plain gamepad mode when the player has just taken up the mouse. It comes before all that answers the pointer, so the
    /// click with which he does so counts.
    /// </summary>
    void NoticeMouse()
    {
        if (Input.Player(0).LastController is not Mouse { IsTakenUp: true }) return;
        _hasPointed = true;
        if (IsPlainGamepad) EnterMouseMode();
    }

    bool IsByKeysAlone() => !_hasPointed && Input.Ready && Input.Player(0).LastController is Keyboard
        && FirstButton() is var first && first != null && first.IsExpected;

    /// <summary>
    /// What looks selected to the mouse's player is pressed by Enter at once: the first button of the panel, if it is selected or drawn as
    /// the expected one. Where the pointer only happens to rest does not matter. But if he has moved it to another control, that looks
    /// selected as well, and nothing is pressed.
    /// </summary>
    GamepadButton? PressedByEnter()
    {
        if (!RawInput.Down(Key.Enter) && !RawInput.Down(Key.PadEnter)) return null;
        var button = FirstButton();
        if (button == null) return null;
        return Events.Selected == button.Object || button.IsExpected && !HasChosenAnother(button) ? button : null;
    }

    GamepadButton? FirstButton() =>
        !BlocksGamepad && GamepadPanel.CurrentPanel is var panel && panel != null && panel.Interactable ? panel.PriorityButton() : null;

    bool HasChosenAnother(GamepadButton button) =>
        _movedTo != null && _movedTo != button.Selectable && _movedTo.IsInteractable && _movedTo == ControlAtPointer();

    /// <summary>Remembers where the player has moved the pointer himself.</summary>
    void NoteMovement()
    {
        if (RawInput.MouseMovement != default) _movedTo = ControlAtPointer();
    }

    static Control? ControlAtPointer() => Events.HitAll(Pointer.Position) is [var top, ..] ? top.Object.GetAbove<Control>() : null;

    static bool IsGamepadTouched() =>
        RawInput.Down(Key.Enter) || RawInput.Down(Key.PadEnter)
        || RawInput.Down(Key.Left) || RawInput.Down(Key.Right) || RawInput.Down(Key.Up) || RawInput.Down(Key.Down)
        || Input.Ready && Input.Player(0).LastController is Pad { IsPushed: true };

    void ParkPointer()
    {
        if (_playerMouse != null) _playerMouse.Parked = !isPointerMode;
    }
}
