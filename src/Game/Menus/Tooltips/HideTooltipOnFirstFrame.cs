namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Keeps a panel unseen in the frame in which it is enabled, so that it never shows an old layout.</summary>
public sealed class HideTooltipOnFirstFrame : Component
{
    [Data] CanvasGroup _canvasGroup;

    bool _isRefreshing;

    protected override void Enable() => (_canvasGroup.Alpha, _isRefreshing) = (0, true);

    protected override void Frame()
    {
        if (!_isRefreshing) return;
        Canvas.LayoutNow();
        (_canvasGroup.Alpha, _isRefreshing) = (1, false);
    }
}
