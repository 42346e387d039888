/*
 * Gathers the events that decks, schedulers and graph nodes can bring, and reports survival events
 * outside that set. On the way it reports events entered more than once in one deck.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Every event of a day can come: a deck holds it once, or a graph schedules it.</summary>
sealed class EventsComeRule : ContentRule
{
    protected override void Check(Report report)
    {
        var nodes = report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).ToArray();
        // Empty references may put a null into the set. That does no harm, since only real events
        // are looked up.
        HashSet<TolvaneEvent?> coming =
        [
            .. report.All<Deck>().SelectMany(deck => deck.SurvivalEvents).Select(entry => entry.SurvivalEvent),
            .. report.All<Scheduler>().Select(scheduler => scheduler.BlockingEvent),
            .. nodes.OfType<AnyScheduleNode>().Select(node => node.Event),
            .. nodes.OfType<SurvivalEventNode>().Select(node => node.Event),
        ];
        // Three entries of one event in a deck give two faults. The same event in two decks is
        // allowed.
        foreach (var deck in report.All<Deck>())
            foreach (var again in deck.SurvivalEvents.Where(entry => entry.SurvivalEvent != null).GroupBy(entry => entry.SurvivalEvent)
                .SelectMany(same => same.Skip(1)))
                report.Fault(again, $"{again.SurvivalEvent!.ObjectName} stands in {deck.ObjectName} already. Add up the weights.");
        foreach (var day in report.All<SurvivalEvent>())
            if (!coming.Contains(day))
                report.Unnamed(day, $"{day.ObjectName} never comes: it stands in no deck, and nothing schedules it.");
    }
}
