namespace Ostrel.Core;

public static class SceneObjectExtensions
{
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
}
