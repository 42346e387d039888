namespace Murrel;

/// <summary>Data assets and templates, by their paths below <c>content/assets</c>, <c>graphs</c> or <c>templates</c>.</summary>
public static class Assets
{
    static AssetTable Table => Engine.Current.Content.Table;

    /// <summary>Raises when there is none of that kind and path.</summary>
    public static T Get<T>(string path) where T : EngineObject =>
        References.Fit(Table.Find(path), typeof(T)) is T asset ? asset
        : throw new KeyNotFoundException($"There is no {typeof(T).Name} \"{path}\".{Nearest.To(path, Table.Paths)}");

    /// <summary>All of a class or its subclasses, in the order of enabling.</summary>
    public static IReadOnlyList<T> All<T>() where T : EngineObject => Table.All<T>("");

    /// <summary>Those in a folder and its subfolders; empty when there is none.</summary>
    public static IReadOnlyList<T> In<T>(string folder) where T : EngineObject => Table.All<T>(folder.TrimEnd('/') + "/");
}
