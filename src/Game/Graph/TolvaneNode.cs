using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Base of every node that the game runs. Flow is pushed: a node does its work in <see cref="Execute"/> and ends with
/// <see cref="Continue"/>. Values are pulled: <c>GetInputValue</c> asks the node that feeds an input, which works its value out
/// anew in <see cref="GetValue"/>. <c>docs/nodes.md</c> shows how to write one.
/// </summary>
public abstract class TolvaneNode : Node
{
    /// <summary>At most one node of the class may stand on a canvas.</summary>
    public virtual bool IsSingularNode => false;

    /// <summary>What the node does when the flow reaches it.</summary>
    protected virtual void Execute() => throw new FunctionNotImplementedException("Execute", GetID());

    /// <summary>The value of an output, by its number among all outputs. Only value outputs are asked for.</summary>
    protected virtual KnobValue GetValue(int output) => throw new FunctionNotImplementedException("GetValue<T>", GetID());

    /// <summary>
    /// Answers a number that is no value output. A class with an error of its own raises it here; one that returns has
    /// <see cref="GetValue"/> asked all the same.
    /// </summary>
    protected virtual void RefuseOutput(int output) => throw new NotExistingOutputException(GetID(), output);

    /// <summary>Runs the node for a canvas. Whatever fails in it comes out as one <see cref="TolvaneNodeExecutionException"/>.</summary>
    public void ExecuteWithErrorHandling(NodeCanvas canvas)
    {
        try
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            ParentCanvas = canvas;
            Execute();
        }
        // A filter instead of catching and throwing again, which would use up the stack while an endless evaluation unwinds.
        catch (Exception e) when (e is not TolvaneNodeExecutionException)
        {
            throw Wrap(e, canvas);
        }
    }

    /// <summary>The value of an output as exactly the type asked for; fails in this node when it is of another.</summary>
    public T GetValueWithErrorHandling<T>(int output, NodeCanvas canvas) => Give<T>(output, canvas, isValue: false);

    /// <param name="isValue">The output is known to exist and to carry a value, because something is connected to it.</param>
    T Give<T>(int output, NodeCanvas canvas, bool isValue)
    {
        try
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            ParentCanvas = canvas;
            if (!isValue && ((uint)output >= (uint)Outputs.Count || Outputs[output].IsFlow) && Kind.AnswersValues) RefuseOutput(output);
            return GetValue(output).As<T>();
        }
        catch (Exception e) when (e is not TolvaneNodeExecutionException)
        {
            throw Wrap(e, canvas);
        }
    }

    /// <summary>Pulls an input into a field and returns the field. Without a connection the field keeps what it holds.</summary>
    protected T GetInputValue<T>(int input, ref T currentValue)
    {
        var knob = Inputs[input];
        if (knob.isConnected) currentValue = Pull<T>(knob);
        return currentValue;
    }

    /// <summary>Pulls an input; the type's default without a connection.</summary>
    protected T? GetInputValue<T>(int input)
    {
        var knob = Inputs[input];
        return knob.isConnected ? Pull<T>(knob) : default;
    }

    /// <summary>Pulls an input; the given value without a connection.</summary>
    protected T GetInputValue<T>(int input, T currentValue)
    {
        var knob = Inputs[input];
        return knob.isConnected ? Pull<T>(knob) : currentValue;
    }

    /// <summary>What the node works on. Fails when neither a connection nor the graph names any.</summary>
    /// <param name="kind">For the error: "an item".</param>
    protected T Given<T>([NotNull] T? thing, string kind) where T : class =>
        thing is not null && Alive(thing) ? thing : throw new InvalidOperationException($"{Name} needs {kind}, and was given none.");

    /// <summary>A manager that the node works through. Fails when the scene has none.</summary>
    protected internal static T InScene<T>(T? manager) where T : Component =>
        manager != null ? manager : throw new InvalidOperationException($"This node needs a {typeof(T).Name}, and the scene has none.");

    /// <summary>Goes on at a flow output. Fails in this node when nothing is connected there.</summary>
    protected void Continue(int output)
    {
        var next = Outputs[output].GetCustomNodeAcrossConnection<TolvaneNode>() ?? throw new NodeOutputNotFoundException(output, GetID());
        next.ExecuteWithErrorHandling(ParentCanvas);
    }

    /// <summary>Fails for the first flow output that leads nowhere, also when the flow would not go there.</summary>
    protected void CheckAreAllFlowOutputsConnected()
    {
        for (int i = 0; i < Outputs.Count; i++)
            if (!Outputs[i].isConnected && Outputs[i].IsFlow) throw new NodeOutputNotFoundException(i, GetID());
    }

    T Pull<T>(NodeInput knob) => knob.Source!.Give<T>(knob.SourceOutput, ParentCanvas, isValue: true);

    TolvaneNodeExecutionException Wrap(Exception e, NodeCanvas canvas) => new(string.Format(CultureInfo.InvariantCulture,
        "Node \"{0}\", of index \"{1}\", from event \"{2}\", has thrown an exception: \"{3}\".\nStack Trace:\n{4}\n\n",
        Name, GetNodeNumber(canvas), canvas.ObjectName, e.Message, Origin + "\n" + e.StackTrace), e);
}
