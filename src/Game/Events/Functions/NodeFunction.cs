using System.Globalization;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// A graph that others call, with named inputs and outputs. Values are handed over in the function's own slots: they stay until
/// they are overwritten, and all callers share them.
/// </summary>
public class NodeFunction : NodeCanvas
{
    [Data] string _functionName = "";
    [Data] NodeFunctionConnectionDefinition[] _inputs = [];
    [Data] NodeFunctionConnectionDefinition[] _outputs = [];

    Call? _call;

    public string FunctionName => _functionName;
    public IReadOnlyList<NodeFunctionConnectionDefinition> Inputs => _inputs;
    public IReadOnlyList<NodeFunctionConnectionDefinition> Outputs => _outputs;

    public override IReadOnlyList<string> Entries => [StartNode.ID];

    /// <summary>Runs the function on behalf of a canvas, or of none.</summary>
    public virtual void Execute(NodeCanvas? invokingCanvas)
    {
        var outer = _call;
        _call = invokingCanvas == null ? Call.ByItself : new(invokingCanvas, invokingCanvas is NodeFunction caller ? caller._call : null);
        try
        {
            ExecuteNode(StartNode.ID);
        }
        finally
        {
            _call = outer;
        }
    }

    /// <summary>Runs the first node with this ID. Raises when there is none.</summary>
    public void ExecuteNode(string nodeId) => Enter(nodeId);

    /// <summary>
    /// The canvas that began the present calls; for a function that runs on its own behalf the event that the presenter shows.
    /// None when that is of another kind.
    /// </summary>
    public T? GetOriginalCanvasAs<T>() where T : NodeCanvas
    {
        NodeCanvas function = this;
        for (var call = _call; call is not null && call.Invoker != null && call.Invoker != function; call = call.From)
        {
            if (call.Invoker is not NodeFunction caller) return call.Invoker as T;
            function = caller;
        }
        return EventManager.Instance!.RuntimeEvent as T;
    }

    /// <summary>Sets every input of that name; a name that the function does not have changes nothing.</summary>
    public void SetInputValue(string name, object? value) => Set(_inputs, name, value);

    /// <summary>Sets every output of that name; a name that the function does not have changes nothing.</summary>
    public void SetOutputValue(string name, object? value) => Set(_outputs, name, value);

    /// <summary>What the first input of that name holds. Raises when there is none.</summary>
    public object? GetInputValue(string name) => Get(_inputs, name, "Function input {0} was not found in function {1}");

    /// <summary>What the first output of that name holds. Raises when there is none.</summary>
    public object? GetOutputValue(string name) => Get(_outputs, name, "Function output {0} was not found in function {1}");

    static void Set(NodeFunctionConnectionDefinition[] slots, string name, object? value)
    {
        foreach (var slot in slots)
            if (slot.ConnectionName == name) slot.RuntimeValue = value;
    }

    object? Get(NodeFunctionConnectionDefinition[] slots, string name, string error)
    {
        foreach (var slot in slots)
            if (slot.ConnectionName == name) return slot.RuntimeValue;
        throw new KeyNotFoundException(string.Format(CultureInfo.InvariantCulture, error, name, _functionName));
    }

    protected override void Forget()
    {
        base.Forget();
        foreach (var slot in _inputs) slot.RuntimeValue = null;
        foreach (var slot in _outputs) slot.RuntimeValue = null;
    }

    /// <summary>One running call: who invoked it, and in which call of its own that one was.</summary>
    sealed record Call(NodeCanvas? Invoker, Call? From)
    {
        public static readonly Call ByItself = new(null, null);
    }
}
