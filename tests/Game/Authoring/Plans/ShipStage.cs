/*
 * Supplies the scene in which the ship's graphs run and sets the game back to its beginning for
 * each plan played aboard. Scene has to be laid over the content when the test game is opened,
 * because Begin loads it by the name "ShipStage". Begin then resets the game, fills the crew,
 * loads the scene and fixes the dice, in that order.
 */
namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>Everything that the ship's graphs talk to, in a game that has just begun: the four Trivets aboard, but no days.</summary>
static class ShipStage
{
    /// <summary>
    /// Put into both event managers, so that they share the same decks, day, airlock and runtime
    /// event. It has no braces and no last comma; both come from the text around it.
    /// </summary>
    const string Presenter = """
        "_listenerList": "ship/day/ship_active_decks", "_endOfDayListenerList": "ship/run/end_of_day", "_survivalData": "ship/day/ship_day",
        "_expeditionData": "ship/systems/ship_airlock", "_runtimeEvent": "ship/ship_runtime"
        """;

    /// <summary>
    /// With two dollar signs only double braces insert a value, so the single braces of the JSON
    /// can stand as they are. "#teleprinter" refers to the component with that id.
    /// </summary>
    const string Managers = $$"""
        { "objects": [ { "template": "ship/stats" }, { "name": "Game", "components": [{ "type": "GameManager" }] },
          { "name": "Stage", "components": [
            { "type": "CharacterManager", "_characterList": "ship/run/ship_crew", "_characterStatusList": "ship/run/ship_statuses" },
            { "type": "ItemManager", "_itemList": "ship/run/ship_items", "_playerResources": "ship/stores/ship_store" },
            { "type": "CraftingManager", "_craftingData": "ship/systems/ship_workshop" },
            { "type": "ExpeditionManager", "_expeditionData": "ship/systems/ship_airlock", "_endOfDayListenerList": "ship/run/end_of_day" },
            { "type": "Teleprinter", "id": "teleprinter", "_itemList": "ship/run/ship_items",
              "_resources": ["ship/stores/ship_chemical", "ship/stores/ship_mineral", "ship/stores/ship_power"] },
            { "type": "MurrelEventManager", {{Presenter}}, "_teleprinter": "#teleprinter" },
            { "type": "TolvaneEventManager", {{Presenter}}, "_saveEvent": "ship/channels/game",
              "_eventView": "#event#view", "_starlogView": "#log#view", "_reportPanelController": "#log#report",
              "_textContentTemplate": "ship/console/parts/text", "_topTextContentTemplate": "ship/console/parts/top_text",
              "_spriteContentTemplate": "ship/console/parts/picture", "_textIconContentTemplate": "ship/console/parts/amount",
              "_choiceSummaryEventContent": "ship/console/parts/summary" },
            { "type": "ScheduleWithoutDays", "_scheduler": "ship/day/ship_schedule" },
            { "type": "GoalManager", "_saveEvent": "ship/channels/game", "_survivalData": "ship/day/ship_day",
              "_endOfDay": "ship/run/end_of_day", "_goalsUpdateLocalization": "ship/day/ship_goals_update",
              "_shouldShowUpdateIntial": false },
            { "type": "EndGameManager", "_endGameData": "ship/day/ship_ending", "_expeditionData": "ship/systems/ship_airlock",
              "_characterList": "ship/run/ship_crew", "_endOfDayListenerList": "ship/run/end_of_day" },
            { "type": "VisualsManager" } ] },
          { "template": "ship/console/log", "id": "log" }, { "template": "ship/console/event", "id": "event" } ] }
        """;

    /// <summary>To be laid over the content.</summary>
    public static (string, string) Scene => ("scenes/ShipStage.json", Managers);

    public static void Begin(TestGame game)
    {
        Assets.Get<SaveEvent>("ship/channels/game").ResetGame();
        var crew = Assets.Get<CharacterList>("ship/run/ship_crew");
        // Filled before the scene is loaded, so the managers that point at this list find the crew
        // in it.
        foreach (var member in crew.AllCharacters.Take(CharacterList.MAX_CHARACTER_COUNT)) crew.AddCharToList(member);
        Scenes.Load("ShipStage");
        game.Tick();
        game.Tick();
        // The scene lists no EndOfDayManager, so one is made by hand over the ship's day.
        EndOfDayManager.Instance = new() { Data = Assets.Get<SurvivalData>("ship/day/ship_day") };
        // The same seed at each start keeps a plan's rolls from depending on the plans played
        // before it.
        Dice.Seed(1);
    }
}
