using Ostrel.Tolvane;

namespace Threnwick;

/// <summary>A place on a node where connections begin or end.</summary>
public abstract class NodeKnob(Node body, string name, string typeID)
{
    /// <summary>The node that the knob belongs to.</summary>
    public Node body { get; } = body;
    public string Name { get; } = name;

    /// <summary>Identifier of the knob's kind, such as "Flow" or "Int". Compared exactly.</summary>
    public string typeID { get; } = typeID;
    public bool IsFlow { get; } = typeID == FlowConnection.ID;

    /// <summary>What evaluation goes by; the reader sets it together with the connection.</summary>
    public bool isConnected { get; set; }
}

/// <summary>An input that one output may feed.</summary>
public class NodeInput(Node body, string name, string typeID) : NodeKnob(body, name, typeID)
{
    public NodeOutput? connection { get; set; }

    /// <summary>The node can only fail while nothing is connected here and <see cref="FieldInstead"/> holds nothing.</summary>
    public bool IsNeeded { get; private set; }

    /// <summary>The field of the node that serves without a connection, if there is one.</summary>
    public string? FieldInstead { get; private set; }

    /// <summary>For the content check: the node cannot do without this value.</summary>
    public NodeInput Needed(string? fieldInstead = null)
    {
        IsNeeded = true;
        FieldInstead = fieldInstead;
        return this;
    }

    /// <summary>The node that feeds the input and the number of its output, so that a pull searches nothing.</summary>
    public TolvaneNode? Source { get; private set; }
    public int SourceOutput { get; private set; }

    /// <summary>The node that feeds this input. Raises when it is of another kind.</summary>
    public virtual T? GetCustomNodeAcrossConnection<T>() where T : Node => (T?)connection?.body;

    internal virtual void Connect(NodeOutput output)
    {
        connection = output;
        Follow(output);
    }

    protected void Follow(NodeOutput output)
    {
        isConnected = true;
        Source = (TolvaneNode)output.body;
        SourceOutput = output.body.Outputs.IndexOf(output);
    }
}

/// <summary>An input that any number of outputs may lead to. A pull follows the first.</summary>
public sealed class NodeMultiInput(Node body, string name, string typeID) : NodeInput(body, name, typeID)
{
    public List<NodeOutput> connections { get; } = [];

    public override T? GetCustomNodeAcrossConnection<T>() where T : class => connections.Count > 0 ? (T)connections[0].body : null;

    internal override void Connect(NodeOutput output)
    {
        connections.Add(output);
        if (connections.Count == 1) Follow(output);
    }
}

/// <summary>An output. A flow leads to one input, a value to any number.</summary>
public sealed class NodeOutput(Node body, string name, string typeID) : NodeKnob(body, name, typeID)
{
    public List<NodeInput> connections { get; } = [];

    /// <summary>It is declared as a whole number, but may lead to floats as well.</summary>
    public bool GivesFloats { get; set; }

    /// <summary>The node behind the first connection. Raises when it is of another kind.</summary>
    public T? GetCustomNodeAcrossConnection<T>() where T : Node => connections.Count > 0 ? (T)connections[0].body : null;

    /// <summary>Joins both sides.</summary>
    internal void Connect(NodeInput input)
    {
        connections.Add(input);
        isConnected = true;
        input.Connect(this);
    }
}
