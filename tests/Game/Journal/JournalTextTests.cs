/*
 * Exercises how journal contents get onto the pages of the shared presenter, GraphGame.Presenter.
 * One test runs display nodes in a graph, one calls AddJournalContent directly with two kinds of
 * canvas, and one loads a scene that brings a second presenter. The results are read back through
 * GetSortedJournalContents of ActionContents and ReportContents. The phase of the running event
 * has to be set before a node runs, because it decides which list receives the text.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

public class JournalTextTests
{
    const string Texts = """{ "test/plain": "Nothing happened.", "test/away": "{[EXPEDITION_CHARACTER_NAME]} has gone." }""";

    [Fact]
    public void A_text_goes_to_the_page_of_its_phase_with_what_fills_it()
    {
        // Two value nodes feed "away": "two" gives its priority and "who" turns a character into
        // the one who fills the placeholder. "plain" has neither input nor a way on, so each run
        // that reaches it ends in an exception after the text has been filed.
        using var graph = GraphGame.Nodes("""
            { "id": "two", "type": "IntNode", "_value": -5, "to": "away" },
            { "id": "who", "type": "CastToCharacterNode", "to": "away" },
            { "id": "away", "type": "DisplayTextNodeV3", "_text": "test/away", "_character": "crew/mom", "_item": "items/item_radio",
              "to": "plain" },
            { "id": "plain", "type": "DisplayTextNodeV3", "_text": "test/plain" }
            """, files: ("texts/English/test.json", Texts));
        GraphGame.Traveller = GraphGame.Get<Character>("crew/dad");
        var day = GraphGame.Get<SurvivalEvent>("test");

        day.CurrentPhase = ETolvaneEventPhase.ACTION;
        // The text is there before its missing way on is noticed.
        Assert.IsType<NodeOutputNotFoundException>(Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("away")).InnerException);
        // "away" ran first but stands second, since its priority of -5 puts it behind "plain".
        var filed = GraphGame.Presenter.ActionContents.GetSortedJournalContents();
        var away = (TextJournalContent)filed[1];
        Assert.Equal(("test/away", -5, "dad", ETolvaneEventPhase.ACTION),
            (away.Term.Term, away.DisplayPriority, away.ExpeditionCharacter!.ID, away.EventPhase));
        Assert.Null(away.Characters);
        Assert.Equal("item_radio", Assert.Single(away.Items!)!.BaseStaticData.ItemId);
        var plain = (TextJournalContent)filed[0];
        Assert.Null(plain.ExpeditionCharacter);
        Assert.Null(plain.LocalVariablesInts);

        // In PREPARE the same node adds nothing to either list: the two action texts remain and
        // the report stays empty until the phase is REPORT.
        day.CurrentPhase = ETolvaneEventPhase.PREPARE;
        Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("plain"));
        Assert.Equal((2, 0), (GraphGame.Presenter.ActionContents.GetSortedJournalContents().Count,
            GraphGame.Presenter.ReportContents.GetSortedJournalContents().Count));
        day.CurrentPhase = ETolvaneEventPhase.REPORT;
        Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("plain"));
        Assert.Single(GraphGame.Presenter.ReportContents.GetSortedJournalContents());
    }

    [Fact]
    public void A_goal_reports_and_an_ending_has_no_page()
    {
        using var graph = GraphGame.AtHome("");
        var text = new TextJournalContent("", 0);
        // A Goal has no phase to go by, so its text is filed in the report and stamped REPORT by
        // the call.
        MurrelEventManager.AddJournalContent(new Goal(), text);
        Assert.Equal((text, ETolvaneEventPhase.REPORT),
            (GraphGame.Presenter.ReportContents.GetSortedJournalContents().Single(), text.EventPhase));
        Assert.Equal("This canvas type can only be executed from canvases that derive from TolvaneEvent or NodeFunctions",
            Assert.Throws<InvalidOperationException>(() => MurrelEventManager.AddJournalContent(new EndGameCanvas(), text)).Message);
    }

    [Fact]
    public void A_second_presenter_leaves_again()
    {
        using var run = Days.SurvivalRun.New(files:
            [("scenes/Second.json", $$"""{ "objects": [{ "name": "Second", "components": [ {{Stage.Journal}} ] }] }""")]);
        var first = GraphGame.Presenter;
        // Counts the listeners whose delegate belongs to a MurrelEventManager. A second presenter
        // that went without unsubscribing would raise this number above 3.
        int Duties() => GraphGame.Get<EndOfDayListenerList>("run/end_of_day").Listeners.Count(one =>
            one is EndOfDayListener { Listener.Target: MurrelEventManager } or DayStartedListener { Listener.Target: MurrelEventManager });
        int before = Duties();
        Scenes.Add("Second");
        // After two ticks the second presenter has gone again together with its listeners, and the
        // first is still the one in use.
        Engine.Current.Tick(0.1);
        Engine.Current.Tick(0.1);
        Assert.Equal((3, 3, 1), (before, Duties(), Find.All<MurrelEventManager>().Count));
        Assert.Same(first, GraphGame.Presenter);
    }
}
