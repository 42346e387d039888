namespace Ostrel.Tolvane;

/// <summary>The parent of a screen's tooltip panels. At most one of them is visible.</summary>
public class TooltipsUIManager : Component
{
    protected readonly List<TooltipContentHandler> _handlers = [];

    public void Register(TooltipContentHandler handler) => _handlers.Add(handler);

    /// <summary>Hides all panels but this one.</summary>
    public void Activate(TooltipContentHandler? handler)
    {
        foreach (var other in _handlers)
            if (other != null && other != handler) other.Object.Active = false;
    }

    protected override void Wake()
    {
        foreach (var child in Object.Children)
        {
            var handler = child.Get<TooltipContentHandler>();
            if (handler == null) continue;
            Register(handler);
            handler.SetManager(this);
        }
    }
}
