namespace Murrel;

/// <summary>Sends what the mouse does to the scene's clickable objects, once a frame.</summary>
internal static class MouseMessages
{
    static SceneObject? _over, _pressed;

    static void Send()
    {
        var shape = Pointer.Look == PointerLook.Captured || !InputModule.Current.Points ? null : ClickShape.Under(Pointer.Position);
        var under = shape == null ? null : shape.Receiver;
        if (_over != under)
        {
            if (_over != null) Events.Send<IMouseExit>(_over, r => r.MouseExit());
            _over = under;
            if (under != null) Events.Send<IMouseEnter>(under, r => r.MouseEnter());
        }
        if (under != null) Events.Send<IMouseOver>(under, r => r.MouseOver());

        if (RawInput.Down(MouseButton.Left))
        {
            _pressed = under;
            if (under != null) Events.Send<IMouseDown>(under, r => r.MouseDown());
        }
        if (!RawInput.Up(MouseButton.Left) || _pressed == null) return;
        var pressed = _pressed;
        _pressed = null;
        Events.Send<IMouseUp>(pressed, r => r.MouseUp());
        // A button that only went up because the player left the window has not clicked.
        if (pressed == under && App.Focused) Events.Send<IMouseClick>(pressed, r => r.MouseClick());
    }

    /// <summary>Before the events of the interface.</summary>
    [AtStart]
    static void Begin(Engine engine)
    {
        (_over, _pressed) = (null, null);
        engine.At(Phase.Pointer, Send);
    }
}
