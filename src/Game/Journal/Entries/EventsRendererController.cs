namespace Ostrel.MurrelKovrel;

/// <summary>
/// Turns a list of contents into widgets on sub-pages of a fixed height, and empties the list. Its page has to be active meanwhile.
/// A content whose widget fails is logged and left out.
/// </summary>
public sealed partial class EventsRendererController : Component
{
    /// <summary>What has at least this priority stands on a sub-page of its own, and all else begins on the next one.</summary>
    const int ApartPriority = 9;

    [Data] JournalContentsList _contents;
    [Data] JournalContentsDisplayerList _contentsDisplayers;
    [Data] PageController _pageController;
    [Data] SubPageController _subPageTemplate;
    [Data] Flow _textIconGroupTemplate;
    [Data] float _maxPageHeight;

    /// <summary>A text of fewer lines moves to the next sub-page whole.</summary>
    [Data] int _minimumLinesAmountEligibleForBreaking = 5;
    [Data] SceneObject _pageHolder;
    [Data] LinesDescription _linesDescriptions;
    [Data] Box? _actionChoiceTooltipTransform;

    /// <summary>What stands on the sub-page that is being filled, from the top: widgets, and the groups of amount lines.</summary>
    readonly List<Box> _placed = [];
    SubPageController _currentSubPage;
    Flow? _currentTextIconGroup;
    bool _choiceWasRendered;

    LinesDescription.LineDescription Lines => _linesDescriptions.GetLinesDescriptionForCurrentLanguage();

    /// <summary>What is laid out next.</summary>
    public JournalContentsList Contents => _contents;

    /// <summary>A row of cards was laid out.</summary>
    public bool HasChoice => _choiceWasRendered;

    /// <summary>How many lines a row of cards leaves for what stands above it on its sub-page.</summary>
    public int LinesAboveCards => (int)(_maxPageHeight - Enum.GetValues<EJournalContentType>().Select(_contentsDisplayers.GetContentDisplayer)
        .OfType<ChoiceJournalContentDisplayer>().Max(cards => cards.LayoutElement.MinHeight)) / Lines.LineHeight;

    /// <summary>How many lines a text takes on today's page.</summary>
    public int LinesOf(string text) => ((TextJournalContentDisplayer)_contentsDisplayers.GetContentDisplayer(EJournalContentType.TEXT)!)
        .TextField.LinesOf(text, Lines.ActionPageTextSize, _pageHolder.Get<Box>()!.Width);

    public void RenderContents()
    {
        (_choiceWasRendered, _currentTextIconGroup) = (false, null);
        _pageController.ClearSubpages();
        SpawnNewSubPage();

        var contents = _contents.GetSortedJournalContents();
        for (int i = 0; i < contents.Count; i++) Render(contents, i);
        if (_placed.Count == 0) _currentSubPage.ShowEmptyNote();

        Canvas.LayoutNow();
        foreach (var later in _pageController.GetSubpagesList()!.Pages.Skip(1)) later.Object.Active = false;
        _contents.ClearJournalContentsList();
    }

    /// <summary>Whether less than this share of the last sub-page is written on. A choice, which fills the rest, does not count.</summary>
    public bool CanShowDoodleOnLastPage(float maxSpaceTakenByText) =>
        (_choiceWasRendered ? CalculateCurrentPageHeightWithoutLastElement() : CalculateCurrentPageHeight())
        < _maxPageHeight * maxSpaceTakenByText;

    public float CalculateCurrentPageHeight() => HeightOfFirst(_placed.Count);
    public float CalculateCurrentPageHeightWithoutLastElement() => HeightOfFirst(_placed.Count - 1);

    float HeightOfFirst(int count)
    {
        Canvas.LayoutNow();
        float height = 0;
        for (int i = 0; i < count; i++) height += _placed[i].Height;
        return height;
    }

