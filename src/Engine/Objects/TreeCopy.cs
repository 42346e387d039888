namespace Murrel;

/// <summary>Copies an object tree with the public and authored fields of its components. References inside the tree lead into the copy.</summary>
internal static class TreeCopy
{
    /// <summary>The copy belongs to no scene yet. The map leads from each object and component to its copy.</summary>
    public static SceneObject Make(SceneObject original, out Dictionary<EngineObject, EngineObject> copies) =>
        throw new NotImplementedException();
}
