namespace Murrel;

/// <summary>An object tree from a file of its own. It never wakes; scenes, other templates and code copy it.</summary>
internal sealed class Template(ContentFile file)
{
    /// <summary>What is needed until the values are in. Keeping it would keep the text of the file.</summary>
    (ContentFile File, ObjectTree Tree)? _reading = (file, new ObjectTree(file));
    SceneObject? _root;
    bool _shaping;

    /// <summary>Its objects and components by their ids.</summary>
    public Dictionary<string, EngineObject> Ids { get; } = file.Ids;

    /// <summary>Its objects and components, at first without their values. Null when it contains itself.</summary>
    public SceneObject? Shape()
    {
        if (_root != null || _shaping || _reading is not var (file, tree)) return _root;
        _shaping = true;
        _root = tree.Shape(file.Root);
        _shaping = false;
        file.Content.Table.Add(file.Name, _root, file.Root);
        return _root;
    }

    public void Fill()
    {
        var reading = _reading;
        _reading = null;
        reading?.Tree.Fill();
    }
}
