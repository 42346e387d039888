namespace Ostrel.MurrelKovrel;

// What happens when a sub-page is too full.
public sealed partial class EventsRendererController
{
    /// <summary>
    /// Gives the widget that stands on the new sub-page, or none when this one has to stay: it is alone and cannot be split.
    /// </summary>
    JournalContentDisplayer? MoveContentToNextPage(JournalContent content, JournalContentDisplayer widget)
    {
        float overflow = CalculateCurrentPageHeight() - _maxPageHeight;
        bool movesWhole = content is TextJournalContent { IsKeptWhole: true } && _placed.Count > 1;
        if (!movesWhole && widget is TextJournalContentDisplayer text && text.LinesAmount >= _minimumLinesAmountEligibleForBreaking)
        {
            float room = MathF.Ceiling(text.Box.Height - overflow);
            if (overflow < Lines.LineHeight) room -= Lines.LineHeight - Lines.TextMargin;
            room = WithoutDividingParagraphs(text, room);
            if (room - text.TextField.Margins.Top >= Lines.LineHeight) return content.Displayer = Split(text, room);
        }

        var group = _currentTextIconGroup;
        bool sharesGroup = group != null && group.Object.Children.Count > 1;
        if (_placed.Count == 1 && !sharesGroup) return null;

        SpawnNewSubPage();
        _currentTextIconGroup = null;
        if (widget is ChoiceJournalContentDisplayer) widget.LayoutElement.PreferredHeight = _maxPageHeight;
        Place(widget);
        if (sharesGroup) Pad(group!);
        else if (group != null) Remove(group.Object);
        return widget;
    }

    /// <summary>
    /// Less room for a text of several paragraphs, such as the days of the history, so that it breaks between two of them. One that is
    /// longer than a page breaks anywhere.
    /// </summary>
    float WithoutDividingParagraphs(TextJournalContentDisplayer text, float room)
    {
        var (field, top) = (text.TextField, text.TextField.Margins.Top);
        bool hasSeveral = field.WholeParagraphs(text.LinesAmount - 1) > 0;
        int whole = field.WholeParagraphs((int)((room - top) / field.LineHeight));
        return hasSeveral && (whole > 0 || _placed.Count > 1) ? top + whole * field.LineHeight : room;
    }

    /// <summary>Leaves the text so much room, and gives the widget that goes on with it on a new sub-page.</summary>
    TextJournalContentDisplayer Split(TextJournalContentDisplayer text, float room)
    {
        SpawnNewSubPage();
        var continuation = (TextJournalContentDisplayer)CopyWidget(EJournalContentType.TEXT);
        text.LayoutElement.PreferredHeight = room;
        continuation.AttachPreviousRichText(text);
        Place(continuation);
        return continuation;
    }
}
