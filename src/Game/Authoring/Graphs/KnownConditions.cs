using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A function that is being run, called by a node of a graph or of another function.</summary>
sealed record GraphCall(Node By, GraphCall? Outer)
{
    public int Depth { get; } = Outer is null ? 1 : Outer.Depth + 1;
}

/// <summary>
/// What the branches taken so far make certain, so that nobody follows a way through a graph that no run can take. A list stands for
/// whether it is empty.
/// </summary>
sealed class KnownConditions
{
    readonly Dictionary<(NodeOutput, GraphCall?), bool> _known = [];

    /// <summary>The condition that decides between the node's first output and its second; none for nodes that do not branch in two.</summary>
    public static NodeInput? Deciding(Node node) => node is IfNode or ExecuteIfListEmpty ? node.Inputs[1] : null;

    /// <summary>Whether the condition holds; null when that is open.</summary>
    public bool? Of(NodeInput condition, GraphCall? call)
    {
        var (output, within, isNegated) = Core(condition, call);
        if (output is null) return null;
        bool? holds = _known.TryGetValue((output, within), out bool known) ? known
            : output.body is JoinedConditionsNode joined ? Of(joined, within) : null;
        return holds ^ isNegated;
    }

    /// <summary>Runs something that is so only where the condition holds, or where it does not.</summary>
    public void Assume(NodeInput condition, GraphCall? call, bool holds, Action then)
    {
        var (output, within, isNegated) = Core(condition, call);
        bool isNew = output is not null && _known.TryAdd((output, within), holds ^ isNegated);
        then();
        if (isNew) _known.Remove((output!, within));
    }

    bool? Of(JoinedConditionsNode joined, GraphCall? call)
    {
        bool certain = joined is OrNode;
        bool?[] parts = [.. joined.Inputs.Where(input => input.isConnected).Select(input => Of(input, call))];
        return parts.Contains(certain) ? certain : parts.Contains(null) ? null : !certain;
    }

    /// <summary>Where the value comes from, behind negations and the doors of functions.</summary>
    static (NodeOutput? Output, GraphCall? Within, bool IsNegated) Core(NodeInput input, GraphCall? call)
    {
        for (bool isNegated = false; ;)
        {
            if (input.Source is not { } source) return (null, call, isNegated);
            if (source is NegateNode) isNegated = !isNegated;
            if (source is NegateNode or IsListEmptyNode) input = source.Inputs[0];
            else if (source is GetInputValueNode asked && call is not null && call.By.Inputs.Find(one => one.Name == asked.Input) is { } given)
                (input, call) = (given, call.Outer);
            else return (source.Outputs[input.SourceOutput], call, isNegated);
        }
    }
}
