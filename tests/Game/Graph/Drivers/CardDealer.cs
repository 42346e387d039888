namespace MurrelKovrel.Tests.Graphs;

/// <summary>
/// Stands in for the book where there are no days: it puts the day's question on the journal's cards and empties the pages.
/// </summary>
public sealed class CardDealer : Component
{
    JournalContentDisplayer? _question;

    static EndOfDayListenerList Evening => Assets.Get<EndOfDayListenerList>("run/end_of_day");

    protected override void Wake() =>
        Evening.RegisterOnEndOfDay(Deal, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.JournalPages, this, true);

    protected override void TearDown() => Evening.UnregisterOnEndOfDay(Deal, EndOfDayListenerList.VISUALS_LAYER);

    void Deal()
    {
        if (_question != null) Destroy(_question.Object);
        var presenter = (MurrelEventManager)EventManager.Instance!;
        foreach (var content in presenter.ActionContents.GetSortedJournalContents())
        {
            var widget = Assets.Get<JournalContentsDisplayerList>("journal/widgets").GetContentDisplayer(content.Type);
            if (widget is not ChoiceJournalContentDisplayer) continue;
            _question = Copy(widget, Object);
            _question.SetContentData(content);
        }
        presenter.ReportContents.ClearJournalContentsList();
        presenter.ActionContents.ClearJournalContentsList();
    }
}
