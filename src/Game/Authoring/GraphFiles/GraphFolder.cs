using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Reads <c>content/graphs</c>: each file is one canvas with its nodes and what leads from one to the other.</summary>
sealed class GraphFolder() : ContentFolder("graphs")
{
    readonly Dictionary<ContentFile, GraphFile> _graphs = [];

    [AtStart]
    static void Plug(Engine engine)
    {
        engine.Content.ReadFolder(new GraphFolder());
        // Fields whose type follows from another field: the class reads the value when it lays its knobs.
        engine.Content.ReadValues(written => KnobValue.Of(written));
    }

    protected override void Create(ContentFile file)
    {
        var canvas = file.Root.Make<NodeCanvas>();
        if (canvas == null) return;
        file.Add(canvas, file.Root);
        _graphs[file] = new(canvas, file.Root);
    }

    protected override void Fill(ContentFile file)
    {
        if (_graphs.TryGetValue(file, out var graph)) graph.Fill();
    }

    protected override void Connect(ContentFile file)
    {
        if (_graphs.Remove(file, out var graph)) graph.Connect();
    }
}
