namespace Ostrel.MurrelKovrel;

/// <summary>
/// What has happened since yesterday, now and then with a doodle. On the last day it also tells why a lost run is over and how near the
/// way out was, and then the whole run. What has ended a run that was won stands alone on the first sub-page, above a drawing of it.
/// </summary>
public sealed class ReportPageController : DailyPageController
{
    /// <summary>The share of the last sub-page that may be written on above a big doodle.</summary>
    const float TextAboveBigDoodle = 0.5f;

    /// <summary>The text of an ending has -10, the history -20.</summary>
    const int LastWordPriority = -15, WayOutPriority = -16;

    [Data] EventsRendererController _eventsRendererController;
    [Data] VisualsData? _bigDoodlesData, _topDoodlesData;
    [Data] VisualId[] _bigDoodlesIds = [], _topDoodlesIds = [];
    [Data] VisualsController? _bigDoodlesVisualsController, _topDoodlesVisualsController, _endDoodlesVisualsController;

    /// <summary>In percent, for each of the two kinds.</summary>
    [Data] int _chanceToShowDoodle = 20;
    [Data] NodeFunction? _displayHistoryTextFunction;
    [Data] EndReasons? _endReasons;

    /// <summary>Has places for the cause and for who is left.</summary>
    [Data] LocalizedText _lastWord;
    [Data] Roads? _roads;
    [Data] Button? _previousPageButton;
    [Data] PagesDisplayController _pagesDisplayController;

    /// <summary>Draws the same whenever the same day is laid out again, as when the player goes on with a saved stay.</summary>
    readonly Die _chance = new();

    public override bool CanBeDisplayed() => true;

    public override void SetPageData(bool visible)
    {
        base.SetPageData(visible);
        if (_previousPageButton != null) _previousPageButton.Interactable = _pagesDisplayController.CurrentPageIndex != 0;
    }

    public void RenderPages()
    {
        if (GameEnds && !_endGameData!.RuntimeData.IsGameWon)
        {
            if (_endReasons != null) FileReason(_endReasons);
            if (_roads != null && _roads.Nearest is var (text, terms))
                _eventsRendererController.Contents.AddJournalContent(new TextJournalContent(text, WayOutPriority) { Terms = [.. terms] });
        }
        if (GameEnds && _displayHistoryTextFunction != null) FileHistory(_displayHistoryTextFunction);
        _chance.Seed(string.Concat(_eventsRendererController.Contents.GetSortedJournalContents().OfType<TextJournalContent>()
            .Select(text => text.Term.Term)));
        _eventsRendererController.RenderContents();
        SetDoodles();
        foreach (var doodles in (VisualsController?[])[_bigDoodlesVisualsController, _topDoodlesVisualsController, _endDoodlesVisualsController])
        {
            if (doodles == null) continue;
            doodles.RefreshVisualsState();
            doodles.Object.Active = false;
        }
    }

    /// <summary>Below all that the day has to tell, and above the history.</summary>
    void FileReason(EndReasons reasons)
    {
        if (reasons.Entry is { Length: > 0 } why)
            _eventsRendererController.Contents.AddJournalContent(new TextJournalContent(_lastWord, LastWordPriority) { Terms = [.. why] });
    }

    void FileHistory(NodeFunction history)
    {
        try
        {
            history.Execute(null);
        }
        catch (Exception e)
        {
            Log.Error(e, this);
        }
    }

    void SetDoodles()
    {
        var pages = GetSubpagesList()!.Pages;
        // What has come for us has the first page, and no other doodle stands there.
        int first = _endDoodlesVisualsController != null && _endDoodlesVisualsController.VisualsData!.RuntimeData.VisualToDisplay != null ? 1 : 0;
        if (first > 0) Place(_endDoodlesVisualsController, pages[0]);
        if (pages.Count - first > 1 && _eventsRendererController.CanShowDoodleOnLastPage(TextAboveBigDoodle)
            && Pick(_bigDoodlesData, _bigDoodlesIds))
            Place(_bigDoodlesVisualsController, pages[^1]);
        if (Pick(_topDoodlesData, _topDoodlesIds)) Place(_topDoodlesVisualsController, pages[_chance.Int(first, pages.Count - 1)]);
    }

    /// <summary>Odd and even days have doodles of their own, so that none comes on two days running.</summary>
    bool Pick(VisualsData? data, VisualId[] ids)
    {
        if (_chance.Int(0, 100) >= _chanceToShowDoodle || data == null) return false;
        VisualId[] todays = [.. ids.Where((_, place) => place % 2 == EndOfDayManager.Instance!.AcutalDay % 2)];
        if (todays.Length == 0) return false;
        data.RuntimeData.VisualToDisplay = todays[_chance.Int(0, todays.Length)];
        return true;
    }

    static void Place(VisualsController? doodles, PageController page)
    {
        if (doodles != null) ((SubPageController)page).SetDoodlesHolder(doodles.Object);
    }
}