    void Render(List<JournalContent> contents, int i)
    {
        var content = contents[i];
        if (i > 0 && contents[i - 1].DisplayPriority >= ApartPriority && content.DisplayPriority < ApartPriority)
        {
            SpawnNewSubPage();
            _currentTextIconGroup = null;
        }
        try
        {
            var widget = content is TextIconJournalContent ? GroupTextIconContents(contents, i) : GroupTextContents(contents, i);
            if (widget == null) widget = SpawnNewContentDisplayer(content, isFirst: i == 0);
            while (widget != null && CalculateCurrentPageHeight() > _maxPageHeight) widget = MoveContentToNextPage(content, widget);
        }
        catch (Exception e)
        {
            Log.Error($"A journal content of the kind {content.Type} cannot be shown and is left out. {e.Message}", this);
        }
    }

    void SpawnNewSubPage()
    {
        _currentSubPage = Copy(_subPageTemplate, _pageHolder);
        _pageController.AddNewSubPage(_currentSubPage);
        _placed.Clear();
    }

    JournalContentDisplayer SpawnNewContentDisplayer(JournalContent content, bool isFirst)
    {
        float room = _maxPageHeight - CalculateCurrentPageHeight();
        var widget = CopyWidget(content.Type);
        try
        {
            widget.SetContentData(content);
        }
        catch
        {
            Remove(widget.Object);
            throw;
        }
        content.Displayer = widget;

        if (widget is TextJournalContentDisplayer text && !isFirst) text.AddRoomAbove(Lines.TextMargin);
        if (widget is ChoiceJournalContentDisplayer)
        {
            widget.LayoutElement.PreferredHeight = room;
            widget.SetTooltipController(_actionChoiceTooltipTransform);
            _choiceWasRendered = true;
        }
        Place(widget);
        return widget;
    }

    JournalContentDisplayer CopyWidget(EJournalContentType kind)
    {
        var template = _contentsDisplayers.GetContentDisplayer(kind);
        return template != null
            ? Copy(template, _currentSubPage.Object)
            : throw new InvalidOperationException("There is no widget for it.");
    }

    /// <summary>Puts a widget last on the current sub-page. Amount lines gather in a group, which any other widget closes.</summary>
    void Place(JournalContentDisplayer widget)
    {
        if (widget is not TextIconJournalContentDisplayer)
        {
            _currentTextIconGroup = null;
            if (widget.Object.Parent != _currentSubPage.Object) widget.Object.SetParent(_currentSubPage.Object, keepWorldPlace: false);
            _placed.Add(widget.Box);
            return;
        }
        if (_currentTextIconGroup == null)
        {
            _currentTextIconGroup = Copy(_textIconGroupTemplate, _currentSubPage.Object);
            _placed.Add(_currentTextIconGroup.Box);
        }
        widget.Object.SetParent(_currentTextIconGroup.Object, keepWorldPlace: false);
        Pad(_currentTextIconGroup);
    }

    void Pad(Flow group) => group.Padding = group.Padding with { Bottom = Lines.TextMargin * group.Object.Children.Count };

    /// <summary>The widget of the same run of amount lines that has added this one to its own, or none.</summary>
    static TextIconJournalContentDisplayer? GroupTextIconContents(List<JournalContent> contents, int i)
    {
        for (int before = i - 1; before >= 0 && contents[before] is TextIconJournalContent; before--)
            if (contents[before].Displayer is TextIconJournalContentDisplayer line
                && line.TryToJoinNextTextIconContent((TextIconJournalContent)contents[i])) return line;
        return null;
    }

    /// <summary>The widget of the text before, when that is of the same group and has taken this one in; else none.</summary>
    JournalContentDisplayer? GroupTextContents(List<JournalContent> contents, int i)
    {
        if (i == 0 || contents[i] is not TextJournalContent content || content.GroupId == null || content.GroupId != contents[i - 1].GroupId
            || contents[i - 1].Displayer is not TextJournalContentDisplayer widget) return null;
        widget.AppendText(content, Environment.NewLine);
        widget.LayoutElement.PreferredHeight += Lines.TextMargin;
        return content.Displayer = widget;
    }

    static void Remove(SceneObject widget)
    {
        widget.Active = false;
        Destroy(widget);
    }
}
