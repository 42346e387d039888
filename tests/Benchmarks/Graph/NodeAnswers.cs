using System.Collections;
using System.Globalization;
using MurrelKovrel.Tests.Graphs;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Pulls every value that a node can give, 10,000 times each, and wants no more memory than the answers themselves take: a list as
/// much as a copy of it, a text as much as the text. Tells which nodes take longest.
/// </summary>
sealed class NodeAnswers() : Figure("nodes that allocate more than their answer", 0), ICounted
{
    const int Pulls = 10_000;

    public override double Measure()
    {
        using var vocabulary = new Vocabulary();
        // A deck that is not in play is sorted anew for each draw, which asks all conditions of its events.
        Assets.Get<Deck>("decks/deck_days").SetActive(true);
        var times = new List<(string Name, double Time)>();
        int greedy = 0;
        foreach (var (node, output) in vocabulary.Answers)
        {
            // The one tells the log about every entry, the other is asked once in a stay.
            if (node is FilterStatusGainedNode or GetOutlookNode) continue;
            string name = $"{node.GetType().Name}, \"{node.Outputs[output].Name}\"";
            for (int i = 0; i < 3; i++) PullOften();
            long before = GC.GetAllocatedBytesForCurrentThread();
            double time = PullOften();
            long each = (GC.GetAllocatedBytesForCurrentThread() - before) / Pulls, answer = SizeOf(Pull().Boxed);
            times.Add((name, time));
            if (each <= answer) continue;
            greedy++;
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"          {name} allocates {each} bytes for an answer of {answer}"));

            KnobValue Pull() => node.GetValueWithErrorHandling<KnobValue>(output, vocabulary.Graph);
            double PullOften() => Time(() => Pull(), Pulls);
        }
        double cheapest = times.Min(t => t.Time);
        foreach (var (name, time) in times.OrderByDescending(t => t.Time).Take(10))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{time / cheapest,8:0.0}  times the cheapest: {name}"));
        return greedy;
    }

    /// <summary>What a new answer of this kind has to allocate.</summary>
    static long SizeOf(object? answer)
    {
        object?[] elements = answer is IList list ? [.. list.Cast<object?>()] : [];
        long before = GC.GetAllocatedBytesForCurrentThread();
        object? copy = answer switch
        {
            List<LocalizedText> texts => new List<LocalizedText>(texts),
            IList => new List<object?>(elements),
            string text => new string(text.AsSpan()),
            LocalizedText text => text,
            _ => null,
        };
        long size = GC.GetAllocatedBytesForCurrentThread() - before;
        GC.KeepAlive(copy);
        return size;
    }
}
