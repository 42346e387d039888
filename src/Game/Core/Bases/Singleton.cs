namespace Ostrel.Core;

/// <summary>
/// A service of the interface that exists once and outlives scene loads. Every scene may hold a copy: the first one that
/// wakes stays, later ones destroy their own object.
/// </summary>
public abstract class Singleton<T> : ComponentExtended where T : Singleton<T>
{
#pragma warning disable MURREL006 // A generic class has no start of its own. The object of an engine that has ended equals null.
    static T? _instance;
#pragma warning restore MURREL006

    /// <summary>The one that stays. Warns when there is none.</summary>
    public static T? Instance
    {
        get
        {
            if (_instance == null) Log.Warning($"There is no {typeof(T).Name} instantiated on scene. Instantiate object first.");
            return _instance;
        }
    }

    /// <summary>The one that stays, for those who can do without it.</summary>
    public static T? Present => _instance == null ? null : _instance;

    /// <summary>For the wake of the derived class.</summary>
    protected void WakeUp()
    {
        if (_instance == null)
        {
            _instance = Find.First<T>();
            if (_instance != null) Scenes.Keep(_instance);
        }
        if (_instance != null && _instance != this) Destroy(Object);
    }

    protected override void TearDown()
    {
        if (_instance == this) _instance = null;
    }
}
