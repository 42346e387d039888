namespace Ostrel.Tolvane;

/// <summary>
/// A window over the game. While it is shown it is told of clicks beside it. Hiding leaves its object active: the animation takes it
/// out of sight. <see cref="OnShow"/> also runs before the window has ever woken.
/// </summary>
public abstract class WindowView : Component
{
    const float LERP_SPEED = 10, FadeMargin = 0.01f;
    const string VisibleParameter = "Visible";

    [Data] CanvasGroup? _windowCanvasGroup;

    /// <summary>While it is set, the window can neither be shown nor hidden. The fades clear it.</summary>
    [Data] bool _isTransitioning;
    [Data] ComputerLampsListenerList? _computerLampsListenerList;
    [Data] Animator? _animator;

    public event Action? OnShown;

    /// <summary>Raised when the window begins to hide.</summary>
    public event Action? OnHidden;

    public bool IsShown { get; private set; }

    CanvasGroup Group
    {
        get
        {
            if (_windowCanvasGroup == null) _windowCanvasGroup = this.GetRequiredComponent<CanvasGroup>()!;
            return _windowCanvasGroup;
        }
    }

    public void Show()
    {
        if (_isTransitioning) return;
        IsShown = true;
        CatchClicks(true);
        OnShow();
        Object.Active = true;
        if (_animator != null) _animator.Set(VisibleParameter, true);
        OnShown?.Invoke();
    }

    /// <param name="disableRaycast">Clicks reach the game again. Otherwise they are still caught for this window.</param>
    public void Hide(bool disableRaycast)
    {
        if (_isTransitioning) return;
        IsShown = false;
        OnHidden?.Invoke();
        if (_animator != null) _animator.Set(VisibleParameter, false);
        CatchClicks(!disableRaycast);
        OnHide();
        if (_computerLampsListenerList != null) _computerLampsListenerList.NotifyOnLampsUpdate();
    }

    public void InvokeOnClickAway() => OnClickAway();

    /// <summary>Fades the window in.</summary>
    public IEnumerator<Wait> ShowWindow() => Fade(0, 1);

    /// <summary>Fades the window out and switches its object off.</summary>
    public IEnumerator<Wait> HideWindow() => Fade(1, 0);

    protected virtual void OnClickAway() => Hide(true);
    protected virtual void OnShow() { }
    protected virtual void OnHide() { }

    protected override void Check(Report report) => report.Needs(_animator, nameof(_animator), [VisibleParameter]);

    IEnumerator<Wait> Fade(float from, float to)
    {
        Group.Alpha = from;
        while (MathF.Abs(to - Group.Alpha) > FadeMargin)
        {
            Group.Alpha = float.Lerp(Group.Alpha, to, Math.Min(1, Clock.Step * LERP_SPEED));
            yield return Wait.EndOfFrame;
        }
        Group.Alpha = to;
        _isTransitioning = false;
        if (to == 0) Object.Active = false;
    }

    void CatchClicks(bool catching)
    {
        var game = GameManager.Instance;
        if (game != null) game.RaycastCatcher.SetCatchingRaycasts(catching, this);
    }
}
