/*
 * Sets up a small scene with the managers for crew, rations, expeditions and journal, so that
 * tests can run evenings alone. Begin opens a game with that scene and hands over to Enter, which
 * fills the crew and loads the scene. After that, End plays one evening at a time through the
 * shared list of end-of-day listeners.
 */
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Days;

/// <summary>A family with what it needs to eat and to go out, evening by evening, without the rest of a day.</summary>
static class Evenings
{
    public const string Scene = $$"""
        { "objects": [ { "name": "Evenings", "components": [
            { "type": "CharacterManager", "_characterList": "run/crew", "_characterStatusList": "run/statuses" },
            { "type": "KovrelStatsManager", "_saveEvent": "channels/run", "_isTutorial": "flags/var_tutorial", "_globalStats": "records/stats" },
            { "type": "MurrelRationingManager", "_characterList": "run/crew", "_rationingData": "run/rationing", "_rationingListenerList": "run/ration_screens",
              "_endOfDayListenerList": "run/end_of_day", "_timeRationing": "run/ration_clock", "_isTutorial": "flags/var_tutorial",
              "_waterConsumedVariable": "flags/var_water_eaten", "_soupConsumedVariable": "flags/var_soup_eaten", "_currentChallengeData": "records/current_challenge" },
            { "type": "KovrelExpeditionManager", "_expeditionData": "run/system_expedition", "_survivalData": "run/day", "_suitData": "run/system_suit",
              "_endOfDayListenerList": "run/end_of_day", "_endGameData": "run/ending" },
            {{Stage.Journal}},
            { "type": "ScheduleWithoutDays", "_scheduler": "run/schedule" } ] } ] }
        """;

    public static TestGame Begin(string crew, params (string File, string Old, string New)[] changes)
    {
        var game = TestGame.Open(files: [("scenes/Evenings.json", Scene), .. Shelter.Changed(changes)]);
        Enter(game, crew);
        return game;
    }

    /// <summary>
    /// The order matters: the crew and the EndOfDayManager are in place before the managers of the
    /// scene wake, and the first day is prepared after two ticks, when they are running.
    /// </summary>
    public static void Enter(TestGame game, string crew)
    {
        Shelter.Join(crew);
        EndOfDayManager.Instance = new() { Data = Shelter.The<SurvivalData>("day") };
        Scenes.Load("Evenings");
        game.Tick();
        game.Tick();
        Shelter.The<Scheduler>("schedule").PrepareFirstDay();
    }

    /// <summary>
    /// One MoveNext takes the enumerator up to its first pause, so listeners have to do their work
    /// before that.
    /// </summary>
    public static void End() => Shelter.The<EndOfDayListenerList>("end_of_day").NotifyEndOfDay().MoveNext();
}
