namespace Ostrel.Core;

/// <summary>One change of scenes from the request to its end.</summary>
internal sealed class SceneChange(string target, IReadOnlyList<Scene> scenesToUnload, AssetLoadEventHandler? loadAssets,
    AssetLoadEventHandler? unloadAssets)
{
    public readonly string Target = target;
    public readonly IReadOnlyList<Scene> ScenesToUnload = scenesToUnload;
    public readonly AssetLoadEventHandler? LoadAssets = loadAssets, UnloadAssets = unloadAssets;

    /// <summary>File and channel to restore on the way; none for a game that begins or is in memory already.</summary>
    public string? Save;

    /// <summary>The scene that is seen meanwhile.</summary>
    public string LoadingScene = "";

    /// <summary>What has come into being so far.</summary>
    public Scene? Loading, Loaded;

    /// <summary>Its pictures are in, so the next change has to take them out.</summary>
    public bool AssetsLoaded;

    public string Origin => ScenesToUnload.Count > 0 ? ScenesToUnload[0].Name : "";

    public LoadingEventArgs Told => new(Origin, Target);
}
