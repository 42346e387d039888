namespace Murrel;

/// <summary>
/// Looks through all loaded scenes, in one order: kept objects, scenes in load order, file order. Only active objects count;
/// their components may be switched off or not yet woken.
/// </summary>
public static class Find
{
    /// <summary>The first component of a class, base class or interface.</summary>
    public static T? First<T>() where T : class => Engine.Current.Index.First<T>();

    /// <summary>The one that is known already, else the first, which is known from then on. An error when there is none.</summary>
    public static T? Known<T>(ref T? known) where T : Component
    {
        if (known == null) known = First<T>();
        if (known == null) Log.Error($"No {typeof(T).Name} in scene!");
        return known;
    }

    public static List<T> All<T>() where T : class => Engine.Current.Index.All<T>();

    public static SceneObject? Named(string name) => FirstObject(o => o.ObjectName == name);

    public static SceneObject? Tagged(string tag) => FirstObject(o => o.Tag == tag);

    public static List<SceneObject> AllTagged(string tag) => AllObjects(o => o.Tag == tag);

    public static List<SceneObject> AllNamed(string name) => AllObjects(o => o.ObjectName == name);

    public static List<SceneObject> InLayer(int layer) => AllObjects(o => o.Layer == layer);

    static SceneObject? FirstObject(Predicate<SceneObject> wanted)
    {
        foreach (var root in Engine.Current.Scenes.Roots())
            if (First(root, wanted) is { } found) return found;
        return null;
    }

    static SceneObject? First(SceneObject o, Predicate<SceneObject> wanted)
    {
        if (!o.ActiveInScene || o.Doomed) return null;
        if (wanted(o)) return o;
        foreach (var child in o.ChildList)
            if (First(child, wanted) is { } found) return found;
        return null;
    }

    static List<SceneObject> AllObjects(Predicate<SceneObject> wanted)
    {
        var found = new List<SceneObject>();
        foreach (var root in Engine.Current.Scenes.Roots()) Collect(root, wanted, found);
        return found;
    }

    static void Collect(SceneObject o, Predicate<SceneObject> wanted, List<SceneObject> found)
    {
        if (!o.ActiveInScene || o.Doomed) return;
        if (wanted(o)) found.Add(o);
        foreach (var child in o.ChildList) Collect(child, wanted, found);
    }
}
