namespace Ostrel.MurrelKovrel;

// Whether a question fits its sub-page, known without laying it out.
public sealed partial class EventsRendererController
{
    public float LineHeight => Lines.LineHeight;

    /// <summary>The height that cards leave on their sub-page for what stands above them.</summary>
    public float RoomAboveCards => _maxPageHeight - Enum.GetValues<EJournalContentType>()
        .Select(_contentsDisplayers.GetContentDisplayer).OfType<ChoiceJournalContentDisplayer>().Max(cards => cards.LayoutElement.MinHeight);

    /// <summary>The height that a paragraph takes here.</summary>
    /// <param name="isFirst">It stands at the top of the list, and needs no room above.</param>
    public float HeightOf(string text, bool isFirst) => (isFirst ? 0 : Lines.TextMargin)
        + ((TextJournalContentDisplayer)_contentsDisplayers.GetContentDisplayer(EJournalContentType.TEXT)!)
            .HeightOf(text, _pageHolder.Get<Box>()!.Width);

    /// <summary>The height that a run of amount lines takes here, as long as they stand side by side.</summary>
    public float HeightOfAmounts => _contentsDisplayers.GetContentDisplayer(EJournalContentType.TEXT_ICON)!.LayoutElement.MinHeight;
}
