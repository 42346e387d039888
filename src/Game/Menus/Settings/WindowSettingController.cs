namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A setting of the window. The player can also drag the window, so the stored size and mode follow the real ones.</summary>
public abstract class WindowSettingController : Component
{
    [Data] protected GlobalIntVariable _width, _height;
    [Data] protected GlobalBoolVariable _fullscreen;
    [Data] protected bool _applyInstantly;

    internal static void TakeFromScreen(GlobalIntVariable width, GlobalIntVariable height, GlobalBoolVariable fullscreen) =>
        (width.Value, height.Value, fullscreen.Value) = (Screen.Width, Screen.Height, Screen.Full);

    protected abstract void Show();

    protected void ShowAndApply()
    {
        Show();
        if (_applyInstantly) Screen.Set(_width.Value, _height.Value, _fullscreen.Value);
    }

    protected override void Enable()
    {
        Follow();
        Screen.Resized += Follow;
    }

    protected override void Disable() => Screen.Resized -= Follow;

    void Follow()
    {
        TakeFromScreen(_width, _height, _fullscreen);
        Show();
    }
}
