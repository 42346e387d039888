namespace Murrel;

/// <summary>An object tree from a file of its own. It never wakes; scenes, other templates and code copy it.</summary>
internal sealed class Template(string path)
{
    ObjectTree? _tree;
    bool _whole;

    /// <summary>Its file, below the content folder.</summary>
    public string Path => path;

    public string Name { get; } = ContentFiles.NameOf(path);

    /// <summary>Null until it is shaped, so also for a template that contains itself.</summary>
    public SceneObject? Root { get; private set; }

    /// <summary>Its objects and components by their ids.</summary>
    public Dictionary<string, EngineObject> Ids { get; private set; } = [];

    /// <summary>Its values are in, and those of all that it refers to. From here on it never changes.</summary>
    public bool Whole
    {
        get => Volatile.Read(ref _whole);
        set => Volatile.Write(ref _whole, value);
    }

    /// <summary>Makes its objects and components, still without values.</summary>
    public void Shape(ContentFile file)
    {
        Ids = file.Ids;
        _tree = new(file);
        Root = _tree.Shape(file.Root);
    }

    public void Fill()
    {
        // Keeping the tree would keep the text of the file.
        var tree = _tree;
        _tree = null;
        tree?.Fill();
    }
}
