using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>One input or output of a function: its name, the kind of knob it has at a call, and its present value.</summary>
public sealed class NodeFunctionConnectionDefinition
{
    [Data] string _connectionName = "";
    [Data] string _connectionTypeId = IntConnection.ID;

    public string ConnectionName { get => _connectionName; set => _connectionName = value; }
    public string ConnectionTypeId { get => _connectionTypeId; set => _connectionTypeId = value; }
    public object? RuntimeValue { get; set; }

    /// <summary>For a node inside a function, which only names a value: the kind that the function declares for it.</summary>
    internal string KindIn(NodeCanvas canvas, Func<NodeFunction, IReadOnlyList<NodeFunctionConnectionDefinition>> declared) =>
        Declared(canvas, declared)?.ConnectionTypeId ?? _connectionTypeId;

    internal void Check(Report report, NodeCanvas canvas, Func<NodeFunction, IReadOnlyList<NodeFunctionConnectionDefinition>> declared,
        string what, string field)
    {
        if (canvas is not NodeFunction) report.Fault("This node works only in a function.");
        else if (Declared(canvas, declared) is null) report.Fault($"The function has no {what} \"{_connectionName}\".", field);
    }

    NodeFunctionConnectionDefinition? Declared(NodeCanvas canvas,
        Func<NodeFunction, IReadOnlyList<NodeFunctionConnectionDefinition>> declared) =>
        canvas is NodeFunction function ? declared(function).FirstOrDefault(d => d.ConnectionName == _connectionName) : null;
}
