using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>Turns yes into no and no into yes.</summary>
[Node("Zv_NegateNode", "Negate")]
public class NegateNode : ConditionNode
{
    [Data] bool _value;

    protected override void Create()
    {
        CreateInput("Value", "Bool");
        CreateOutput("Result", "Bool");
    }

    protected override KnobValue GetValue(int output) => !GetInputValue(0, ref _value);
}

/// <summary>Whether there is nobody and nothing: no connection, no object, or a destroyed one.</summary>
[Node("Zv_IsNullNode", "Is Null Node")]
public class IsNullNode : ConditionNode
{
    protected override void Create()
    {
        CreateInput("Object", "Object");
        CreateOutput("Result", "Bool");
    }

    protected override KnobValue GetValue(int output) => GetInputValue<EngineObject>(0) == null;
}

/// <summary>Whether a list is missing or has no elements.</summary>
[Node("Zv_IsListEmptyNode", "Is List Empty")]
public class IsListEmptyNode : ConditionNode
{
    protected override void Create()
    {
        CreateInput("List", "CNE_List");
        CreateOutput("Result", "Bool");
    }

    protected override KnobValue GetValue(int output) => GetInputValue<IList>(0) is not { Count: > 0 };
}
