namespace Murrel;

/// <summary>
/// A file of <c>content/bundles</c> that lists atlases. Its name is the file's name as it stands, with the variant: "menu.low".
/// An atlas that was loaded from it stays until the bundle is unloaded.
/// </summary>
public sealed class Bundle : EngineObject
{
    internal Bundle(string name) => ObjectName = name;

    /// <summary>Opens a file by its full path. Fails when there is none or when it lists what does not exist.</summary>
    public static Job<Bundle> Open(string path) => throw new NotImplementedException();

    /// <summary>Loads everything of a kind in it, in the order of the file.</summary>
    public Job<EngineObject[]> LoadAll<T>() where T : EngineObject => throw new NotImplementedException();

    /// <summary>Loads the one thing of that kind and name.</summary>
    public Job<EngineObject[]> Load<T>(string name) where T : EngineObject => throw new NotImplementedException();

    /// <summary>Closes it. The pixels go at once, or with the next <see cref="Sweep"/> when nothing shows them any more.</summary>
    public void Unload(bool withPixels) => throw new NotImplementedException();

    /// <summary>Frees the pixels of closed bundles that nothing in a loaded scene shows.</summary>
    public static Job Sweep() => throw new NotImplementedException();
}
