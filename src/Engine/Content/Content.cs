namespace Murrel;

/// <summary>The folder <c>content</c>: reads, checks and builds what stands in it.</summary>
internal sealed class Content(Engine engine)
{
    public ProgramFile Program { get; } = new();

    /// <summary>Creates, fills and enables all assets. Raises a <see cref="ContentException"/> with all faults.</summary>
    public void Load() => throw new NotImplementedException(engine.ToString());

    /// <summary>Reads everything, scenes too, without enabling or waking anything.</summary>
    public Report Check() => throw new NotImplementedException();

    /// <summary>Disables and tears down all assets in reverse order.</summary>
    public void End() => Program.GetHashCode();

    public bool HasScene(string? name) => throw new NotImplementedException();

    /// <summary>On a worker thread. Raises a <see cref="ContentException"/> when anything is wrong in the file.</summary>
    public SceneFile ReadScene(string name) => throw new NotImplementedException();

    /// <summary>Makes the objects of a scene with all their values; none belongs to a scene yet.</summary>
    public List<SceneObject> Build(SceneFile file) => throw new NotImplementedException();
}

/// <summary>A scene file that has been read and found right.</summary>
internal sealed class SceneFile;

/// <summary>What <c>program.json</c> says of the whole program.</summary>
public sealed class ProgramFile
{
    public string Company = "", Product = "", FirstScene = "";

    /// <summary>Layers of the interface, back to front.</summary>
    public List<string> CanvasLayers = [];
}

/// <summary>Content that cannot be used, with all its faults.</summary>
public sealed class ContentException(IReadOnlyList<Fault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<Fault> Faults => faults;
}
