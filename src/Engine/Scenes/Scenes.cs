namespace Murrel;

/// <summary>Loads and unloads scenes. All of it happens in the Loads phase of a later frame.</summary>
public static class Scenes
{
    /// <summary>In load order, without the kept objects.</summary>
    public static IReadOnlyList<Scene> All => Engine.Current.Scenes.Loaded;

    /// <summary>Where objects without a parent are made. After <see cref="Load"/> it is the new scene.</summary>
    public static Scene? Active
    {
        get => Engine.Current.Scenes.Active;
        set => Engine.Current.Scenes.Active = value;
    }

    /// <summary>Raised for every load, after its objects have woken.</summary>
    public static event Action<Scene> Loaded
    {
        add => Engine.Current.Scenes.Entered += value;
        remove => Engine.Current.Scenes.Entered -= value;
    }

    /// <summary>Replaces everything that is not kept. The old scenes are gone before the first new object is made.</summary>
    public static SceneJob Load(string name) => new(Known(name), true);

    /// <summary>Adds a scene to those that are loaded.</summary>
    public static SceneJob Add(string name) => new(Known(name), false);

    /// <summary>Removes a scene, also one that is still being loaded. For one that is gone the job is over at once.</summary>
    public static Job Unload(Scene? scene) => scene is null or { IsGone: true }
        ? Job.Finished()
        : new Job(null, () =>
        {
            if (scene.Loaded) Engine.Current.Scenes.Leave(scene);
        }, inOrder: true);

    /// <summary>Moves the whole tree of an object or component out of its scene. Only an explicit destroy removes it then.</summary>
    public static void Keep(EngineObject x) => Engine.Current.Scenes.Keep((x as SceneObject ?? ((Component)x).Object).Root);

    /// <summary>The first loaded scene of that name.</summary>
    public static Scene? Named(string name) => All.FirstOrDefault(s => s.Name == name);

    static string Known(string name) => Known(name, Engine.Current.Content);

    internal static string Known(string name, Content content) => content.HasScene(name)
        ? name
        : throw new ArgumentException(string.IsNullOrEmpty(name)
            ? "A scene without a name was asked for."
            : $"There is no scene \"{name}\".");
}
