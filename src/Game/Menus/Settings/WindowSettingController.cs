namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// A setting of the window. The player can also drag the window or take it to another monitor, so what is stored and shown follows the
/// real one.
/// </summary>
public abstract class WindowSettingController : Component
{
    [Data] protected GlobalIntVariable _width, _height;
    [Data] protected GlobalBoolVariable _fullscreen;
    [Data] protected bool _applyInstantly;

    /// <summary>Where the pointer was in this row when it changed the screen.</summary>
    Vector3? _pressedAt;

    internal static void TakeFromScreen(GlobalIntVariable width, GlobalIntVariable height, GlobalBoolVariable fullscreen) =>
        (width.Value, height.Value, fullscreen.Value) = (Screen.Width, Screen.Height, Screen.Full);

    protected abstract void Show();

    /// <summary>Changes the screen if that is wanted at once. The pointer stays on what it has pressed, wherever that comes to lie.</summary>
    protected void ShowAndApply(Action change)
    {
        Show();
        if (!_applyInstantly) return;
        change();
        Run(HoldPointer());
    }

    protected override void Enable()
    {
        Follow();
        Screen.Changed += Follow;
    }

    protected override void Disable() => Screen.Changed -= Follow;

    void Follow()
    {
        TakeFromScreen(_width, _height, _fullscreen);
        Show();
        if (_pressedAt is not { } place) return;
        Canvas.LayoutNow();
        Pointer.CarryTo(Object.ToWorld(place).AsVector2());
    }

    /// <summary>The screen changes at the beginning of the next frame.</summary>
    IEnumerator<Wait> HoldPointer()
    {
        _pressedAt = Object.ToLocal(new(Pointer.Position, 0));
        yield return Wait.Frame;
        _pressedAt = null;
    }
}
