namespace Ostrel.Core;

/// <summary>A component that reaches the managers of its level.</summary>
public abstract class ComponentExtended : Component
{
    /// <summary>Raises a <see cref="ManagerNotFoundException"/> when the level has none of that kind.</summary>
    public T GetManager<T>() where T : class =>
        LevelManager.Instance != null ? LevelManager.Instance.GetManager<T>() : throw new ManagerNotFoundException(typeof(T), this);
}
