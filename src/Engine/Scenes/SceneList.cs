/*
 * Keeps the scenes in load order, with one more scene apart for kept objects, and decides where
 * new objects go. Enter lists a scene and wakes its roots. Leave empties scenes before it drops
 * them, and then hands the active role to the last scene that is left, or to none.
 */
namespace Murrel;

/// <summary>The loaded scenes in load order, and the objects that are kept across all loads.</summary>
internal sealed class SceneList
{
    readonly List<Scene> _loaded = [];
    readonly Scene _kept = new("") { Loaded = true };
    Scene? _active;

    /// <summary>The scene whose objects are just waking: what they make belongs there, or it would die with the loading screen.</summary>
    Scene? _waking;

    public IReadOnlyList<Scene> Loaded => _loaded;
    public event Action<Scene>? Entered;

    public Scene? Active
    {
        get => _active;
        set
        {
            if (value is not { Loaded: true })
                throw new InvalidOperationException($"The scene \"{value?.Name}\" is not loaded, so it cannot be the active one.");
            _active = value;
        }
    }

    /// <summary>
    /// A waking scene comes first, then the active one. With neither, an empty scene is made and
    /// becomes active, so the result is never null.
    /// </summary>
    public Scene ForNewObjects => _waking ?? _active ?? NewEmptyScene();

    public IEnumerable<SceneObject> Roots()
    {
        foreach (var root in _kept.RootList) yield return root;
        foreach (var scene in _loaded)
            foreach (var root in scene.RootList) yield return root;
    }

    /// <summary>The same, for work that must not allocate.</summary>
    public void CollectRoots(List<SceneObject> roots)
    {
        roots.AddRange(_kept.RootList);
        foreach (var scene in _loaded) roots.AddRange(scene.RootList);
    }

    /// <summary>
    /// The kept scene gets -1 and so comes before the first loaded one, which has 0, in the same
    /// order as in Roots.
    /// </summary>
    public int PlaceOf(Scene? scene) => scene is null || ReferenceEquals(scene, _kept) ? -1 : _loaded.IndexOf(scene);

    public void Enter(Scene scene, SceneFile file, bool replace)
    {
        // Repeated, because callbacks during Leave may make new objects and with them a new scene.
        if (replace)
            while (_loaded.Count > 0) Leave(_loaded.ToArray());

        var roots = file.Roots;
        _loaded.Add(scene);
        scene.Loaded = true;
        if (replace || _active is null) _active = scene;
        // The scene holds all its roots before the first of them is woken.
        foreach (var root in roots) scene.AdoptSilently(root);
        // Remembered, so that an Enter nested in another gives the outer scene back its place.
        var outer = _waking;
        _waking = scene;
        try
        {
            Life.Joined(roots);
        }
        finally
        {
            _waking = outer;
        }
        foreach (var listener in Delegate.EnumerateInvocationList(Entered)) Engine.Guard(() => listener(scene));
    }

    public void Leave(params Scene[] scenes)
    {
        // Again when the last callbacks have made something new there.
        while (Array.Exists(scenes, s => s.RootList.Count > 0)) Removal.Remove([.. scenes.SelectMany(s => s.RootList)]);
        foreach (var scene in scenes)
        {
            // Cleared only after the removal, so callbacks during it still find the scene loaded.
            scene.Loaded = false;
            scene.IsGone = true;
            _loaded.Remove(scene);
        }
        if (_active is { Loaded: false }) _active = _loaded.LastOrDefault();
    }

    public void Keep(SceneObject root)
    {
        if (ReferenceEquals(root.Scene, _kept)) return;
        root.Detach();
        _kept.AdoptSilently(root);
    }

    public void LeaveAll()
    {
        while (_loaded.Count > 0) Leave(_loaded.ToArray());
        Leave(_kept);
    }

    Scene NewEmptyScene()
    {
        var scene = new Scene("") { Loaded = true };
        _loaded.Add(scene);
        return _active = scene;
    }
}
