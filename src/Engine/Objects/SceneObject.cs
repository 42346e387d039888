namespace Murrel;

/// <summary>
/// A thing in a scene or a template: a place in the world, components that give it behaviour, and children that move with it.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    readonly List<Component> _components = [];
    readonly List<SceneObject> _children = [];
    SceneObject? _parent;
    Scene? _scene;
    bool _active = true;
    int _place;
    bool _placesKnown = true;

    /// <summary>Makes an object in the scene of its parent; without one in the active scene.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        ObjectName = name;
        _active = active;
        if (parent != null) Attach(parent);
        else Engine.Current.Scenes.ForNewObjects.Adopt(this);
    }

    SceneObject() { }

    /// <summary>An object that belongs to no scene yet: the stuff of templates, files and copies.</summary>
    internal static SceneObject Loose(string name, bool active = true) => new() { ObjectName = name, _active = active };

    /// <summary>One of the tags of the program, or empty.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Number of one of the program's layers.</summary>
    public int Layer { get; set; }

    /// <summary>The scene this belongs to; null for templates.</summary>
    public Scene? Scene => _parent is null ? _scene : Root._scene;

    public SceneObject Root
    {
        get
        {
            var root = this;
            while (root._parent is not null) root = root._parent;
            return root;
        }
    }

    public SceneObject? Parent => _parent;
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The object's own flag. All callbacks that follow from a change run before the assignment ends.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            Life.Update(this);
        }
    }

    /// <summary>Active together with all its ancestors, in a scene.</summary>
    public bool ActiveInScene { get; internal set; }

    /// <summary>Goes up whenever an object gets another place in the order of all objects.</summary>
    internal static int OrderVersion => _orderVersion;

    // Counted safely, because the objects of a scene are put together on a worker thread.
    static int _orderVersion;

    /// <summary>Its end, or that of an ancestor, has been asked for.</summary>
    internal bool Doomed { get; set; }

    internal bool EndRequested { get; set; }

    internal bool ShouldBeActive => _active && (_parent is null ? _scene is not null : _parent.ActiveInScene);

    internal bool ShouldBeDoomed => EndRequested || _parent is { Doomed: true };

    /// <summary>
    /// Moves this below another object, or to the top of its scene. Either the place in the world stays, or the local values do.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        // A destroyed parent is none.
        if (parent == null) parent = null;
        if (ReferenceEquals(_parent, parent)) return;
        for (var p = parent; p is not null; p = p._parent)
            if (ReferenceEquals(p, this)) throw new InvalidOperationException($"\"{ObjectName}\" cannot be moved below itself.");

        var (position, rotation, scale) = (Position, Rotation, Scale);
        var (scene, oldParent) = (Scene, _parent);
        Detach();
        if (parent is not null) AttachSilently(parent);
        else scene?.AdoptSilently(this);
        PlaceChanged();
        if (keepWorldPlace)
        {
            Scale = scale;
            Rotation = rotation;
            Position = position;
        }
        Murrel.Box.Rearranged(this, oldParent);
        Life.Update(this);
    }

    /// <summary>Place among the children of the parent, or among the roots of the scene. Setting it past the end means last.</summary>
    public int SiblingIndex
    {
        get
        {
            if (_parent is null) return _scene is null ? 0 : _scene.PlaceOf(this);
            if (!_parent._placesKnown)
            {
                for (int i = 0; i < _parent._children.Count; i++) _parent._children[i]._place = i;
                _parent._placesKnown = true;
            }
            return _place;
        }
        set
        {
            var siblings = _parent?._children ?? _scene?.RootList;
            if (siblings is null) return;
            Interlocked.Increment(ref _orderVersion);
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            if (_parent is null) _scene!.PlacesChanged();
            else _parent._placesKnown = false;
            Murrel.Box.Rearranged(this, _parent);
        }
    }

    /// <summary>Adds a component. It has woken when this returns, if the object is active.</summary>
    public T Add<T>(Action<T>? fill = null) where T : Component, new()
    {
        var component = new T();
        AddLoose(component);
        fill?.Invoke(component);
        if (Scene is not null) Life.Joined(component);
        return component;
    }

    /// <summary>Adds a component of a class known only at run time.</summary>
    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        AddLoose(component);
        if (Scene is not null) Life.Joined(component);
        return component;
    }

    /// <summary>The first component of a kind on this object: class, base class or interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in _components)
            if (c is T found && !c.Gone) return found;
        return null;
    }

    /// <summary>All of a kind on this object.</summary>
    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var c in _components)
            if (c is T t && !c.Gone) found.Add(t);
        return found;
    }

    /// <summary>The first on this object or below it, in file order. Inactive objects are passed over unless asked for.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below it, in file order.</summary>
    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool inactive) where T : class
    {
        if (!inactive && !ActiveInScene) return;
        foreach (var c in _components)
            if (c is T t && !c.Gone) found.Add(t);
        foreach (var child in _children) child.Collect(found, inactive);
    }

    /// <summary>The nearest on this object or above it; inactive ones too.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o is not null; o = o._parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A child by name, or by a path of names with slashes.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at._children.Find(c => c.ObjectName == name && !c.Gone);
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>Calls a public operation on every component of this object that has it. Nobody listening is no error.</summary>
    public void Send(string operation, object? argument = null) => Operations.Send(this, operation, argument);

    /// <summary>The rectangle this is in the interface, if it is part of it.</summary>
    internal Box? Box { get; private set; }

    /// <summary>The first component of a class on this object or below it, whether active or not.</summary>
    internal Component? FirstOf(Type type)
    {
        if (_components.Find(type.IsInstanceOfType) is { } own) return own;
        foreach (var child in _children)
            if (child.FirstOf(type) is { } found) return found;
        return null;
    }

    internal List<SceneObject> ChildList => _children;
    internal List<Component> ComponentList => _components;

    internal void AddLoose(Component component)
    {
        component.Object = this;
        component.Kind = ComponentKind.Of(component.GetType());
        if (component.ObjectName.Length == 0) component.ObjectName = ObjectName;
        _components.Add(component);
        if (component is Box box) Box = box;
    }

    /// <summary>Only for trees that have no scene yet.</summary>
    internal void AddLoose(SceneObject child) => AttachSilently(child, this);

    internal void Attach(SceneObject parent)
    {
        AttachSilently(parent);
        Life.Joined([this]);
    }

    void AttachSilently(SceneObject parent) => AttachSilently(this, parent);

    static void AttachSilently(SceneObject child, SceneObject parent)
    {
        Interlocked.Increment(ref _orderVersion);
        child._parent = parent;
        child._place = parent._children.Count;
        parent._children.Add(child);
    }

    internal void Detach()
    {
        if (_parent is not null)
        {
            _parent._children.Remove(this);
            _parent._placesKnown = false;
            _parent = null;
        }
        else if (_scene is not null)
        {
            _scene.Release(this);
            _scene = null;
        }
    }

    internal void BelongTo(Scene? scene)
    {
        Interlocked.Increment(ref _orderVersion);
        _scene = scene;
    }
}
