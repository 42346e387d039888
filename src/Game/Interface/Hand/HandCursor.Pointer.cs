namespace Ostrel.Tolvane;

// The virtual pointer: its buttons, and what it hovers over in the scene.
public sealed partial class HandCursor
{
    SceneObject? _previousHoverTarget;

    public void SubscribePlayerMouse(VirtualPointer virtualPointer)
    {
        unsubscribeFromPlayerMouse();
        _playerMouse = virtualPointer;
        _playerMouse.Moved += OnScreenPositionChanged;
        _playerMouse.ButtonChanged += OnButtonStateChangedEvent;
        _playerMouse.ScreenPosition = Pointer.Position;
        ParkPointer();
    }

    /// <summary>In plain gamepad mode the hand glides on its own and ignores this.</summary>
    public void OnScreenPositionChanged(Vector2 screenPosition)
    {
        if (isPointerMode && _playerMouse != null && _playerMouse.IsEnabled) SetCursorPosition(new(screenPosition, 0));
    }

    /// <summary>In plain gamepad mode the pad's click submits the selected control.</summary>
    public void OnButtonStateChangedEvent(int buttonIndex, bool pressed)
    {
        if (pressed && !isPointerMode && !BlocksGamepad && Events.Selected != null) Events.Submit(Events.Selected);
    }

    /// <summary>Sends the scene's clickable objects what the virtual pointer does.</summary>
    public void HandleMouseEvents()
    {
        var camera = Camera.Main;
        if (_playerMouse == null || camera == null) return;
        var shape = ClickShape.At(camera.ToWorld(_playerMouse.ScreenPosition, 0));
        if (shape == null)
        {
            HandleGamepadMouseExit();
            return;
        }
        var target = shape.Receiver;
        if (_playerMouse.Down(0))
        {
            Events.Send<IMouseClick>(target, receiver => receiver.MouseClick());
            Events.Send<IMouseDown>(target, receiver => receiver.MouseDown());
        }
        if (_playerMouse.Up(0)) Events.Send<IMouseUp>(target, receiver => receiver.MouseUp());
        if (target != _previousHoverTarget) HandleGamepadMouseEnter(target);
        else Events.Send<IMouseOver>(target, receiver => receiver.MouseOver());
    }

    public void HandleGamepadMouseEnter(SceneObject target)
    {
        HandleGamepadMouseExit();
        _previousHoverTarget = target;
        Events.Send<IMouseEnter>(target, receiver => receiver.MouseEnter());
    }

    public void HandleGamepadMouseExit()
    {
        if (_previousHoverTarget != null) Events.Send<IMouseExit>(_previousHoverTarget, receiver => receiver.MouseExit());
        _previousHoverTarget = null;
    }

    /// <summary>The virtual pointer hovers over this object.</summary>
    public bool OverMe(SceneObject sceneObject) => _previousHoverTarget != null && _previousHoverTarget == sceneObject;

    /// <summary>A click of the virtual pointer's button 0 or 1: its press in gamepad-pointer mode, else its release.</summary>
    public bool GetMouseButtonUp(int index) =>
        _playerMouse != null && (isGamepadMode && isGamepadPointerMode ? _playerMouse.Down(index) : _playerMouse.Up(index));

    void unsubscribeFromPlayerMouse()
    {
        if (_playerMouse == null) return;
        _playerMouse.Moved -= OnScreenPositionChanged;
        _playerMouse.ButtonChanged -= OnButtonStateChangedEvent;
    }
}
