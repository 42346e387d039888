using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Base of the nodes that know for which event they run.</summary>
public abstract class EventNode : TolvaneNode
{
    /// <summary>
    /// The canvas of the event the node runs for: inside a function the event that began the calls, none when that is no event.
    /// On a goal or an ending it is that canvas, so callers test its kind.
    /// </summary>
    public NodeCanvas? ParentEvent => ParentCanvas is NodeFunction function ? function.GetOriginalCanvasAs<TolvaneEvent>() : ParentCanvas;
}
