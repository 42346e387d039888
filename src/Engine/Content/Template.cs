namespace Murrel;

/// <summary>An object tree from a file of its own. It never wakes; scenes, other templates and code copy it.</summary>
internal sealed class Template(string name)
{
    ObjectTree? _tree;
    bool _whole;

    /// <summary>Path below the folder <c>templates</c>, without ending.</summary>
    public string Name => name;

    /// <summary>Null until it is shaped, which somebody sees who makes it contain itself.</summary>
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
