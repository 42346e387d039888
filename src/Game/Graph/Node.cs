using Ostrel.Tolvane;

namespace Threnwick;

/// <summary>
/// One step or one value of a graph. A class lays its knobs in <see cref="Create"/>, always in the same order: behaviour names
/// a knob by its place among the inputs or among the outputs.
/// </summary>
public abstract class Node
{
    NodeKind? _kind;
    NodeCanvas _parentCanvas = null!;

    /// <summary>The node's name in its file.</summary>
    internal string Id { get; set; } = "";

    /// <summary>File, line and id, for errors; empty for a node that stands in no file.</summary>
    internal string Origin { get; set; } = "";

    /// <summary>The text in the file, until the graph has been checked.</summary>
    internal Written? Written { get; set; }

    /// <summary>Every knob in order of creation.</summary>
    public List<NodeKnob> nodeKnobs { get; } = [];
    public List<NodeInput> Inputs { get; } = [];
    public List<NodeOutput> Outputs { get; } = [];

    /// <summary>Where a drawing of the graph shows the node.</summary>
    public Rect rect { get; set; }

    /// <summary>The canvas on whose behalf the node was last asked to run or to give a value; until then the one it stands on.</summary>
    public NodeCanvas ParentCanvas
    {
        get => _parentCanvas;
        // Mostly it stays the same, and asking is cheaper than writing.
        set
        {
            if (!ReferenceEquals(_parentCanvas, value)) _parentCanvas = value;
        }
    }

    /// <summary>What the class says of itself: node ID and display name.</summary>
    public NodeKind Kind => _kind ??= NodeKind.Of(GetType());

    /// <summary>Display name, as errors quote it.</summary>
    public string Name => Kind.Name;

    public string GetID() => Kind.ID;

    /// <summary>Lays the knobs. All authored fields of all assets are in, so knobs may follow from them.</summary>
    protected abstract void Create();

    /// <summary>Tests of the authored values and connections that hold for this class alone.</summary>
    protected internal virtual void Check(Report report) { }

    /// <summary>Lays one more input on a node that takes any number of values; false when it takes no more.</summary>
    protected internal virtual bool Grow() => false;

    /// <summary>Runs once when all connections of the graph are laid.</summary>
    protected internal virtual void Connected() { }

    /// <summary>A new node with the same authored fields, without connections, to the right of this one and below.</summary>
    public Node Duplicate()
    {
        var copy = DataFields.Copy(this);
        copy.ParentCanvas = ParentCanvas;
        copy.rect = new(rect.X + 20, rect.Y - 20, rect.Width, rect.Height);
        copy.LayKnobs();
        return copy;
    }

    /// <summary>Place of the node in the canvas, -1 when it is not on it.</summary>
    public int GetNodeNumber(NodeCanvas? canvas) => canvas == null ? -1 : canvas.nodes.IndexOf(this);

    internal void LayKnobs() => Create();

    protected NodeInput CreateInput(string name, string typeID) => Add(new NodeInput(this, name, typeID));

    /// <summary>An input that several outputs may lead to; every flow "In" is one.</summary>
    protected NodeMultiInput CreateMutliInput(string name, string typeID) => Add(new NodeMultiInput(this, name, typeID));

    protected NodeOutput CreateOutput(string name, string typeID)
    {
        var output = new NodeOutput(this, name, typeID);
        nodeKnobs.Add(output);
        Outputs.Add(output);
        return output;
    }

    T Add<T>(T input) where T : NodeInput
    {
        nodeKnobs.Add(input);
        Inputs.Add(input);
        return input;
    }
}
