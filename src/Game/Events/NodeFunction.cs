using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A graph that others call, with named inputs and outputs.</summary>
public class NodeFunction : NodeCanvas
{
    NodeCanvas? _invokingCanvas;

    public virtual void Execute(NodeCanvas? invokingCanvas) => _invokingCanvas = invokingCanvas;

    /// <summary>The canvas that began the calls, none when it is of another kind.</summary>
    public T? GetOriginalCanvasAs<T>() where T : NodeCanvas => _invokingCanvas as T;
}
