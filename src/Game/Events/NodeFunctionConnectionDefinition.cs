namespace Ostrel.Tolvane;

/// <summary>One input or output of a function: its name, the kind of knob it has at a call, and its present value.</summary>
public sealed class NodeFunctionConnectionDefinition
{
    [Data] string _connectionName = "";
    [Data] string _connectionTypeId = IntConnection.ID;

    public string ConnectionName { get => _connectionName; set => _connectionName = value; }
    public string ConnectionTypeId { get => _connectionTypeId; set => _connectionTypeId = value; }
    public object? RuntimeValue { get; set; }

    /// <summary>The kind that the function declares for a name, else the one written beside the name.</summary>
    internal static string KindOf(IReadOnlyList<NodeFunctionConnectionDefinition>? declared, NodeFunctionConnectionDefinition named) =>
        declared?.FirstOrDefault(d => d.ConnectionName == named.ConnectionName)?.ConnectionTypeId ?? named.ConnectionTypeId;

    internal static void Check(Report report, IReadOnlyList<NodeFunctionConnectionDefinition>? declared, NodeFunctionConnectionDefinition named,
        string what, string field)
    {
        if (declared is null) report.Fault("This node works only in a function.");
        else if (!declared.Any(d => d.ConnectionName == named.ConnectionName))
            report.Fault($"The function has no {what} \"{named.ConnectionName}\".", field);
    }
}
