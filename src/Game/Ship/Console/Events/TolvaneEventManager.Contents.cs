/*
 * Turns contents into widgets on the report page or in the event window, and keeps them in the
 * day's list so that a page can be drawn again. The overloads that take a canvas only look up its
 * phase; their counterparts pass a content and a way to build its widget to Show. Show places the
 * widget before it files the content, because Place raises the report count from which File
 * reckons the position. CreateStarlogPage goes back from the filed contents through the same
 * methods with recreate set, which leaves count and list as they are.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>What nodes hand over to be shown. Without a console nothing is shown; the log says so once.</summary>
public partial class TolvaneEventManager
{
    public static void DisplayTextContent(NodeCanvas? canvas, EventContentData content, bool recreate) =>
        DisplayTextContent(GetCanvasPhase(canvas), content, recreate);

    /// <summary>Whoever recreates a day's page only shows the content again; otherwise it is noted, too.</summary>
    public static void DisplayTextContent(ETolvaneEventPhase phase, EventContentData content, bool recreate) =>
        Show(phase, content, recreate, console => Text(console._textContentTemplate, content));

    public static void DisplayTopTextContent(NodeCanvas? canvas, EventContentData content, bool recreate) =>
        DisplayTopTextContent(GetCanvasPhase(canvas), content, recreate);

    public static void DisplayTopTextContent(ETolvaneEventPhase phase, EventContentData content, bool recreate) =>
        Show(phase, content, recreate, console => Text(console._topTextContentTemplate, content));

    public static void DisplaySprite(NodeCanvas? canvas, EventContentData content, bool recreate) =>
        DisplaySprite(GetCanvasPhase(canvas), content, recreate);

    public static void DisplaySprite(ETolvaneEventPhase phase, EventContentData content, bool recreate) => Show(phase, content, recreate,
        console =>
    {
        var picture = Copy(console._spriteContentTemplate);
        picture.SetSprite(content.Sprite, content.SpriteAlign);
        return picture;
    });

    public static void DisplayTextIconContent(NodeCanvas? canvas, ETextIconContentType type, float amount, Resource resource,
        bool recreate) =>
        DisplayTextIconContent(GetCanvasPhase(canvas), type, amount, resource, recreate);

    public static void DisplayTextIconContent(ETolvaneEventPhase phase, ETextIconContentType type, float amount, Resource resource,
        bool recreate) =>
        ShowAmount(phase, new(EEventContentType.TEXT_ICON, type, amount, resource), recreate, line =>
            line.SetTextAndIcon(type, amount, resource));

    public static void DisplayTextIconContent(NodeCanvas? canvas, ETextIconContentType type, float amount, IItem item, bool recreate) =>
        DisplayTextIconContent(GetCanvasPhase(canvas), type, amount, item, recreate);

    public static void DisplayTextIconContent(ETolvaneEventPhase phase, ETextIconContentType type, float amount, IItem item,
        bool recreate) =>
        ShowAmount(phase, new(EEventContentType.TEXT_ICON, type, amount, item), recreate, line => line.SetTextAndIcon(type, amount, item));

    public static void DisplayTextIconContent(NodeCanvas? canvas, bool damaged, IItem item, bool recreate) =>
        DisplayTextIconContent(GetCanvasPhase(canvas), damaged, item, recreate);

    /// <summary>
    /// The type NONE marks a line about damage instead of an amount. Recreate knows such a line by
    /// it alone, so the other overloads need a different type.
    /// </summary>
    public static void DisplayTextIconContent(ETolvaneEventPhase phase, bool damaged, IItem item, bool recreate) =>
        ShowAmount(phase, new(EEventContentType.TEXT_ICON, ETextIconContentType.NONE, damaged, item), recreate, line =>
            line.SetTextAndIcon(damaged, item));

    /// <summary>What could be chosen on a day, into its report.</summary>
    public static void DisplayChoiceSummaryContent(Sprite?[] icons, int chosen)
    {
        if (IsThere()) _instance!.Place(ETolvaneEventPhase.REPORT, _instance.Summary(icons, chosen), false);
    }

    /// <summary>Shows the report of a day anew. Today's also has contents that are no part of it.</summary>
    public static void CreateStarlogPage(int day)
    {
        if (!IsThere()) return;
        var list = _instance!.Day(day);
        // Today's list can go on with questions behind the report, so the count is cut there. With
        // a report count of 3 and 5 contents, today's page shows 3; a past day with 5 contents
        // shows all 5. The minimum keeps the loop inside a shorter list.
        int count = day == _instance._survivalData.CurrentDay
            ? Math.Min(_instance._reportLastDayCounter, list.EventContentList.Count)
            : list.EventContentList.Count;
        // Recreating files nothing, so the list does not grow under the loop. One choice is kept
        // per day, and each question of that day gets it.
        for (int i = 0; i < count; i++) _instance.Recreate(list.EventContentList[i], list.PlayerChoice);
    }

    /// <summary>
    /// Sends a stored content through the display method for its type, and to the report even when
    /// it first stood in the event window.
    /// </summary>
    void Recreate(EventContentData content, int chosen)
    {
        const ETolvaneEventPhase report = ETolvaneEventPhase.REPORT;
        var (item, resource) = (content.Item, content.Resource);
        switch (content.ContentType)
        {
            case EEventContentType.TEXT:
                DisplayTextContent(report, content, true);
                break;
            case EEventContentType.TOP_TEXT:
                DisplayTopTextContent(report, content, true);
                break;
            case EEventContentType.SPRITE:
                DisplaySprite(report, content, true);
                break;
            // Must come before the test for an item, because a line about damage carries an item,
            // too, and would be drawn with an amount.
            case EEventContentType.TEXT_ICON when content.TextIconType == ETextIconContentType.NONE:
                DisplayTextIconContent(report, content.Damaged, item!, true);
                break;
            case EEventContentType.TEXT_ICON when item != null:
                DisplayTextIconContent(report, content.TextIconType, content.Amount, item, true);
                break;
            case EEventContentType.TEXT_ICON:
                // With neither item nor resource the line is left out without an error.
                if (resource != null) DisplayTextIconContent(report, content.TextIconType, content.Amount, resource, true);
                break;
            case EEventContentType.CHOICE:
                Place(report, Summary(content.ChoiceSprites, chosen), true);
                break;
            // A new content type needs a case above, or drawing a page that holds one throws.
            default:
                throw new ArgumentOutOfRangeException(nameof(content), content.ContentType, "No page can show such a content.");
        }
    }

    static void ShowAmount(ETolvaneEventPhase phase, EventContentData content, bool recreate, Action<TextIconContent> fill) => Show(phase,
        content, recreate, console =>
    {
        var line = Copy(console._textIconContentTemplate);
        fill(line);
        return line;
    });

    static void Show(ETolvaneEventPhase phase, EventContentData content, bool recreate, Func<TolvaneEventManager, EventContent> make)
    {
        if (!IsThere()) return;
        // Only these two phases have a place on the screen. For another phase no widget is made,
        // and the content is just filed.
        if (phase is ETolvaneEventPhase.REPORT or ETolvaneEventPhase.ACTION) _instance!.Place(phase, make(_instance), recreate);
        if (!recreate) _instance!.File(phase, content);
    }

    /// <summary>The report stays in front, also when something joins it by day.</summary>
    void File(ETolvaneEventPhase phase, EventContentData content)
    {
        // In the evening the report begins behind what the day already holds; once the day has
        // changed it begins at 0. Place has already counted this content, hence the minus 1 below:
        // with First 5 and a count of 1 it goes to index 5, with First 0 and a count of 3 to index
        // 2, ahead of the day's questions. The minimum appends when the count runs past the list.
        int day = _survivalData.CurrentDay, first = day == _evening.Day ? _evening.First : 0;
        var list = Day(day);
        if (phase == ETolvaneEventPhase.REPORT)
            list.Insert(Math.Min(first + _reportLastDayCounter - 1, list.EventContentList.Count), content);
        else list.Add(content);
    }

    void Place(ETolvaneEventPhase phase, EventContent widget, bool recreate)
    {
        if (phase == ETolvaneEventPhase.ACTION)
        {
            _eventView.AddContent(widget);
            return;
        }
        // A redrawn widget was counted when it was new. Counting it again would push later reports
        // behind the day's questions.
        if (!recreate) _reportLastDayCounter++;
        _reportPanelController.AddContent(widget);
    }

    static T Text<T>(T template, EventContentData content) where T : TextContent
    {
        var widget = Copy(template);
        // The translated text has precedence. PureText is used only when the term is empty and
        // PureText is not, and it is shown as it stands, without Sentences.Begin.
        widget.SetText(!content.Text.IsEmpty || content.PureText.Length == 0 ? Sentences.Begin(content.GetTranslatedText()) : content.PureText);
        return widget;
    }

    ChoiceSummaryEventContent Summary(Sprite?[] icons, int chosen)
    {
        var summary = Copy(_choiceSummaryEventContent);
        summary.SetImages(icons, chosen);
        return summary;
    }

    static bool IsThere()
    {
        if (_instance != null) return true;
        // The flag is static, so one warning covers all callers until Begin clears it.
        if (!_toldMissing) Log.Warning("An event speaks to the console, but this scene has none. Nothing is shown.");
        _toldMissing = true;
        return false;
    }
}
