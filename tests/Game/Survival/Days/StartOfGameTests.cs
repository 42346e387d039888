/*
 * Checks the order of steps when a survival game starts or continues, and what is left behind when
 * one is abandoned. The evidence is the log: replaced graphs, the Witness in the scene, the Seals
 * on the save channels and Show each write a line that begins with "* ", and Told collects these
 * in order. Files is laid over the content, and Prepare adds the listeners in the menu, before the
 * game is launched. The remaining tests compare day counters and follow an empty shelter back to
 * the menu.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

/// <summary>Starts among the first in the scene, and says what it finds.</summary>
public sealed class Witness : Component
{
    /// <summary>
    /// Takes the captain and the manager as present, so a start before the crew is settled would
    /// fail here instead of writing a wrong line.
    /// </summary>
    protected override void Start()
    {
        var crew = Assets.Get<CharacterList>("run/crew");
        Log.Info($"* everybody starts, the captain is {crew.GetCaptain()!.ID}, {crew.StartingCrew} came, from file "
            + $"{Find.First<SchedulerManager>()!.FromSave}");
    }
}

public class StartOfGameTests
{
    /// <summary>Tells when a channel is written.</summary>
    sealed class Seal(string channel) : ISaveable
    {
        /// <summary>
        /// Both seals can share this ID, because each is registered with a channel of its own.
        /// </summary>
        public string ID => "seal";
        public string Serialize()
        {
            // Serializing is the seal's part in writing a channel, so the place of this line in
            // the log shows when the save happens.
            Log.Info($"* {channel} is written");
            // An empty object, since the saved file has to stay readable as JSON when the test
            // splits it.
            return "{}";
        }
        public void Deserialize(string jsonData) { }
        public void Register() { }
        public void Unregister() { }
        public void ResetData() { }
    }

    /// <summary>
    /// The GUID is the path after its first slash: "events/ini_run" becomes "ini_run". Without a
    /// slash IndexOf gives -1, the cut starts at 0, and "configure" stays whole. A status graph has
    /// two exits, and both lead to the same line.
    /// </summary>
    static (string, string) Graph(string path, string type, string entry, string says) => ($"graphs/{path}.json", $$"""
        { "type": "{{type}}", "_guid": "{{path[(path.IndexOf('/') + 1)..]}}", "_saveEvent": "channels/run",
          {{(type == "SystemStatusEvent" ? "\"_characterParameters\": [{ \"Name\": \"StatusCharacter\" }]," : "")}}
          "nodes": [{ "id": "begin", "type": "{{entry}}",
            "to": {{(entry == "OnStatusNode" ? "{ \"On Expedition\": \"says\", \"Normal\": \"says\" }" : "\"says\"")}} },
              { "id": "says", "type": "DebugLogNode", "_textInput": "* {{says}}", "to": "end" }] }
        """);

    /// <summary>
    /// The deck is replaced by one that holds only the event "only", which is also what comes
    /// otherwise, so the day's event does not depend on the draw. The new run and the continued one
    /// are given the same files, so the saved names find their assets again.
    /// </summary>
    static readonly (string File, string Text)[] Files =
    [
        .. Shelter.FamilyKeepsQuiet,
        .. Shelter.Changed(
            ("assets/decks.json", "[\"decks/deck_days\", \"decks/deck_hatch\"]", "[\"draw/one\"]"),
            ("assets/decks.json", "\"_otherwise\": \"events/everyday/evt_quiet_day\"", "\"_otherwise\": \"only\""),
            ("assets/run.json", "\"events/cfg_month\", \"_initialEvent\"", "\"configure\", \"_initialEvent\""),
            ("graphs/evening/wordings.json", "\"events/statuses/sts_sick\", ", ""),
            ("scenes/Survival.json", "{ \"objects\": [", "{ \"objects\": [ { \"components\": [{ \"type\": \"Witness\" }] },"),
            ("scenes/Survival.json", "\"_isContinueAvailable\"", "\"_metagameFunction\": \"metagame\", \"_isContinueAvailable\"")),
        Graph("configure", "ReportEvent", "OnReportNode", "the kind of game is configured"),
        Graph("events/ini_run", "ReportEvent", "OnReportNode", "the run begins"),
        Graph("events/statuses/sts_sick", "SystemStatusEvent", "OnStatusNode", "somebody arrives sick"),
        ("graphs/metagame.json", """
            { "type": "NodeFunction", "_guid": "metagame", "nodes": [
                { "id": "begin", "type": "StartNode", "to": "says" }, { "id": "says", "type": "DebugLogNode",
                  "_textInput": "* what goes over all runs", "to": "end" }] }
            """),
        ("assets/draw.json", """
            { "one": { "type": "Deck", "_guid": "deck_one", "_saveEvent": "channels/run", "_deckProbability": 1,
              "_survivalEvents": [{ "_survivalEvent": "only", "_probability": 1 }] } }
            """),
        ("graphs/only.plan", ""),
        ("graphs/only.json", """
            { "type": "SurvivalEvent", "_guid": "only", "_saveEvent": "channels/run", "_endState": "DISCARDED", "nodes": [
                { "id": "prepare", "type": "OnPrepareNode", "to": "prepares" }, { "id": "prepares", "type": "DebugLogNode",
                  "_textInput": "* the day prepares", "to": "end" },
                { "id": "action", "type": "OnActionNode", "to": "asks" }, { "id": "asks", "type": "DebugLogNode",
                  "_textInput": "* the day asks", "to": "end" },
                { "id": "report", "type": "OnReportNode", "to": "end" }] }
            """),
    ];

    static void Show() => Log.Info("* everything is shown");

    static void Prepare(SurvivalRun run)
    {
        SurvivalRun.Registry.RegisterOnEndOfDay(Show, "Visuals", 0, run, true);
        Assets.Get<SaveEvent>("channels/run").RegisterListener(new Seal("the run"));
        Assets.Get<SaveEvent>("channels/global").RegisterListener(new Seal("what outlives it"));
    }

    /// <summary>
    /// Keeps the order of the log and cuts off the two characters of the mark, so that "* the run
    /// begins" becomes "the run begins".
    /// </summary>
    static string[] Told(SurvivalRun run) =>
        [.. run.Game.Log.Where(entry => entry.Text.StartsWith("* ", StringComparison.Ordinal)).Select(entry => entry.Text[2..])];

    [Fact]
    public void A_new_game_prepares_its_first_day_and_saves_it_before_it_begins_and_a_continued_one_only_begins()
    {
        using var run = SurvivalRun.New("mom status_sick", files: Files, prepare: Prepare);
        // Both channels are written after the run is set up but before the day prepares. A
        // continued game can therefore start from the file and play the same morning, without the
        // steps that set up the run.
        Assert.Equal(
        [
            "everybody starts, the captain is dad, 4 came, from file False", "what goes over all runs",
            "the kind of game is configured", "the run begins", "somebody arrives sick", "the run is written",
            "what outlives it is written",
            "the day prepares", "the day asks", "everything is shown",
        ], Told(run));

        run.EndDay();
        var file = JSONUtilities.SplitJSON(run.Saved);
        var schedule = Records.Read<SchedulerWrapper>(file["schedule"]);
        Assert.Equal((2, "only"), (schedule.CurrentDayNumber, schedule.Days.Single(day => day.Day == 2).SurvivalEvent.EventName));
        // The day has already asked on the screen, but the file was written before that. READY
        // lets the event prepare and ask again when the run is continued.
        Assert.Equal(ETolvaneEventPhase.READY, Records.Read<SurvivalCurrentStateWrapper>(file["only"]).CurrentPhase);

        using var later = SurvivalRun.Continue(run.Saved, Files, Prepare);
        Assert.Equal(
        [
            "everybody starts, the captain is dad, 4 came, from file True", "what goes over all runs",
            "the day prepares", "the day asks", "everything is shown",
        ], Told(later));
        Assert.Equal((2, "only"), (later.Day, later.Event));
    }

    [Fact]
    public void A_mission_that_begins_later_leaves_no_skipped_days_to_the_next_one()
    {
        using var run = SurvivalRun.New(mission: "ms_ScavengeMission", files: Shelter.Changed(
            ("assets/run.json", "\"_description\": \"ms_ScavengeMission/description\"",
                "\"_setInitialDay\": true, \"_initialDay\": 5, \"_description\": \"ms_ScavengeMission/description\"")));
        var day = Assets.Get<SurvivalData>("run/day");
        // The initial day counts at once for both numbers, and no days are left to be skipped.
        Assert.Equal((5, 5, 0), (day.CurrentDay, day.DisplayDay, day.DaysToSkip));

        // These three days are asked for but not played, as the run is left for the menu first.
        // The next game has to begin on day 1, without them and without the mission's initial day.
        SchedulerManager.Instance!.SkipDays(3);
        run.ToMenu();
        run.Launch();
        Assert.Equal((1, 1), (day.CurrentDay, day.DisplayDay));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_empty_shelter_leads_back_to_the_menu(bool restored)
    {
        using var run = SurvivalRun.New();
        run.ToMenu();
        // Clears the run's data in memory; with the file deleted below, a restored start finds no
        // crew there either.
        Assets.Get<SaveEvent>("channels/run").ResetGame();
        run.Given("var_continue true");
        File.Delete(run.RunFile);
        if (restored) GameManager.Instance!.StartSurvival("Run");
        else GameManager.Instance!.StartSurvival();
        // The menu is still the active scene at this point, so waiting for it alone could end
        // before the shelter was ever entered.
        run.Game.RunUntil(() => Scenes.Active!.Name == "Survival");
        run.Game.RunUntil(() => Scenes.Active!.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading);
        run.Game.ExpectError("No live characters");
        // Only the attempt to restore a run withdraws the offer to continue; a plain start leaves
        // it as it was given.
        run.Expect($"var_continue {(restored ? "false" : "true")}");
    }
}
