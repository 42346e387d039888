/*
 * Supplies the scene and the starting state for graph tests that need a complete set of managers.
 * Scene is handed to TestGame.Open as a file laid over the content, and Begin must follow on that
 * same game, since it loads the scene by name. The managers are joined by asset paths: components
 * that name the same path, such as run/end_of_day or run/crew, work on the same data, and Begin
 * prepares some of those assets before the managers come to life.
 */
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>Takes what graphs schedule, but begins no game.</summary>
public sealed class ScheduleWithoutDays : SchedulerManager
{
    /// <summary>
    /// Only registers itself as the instance. The base Start is deliberately not called, so
    /// whatever it would begin does not happen.
    /// </summary>
    protected override void Start() => Instance = this;
}

/// <summary>Everything that graphs talk to, in a run that has just begun: the whole family at home, but no days and no screens.</summary>
static class Stage
{
    /// <summary>The presenter and what stands in for the book, as components of one object.</summary>
    public const string Journal = """
        { "type": "CardDealer" },
        { "type": "MurrelEventManager", "_listenerList": "decks/active_decks", "_runtimeEvent": "events/runtime_event",
          "_endOfDayListener": "run/end_of_day",
          "_reportContents": "journal/report_contents", "_actionContents": "journal/action_contents" }
        """;

    /// <summary>
    /// The doubled dollar sign leaves single braces to the JSON and fills in only the double ones,
    /// here Journal and Slides. Journal is shared with GraphGame's smaller scene, so a change there
    /// reaches both.
    /// </summary>
    const string Managers = $$"""
        { "objects": [ { "template": "stats" }, { "name": "Game", "components": [{ "type": "GameManager" }] },
          { "name": "Stage", "components": [
            { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" },
            { "type": "ItemManager", "_itemList": "run/items", "_playerResources": "run/playerResource_store" },
            { "type": "CraftingManager", "_craftingData": "run/system_crafting" },
            {{Journal}},
            { "type": "ExpeditionManager", "_expeditionData": "run/system_expedition", "_endOfDayListenerList": "run/end_of_day" },
            { "type": "MurrelRationingManager", "_characterList": "run/crew", "_rationingData": "run/rationing",
              "_rationingListenerList": "run/ration_screens",
              "_endOfDayListenerList": "run/end_of_day", "_timeRationing": "run/ration_clock", "_isTutorial": "flags/var_tutorial" },
            { "type": "ScheduleWithoutDays", "_scheduler": "run/schedule" },
            { "type": "MissionManager", "_missionManagerData": "run/mmd_missions", "_scheduler": "run/schedule" },
            { "type": "KovrelGoalManager", "_saveEvent": "channels/run", "_survivalData": "run/day",
              "_missionManagerData": "run/mmd_missions",
              "_endOfDay": "run/end_of_day", "_goalsUpdateLocalization": "run/goals_update" },
            { "type": "EndGameManager", "_endGameData": "run/ending", "_expeditionData": "run/system_expedition",
              "_characterList": "run/crew",
              "_endOfDayListenerList": "run/end_of_day", "_theEndDayTitle": "Day/last" },
            { "type": "TooltipTagManager", "_tagData": "run/tooltip_tags" }, { "type": "VisualsManager" } ] },
          {{Slides}},
          { "name": "History", "components": [{ "type": "SimpleHistoryManager", "_historyRecord": "journal/history",
            "_survivalData": "run/day" }] },
          { "name": "Sound", "components": [{ "type": "EndOfDaySoundController", "_currentSoundToPlay": ["journal/eod_sound"],
            "_endOfDayListenerList": "run/end_of_day" }] },
          { "name": "Weekday", "components": [{ "type": "DeadRobotChanceIncreaseController",
            "_deadRobotChanceIncrease": "records/var_thursday" }] },
          { "name": "Looks", "components": [{ "type": "SkinManager" }] }, { "template": "shelter/chair" } ] }
        """;

    /// <summary>The widgets of the slides, without the rest of their screen.</summary>
    const string Slides = """
        { "name": "Slides", "children": [{ "template": "ending/texts" }, { "template": "ending/till" }], "components": [
            { "type": "EndOfGameViewManager", "_endGameData": "run/ending", "_characterList": "run/crew" }] }
        """;

    /// <summary>To be laid over the content.</summary>
    public static (string, string) Scene => ("scenes/Stage.json", Managers);

    /// <summary>
    /// Needs a game opened with Scene among its files. The order counts: the data of the run comes
    /// first, then the scene that reads it, then what the scene does not bring along.
    /// </summary>
    public static void Begin(TestGame game)
    {
        // Comes before the mission and the crew are set, so that they are laid upon a reset run
        // and not reset with it.
        Assets.Get<SaveEvent>("channels/run").ResetGame();
        var missions = Assets.Get<MissionManagerData>("run/mmd_missions");
        // The mission and goal managers in the scene are given this same asset, so the choice has
        // to stand before they load.
        missions.CurrentMission = missions.SurvivalMission;
        var crew = Assets.Get<CharacterList>("run/crew");
        // Puts each known character into the run; tests that want somebody missing remove them
        // afterwards.
        foreach (var member in crew.AllCharacters) crew.AddCharToList(member);
        // The name matches scenes/Stage.json from Scene. Two frames then pass, so that the steps
        // below come after whatever the components do in them.
        Scenes.Load("Stage");
        game.Tick();
        game.Tick();
        // The scene has no component for this, so the instance is made by hand around the same
        // run/day asset that the goal manager uses.
        EndOfDayManager.Instance = new() { Data = Assets.Get<SurvivalData>("run/day") };
        // Seeded last, so that dice thrown during loading do not shift the sequence: each test
        // starts from the same throw.
        Dice.Seed(1);
    }
}
