/*
 * Copies the whole object tree even when asked for a single component, then returns the
 * counterpart of the original from the map that TreeCopy fills.
 */
namespace Murrel;

/// <summary>Puts copies of object trees into a scene.</summary>
internal static class Copies
{
    public static T Make<T>(T original, SceneObject? parent, Vector3? position, Quaternion? rotation) where T : EngineObject
    {
        var source = original as SceneObject ?? (original as Component)?.Object
            ?? throw new ArgumentException($"{original} is neither an object nor a component, so it cannot be copied.");
        var tree = TreeCopy.Make(source, out var copies);
        if (parent != null) parent.AddLoose(tree);
        else Engine.Current.Scenes.ForNewObjects.AdoptSilently(tree);
        if (position is { } p) tree.Position = p;
        if (rotation is { } r) tree.Rotation = r;
        // Comes after placing, so what joins the scene already stands where it was asked to. Below
        // a parent that is in no scene, nothing joins yet.
        if (tree.Scene is not null) Life.Joined([tree]);
        return (T)copies[original];
    }
}
