using System.Diagnostics;
using MurrelKovrel.Tests.Graphs;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// A <see cref="TalkativeDay"/> filed through its nodes and sorted into reading order, to the time that it may take of a frame.
/// </summary>
sealed class DayOfContents() : Figure("a day of 40 contents, 95 of 100, to the millisecond it has", 1)
{
    const int Days = 1000;

    public override double Measure()
    {
        using var graph = GraphGame.AtHome(TalkativeDay.Nodes, files: TalkativeDay.Assets);
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.ACTION;
        var page = GraphGame.Presenter.ActionContents;
        var times = new List<double>();
        // The first third warms up.
        for (int i = 0; i < Days * 3 / 2; i++)
        {
            page.ClearJournalContentsList();
            long begin = Stopwatch.GetTimestamp();
            graph.Run("step0");
            int count = page.GetSortedJournalContents().Count;
            double time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            if (count != 40) throw new InvalidOperationException($"There are {count} contents.");
            if (i >= Days / 2) times.Add(time);
        }
        times.Sort();
        return times[Days * 95 / 100];
    }
}
