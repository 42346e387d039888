using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Every event of a day can come: a deck holds it, or a graph schedules it.</summary>
sealed class EventsComeRule : ContentRule
{
    protected override void Check(Report report)
    {
        var nodes = report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).ToArray();
        HashSet<TolvaneEvent?> coming =
        [
            .. report.All<Deck>().SelectMany(deck => deck.SurvivalEvents).Select(entry => entry.SurvivalEvent),
            .. report.All<Scheduler>().Select(scheduler => scheduler.BlockingEvent),
            .. nodes.OfType<AnyScheduleNode>().Select(node => node.Event),
            .. nodes.OfType<SurvivalEventNode>().Select(node => node.Event),
        ];
        foreach (var day in report.All<SurvivalEvent>())
            if (!coming.Contains(day)) report.Fault(day, $"{day.ObjectName} never comes: it stands in no deck, and nothing schedules it.");
    }
}
