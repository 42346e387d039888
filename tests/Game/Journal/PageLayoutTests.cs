/*
 * Checks how the contents of a journal page are spread over sub-pages. File turns a short notation
 * into contents and puts them into a list of the Presenter, Shell.RenderPages lays them out, and
 * Describe turns the resulting widgets back into the same notation for comparison. Other tests
 * cover contents that fail or are too large, the daily doodle, the lock on the button for the next
 * page and a long history. Rendering uses up what was filed, so contents must be filed again
 * before each rendering.
 */
using MurrelKovrel.Tests.Events.Plans;
using static MurrelKovrel.Tests.Survival.Shelter;

namespace MurrelKovrel.Tests.Days;

public class PageLayoutTests
{
    static MurrelEventManager Presenter => (MurrelEventManager)EventManager.Instance!;

    /// <summary>
    /// A number is a text of so many lines, with "g" in the group of the cat, with "h" kept whole like the history; "+2w" and "-1s" are
    /// amounts of water and soup; "p" is a picture and "?" a question. Widgets come back in the same words, sub-pages parted by bars, a
    /// continuation behind "..".
    /// </summary>
    static readonly (string Filed, string Shown)[] Layouts =
    [
        ("", "No remarks."),
        ("1 -2s +1w -1s 1 -1s", "1 [-3s +1w] 1 [-1s]"),
        ("-2s +1w -1s 1 -1s", "1 [-4s +1w]"),
        ("1 1s 1s +0w", "1 [1s 1s +w]"),
        ("2g 1g 1", "3 1"),
        ("10 4", "10 4"),
        ("11 4", "11 | 4"),
        ("10 5", "10 4 | ..1"),
        ("14 6", "14 | 6"),
        ("3 40", "3 11 | ..14 | ..14 | ..1"),
        ("13g 3g 2g", "14 | ..4"),
        ("9 5h", "9 5"),
        ("10 5h", "10 | 5"),
        ("3 40h", "3 | 14 | ..14 | ..12"),
        ("13 +1w -1s", "13 | [+1w -1s]"),
        ("12 +1w -1w +1s -1s 1s", "12 [+1w -1w +1s] | [-1s 1s]"),
        ("10 p", "10 | p"),
        ("6 ?", "6 ?400"),
        ("9 ?", "9 | ?700"),
    ];

    /// <summary>
    /// A sub-page holds 14 lines. "10 5" leaves room for 4, so the text is split into 4 and 1,
    /// whereas "11 4" leaves only 3 and the text moves as a whole. Equal amounts with the same sign
    /// between two texts are added up: -2s and -1s become -3s. A row has room for three amounts. A
    /// question takes the height that is left: with 6 lines used, 8 lines of 50 make 400.
    /// </summary>
    [Fact]
    public void Contents_fill_one_sub_page_after_the_other()
    {
        using var run = SurvivalRun.New("item_water 2");
        foreach (var (filed, shown) in Layouts)
        {
            File(Presenter.ReportContents, filed);
            Book.Shell.RenderPages();
            // The notation is on both sides of the comparison only so that a failure names the
            // layout it came from.
            Assert.Equal((filed, shown), (filed, Describe(Book.Page<ReportPageController>())));
            Assert.Empty(Presenter.ReportContents.GetSortedJournalContents());
        }
    }

    [Fact]
    public void What_cannot_be_split_stays_where_it_is_alone_and_what_fails_is_left_out()
    {
        // The picture grows to 900, more than the 700 of a whole sub-page, and amounts get a
        // template whose Blot throws on being filled.
        using var run = SurvivalRun.New("item_water 2", files: Changed(
            ("templates/journal/entries/picture.json", "250", "900"),
            ("assets/journal.json", "\"_type\": \"TEXT_ICON\", \"_displayer\": \"journal/entries/amount\"",
                "\"_type\": \"TEXT_ICON\", \"_displayer\": \"blot\"")).Append(
            ("templates/blot.json", """{ "components": [{ "type": "Box" }, { "type": "Cell" }, { "type": "Blot" }] }""")));
        File(Presenter.ReportContents, "1 p 1 +1w 2");
        Book.Shell.RenderPages();
        run.Game.ExpectError("of the kind TEXT_ICON cannot be shown");
        // The oversized picture has a sub-page to itself. The failed amount leaves no gap, and the
        // texts around it share the last one.
        Assert.Equal("1 | p | 1 2", Describe(Book.Page<ReportPageController>()));
        // The day is ended with the pointer, which shows that the failure has not blocked the
        // book.
        run.ByPointer = true;
        run.EndDay();
        Assert.Equal(2, run.Day);
    }

    [Fact]
    public void The_small_doodle_is_never_that_of_the_day_before()
    {
        // A chance of 100 instead of 60 brings a doodle on each day, so two days in a row can be
        // compared.
        using var run = SurvivalRun.New("item_water 2", files: Changed(
            ("templates/journal/pages/report.json", "\"_chanceToShowDoodle\": 60", "\"_chanceToShowDoodle\": 100")));
        var shown = Assets.Get<VisualsData>("journal/vis_small_doodle").RuntimeData;
        for (int day = 0; day < 40; day++)
        {
            var before = shown.VisualToDisplay;
            Assets.Get<SurvivalData>("run/day").CurrentDay++;
            Book.Shell.RenderPages();
            Assert.NotSame(before, shown.VisualToDisplay);
        }
    }

