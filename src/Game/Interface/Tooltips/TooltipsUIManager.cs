namespace Ostrel.Tolvane;

/// <summary>The parent of a screen's tooltip panels. At most one of them is visible.</summary>
public class TooltipsUIManager : Component
{
    protected readonly List<TooltipContentHandler> _handlers = [];

    /// <summary>For a screen that is open while the game's clock stands.</summary>
    [Data] bool _realTime;

    public bool IsInRealTime => _realTime;

    public void Register(TooltipContentHandler handler) => _handlers.Add(handler);

    /// <summary>Hides all panels but this one.</summary>
    public void Activate(TooltipContentHandler? handler)
    {
        foreach (var other in _handlers)
            if (other != null && other != handler) other.Object.Active = false;
    }

    /// <summary>Gives each trigger in a part of the screen that has no panel the one for its kind of content.</summary>
    public void Serve(SceneObject part)
    {
        foreach (var (trigger, content) in Unserved(part))
        {
            trigger.SetTooltipRect(PanelFor(content));
            if (trigger.Panel == null) Log.Error(NoPanelFor(content), trigger);
        }
    }

    /// <summary>Tells which triggers in a part of the screen would get no panel.</summary>
    public void Check(Report report, SceneObject part)
    {
        foreach (var (trigger, content) in Unserved(part))
            if (PanelFor(content) == null) report.Fault(trigger, NoPanelFor(content));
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

    static IEnumerable<(TooltipController, TooltipContent)> Unserved(SceneObject part) =>
        part.GetAllBelow<TooltipController>(inactive: true).Where(trigger => trigger.Panel == null)
            .Select(trigger => (trigger, trigger.Content!)).Where(pair => pair.Item2 != null);

    Box? PanelFor(TooltipContent content)
    {
        var panel = Object.Children.FirstOrDefault(child =>
            child.Get<TooltipContentHandler>() is var filler && filler != null && filler.Fills(content));
        return panel == null ? null : panel.Get<Box>();
    }

    static string NoPanelFor(TooltipContent content) => $"No tooltip panel of this screen can show {content.GetType().Name}.";
}
