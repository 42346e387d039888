namespace Murrel;

/// <summary>One load of a scene file. Loading the same scene twice gives two of these.</summary>
public sealed class Scene
{
    readonly Dictionary<SceneObject, int> _places = new(ReferenceEqualityComparer.Instance);
    bool _placesKnown = true;

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>Between the first wake and the removal of its objects.</summary>
    public bool Loaded { get; internal set; }

    /// <summary>It has been loaded and unloaded again.</summary>
    internal bool IsGone { get; set; }

    /// <summary>The objects without parent, in order.</summary>
    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    internal void Adopt(SceneObject root)
    {
        AdoptSilently(root);
        Life.Joined([root]);
    }

    internal void AdoptSilently(SceneObject root)
    {
        root.BelongTo(this);
        if (_placesKnown) _places[root] = RootList.Count;
        RootList.Add(root);
    }

    internal void Release(SceneObject root)
    {
        _places.Remove(root);
        if (RootList.Count > 0 && ReferenceEquals(RootList[^1], root))
        {
            RootList.RemoveAt(RootList.Count - 1);
            return;
        }
        RootList.Remove(root);
        _placesKnown = false;
    }

    internal int PlaceOf(SceneObject root)
    {
        if (!_placesKnown)
        {
            _places.Clear();
            for (int i = 0; i < RootList.Count; i++) _places[RootList[i]] = i;
            _placesKnown = true;
        }
        return _places[root];
    }

    internal void PlacesChanged() => _placesKnown = false;
}