    [Fact]
    public void An_open_question_locks_next_only_beside_its_cards_and_only_today()
    {
        using var run = SurvivalRun.New("item_water 2");
        // Twelve lines leave too little room for the cards, so the question lands on the second
        // sub-page.
        File(Presenter.ActionContents, "12 ?");
        Book.Shell.RenderPages();
        run.Book.TurnTo<ActionPageController>();
        run.Book.Turn(Book.Next);
        // The button is locked beside the cards and free again one sub-page earlier, so the player
        // can still leaf through the text.
        Assert.False(Book.Next.Interactable);
        run.Book.Turn(Book.Previous);
        Assert.True(Book.Next.Interactable);

        // The question was used up by the first rendering. The second finds none, and the day
        // counts as resolved.
        Book.Shell.RenderPages();
        Assert.True(Assets.Get<SurvivalData>("run/day").DailyEventResolved);
    }

    [Fact]
    public void A_long_history_loses_no_word()
    {
        using var run = SurvivalRun.New("item_water 2");
        // Two different texts alternate, with every third day taking the first, so the entries do
        // not all have the same length.
        for (int day = 1; day <= 40; day++)
            SimpleHistoryManager.Instance!.AddEntry(new(day % 3 == 0 ? "evt_drip/drip" : "Journal/note_4"), day, false);
        // The captain's death brings on the ending, whose report carries the history. Follow is
        // called before the day ends so that the proofreader is there when the pages are made.
        run.Given("dad status_dead");
        ProofReader.Follow(run);
        run.EndDay();
        Assert.True(PlanState.Ending.ShouldEndGame);
        Assert.True(Book.Days.DisplayablePages.Count > 5);

        // A day is never divided.
        foreach (var page in Book.Page<ReportPageController>().GetSubpagesList()!.Pages.Skip(1))
            Assert.StartsWith("Day ", page.Object.GetBelow<TextJournalContentDisplayer>(inactive: true)!.TextField.Lines[0], StringComparison.Ordinal);
    }

    static void File(JournalContentsList page, string contents)
    {
        // The order of the cases matters: single signs come first, then words ending in w or s,
        // and whatever is left must be a number with an optional g or h. In "+2w" the sign is the
        // first character and the amount the one before the last, so amounts have a single digit.
        foreach (string word in contents.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            page.AddJournalContent(word switch
            {
                "?" => new YesNoChoiceJournalContent(),
                "p" => new SpriteJournalContent(ContentManager.GetSprite("item_food_journal"), ESpriteAlign.CENTER, 0),
                [.., 'w' or 's'] => new TextIconJournalContent(new(word[^1] == 'w' ? "item_water/icon" : "item_food/icon"), word[^2] - '0',
                    word[0] switch
                    {
                        '+' => ETextIconContentType.ADDITION,
                        '-' => ETextIconContentType.SUBTRACTION,
                        _ => ETextIconContentType.NONE
                    }, 0),
                _ => new TextJournalContent(
                    string.Join('\n', Enumerable.Repeat("A line.", int.Parse(word.TrimEnd('g', 'h'), provider: null))), 0)
                {
                    IsKeptWhole = word[^1] == 'h',
                    GroupId = word[^1] == 'g' ? Assets.Get<TextJournalGroupId>("journal/group_cat") : null,
                },
            });
    }

    /// <summary>
    /// Inactive children are skipped, since a page may keep widgets that it does not show.
    /// </summary>
    static string Describe(PageController holder) => string.Join(" | ", holder.GetSubpagesList()!.Pages
        .Select(page => string.Join(' ', page.Object.Children.Where(child => child.Active).Select(Describe))));

    /// <summary>
    /// A text whose dash is hidden continues the one before and gets "..". A widget without a
    /// displayer is either a row, whose children are described in turn, or a single amount with its
    /// icon written as a letter.
    /// </summary>
    static string Describe(SceneObject widget) => widget.Get<JournalContentDisplayer>() switch
    {
        TextJournalContentDisplayer text => (widget.Child("Dash")!.Active ? "" : "..") + text.LinesAmount,
        SpriteJournalContentDisplayer => "p",
        ChoiceJournalContentDisplayer choice => $"?{choice.Box.Height}",
        _ when widget.Get<Flow>() != null => $"[{string.Join(' ', widget.Children.Select(Describe))}]",
        _ => widget.Get<Label>()!.Text.Replace(" <icon=item_water_journal> ", "w").Replace(" <icon=item_food_journal> ", "s"),
    };
}

/// <summary>A widget that always fails.</summary>
public sealed class Blot : JournalContentDisplayer
{
    /// <summary>
    /// Stands in for the amount widget above and makes one content fail while the rest of the page
    /// is being built.
    /// </summary>
    public override void SetContentData(JournalContent content) => throw new InvalidOperationException("The pen has leaked.");
}
