/*
 * Times the end of a day by playing runs one after another until enough evenings are collected,
 * and returns the 95th percentile as a share of a 60 Hz frame. Each run gets a clock for every
 * layer. EndDay sets these clocks off through the listeners they registered, so the clocks must be
 * registered before the first day ends. Tell then sorts the times, prints them with each layer's
 * share, and works out the result.
 */
using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// The one step in which a day ends, the saves included, while a fed family lives through 1,000 days. It has to fit into a frame: 95 of
/// 100 days do.
/// </summary>
class EndOfDay(string name, int days, bool recording) : Figure(name, 1)
{
    const int LongestRun = 100;
    const double Frame = 1000 / 60.0;

    /// <summary>
    /// In the order in which they run: an evening is timed from the start of the first to the end
    /// of the last, so a new first or last layer belongs at that end of the list.
    /// </summary>
    static readonly string[] Layers =
    [
        "EndGame", "PreEventSystems", "ReportEvents", "Update", "SystemEvents", "Goals", "PrepareSystem", "ActionEvents", "Visuals", "Reset"
    ];

    readonly LayerClock[] _clocks = Array.ConvertAll(Layers, layer => new LayerClock(layer));

    public EndOfDay() : this("end of a day, to a frame", 1000, false) { }

    public override double Measure()
    {
        // Where the system has one: what a disk does is not the game's.
        string memory = Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath();
        var folder = Directory.CreateDirectory(Path.Combine(memory, $"murrel-days-{Environment.ProcessId}"));
        var evenings = new List<double>();
        long size = 0;
        try
        {
            while (evenings.Count < days)
            {
                using var run = SurvivalRun.New("item_food 9, item_water 9", folder: folder.FullName, recording: recording);
                int pictures = 0;
                Camera.Drawing += camera => pictures += camera.Picture != null ? 1 : 0;
                foreach (var clock in _clocks) clock.Register(SurvivalRun.Registry);
                // A run that lasts gives 100 evenings, so 1,000 days take ten runs and 200 take
                // two. One that ends early is followed by a fresh one.
                for (int day = 0; day < LongestRun && evenings.Count < days && !run.IsOver; day++)
                {
                    run.Given("item_food 9, item_water 9");
                    foreach (string ration in new[] { "item_food", "item_water" }) run.Ration(ration, "dad", "mom", "son", "daughter");
                    // The counter goes on from day to day, so only its difference belongs to this
                    // evening.
                    long readBacks = FrameCounts.ReadBacks;
                    pictures = 0;
                    run.EndDay();
                    var cost = (pictures, FrameCounts.ReadBacks - readBacks);
                    // An evening that ends the run may draw differently and is not checked. Any
                    // other must cost one picture and one read-back with the film, and none
                    // without.
                    if (!run.IsOver && !Tests.Events.Plans.PlanState.Ending.ShouldEndGame && cost != (recording ? (1, 1) : (0, 0)))
                        throw new InvalidOperationException($"Pictures and read-backs of evening {day + 1}: {cost}");
                    evenings.Add(Stopwatch.GetElapsedTime(_clocks[0].Begun, _clocks[^1].Ended).TotalMilliseconds);
                }
                size = new FileInfo(run.RunFile).Length;
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
        return Tell(evenings, size);
    }

    double Tell(List<double> evenings, long size)
    {
        evenings.Sort();
        // Of 1,000 sorted evenings this takes index 950, of 200 index 190.
        double slow = evenings[evenings.Count * 95 / 100], sum = _clocks.Sum(clock => clock.Time);
        Write($"End of a day in ms: median {evenings[evenings.Count / 2]:0.00}, 95th percentile {slow:0.00}, worst {evenings[^1]:0.00}.");
        Write($"The run's file after {LongestRun} days: {size / 1000} kB.");
        foreach (var clock in _clocks) Write($"{clock.Time / sum,8:0.0 %}  {clock.Layer}");
        // 1 is a whole frame of about 16.67 ms; a 95th percentile of 5 ms gives 0.3.
        return slow / Frame;
    }

    static void Write(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    /// <summary>Looks at the clock before everybody else in a layer and behind them.</summary>
    sealed class LayerClock(string layer)
    {
        public string Layer => layer;
        public long Begun { get; private set; }
        public long Ended { get; private set; }

        /// <summary>In all evenings.</summary>
        public double Time { get; private set; }

        /// <summary>
        /// The lowest and the highest priority put the two listeners around all others of the
        /// layer.
        /// </summary>
        public void Register(EndOfDayListenerList evening)
        {
            evening.RegisterOnEndOfDay(Begin, layer, int.MinValue, this, true);
            evening.RegisterOnEndOfDay(End, layer, int.MaxValue, this, true);
        }

        void Begin() => Begun = Stopwatch.GetTimestamp();

        void End()
        {
            Ended = Stopwatch.GetTimestamp();
            Time += Stopwatch.GetElapsedTime(Begun, Ended).TotalMilliseconds;
        }
    }
}

/// <summary>The same with the film, for which each evening costs one camera picture and one read-back, however long the run.</summary>
sealed class EndOfRecordedDay() : EndOfDay("end of a recorded day, to a frame", 200, true);
