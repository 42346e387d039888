namespace Ostrel.Tolvane.Scavenge;

/// <summary>Adds one scene of the ship and moves it to its place.</summary>
public sealed class ModuleLoader(string sceneName)
{
    public string SceneName => sceneName;

    /// <summary>Null until the scene is loaded.</summary>
    public Module? Module { get; private set; }

    public bool IsLoaded { get; private set; }

    public Scene? Scene { get; private set; }

    /// <summary>Fails when the scene cannot be read or has no module. The callback comes once the scene's spawners have spawned.</summary>
    public IEnumerator<Wait> Load(Vector3 position, Action<ModuleLoader, Module>? callback = null)
    {
        var load = Scenes.Add(sceneName);
        yield return load;
        Scene = load.Scene;
        foreach (var root in Scene.Roots) root.Position = position;
        Module = Scene.Roots.Select(root => root.Get<Module>()).FirstOrDefault(module => module != null);
        if (Module == null) throw new InvalidOperationException($"The scene \"{sceneName}\" has no module on a root object.");
        Module.Load();
        IsLoaded = true;
        yield return Wait.Frame;
        yield return Wait.Frame;
        callback?.Invoke(this, Module);
    }
}
