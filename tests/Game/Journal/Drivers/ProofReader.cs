/*
 * Proofreads the journal while a run is played by pointer. Follow hooks Read into the run, which
 * passes it the pages as they are read. Read checks the layout of each sub-page at once, but
 * gathers texts and amounts until the last sub-page of a root page, where Compare holds them
 * against what was filed and empties both stores. The sub-pages therefore have to be read once
 * each and in order. Any difference throws through Fail, with the day in the message.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Days;

/// <summary>
/// Compares what the pages show with what was filed for them, while they are read. Every text has to be there once and in order, the
/// amounts have to add up, and nothing may overlap or leave the page.
/// </summary>
sealed partial class ProofReader(SurvivalRun run)
{
    /// <summary>
    /// Tolerance for edges, in the world units that Place returns.
    /// </summary>
    const float Slack = 0.5f;

    /// <summary>
    /// Filled across the sub-pages of one root page, and emptied by Compare.
    /// </summary>
    readonly StringBuilder _read = new();
    readonly List<string> _amounts = [];

    /// <summary>The run is played by pointer from now on, and proofread each morning.</summary>
    public static void Follow(SurvivalRun run) => (run.ByPointer, run.PageRead) = (true, new ProofReader(run).Read);

    void Read(PageController page)
    {
        if (!page.IsSubpage()) return;
        CheckPlaces(page);
        // Goal pages have their layout checked, but their wording is not compared.
        if (page.RootPage is GoalPageController) return;

        // Amounts go to their own list, as they are compared by sum and not by place. Of other
        // widgets, only the label named "Prompt" is read, if there is one.
        foreach (var widget in page.Object.GetAllBelow<JournalContentDisplayer>())
        {
            if (widget is TextIconJournalContentDisplayer) _amounts.Add(widget.Object.Get<Label>()!.Text.Trim());
            else if (widget is TextJournalContentDisplayer text) _read.AppendJoin(' ', text.TextField.Lines);
            else if (widget.Object.Child("Prompt") is var prompt && prompt != null) _read.AppendJoin(' ', prompt.Get<Label>()!.Lines);
        }
        if (page == page.RootPage.GetSubpagesList()!.Pages[^1]) Compare(page.RootPage is ReportPageController);
    }

    void Compare(bool isReport)
    {
        var filed = isReport ? run.Pages.Report : run.Pages.Action;
        string wording = string.Concat(filed.Select(entry => entry.Wording));
        // A lost game adds the reasons and, if there is one, the nearest road, whose terms are
        // filled in by a temporary TextJournalContent. The history follows after any ending. The
        // order matters, because the wording is compared as one string.
        if (isReport && PlanState.Ending is { ShouldEndGame: true, IsGameWon: false })
        {
            wording += string.Concat(Assets.Get<EndReasons>("ending/reasons").Entry.Select(text => text.Text));
            if (Assets.Get<Roads>("roads/out").Nearest is var (nearest, terms))
                wording += new TextJournalContent(nearest, 0) { Terms = [.. terms] }.Text;
        }
        if (isReport && PlanState.Ending.ShouldEndGame) wording += SimpleHistoryManager.Instance!.RenderHistoryToString();
        string shownAmounts = Sums(_amounts), filedAmounts = Sums(filed.Select(entry => entry.Name).Select(WithIcon)),
            shown = _read.ToString();
        // Emptied before the checks, so that a failure leaves nothing behind for the next page.
        _read.Clear();
        _amounts.Clear();
        if (Letters(shown) != Letters(wording)) Fail($"The pages say \"{shown}\", but \"{wording}\" was filed.");
        if (shownAmounts != filedAmounts) Fail($"The pages count {shownAmounts}, but {filedAmounts} was filed.");
    }

    void CheckPlaces(PageController page)
    {
        var sheet = Place(page.Object.Parent!);
        // The lowest edge reached so far, with y growing upwards. If one widget ends at 700, the
        // next may begin at 700.5 but not at 701.
        float free = sheet.Top;
        foreach (var widget in page.Object.Children.Where(child => child.Active))
        {
            var place = Place(widget);
            if (place.Top > free + Slack) Fail($"\"{widget.ObjectName}\" overlaps the widget above it.");
            free = place.Y;
            foreach (var part in widget.GetAllBelow<Component>().Where(one => one is Label or ChoiceCardController))
            {
                var inner = Place(part.Object);
                // Cards are stuck on askew.
                float slack = part is Label ? Slack : 6 * Canvas.Scale;
                if (inner.X < sheet.X - slack || inner.Right > sheet.Right + slack || inner.Y < sheet.Y - slack)
                    Fail($"\"{part.Object.ObjectName}\" leaves the page.");
                if (part is Label label && label.LineCount * label.LineHeight > label.Box.Height + label.LineHeight / 4)
                    Fail($"\"{label.Text}\" has more lines than its place.");
            }
        }
    }

    /// <summary>
    /// Corners 0 and 2 lie opposite each other, so they are enough to span the rectangle.
    /// </summary>
    static Rect Place(SceneObject o)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        o.Get<Box>()!.Corners(corners);
        return Rect.Between(corners[0].AsVector2(), corners[2].AsVector2());
    }

    /// <summary>A plan's name for an amount, "+1 item_water", as the page writes it.</summary>
    static string WithIcon(string name) => name.Split(' ') is [var amount, var counted] && Amount().IsMatch(name)
        ? $"{amount} {Assets.All<IItem>().Where(item => item.BaseStaticData.ItemId == counted).Select(item => item.BaseStaticData.IconTerm)
            .FirstOrDefault(new LocalizedText(counted)).Text}"
        : "";

    /// <summary>
    /// Adds up equal names with equal signs: "+1 Water" and "+2 Water" become "+Water 3". Lines
    /// that are no amounts drop out, a missing number counts as 0, and sorting makes the order of
    /// filing irrelevant.
    /// </summary>
    static string Sums(IEnumerable<string> lines) => string.Join(", ",
        lines.Select(line => Amount().Match(line)).Where(line => line.Success)
        .GroupBy(line => line.Groups[1].Value + line.Groups[3].Value, line => int.Parse("0" + line.Groups[2], CultureInfo.InvariantCulture))
        .Select(same => $"{same.Key} {same.Sum()}").Order(StringComparer.Ordinal));

    /// <summary>Without tags, icons and blanks, which line breaks take away.</summary>
    static string Letters(string text) => NoLetter().Replace(text, "");

    void Fail(string sentence) => throw new InvalidOperationException($"Day {run.Day}: {sentence}");

    [GeneratedRegex(@"^([+-]?)(\d*) (.+)$")]
    private static partial Regex Amount();

    /// <summary>
    /// Punctuation stays, so a lost comma is still noticed.
    /// </summary>
    [GeneratedRegex(@"<[^>]*>|[^\p{L}\p{N}\p{P}]")]
    private static partial Regex NoLetter();
}
