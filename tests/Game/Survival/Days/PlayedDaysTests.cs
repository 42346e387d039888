/*
 * Plays days the way a player would, through answers, rations and trips, and checks that the
 * harness refuses impossible moves and that play survives a restart or broken data. Runs are
 * continued by handing run.Saved to SurvivalRun.Continue, along with the extra asset files if the
 * first run had some. Broken cases are made by altering a graph or the saved text before it is
 * loaded; the expected error is then checked, and play has to go on.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class PlayedDaysTests
{
    [Fact]
    public void Days_take_a_few_lines()
    {
        using var run = SurvivalRun.New("item_water 2, item_rope 1");
        run.Tomorrow("evt_scratching");
        run.EndDay();

        Assert.Equal("evt_scratching/noise, yes/no", run.Action);
        run.Answer("no");
        run.Ration("item_water", "dad", "son");
        run.Send("mom", to: "dst_shop", taking: "item_rope");
        run.EndDay();

        Assert.Contains("evt_scratching/stayed", run.Report);
        using var later = SurvivalRun.Continue(run.Saved);
        // Two evenings lead from day 1 to day 3. Two rations of 0.25 turn 2 waters into 1.5, and
        // the rope is away with mom.
        later.Expect("day 3, item_water 1.5, item_rope 0, mom status_onexpedition");
    }

    /// <summary>What the journal would refuse.</summary>
    [Fact]
    public void Nobody_plays_what_the_player_cannot()
    {
        using var run = SurvivalRun.New("item_water 0.25, son status_sick, item_rope 1");
        Refused("may not go", () => run.Send("son", to: "dst_shop"));
        Refused("dad cannot get item_medkit.", () => run.Ration("item_medkit", "dad"));
        Refused("cannot be taken along", () => run.Send("mom", to: "dst_shop", taking: "item_gong"));
        // 0.25 is exactly one ration, so dad's is accepted and the refusal concerns mom.
        Refused("There is no item_water left for mom.", () => run.Ration("item_water", "dad", "mom"));
        run.Send("mom", to: "dst_shop", taking: "item_rope");
        Refused("The journal asks nothing.", () => run.Answer("item_rope"));
        run.EndDay();
        // Refused for another reason than before: she left with the evening and is no longer there
        // to be served.
        Refused("mom cannot get item_water.", () => run.Ration("item_water", "mom"));

        // Throws accepts exactly this exception type and no derived one, and the words show that
        // the move was refused for the expected reason.
        static void Refused(string words, Action play) => Assert.Contains(words, Assert.Throws<InvalidOperationException>(play).Message);
    }

    [Fact]
    public void Each_guest_comes_on_their_own_day_also_after_a_restart()
    {
        (string, string)[] files =
        [
            ("assets/party.json", """
                { "who": { "type": "GlobalCharacterVariable", "_guid": "who", "_isStatic": true }, "when": { "type": "GlobalIntVariable",
                  "_guid": "when", "_isStatic": true } }
                """),
            ("graphs/events/invitation.json", """
                { "type": "ReportEvent", "_guid": "invitation", "_saveEvent": "channels/run", "nodes": [
                    { "id": "report", "type": "OnReportNode", "to": "invite" },
                    { "id": "who", "type": "GetVariableNode", "_variable": "party/who", "to": "invite.Guest" },
                    { "id": "when", "type": "GetVariableNode", "_variable": "party/when", "to": ["invite.Min", "invite.Max"] },
                    { "id": "invite", "type": "ScheduleV3Node", "_event": "events/visit", "to": "end" } ] }
                """),
            ("graphs/events/visit.json", """
                { "type": "ReportEvent", "_guid": "visit", "_saveEvent": "channels/run", "_characterParameters": [{ "Name": "Guest" }],
                  "nodes": [
                    { "id": "report", "type": "OnReportNode", "to": "says" },
                    { "id": "guest", "type": "GetCharacterParameterNode", "_name": "Guest", "to": "name" },
                    { "id": "name", "type": "ToStringNode", "to": "says.Param 0" },
                    { "id": "says", "type": "DebugLogNode", "_textInput": "{0} came", "to": "end" } ] }
                """),
        ];
        using var run = SurvivalRun.New(files: files);
        // Both invitations read the same two variables, and the second overwrites the first. Guest
        // and day must therefore be fixed when the visit is scheduled, or mom would come twice.
        foreach (string invited in new[] { "who son, when 2", "who mom, when 3" })
        {
            run.Given(invited);
            Assets.Get<ReportEvent>("events/invitation").Run();
        }
        run.EndDay();

        using var later = SurvivalRun.Continue(run.Saved, files);
        // One evening was played before the restart, so these are evenings 2, 3 and 4. Counted
        // from the first evening, "when 2" falls on the third and "when 3" on the fourth.
        string[] came = ["", "son came", "mom came"];
        foreach (string guest in came)
        {
            // Limits the search to lines of this evening. Two guests at once would be joined into
            // one text and fail the comparison.
            int before = later.Game.Log.Count;
            later.EndDay();
            Assert.Equal(guest,
                string.Join(' ', later.Game.Log.Skip(before).Select(entry => entry.Text)
                    .Where(text => text.EndsWith(" came", StringComparison.Ordinal))));
        }
    }

    [Fact]
    public void An_expedition_that_cannot_tell_how_it_began_still_tells_how_it_ended()
    {
        // The start now passes through a log node whose parameter asks for a character called
        // Nobody. That fails before "leaves" is reached, while the branch for the return is left
        // as it was.
        using var run = SurvivalRun.New("var_shop_min 1, var_shop_max 1", files: Shelter.Changed(
            ("graphs/events/trips/exp_shop.json", "\"type\": \"OnExpeditionStartNode\", \"to\": \"leaves\" }", """
                "type": "OnExpeditionStartNode", "to": "broken" },
                { "id": "name", "type": "StringNode", "_value": "Nobody", "to": "nobody" },
                  { "id": "nobody", "type": "GetCharacterParameterNode", "to": "broken.Param 0" },
                { "id": "broken", "type": "DebugLogNode", "_textInput": "{0} leaves", "to": "leaves" }
                """)));
        run.Send("son", to: "dst_shop");
        run.EndDay();
        run.Game.ExpectError("End of day, \"ReportEvents\" 0, Scheduler: ");
        run.EndDay();
        Assert.Contains("exp_shop/queue", run.Report);
    }

    [Fact]
    public void A_damaged_schedule_begins_anew_on_the_day_that_was_saved()
    {
        using var run = SurvivalRun.New();
        run.EndDay();
        // The replacement depends on the exact text of the save: a number becomes a string that
        // cannot be read as one. The day itself must then come from elsewhere in the save, since
        // one evening later it is 3.
        using var later =
            SurvivalRun.Continue(run.Saved.Replace("\"CurrentDayNumber\":2", "\"CurrentDayNumber\":\"?\"", StringComparison.Ordinal));
        later.Game.ExpectError("SchedulerWrapper.CurrentDayNumber");
        Assert.NotEqual("none", later.Event);
        later.EndDay();
        Assert.Equal(3, later.Day);
    }
}
