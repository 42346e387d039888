namespace Ostrel.Core;

/// <summary>Marks a manager that is reached through its <see cref="LevelManager"/>.</summary>
public interface IBaseManager;

/// <summary>Knows the managers on its own object and below it.</summary>
public sealed class LevelManager : Component
{
    IBaseManager[] _managers = [];

    /// <summary>The one that woke last.</summary>
    public static LevelManager? Instance { get; private set; }

    public T GetManager<T>() where T : class
    {
        foreach (var manager in _managers)
            if (manager is T found) return found;
        throw new ManagerNotFoundException(typeof(T), this);
    }

    protected override void Wake()
    {
        Instance = this;
        _managers = [.. Object.GetAllBelow<IBaseManager>(inactive: true)];
    }

    [AtStart]
    static void Begin() => Instance = null;
}
