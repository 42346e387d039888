/*
 * Links the inside of a function graph to its caller. GetInputValueNode reads a named input from
 * the NodeFunction that holds the node, and SetOutputValueNode stores a named output there, where
 * ExecuteFunctionNode collects it after the run. Both find the kind of their port in the
 * function's definitions, and both throw when their canvas is not a function.
 */
namespace Ostrel.Tolvane;

/// <summary>Inside a function: one of the values it was called with.</summary>
[Node("EE_GetInputValueNode", "Get Input Value")]
public class GetInputValueNode : EventNode
{
    /// <summary>
    /// Shared with SetOutputValueNode, so both fail with the same text.
    /// </summary>
    internal const string NotInFunction = "Variable nodeFunction is null. Is this node somehow not added to Node Function type of canvas?";

    [Data] NodeFunctionConnectionDefinition _inputDefinition = new();

    protected override void Create() =>
        CreateOutput("Value", _inputDefinition.KindIn(ParentCanvas, f => f.Inputs));

    /// <summary>Every number gives the same value.</summary>
    protected override void RefuseOutput(int output) { }

    /// <summary>
    /// Asks the function on every read, so the answer follows whatever the function holds at that
    /// time.
    /// </summary>
    protected override KnobValue GetValue(int output) => ParentCanvas is NodeFunction function
        ? KnobValue.Of(function.GetInputValue(_inputDefinition.ConnectionName))
        : throw new InvalidOperationException(NotInFunction);

    protected internal override void Check(Report report) =>
        _inputDefinition.Check(report, ParentCanvas, f => f.Inputs, "input", nameof(_inputDefinition));
}

/// <summary>Inside a function: sets one of the values it gives back.</summary>
[Node("EE_SetOutputValueNode", "Set Output Value")]
public class SetOutputValueNode : EventNode
{
    [Data] NodeFunctionConnectionDefinition _outputDefinition = new();

    internal string Output => _outputDefinition.ConnectionName;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Value", _outputDefinition.KindIn(ParentCanvas, f => f.Outputs));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        if (ParentCanvas is not NodeFunction function) throw new InvalidOperationException(GetInputValueNode.NotInFunction);
        // The value is boxed for the type of input 1 and stored before the outputs are checked, so
        // it is set even if that check fails.
        function.SetOutputValue(_outputDefinition.ConnectionName, GetInputValue<KnobValue>(1).BoxedFor(Inputs[1].typeID));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report) =>
        _outputDefinition.Check(report, ParentCanvas, f => f.Outputs, "output", nameof(_outputDefinition));
}
