namespace Ostrel.Core;

/// <summary>A manager that is found in the loaded scenes when it is first asked for, and again after one of its kind is gone.</summary>
public abstract class OstrelComponentSingleton<T> : OstrelComponent where T : OstrelComponentSingleton<T>
{
#pragma warning disable MURREL006 // A generic class has no start of its own. The object of an engine that has ended equals null.
    public static T? Instance { get; private set; }
#pragma warning restore MURREL006

    /// <summary>Warns when there is none.</summary>
    public static T? TheInstance => GetInstance(true);

    public static T? GetInstance(bool warnIfNotFound)
    {
        if (Instance == null) Instance = Find.First<T>();
        if (Instance == null && warnIfNotFound) OnInstanceNotFound();
        return Instance;
    }

    /// <summary>Calls back only if there is an instance.</summary>
    public static void RequireInstance(Action<T>? callback)
    {
        var instance = GetInstance(false);
        if (instance != null) callback?.Invoke(instance);
    }

    public static void OnInstanceNotFound() => Log.Warning("Didn't find the required singleton instance!");

    public void ForceSingletonInstance() => Instance = this as T;

    protected override void CustomTearDown()
    {
        base.CustomTearDown();
        Instance = null;
    }
}
