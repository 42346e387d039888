namespace Ostrel.Tolvane;

/// <summary>
/// The pages of the log, one for each day. What it is given goes to the page of the day that the selector shows. Earlier pages are built
/// from the presenter's records when the player leafs back to them.
/// </summary>
public sealed class ReportPanelController : StarlogPanelController
{
    public const string TEXT_ICON_GROUP_TAG = "TextIconGroup";

    [Data] SceneObject _contentHolder;
    [Data] SceneObject _dayPageTemplate, _textIconGroupTemplate;
    [Data] DayInfoController _dayInfoController;

    /// <summary>Heads a page that brings no top text of its own, with <see cref="_topTextTerm"/>.</summary>
    [Data] TopTextContent _topTextContent;
    [Data] LocalizedText _topTextTerm;

    readonly List<EventContentList> _currentContent = [];

    /// <summary>Holds the amount lines that follow each other.</summary>
    SceneObject? _currentTextIconGroup;

    public IReadOnlyList<EventContentList> Pages => _currentContent;

    /// <summary>The widget is placed at once, or merged into an earlier one and destroyed.</summary>
    public void AddContent(EventContent content)
    {
        int index = GetPageIndex(_dayInfoController.DayToDisplay);
        if (index < 0) BeginPage(content);
        else if (Merge(_currentContent[index], content)) Destroy(content.Object);
        else Append(_currentContent[index], content);
    }

    public void ClearContents()
    {
        foreach (var page in _currentContent) Destroy(page.Holder);
        _currentContent.Clear();
        _currentTextIconGroup = null;
    }

    public void SetDataAfterLoad()
    {
        _dayInfoController.UpdateDayCounter();
        _dayInfoController.SetDayTextToCurrentDay();
    }

    public void DisplayPage(int dayToDisplay, int dayToHide)
    {
        var (shown, hidden) = (GetPageIndex(dayToDisplay), GetPageIndex(dayToHide));
        if (hidden >= 0) HidePage(hidden);
        if (shown >= 0) ShowPage(shown);
        else TolvaneEventManager.CreateStarlogPage(dayToDisplay);
    }

    /// <summary>-1 when the day has no page.</summary>
    public int GetPageIndex(int day) => _currentContent.FindIndex(page => page.Day == day);

    public void ShowPage(int index) => _currentContent[index].Holder.Active = true;
    public void HidePage(int index) => _currentContent[index].Holder.Active = false;

    protected override void Check(Report report)
    {
        if (_textIconGroupTemplate != null && _textIconGroupTemplate.Tag != TEXT_ICON_GROUP_TAG)
            report.Fault($"The group of amount lines needs the tag \"{TEXT_ICON_GROUP_TAG}\".", nameof(_textIconGroupTemplate));
    }

    void BeginPage(EventContent content)
    {
        var page = new EventContentList(_dayInfoController.DayToDisplay, Copy(_dayPageTemplate, _contentHolder));
        page.Holder.ObjectName = $"Day {page.Day}";
        _currentTextIconGroup = null;
        if (content is TopTextContent) page.Add(content);
        else
        {
            var heading = Copy(_topTextContent, page.Holder);
            heading.SetText(_topTextTerm.Text);
            page.Add(heading);
        }
        // A text that follows will take this place.
        if (content is TextIconContent) page.Add(null);
        page.Add(content);
        _currentContent.Add(page);
        Place(page, content);
    }

    static bool Merge(EventContentList page, EventContent content)
    {
        if (content is not TopTextContent top)
            return content is TextIconContent line && page.GetLastContent() is TextIconContent last
                && SumDisplayAmountOfTextIconContents(last, line);
        ((TopTextContent)page.EventContents[0]!).AppendText(top.CurrentText);
        return true;
    }

    static bool SumDisplayAmountOfTextIconContents(TextIconContent last, TextIconContent current)
    {
        if (last.Type != current.Type) return false;
        float sum = last.Amount + current.Amount;
        if (current.Item != null && current.Item == last.Item) last.SetTextAndIcon(last.Type, sum, current.Item);
        else if (current.Resource != null && current.Resource == last.Resource) last.SetTextAndIcon(last.Type, sum, current.Resource);
        else return false;
        return true;
    }

    void Append(EventContentList page, EventContent content)
    {
        Place(page, content);
        // Amounts do not stand first on a page: the first text that follows goes before them.
        if (content is TextContent && page.Holder.Children is [_, var group, _] && group.Tag == TEXT_ICON_GROUP_TAG)
        {
            group.SiblingIndex = 2;
            page.Set(1, content);
        }
        page.Add(content);
    }

    void Place(EventContentList page, EventContent content)
    {
        if (content is not TextIconContent) _currentTextIconGroup = null;
        else if (_currentTextIconGroup == null) _currentTextIconGroup = Copy(_textIconGroupTemplate, page.Holder);
        content.SetParent(_currentTextIconGroup != null ? _currentTextIconGroup : page.Holder);
    }
}
