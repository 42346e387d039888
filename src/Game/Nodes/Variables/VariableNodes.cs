namespace Ostrel.Tolvane;

/// <summary>Reads a variable.</summary>
[Node("EE_GetVariableNode", "Get Variable Node")]
public class GetVariableNode : EventNode
{
    [Data(Required = true)] Variable _variable = null!;

    public Variable Variable => _variable;

    protected override void Create() => CreateOutput("Data", _variable.TypeConnection);

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => _variable.GetKnobValue();
}

/// <summary>Changes a variable and goes on. Its value output reads the variable anew at every pull.</summary>
public abstract class ChangeVariableNode : EventNode
{
    [Data(Required = true)] Variable _variable = null!;

    public Variable Variable => _variable;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
        CreateOutput("Data output", _variable.TypeConnection);
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => _variable.GetKnobValue();

    protected override void Execute()
    {
        Change();
        Continue(0);
    }

    protected abstract void Change();
}

/// <summary>Writes the connected value, or else the authored one.</summary>
[Node("EE_SetVariableNode", "Set Variable Node")]
public class SetVariableNode : ChangeVariableNode
{
    /// <summary>As written in the file until the knobs are laid, then a value of the variable's type.</summary>
    [Data] KnobValue _data;

    /// <summary>It always sets a flag to true.</summary>
    internal bool Raises => _data.Boxed is true && !Inputs[1].isConnected;

    /// <summary>The whole number that it always writes.</summary>
    internal int? Number => _data.Boxed is int number && !Inputs[1].isConnected ? number : null;

    protected override void Create()
    {
        base.Create();
        CreateInput("Data", Variable.TypeConnection);
        if (_data.Boxed is Written written) _data = Variable.Read(written);
    }

    protected override void Change() => Variable.SetValue(GetInputValue(1, _data).BoxedFor(Variable.TypeConnection));

    /// <summary>Members and items can be set to nobody and nothing, numbers and flags cannot.</summary>
    protected internal override void Check(Report report)
    {
        if (_data.Boxed is null && !Inputs[1].isConnected && Variable.GetValue() is ValueType)
            report.Fault("Write \"_data\", or connect \"Data\": there is no value for the variable.");
    }
}

/// <summary>Counts on a variable that holds a whole number.</summary>
public abstract class CountVariableNode(int step) : ChangeVariableNode
{
    protected sealed override void Change() => Variable.SetValue(unchecked((int)Variable.GetValue()! + step));

    protected internal override void Check(Report report)
    {
        if (Variable.GetVariableType != typeof(int))
            report.Fault($"Only whole numbers are counted, and {Variable.Guid} is none.", "_variable");
    }
}

/// <summary>Adds 1 to a variable.</summary>
[Node("EE_IncrementIntVariableNode", "Increment Int Variable Node")]
public class IncrementIntVariableNode() : CountVariableNode(1);

/// <summary>Takes 1 from a variable.</summary>
[Node("EE_DecrementIntVariableNode", "Decrement Int Variable Node")]
public class DecrementIntVariableNode() : CountVariableNode(-1);
