namespace Ostrel.Tolvane;

/// <summary>A window over the game. It is told when the player clicks beside it.</summary>
public class WindowView : Component
{
    public event Action? OnShown;
    public event Action? OnHidden;

    public virtual void Show() => OnShown?.Invoke();
    public virtual void Hide(bool releaseRaycastCatcher) => OnHidden?.Invoke();
    public virtual void InvokeOnClickAway() { }
}
