namespace Ostrel.MurrelKovrel;

/// <summary>Joins each tooltip trigger below it to the panels of the scene, so that the journal's templates need not name any.</summary>
public sealed class JournalTooltipPanels : Component
{
    [Data] TooltipsUIManager _tooltips;

    protected override void Wake() => _tooltips.Serve(Object);

    protected override void Check(Report report)
    {
        if (_tooltips != null) _tooltips.Check(report, Object);
    }
}
