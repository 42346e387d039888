/*
 * Sets up a small scene with the console's log, event window and managers, so that tests can play
 * its evenings without the whole lifeboat. Begin opens a game with the scene and a set of quiet
 * decks, loads it and prepares the first day; the caller then uses Part to reach a component and
 * EndDay to move on. Scene, manager and helpers work on the same run assets, such as the day and
 * the end-of-day list. WorkshopWithoutWindow, at the end, stands where the crafting manager needs
 * a view.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Ship;

/// <summary>The console's windows as far as they listen, with the managers of the evening.</summary>
static class Console
{
    /// <summary>
    /// The managers and windows are tied together by name. A path such as "run/day" means an asset,
    /// "#paper" an object of this scene by its id, and "#window#view" a part inside the template
    /// that was given the id "window". "set" fills in fields of a template. The types are named as
    /// text too, so renaming WorkshopWithoutWindow means changing it here as well.
    /// </summary>
    const string Scene = """
        { "objects": [
            { "name": "Console", "components": [
                { "type": "WorkshopWithoutWindow", "id": "workshop" },
                { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" },
                { "type": "ItemManager", "_itemList": "run/items", "_playerResources": "run/playerResource_store" },
                { "type": "KovrelStatsManager", "_saveEvent": "channels/run", "_isTutorial": "flags/var_tutorial",
                  "_globalStats": "records/stats" },
                { "type": "ExpeditionManager", "_expeditionData": "run/system_expedition", "_survivalData": "run/day",
                  "_endOfDayListenerList": "run/end_of_day" },
                { "type": "ScheduleWithoutDays", "_scheduler": "run/schedule" },
                { "type": "CraftingManager", "_craftingData": "run/system_crafting", "_endOfDayListenerList": "run/end_of_day",
                  "_scheduler": "run/schedule",
                  "_availableResources": "run/playerResource_store", "_craftingView": "#workshop",
                    "_craftingDisplayPaper": "#paper" },
                { "type": "TolvaneEventManager", "_listenerList": "decks/active_decks", "_endOfDayListenerList": "run/end_of_day",
                  "_survivalData": "run/day",
                  "_expeditionData": "run/system_expedition", "_saveEvent": "channels/run", "_eventView": "#window#view",
                  "_starlogView": "#log#view", "_reportPanelController": "#log#report",
                  "_textContentTemplate": "ship/console/parts/text", "_topTextContentTemplate": "ship/console/parts/top_text",
                  "_spriteContentTemplate": "ship/console/parts/picture", "_textIconContentTemplate": "ship/console/parts/amount",
                  "_choiceSummaryEventContent": "ship/console/parts/summary", "_yesIcon": "survival/item_food_journal",
                    "_noIcon": "survival/item_water_journal" } ],
              "children": [
                { "template": "ship/console/log", "id": "log", "set": { "#view._survivalData": "run/day",
                  "#days._survivalData": "run/day" } },
                { "template": "ship/console/event", "id": "window", "set": { "#row._data": "run/day",
                    "#choice1._playerResources": "run/playerResource_store", "#choice2._playerResources": "run/playerResource_store",
                    "#choice3._playerResources": "run/playerResource_store" } }] },
            { "name": "Paper", "id": "paper" } ] }
        """;

    /// <summary>The family's own events speak to the journal, which no console has.</summary>
    static readonly (string, string)[] QuietDays =
    [
        .. Shelter.FamilyKeepsQuiet,
        ("assets/decks.json", """
            { "deck_days": { "type": "Deck", "_guid": "deck_days", "_saveEvent": "channels/run", "_deckProbability": 1,
                "_survivalEvents": [{ "_survivalEvent": "events/everyday/evt_quiet_day", "_probability": 1 }] },
              "deck_hatch": { "type": "Deck", "_guid": "deck_hatch", "_saveEvent": "channels/run" },
              "deck_loud": { "type": "Deck", "_guid": "deck_loud", "_saveEvent": "channels/run" },
              "resting_events": { "type": "RestingEvents", "_guid": "resting_events", "_saveEvent": "channels/run", "_days": 10,
                "_otherwise": "events/everyday/evt_quiet_day" },
              "start_decks": { "type": "DeckList", "_decks": ["decks/deck_days"] },
              "active_decks": { "type": "ActiveDecksListenerList", "_guid": "active_decks", "_saveEvent": "channels/run" } }
            """),
        ("graphs/events/everyday/evt_quiet_day.json", """
            { "type": "SurvivalEvent", "_guid": "evt_quiet_day", "_saveEvent": "channels/run", "_endState": "DISCARDED", "nodes": [
                { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "end" },
                { "id": "report", "type": "OnReportNode", "to": "end" }] }
            """),
        ShipRun.Changed("graphs/evening/wordings.json", (",\n        \"events/everyday/evt_quiet_day\"", "")),
    ];

    /// <summary>
    /// The game is handed over open, and the caller has to dispose of it. Files passed in are added
    /// to the scene and the quiet decks, so a test can bring its own events.
    /// </summary>
    public static TestGame Begin(params (string File, string Text)[] files)
    {
        var game = TestGame.Open(files: [("scenes/Console.json", Scene), .. QuietDays, .. files]);
        // The scene has no EndOfDayManager, so an instance is put in place by hand before loading.
        // It gets the same day data that EndDay counts up.
        EndOfDayManager.Instance = new() { Data = Shelter.The<SurvivalData>("day") };
        // Somebody has to be in the crew before the scene is loaded, so that the managers find a
        // member when they start.
        Shelter.Join("dad");
        Scenes.Load("Console");
        // Two frames pass before the schedule is touched, which gives the components of the scene
        // time to start.
        game.Tick();
        game.Tick();
        // Comes last, when the managers and windows that the first day's events need are already
        // there.
        Shelter.The<Scheduler>("schedule").PrepareFirstDay();
        return game;
    }

    /// <summary>Also of a window that has never been shown.</summary>
    public static T Part<T>() where T : Component => Find.Named("Console")!.GetBelow<T>(inactive: true)!;

    /// <summary>The next day begins, as far as the console's managers are concerned.</summary>
    public static void EndDay()
    {
        // The day is counted up before anybody is notified, so the listeners already see the new
        // number.
        Shelter.The<SurvivalData>("day").CurrentDay++;
        // NotifyEndOfDay hands back an enumerator, and the single MoveNext carries it to its first
        // pause. Whatever would come after that pause is not run, so a test that needs it has to
        // go further itself.
        Shelter.The<EndOfDayListenerList>("end_of_day").NotifyEndOfDay().MoveNext();
    }
}

/// <summary>Lets the workshop's days pass without its panels.</summary>
sealed class WorkshopWithoutWindow : CraftingView
{
    /// <summary>
    /// Overridden with an empty body and without a call to the base, so the crafting manager can
    /// announce a repair although there are no panels to show it.
    /// </summary>
    public override void RepairCrafting() { }
    /// <summary>
    /// Resetting likewise has nothing to set back here. The manager's own data still changes, and
    /// that is what tests can look at.
    /// </summary>
    public override void ResetCraftingView() { }
}
