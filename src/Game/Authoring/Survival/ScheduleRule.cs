/*
 * Makes sure that missions and schedulers have something to draw from on each day. Check reports
 * missions with missing references and lets each scheduler check itself against all decks. Then it
 * collects the start lists that missions and schedulers name, and asks HasEventForAnyDay about
 * their decks.
 */
namespace Ostrel.Tolvane;

/// <summary>No day may be without an event, and none that is taken may be drawn.</summary>
sealed class ScheduleRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var mission in report.All<Mission>())
        {
            if (mission.InitialEvent == null) report.Fault(mission, "A mission needs an _initialEvent.");
            if (mission.StartDecks == null) report.Fault(mission, "A mission needs _startDecks to draw its days from.");
        }
        var schedulers = report.All<Scheduler>().ToArray();
        foreach (var scheduler in schedulers) scheduler.Check(report, [.. report.All<Deck>()]);

        var starts = report.All<Mission>().Select(mission => mission.StartDecks)
            .Concat(schedulers.Select(scheduler => scheduler.DefaultStartDecks));
        // Missions and schedulers may share a list, and Distinct keeps it from being reported once
        // for each of them.
        foreach (var list in starts.Distinct())
        {
            // A mission without a list has been reported above.
            if (list == null) continue;
            // One deck that passes is enough for the whole list. Planet decks do not count, so a
            // list of nothing else gets this report and one for each planet below.
            if (!list.Decks.Exists(HasEventForAnyDay))
                report.Fault(list, "Some day nothing could be drawn. One deck with a _deckProbability needs an event with weight, without "
                    + "condition and tag, and with the _endState DISCARDED.", "_decks");
            foreach (var planet in list.Decks.OfType<PlanetDeck>())
                report.Fault(list, $"No run begins on a planet: take {planet.ObjectName} out.", "_decks");
        }
    }

    /// <summary>With the end state ACTIVE it would keep all events away that have been there before.</summary>
    static bool HasEventForAnyDay(Deck deck) =>
        deck is not PlanetDeck && deck.DeckProbability > 0 && deck.SurvivalEvents.Any(entry =>
            entry.Probability >= Deck.MIN_EVENT_PROBABILITY
            && entry.SurvivalEvent is var drawn && drawn != null && !drawn.HasConditions && drawn.Tags.Count == 0
                && drawn.EndState == EEventState.DISCARDED);
}
