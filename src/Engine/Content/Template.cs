namespace Murrel;

/// <summary>An object tree from a file of its own. It never wakes; scenes, other templates and code copy it.</summary>
internal sealed class Template(ContentFile file)
{
    readonly ObjectTree _tree = new(file);
    SceneObject? _root;
    bool _shaping, _filled;

    public ContentFile File => file;

    /// <summary>Its objects and components, without their values. Null when it contains itself.</summary>
    public SceneObject? Shape()
    {
        if (_root != null || _shaping) return _root;
        _shaping = true;
        _root = _tree.Shape(file.Root);
        _shaping = false;
        file.Content.Table.Add(file.Name, _root, file.Root);
        return _root;
    }

    public void Fill()
    {
        if (_filled) return;
        _filled = true;
        _tree.Fill();
    }
}
