/*
 * Tests the journal's wiring in the loaded content and files a fault with the report for each gap.
 * Check does the toggles and page tabs itself, then hands the answer cards, the columns for
 * characters and the doodles to three static helpers. The helpers share no state and query the
 * report anew, so the order of the calls decides only the order of the findings.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The book's toggles do something, its pages have tabs, everybody has a column, every doodle a picture and room.</summary>
sealed class JournalRule : ContentRule
{
    const string Doodles = "doodles/", OnActionPage = "journal/vis_doodle";

    protected override void Check(Report report)
    {
        // A controller for which FileOf gives null compares as not true and is passed over.
        foreach (var controller in report.All<ToggleController>().Where(one => report.FileOf(one)?.Contains("journal/") == true))
            if (controller.Toggle == null || !controller.Toggle.Changed.Reaches(controller, nameof(controller.OnValueChange)))
                report.Fault(controller, $"The toggle's \"changed\" has to call OnValueChange of its {controller.GetType().Name}.");
        foreach (var question in report.All<YesNoChoiceJournalContentDisplayer>()) CheckAnswers(report, question);
        // The link is tested from both ends: a page that names a tab still fails when that tab's
        // AssociatedPages does not hold the page.
        foreach (var area in report.All<BasePagesDisplayController>())
            foreach (var page in area.RootPages.Where(page =>
                page.AssociatedTab == null || !page.AssociatedTab.AssociatedPages.Contains(page)))
                report.Fault(area,
                    $"No tab leads to the page \"{page.Object.ObjectName}\". The page names its tab, and the tab its pages.");

        foreach (var page in report.All<RationPageController>()) CheckColumns(report, page, page.Heads.Select(one => one.Character));
        foreach (var page in report.All<PlanExpeditionPageController>())
            CheckColumns(report, page, page.Members.Select(one => one.Character));
        foreach (var page in report.All<SendExpeditionPageController>())
            CheckColumns(report, page, page.Members.Select(one => one.Character));
        CheckDoodles(report);
    }

    /// <summary>Yes and no lie on the last two cards.</summary>
    static void CheckAnswers(Report report, YesNoChoiceJournalContentDisplayer question)
    {
        // A question without a row has no cards to judge, so it ends here without a fault.
        if (question.Row == null) return;
        const string operation = nameof(question.OnAnswered);
        // Of five cards the fourth and fifth are tested; a row with a single card has just that
        // one tested. The pattern "is var" also matches null, which lets a card without a Toggle
        // through to be reported.
        foreach (var card in question.Row.ChoiceCards.TakeLast(2))
            if (card.Object.Get<Toggle>() is var toggle && (toggle == null || !toggle.Changed.Reaches(question, operation)))
                report.Fault(question, $"The card \"{card.Object.ObjectName}\" has to call {operation}, or \"next\" stays locked.");
    }

    static void CheckColumns(Report report, PageController page, IEnumerable<Character> columns)
    {
        // Except leaves the family members that no column shows. Columns for characters outside
        // the family are ignored.
        foreach (var family in report.All<CharacterSet>().Where(set => set.AssetPath == "run/family"))
            foreach (var member in family.AllCharacters.Except(columns))
                report.Unnamed(member, $"{member.Guid} has no column on the page \"{page.Object.ObjectName}\".", about: page);
    }

    static void CheckDoodles(Report report)
    {
        // A doodle counts as drawn when the Image on the Visual's own object has a sprite; an
        // Image on a child does not help.
        var drawn = report.All<Visual>().Where(visual => visual.Object.Get<Image>() is var image && image != null && image.Sprite != null)
            .Select(visual => visual.Id).ToHashSet();
        foreach (var id in report.All<VisualId>()
            .Where(id => id.AssetPath.StartsWith(Doodles, StringComparison.Ordinal) && !drawn.Contains(id)))
            report.Unnamed(id, $"The doodle {id.Guid} has no picture in the journal.");

        // A node is judged against each heights definition separately, so an id that two of them
        // lack is reported twice, each time with the path of the one concerned.
        foreach (var heights in report.All<DoodlePageHeightsDefinitions>())
            foreach (var node in report.All<ShowVisualNode>())
                if (node.VisualsData != null && node.VisualsData.AssetPath == OnActionPage
                    && node.VisualId != null && !heights.VisualIds.Contains(node.VisualId))
                    report.Fault(node, $"{node.VisualId.Guid} has no share of the page in {heights.AssetPath}, so it may lie on the text.");
    }
}
