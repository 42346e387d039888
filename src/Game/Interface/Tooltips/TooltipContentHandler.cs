namespace Ostrel.Tolvane;

/// <summary>The filler of a tooltip panel: turns the kinds of content that it knows into the panel's text.</summary>
public abstract class TooltipContentHandler : Component
{
    TooltipsUIManager? _manager;

    /// <summary>The trigger that has shown the panel last.</summary>
    public TooltipController? ShownBy { get; internal set; }

    /// <summary>The pause menu's, for which the game's clock stands.</summary>
    public bool IsInRealTime => _manager != null && _manager.IsInRealTime;

    /// <summary>It has a text for this kind of content.</summary>
    public abstract bool Fills(TooltipContent content);

    public abstract void HandleContent(TooltipContent content);

    public void SetManager(TooltipsUIManager manager) => _manager = manager;

    protected override void Enable()
    {
        if (_manager != null) _manager.Activate(this);
    }

    /// <summary>Writes a text, then the remark that an event has left. A line break at the end adds no height.</summary>
    protected static void Write(Label? label, string text, TooltipTerm? remark = null)
    {
        if (remark != null && !remark.Term.IsEmpty) text = text.TrimEnd() + Environment.NewLine + remark.Term.Text;
        if (label != null) label.Text = text.TrimEnd();
    }
}
