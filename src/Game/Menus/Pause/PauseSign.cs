namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Shows the pause button while the pointer is free to click it. While the pointer is captured a sign hangs in its place, which says
/// what pauses on the device in use.
/// </summary>
public sealed class PauseSign : Component
{
    [Data] SceneObject _button, _sign;

    /// <summary>What the sign can show; one at a time.</summary>
    [Data] SceneObject _key, _padButton, _mouseButton;
    [Data] GlobalIntVariable _controlModeVariable;

    protected override void Enable() => Refresh();

    protected override void Frame() => Refresh();

    void Refresh()
    {
        bool captured = Pointer.Look == PointerLook.Captured;
        _button.Active = !captured;
        _sign.Active = captured;
        var shown = (EPlayerInput)_controlModeVariable.Value switch
        {
            EPlayerInput.GAMEPAD => _padButton,
            EPlayerInput.MOUSE_ONLY => _mouseButton,
            _ => _key,
        };
        foreach (var one in (ReadOnlySpan<SceneObject>)[_key, _padButton, _mouseButton]) one.Active = one == shown;
    }
}
