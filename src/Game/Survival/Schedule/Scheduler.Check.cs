/*
 * Checks the scheduler's authored settings against the decks and reports each broken rule as a
 * fault, together with the field to correct. The priority is checked first, then the optional
 * blocking event.
 */
namespace Ostrel.Tolvane;

public partial class Scheduler
{
    /// <summary>After everything that decides about the next day, and before it is saved.</summary>
    const int FirstNextDayPriority = 5, LastNextDayPriority = 998;

    internal DeckList? DefaultStartDecks => _defaultStartDecks;

    /// <summary>The event of days on which somebody is sent out.</summary>
    internal SurvivalEvent? BlockingEvent => _blockingEvent;

    internal void Check(Report report, Deck[] decks)
    {
        // Both limits are allowed: 5 and 998 pass, 4 and 999 are reported.
        if (_nextDayPriority is < FirstNextDayPriority or > LastNextDayPriority)
            report.Fault(this, $"The next day is prepared between {FirstNextDayPriority} and {LastNextDayPriority}.", "_nextDayPriority");
        if (_blockingEvent == null) return;
        // The search stops at the first deck that holds the event, so further decks come to light
        // only once that one is corrected.
        var deck = Array.Find(decks, one => one.FindDeckEvent(_blockingEvent) is not null);
        if (deck != null) report.Fault(this, $"The day of an expedition can be drawn from {deck.ObjectName}.", "_blockingEvent");
        if (_blockingEvent.HasConditions)
            report.Fault(this, "The day of an expedition has a condition that could refuse it.", "_blockingEvent");
        if (_blockingEvent.EndState == EEventState.JUNKED)
            report.Fault(this, "There would be only one day of an expedition: give it the _endState DISCARDED.", "_blockingEvent");
    }
}
