/*
 * Maps each kind of content to the widget template that EventsRendererController copies onto a
 * sub-page and measures room by.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The widget's template for each kind of content.</summary>
public sealed class JournalContentsDisplayerList : OstrelDataAsset
{
    [Data] List<JournalContentsDisplayerListEntry> _contentsDisplayers = [];

    /// <summary>
    /// The first entry of a kind wins, so a second one for the same kind is never used. An entry
    /// without a displayer gives null, just as a missing entry does.
    /// </summary>
    public JournalContentDisplayer? GetContentDisplayer(EJournalContentType kind) =>
        _contentsDisplayers.Find(entry => entry.Type == kind) is { } found ? found.Displayer : null;

    protected override void Check(Report report)
    {
        foreach (var kind in Enum.GetValues<EJournalContentType>())
            if (GetContentDisplayer(kind) == null)
                report.Fault($"Contents of the kind {kind} have no widget.", nameof(_contentsDisplayers));
    }
}

public sealed class JournalContentsDisplayerListEntry
{
    [Data] EJournalContentType _type;
    [Data] JournalContentDisplayer? _displayer;

    public EJournalContentType Type => _type;
    public JournalContentDisplayer? Displayer => _displayer;
}
