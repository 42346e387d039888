using System.Collections.Concurrent;

namespace Ostrel.Core;

public static class SceneObjectExtensions
{
    static readonly ConcurrentDictionary<Type, Type[]> Implementers = new();

    /// <summary>A component that the object has to have. Its absence is logged as an error.</summary>
    public static T? GetRequiredComponent<T>(this SceneObject sceneObject) where T : class
    {
        var found = sceneObject.Get<T>();
        if (found is null) Log.Error("Missing component: " + typeof(T).FullName, sceneObject);
        return found;
    }

    /// <summary>For an object that authors may leave out.</summary>
    public static void SetActiveIfPresent(this SceneObject? sceneObject, bool active)
    {
        if (sceneObject != null) sceneObject.Active = active;
    }

    /// <summary>
    /// From the loaded scenes, by an interface: all components, or the first of each class. None when no class has the interface.
    /// </summary>
    public static List<T>? FindInterfaceObjects<T>(this SceneObject _, bool firstOnly) where T : class
    {
        var kinds = Implementers.GetOrAdd(typeof(T), static wanted =>
            [.. EngineTypes.All.Where(t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && wanted.IsAssignableFrom(t))]);
        if (kinds.Length == 0)
        {
            Log.Error("No descendants found for type " + typeof(T));
            return null;
        }
        var live = Find.All<T>();
        return [.. kinds.SelectMany(kind => live.Where(x => x.GetType() == kind).Take(firstOnly ? 1 : int.MaxValue))];
    }

    public static T? FindInterfaceObject<T>(this SceneObject sceneObject) where T : class =>
        sceneObject.FindInterfaceObjects<T>(firstOnly: true)?.FirstOrDefault();
}
