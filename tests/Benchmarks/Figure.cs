using System.Diagnostics;
using System.Globalization;

namespace MurrelKovrel.Benchmarks;

/// <summary>How much longer one thing takes than another, measured side by side in one run, and how much it may.</summary>
abstract class Figure(string name, double atMost)
{
    const int Rounds = 15;

    public string Name => name;
    public double AtMost => atMost;

    /// <summary>
    /// The game that <see cref="Prepare"/> has opened. It ends behind the measuring, and raises when it has logged an error.
    /// </summary>
    protected IDisposable? Opened { get; set; }

    /// <summary>Measures it and tells the result. A figure that raises does not hold, and keeps no other from being measured.</summary>
    public bool Holds()
    {
        double found = double.NaN;
        try
        {
            found = Measure();
        }
        catch (Exception e)
        {
            Console.WriteLine($"          {e}");
        }
        string remark = double.IsNaN(found) ? "  NOT MEASURED" : found > AtMost ? "  TOO MUCH" : "";
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{found,8:0.00}  (at most {AtMost})  {Name}{remark}"));
        return remark.Length == 0;
    }

    /// <summary>Makes what both sides need.</summary>
    protected virtual void Prepare() { }

    protected virtual void Measured() { }

    protected virtual void Baseline() { }

    /// <summary>
    /// The best round of each side counts: whatever else the machine does only makes rounds longer. A figure that compares with the
    /// time it has for its work measures on its own.
    /// </summary>
    public virtual double Measure()
    {
        Prepare();
        using var opened = Opened;
        double measured = double.MaxValue, baseline = double.MaxValue;
        int times = Times();
        for (int i = 0; i < Rounds; i++)
        {
            baseline = Math.Min(baseline, Time(Baseline, times));
            measured = Math.Min(measured, Time(Measured, times));
        }
        return measured / baseline;
    }

    /// <summary>Warms both sides up, and finds how often they have to run for a round of some milliseconds.</summary>
    int Times()
    {
        // The runtime compiles anew what has run some dozen times, in steps and only when it finds a quiet moment.
        for (int i = 0; i < 5; i++)
        {
            Time(Baseline, 100);
            Time(Measured, 100);
            Thread.Sleep(300);
        }
        int times = 1;
        while (Time(Baseline, times) + Time(Measured, times) < 20 && times < 1 << 20) times *= 2;
        return times;
    }

    /// <summary>
    /// What so many frames allocate. The best of three rounds counts: now and then the runtime does something of its own in one of them, while
    /// garbage of ours comes in each.
    /// </summary>
    protected static long Bytes(TestGame game, int frames) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++) game.Tick();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });

    /// <summary>How many texts so many frames paint anew.</summary>
    protected static int Paintings(TestGame game, int frames)
    {
        int paintings = 0;
        for (int i = 0; i < frames; i++)
        {
            game.Tick();
            paintings += FrameCounts.TextPaintings;
        }
        return paintings;
    }

    protected static double Time(Action action, int times)
    {
        long begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < times; i++) action();
        return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
    }
}

/// <summary>
/// A figure that counts or weighs, and takes no time: it is the same on every machine, whatever else that does. <c>.ci/run</c> measures these.
/// </summary>
interface ICounted;
