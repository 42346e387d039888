/*
 * Breaks one rule of the days, the evening or the shelter at a time and expects the content check
 * to say so. Each case swaps a piece of one content file, and the test lays the changed file over
 * the content together with a small file of its own, whose entries some cases name as
 * replacements. The sentence need only occur among the faults, so a case may cause others as well.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class DayRuleTests
{
    /// <summary>
    /// Stops just before the number, so that a case can add the old and the new one. With 5 in
    /// place of 2 the least number of days exceeds the most, and the check says "at least 5 and at
    /// most 4 days".
    /// </summary>
    const string ShopMin = "\"_guid\": \"var_shop_min\", \"_saveEvent\": \"channels/run\", \"_initialValue\": ";
    /// <summary>
    /// A case replaces the whole list, so its own entry is the only one left in it.
    /// </summary>
    const string Evening = "[\"month/evening\", \"month/room\"]";
    /// <summary>
    /// Both decks give way to a single one with a single event, so no other event can make up for
    /// the one that fails. In "weightless" that event has the weight 0.
    /// </summary>
    const string StartDecks = "[\"decks/deck_days\", \"decks/deck_hatch\"]";

    /// <summary>One thing made wrong, and what is said about it.</summary>
    [Theory]
    // Something can always be drawn.
    [InlineData("assets/decks.json", StartDecks, "[\"evenings/weightless\"]", "Some day nothing could be drawn.")]
    [InlineData("assets/decks.json", StartDecks, "[\"evenings/choosy\"]", "Some day nothing could be drawn.")]
    [InlineData("assets/decks.json", "\"_deckProbability\": 1.6,", "", "Some day nothing could be drawn.")]
    [InlineData("assets/decks.json", StartDecks, "[\"evenings/once\"]", "Some day nothing could be drawn.")]
    [InlineData("assets/decks.json", "\"_survivalEvent\": \"events/everyday/evt_quiet_day\",", "", "_survivalEvent")]
    [InlineData("assets/run.json", "\"_initialEvent\": \"events/ini_run\", ", "", "A mission needs an _initialEvent.")]
    [InlineData("assets/run.json", "\"_startDecks\": \"decks/start_decks\",", "", "A mission needs _startDecks")]
    [InlineData("assets/decks.json", "\"_decks\": [\"decks/deck_days\",", "\"_decks\": [\"evenings/moon\",", "No run begins on a planet")]
    // The day on which somebody leaves.
    [InlineData("assets/decks.json", "\"events/everyday/evt_spare_tin\"", "\"events/trips/evt_expedition_day\"",
        "The day of an expedition can be drawn")]
    [InlineData("graphs/events/trips/evt_expedition_day.json", "\"_endState\": \"DISCARDED\"", "\"_endState\": \"JUNKED\"",
        "only one day of an expedition")]
    [InlineData("graphs/events/trips/evt_expedition_day.json", "\"_endState\"",
        "\"_conditionEvents\": [\"events/hatch/cnd_no_cat_yet\"], \"_endState\"", "has a condition that could refuse it")]
    [InlineData("assets/trips.json", ShopMin + "2", ShopMin + "5", "at least 5 and at most 4 days")]
    // The evening.
    [InlineData("assets/run.json", "\"_nextDayPriority\": 100", "\"_nextDayPriority\": 999", "The next day is prepared between 5 and 998.")]
    [InlineData("scenes/Survival.json", Evening, "[\"evenings/taken\"]", "15 is taken in this layer.")]
    [InlineData("scenes/Survival.json", Evening, "[\"evenings/early\"]", "No order number is negative.")]
    [InlineData("scenes/Survival.json", Evening, "[\"evenings/idle\"]", "There is no event to run.")]
    [InlineData("texts/English/day.json", "Day {0}", "Another day", "needs {0} for its number")]
    // The shelter.
    [InlineData("scenes/Survival.json", "{ \"type\": \"Director\" },", "", "The shelter has no Director.")]
    [InlineData("scenes/Survival.json", "{ \"type\": \"Director\" },", "{ \"type\": \"Director\" }, { \"type\": \"Director\" },",
        "The shelter has a second Director.")]
    [InlineData("scenes/Survival.json", "\"_isContinueAvailable\": \"flags/var_continue\"",
        "\"_isContinueAvailable\": \"flags/var_tutorial\"", "mean the same")]
    public void The_content_check_refuses(string file, string old, string wrong, string said)
    {
        // Entries are named by file and key, as in "evenings/taken". They are laid over the
        // content in each case, even where nothing refers to them. "taken" asks for 15 in the slot
        // Update, "early" has the priority -1, and "idle" names no event to run.
        const string evenings = """
            { "taken": { "type": "CustomEndOfDayProcessingRegistrationData", "_guid": "e1", "ProcessingSlot": "Update",
              "Priority": 15, "EventToRun": "events/ini_run" },
              "early": { "type": "CustomEndOfDayProcessingRegistrationData", "_guid": "e2", "Priority": -1,
                "EventToRun": "events/ini_run" },
              "weightless": { "type": "Deck", "_guid": "d1", "_saveEvent": "channels/run", "_deckProbability": 1,
                "_survivalEvents": [{ "_survivalEvent": "events/everyday/evt_quiet_day", "_probability": 0 }] },
              "choosy": { "type": "Deck", "_guid": "d2", "_saveEvent": "channels/run", "_deckProbability": 1,
                "_survivalEvents": [{ "_survivalEvent": "events/hatch/evt_scratching", "_probability": 1 }] },
              "once": { "type": "Deck", "_guid": "d3", "_saveEvent": "channels/run", "_deckProbability": 1,
                "_survivalEvents": [{ "_survivalEvent": "events/everyday/evt_spare_tin", "_probability": 1 }] },
              "moon": { "type": "PlanetDeck", "_guid": "moon", "_saveEvent": "channels/run" },
              "idle": { "type": "CustomEndOfDayProcessingRegistrationData", "_guid": "e3", "Priority": 1 } }
            """;
        // Just one changed file may come back for a case. The file names become the keys of a
        // dictionary, which throws on a duplicate, so no case can change assets/evenings.json
        // itself.
        FaultyContent.IsRefused(said, ("assets/evenings.json", evenings), Assert.Single(Shelter.Changed((file, old, wrong))));
    }
}
