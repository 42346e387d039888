using System.Diagnostics;
using MurrelKovrel.Tests.Runners;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// The good runner plays both houses, at one physics step a frame. The same seed repeats a run exactly, so each step counts with the
/// best of its times: whatever else the machine does only makes steps longer.
/// </summary>
sealed class TeaChests() : Figure("a physics step among the tea chests of moving day, to one in an ordinary house", 2)
{
    const int Rounds = 4;

    public override double Measure()
    {
        List<long> times = [];
        Engine? timed = null;
        long begin = 0;
        using var races = new Races { EachFrame = _ => StartTiming() };
        var (ordinary, moving) = (new List<long>(), new List<long>());
        for (int round = 0; round < Rounds; round++)
        {
            ordinary = Best(ordinary, "");
            moving = Best(moving, "moving");
        }
        return moving.Average() / ordinary.Average();

        void StartTiming()
        {
            if (timed == Engine.Current) return;
            timed = Engine.Current;
            timed.At(Phase.Starts, () => begin = Stopwatch.GetTimestamp());
            timed.At(Phase.Steps, () =>
            {
                if (Find.First<Ostrel.MurrelKovrel.Scavenge.GameFlow>() is var flow && flow != null && flow.GameRunning)
                    times.Add(Stopwatch.GetTimestamp() - begin);
            });
        }

        List<long> Best(List<long> before, string errand)
        {
            times = [];
            if (races.Play("good", seed: 1, errand: errand).Faults is [var fault, ..]) throw new InvalidOperationException(fault);
            return before.Count == 0 ? times : [.. before.Zip(times, Math.Min)];
        }
    }
}
