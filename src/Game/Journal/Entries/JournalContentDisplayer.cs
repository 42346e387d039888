namespace Ostrel.MurrelKovrel;

/// <summary>Shows one content on a sub-page. It asks for its height through the <see cref="Cell"/> beside it.</summary>
public abstract class JournalContentDisplayer : Component
{
    public const int NO_LINES_VALUE = -1;

    [Data] TooltipController[] _tooltipControllers = [];

    public Box Box => Object.Get<Box>()!;
    public Cell LayoutElement => Object.Get<Cell>()!;
    public virtual int LinesAmount => NO_LINES_VALUE;

    /// <summary>A content of another kind is ignored.</summary>
    public abstract void SetContentData(JournalContent content);

    public void SetTooltipController(Box? panel)
    {
        if (panel == null) return;
        foreach (var trigger in _tooltipControllers) trigger.SetTooltipRect(panel);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Cell>() == null) report.Fault("A widget of the journal needs a Cell beside it.");
    }
}
