namespace Murrel;

/// <summary>Data assets and templates, by their paths below <c>content/assets</c>, <c>graphs</c> or <c>templates</c>.</summary>
public static class Assets
{
    /// <summary>Raises when there is none of that kind and path.</summary>
    public static T Get<T>(string path) where T : EngineObject => throw new NotImplementedException();

    /// <summary>All of a class or its subclasses, in the order of enabling.</summary>
    public static IReadOnlyList<T> All<T>() where T : EngineObject => throw new NotImplementedException();

    /// <summary>Those in a folder and its subfolders; empty when there is none.</summary>
    public static IReadOnlyList<T> In<T>(string folder) where T : EngineObject => throw new NotImplementedException();
}
