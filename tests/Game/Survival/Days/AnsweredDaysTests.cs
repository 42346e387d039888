/*
 * Plays days whose event puts a question to the player and checks what the next report makes of
 * the answer. The graph of the quiet day is replaced with one that asks, and SurvivalRun plays it.
 * Tomorrow names the event of the coming day, EndDay brings it on, Answer or Ration sets the
 * choice, and a second EndDay settles it and writes the report. Until that second EndDay a choice
 * can still be changed, and what it uses up is merely planned.
 */
using static MurrelKovrel.Tests.Survival.Shelter;

namespace MurrelKovrel.Tests.Days;

/// <summary>Questions of the day, from the morning on which they are asked to the report of the next.</summary>
public class AnsweredDaysTests
{
    /// <summary>The quiet day asks something.</summary>
    static (string, string)[] Asking(string question, string result) =>
    [
        ("graphs/events/everyday/evt_quiet_day.json", $$"""
            { "type": "SurvivalEvent", "_guid": "evt_quiet_day", "_saveEvent": "channels/run", "_endState": "ACTIVE", "nodes": [
                { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "ask" },
                { "id": "ask", {{question}}, "to": "answer" }, { "id": "report", "type": "OnReportNode", "to": "answer" },
                  { "id": "answer", {{result}} },
                { "id": "Y", "type": "DisplayPureTextNode", "_text": "Y", "to": "end" }, { "id": "N", "type": "DisplayPureTextNode",
                  "_text": "N", "to": "end" } ] }
            """),
        // This one has no wordings.
        .. Changed(("graphs/evening/wordings.json", ",\n        \"events/everyday/evt_quiet_day\"", "")),
    ];

    /// <summary>
    /// The two fragments are spliced into the graph, the first as the node that asks and the second
    /// as the node that reads the answer. Both the asking and the next report lead to that second
    /// node, so the pick decides whether the report says Y or N.
    /// </summary>
    static readonly (string,
        string)[] YesOrNo = Asking("""  "type": "DisplayYesNoNode" """,
            """ "type": "GetYesNoResultNode", "to": { "Yes": "Y", "No": "N" } """);

    static bool Resolved => The<SurvivalData>("day").DailyEventResolved;

    [Fact]
    public void Yes_stands_in_the_next_report()
    {
        using var run = SurvivalRun.New(files: YesOrNo);
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        // The question is open now, and the day counts as unresolved until it is answered.
        Assert.Equal(("yes/no", false), (run.Action, Resolved));

        // Counted beforehand so that entries already in the statistics do not matter. Single below
        // then demands that this answer added exactly one.
        int before = StatsManager.Instance!.YesNoDecisionStatsEntries.Count;
        run.Answer("yes");
        Assert.True(Resolved);
        run.EndDay();
        Assert.Contains("\"Y\"", run.Report);
        Assert.True(Assets.Get<SurvivalEvent>("events/everyday/evt_quiet_day").WasEventSuccessful);
        Assert.True(StatsManager.Instance.YesNoDecisionStatsEntries.Skip(before).Single().YesDecision);
    }

    [Fact]
    public void A_day_can_end_without_an_answer_which_is_a_no_and_does_not_trouble_the_next()
    {
        using var run = SurvivalRun.New(files: YesOrNo);
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.Answer("yes");
        // Takes the yes back, so the evening finds no answer and the report says N.
        run.Answer("none");
        // The following event asks nothing, so its day is resolved from the start and a late
        // answer to yesterday's question must throw.
        run.Tomorrow("evt_expedition_day");
        run.EndDay();
        Assert.Contains("\"N\"", run.Report);
        Assert.True(Resolved);
        // Yesterday's cards are gone with their pick.
        Assert.Contains("asks nothing", Assert.Throws<InvalidOperationException>(() => run.Answer("yes")).Message);
    }

    [Fact]
    public void The_report_of_the_last_evening_is_still_there_after_continue()
    {
        using var run = SurvivalRun.New(files: YesOrNo);
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.Answer("yes");
        run.EndDay();
        // The second run needs the same replaced graph, since the saved text holds the run and not
        // the graphs.
        using var later = SurvivalRun.Continue(run.Saved, YesOrNo);
        Assert.Equal((run.Report, run.Action), (later.Report, later.Action));
        Assert.Contains("\"Y\"", later.Report);
    }

    /// <summary>A soup on a card and rations for two come out of the same pot.</summary>
    [Fact]
    public void A_picked_soup_is_reserved_until_the_evening_and_then_used()
    {
        using var run = SurvivalRun.New("item_food 2", files: Asking(
            """ "type": "QmDisplayChooseItemNode", "_item1": "items/item_food", "_item2": "items/item_gong" """,
            """
                 "type": "GetItemResultOptionNode", "_item1": "items/item_food", "_item2": "items/item_gong",
                   "to": { "Item 1": "Y", "Item 2": "N", "Item 3": "N", "No Choice": "N" } 
                """));
        var soup = Item<ConsumableRemedium>("food").RuntimeData;
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        // Sets the pot to a known amount after the day has passed, which the sums below start
        // from.
        soup.Amount = 2;
        // The gong is on the second card, yet picking it throws. The refusal leaves the question
        // open, so the soup can be picked next.
        Assert.Contains("cannot be picked", Assert.Throws<InvalidOperationException>(() => run.Answer("item_gong")).Message);

        run.Answer("item_food");
        run.Ration("item_food", "dad", "mom");
        // The card and the two rations together plan 1.5, while the amount stays at 2. The evening
        // takes it off, leaving 0.5, and sets the plan back to 0.
        Assert.Equal(1.5f, soup.PlannedConsumption);
        run.Tomorrow("evt_expedition_day");
        run.EndDay();
        Assert.Equal((0.5f, 0f, "\"Y\""), (soup.Amount, soup.PlannedConsumption, run.Report));
    }

    [Fact]
    public void An_injury_that_the_first_aid_tin_ends_is_told_to_be_over()
    {
        using var run = SurvivalRun.New("item_medkit 1, mom status_injured");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        // The ration is given on the day after the start and takes effect at the next EndDay,
        // whose report tells that the injury is over.
        run.Ration("item_medkit", "mom");
        run.EndDay();
        Assert.Contains("sts_injured_over/walks", run.Report);
    }
}
