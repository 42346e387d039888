namespace Murrel;

/// <summary>The authored entries of a callback list.</summary>
public abstract class CallList
{
    private protected List<Call> Authored { get; } = [];

    /// <summary>Type of the value that comes with each call, or null.</summary>
    internal abstract Type? ValueType { get; }

    /// <summary>The authored entries, for content rules: what is called on whom, and with which constant.</summary>
    public IEnumerable<(EngineObject Target, string Operation, object? Constant)> Entries =>
        Authored.Select(call => (call.Target, call.Operation.Name, call.Constant));

    /// <summary>Whether an authored entry calls this operation of the target. For content rules.</summary>
    public bool Reaches(EngineObject target, string operation) =>
        Authored.Exists(call => call.Target == target && call.Operation.Name == operation);

    internal void Add(Call call) => Authored.Add(call);

    /// <summary>The same entries; those that lead into a copied tree lead into the copy. Listeners added by code stay behind.</summary>
    internal CallList CopyFor(TreeCopy copy)
    {
        var calls = (CallList)DataFields.New(GetType());
        foreach (var call in Authored)
            calls.Add(call with
            {
                Target = copy.Counterpart(call.Target)!,
                Constant = call.Constant is EngineObject x ? copy.Counterpart(x) : call.Constant,
            });
        return calls;
    }
}

/// <summary>One authored entry. Without a constant the operation gets the list's value, if it takes one.</summary>
internal readonly record struct Call(EngineObject Target, Operation Operation, bool HasConstant, object? Constant);
