namespace Ostrel.Tolvane;

/// <summary>Joins any number of conditions and stops pulling as soon as the answer is certain. The last input is never read.</summary>
public abstract class JoinedConditionsNode(bool certain) : ConditionNode
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>One for each input: its value while nothing is connected.</summary>
    [Data] List<bool> _values = [];

    protected override void Create()
    {
        for (int i = 0; i < _values.Count; i++) CreateInput(Letter(i), "Bool");
        CreateOutput("Result", "Bool");
    }

    protected internal override bool Grow()
    {
        if (Inputs.Count + 1 >= Letters.Length) return false;
        CreateInput(Letter(Inputs.Count), "Bool");
        _values.Add(false);
        return true;
    }

    // The spare that takes the place of the last one, so that every connected input counts.
    protected internal override void Connected() => CreateInput("", "Bool");

    protected override KnobValue GetValue(int output)
    {
        for (int i = 0; i < Inputs.Count - 1; i++)
            if (GetInputValue(i, _values[i]) == certain) return certain;
        return !certain;
    }

    static string Letter(int input) => Letters[input].ToString();
}

/// <summary>True when all its conditions are; also without any.</summary>
[Node("Zv_AndNode", "And")]
public class AndNode() : JoinedConditionsNode(false);

/// <summary>True when one of its conditions is.</summary>
[Node("Zv_OrNode", "Or")]
public class OrNode() : JoinedConditionsNode(true);
