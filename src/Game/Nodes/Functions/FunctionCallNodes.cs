namespace Ostrel.Tolvane;

/// <summary>
/// Calls a function: hands over its inputs, runs it for the present event, keeps its outputs until the next call and goes on.
/// </summary>
[Node("EE_ExecuteFunctionNode", "Execute Function Node")]
public class ExecuteFunctionNode : EventNode
{
    [Data(Required = true)] NodeFunction _nodeFunction = null!;

    Dictionary<string, object?>? _outputValues;

    public NodeFunction Function => _nodeFunction;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
        if (_nodeFunction == null) return;
        foreach (var input in _nodeFunction.Inputs) CreateInput(input.ConnectionName, input.ConnectionTypeId);
        foreach (var output in _nodeFunction.Outputs) CreateOutput(output.ConnectionName, output.ConnectionTypeId);
    }

    protected override void Execute()
    {
        for (int i = 1; i < Inputs.Count; i++)
            _nodeFunction.SetInputValue(Inputs[i].Name, GetInputValue<KnobValue>(i).BoxedFor(Inputs[i].typeID));
        _nodeFunction.Execute(ParentCanvas);
        (_outputValues ??= []).Clear();
        for (int i = 1; i < Outputs.Count; i++) _outputValues.Add(Outputs[i].Name, _nodeFunction.GetOutputValue(Outputs[i].Name));
        Continue(0);
    }

    /// <summary>What the last call gave. Fails before the first.</summary>
    protected override KnobValue GetValue(int output) => _outputValues is null
        ? throw new InvalidOperationException($"The function {_nodeFunction.ObjectName} has not been called yet.")
        : KnobValue.Of(_outputValues[Outputs[output].Name]);
}

/// <summary>Calls a function that comes as a value. Nothing is handed over: the function finds what its last call left.</summary>
[Node("EE_ExecuteFunctionOnlyNode", "Execute Function Node")]
public class ExecuteFunctionOnlyNode : EventNode
{
    [Data] NodeFunction? _nodeFunction;

    public NodeFunction? Function => _nodeFunction;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Function", "NodeFunction").Needed(nameof(_nodeFunction));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Given(GetInputValue(1, ref _nodeFunction), "a function").Execute(ParentCanvas);
        Continue(0);
    }
}

/// <summary>Names a function.</summary>
[Node("EE_GetFunctionNode", "Get Function Node")]
public class GetFunctionNode : EventNode
{
    [Data] NodeFunction? _function;

    public NodeFunction? Function => _function;

    protected override void Create() => CreateOutput("Function", "NodeFunction");

    protected override KnobValue GetValue(int output) =>
        _function != null ? _function : throw new InvalidOperationException("No function provided for Get Function Node!");

    protected internal override void Check(Report report)
    {
        if (_function == null) report.Fault("This node names no function. Write \"_function\".");
    }

    public override string ToString() => _function != null ? _function.ToString() : base.ToString()!;
}

/// <summary>Hands on an object as a function. Whoever asks for a function fails here when it is something else.</summary>
[Node("Zv_CastToNodeFunction", "Cast To Node Function")]
public class CastToNodeFunctionNode : EventNode
{
    protected override void Create()
    {
        CreateInput("Object", "Object");
        CreateOutput("Node Function", "NodeFunction");
    }

    protected override KnobValue GetValue(int output) => GetInputValue<KnobValue>(0);
}
