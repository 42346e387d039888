using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Murrel.Desktop;

/// <summary>
/// Runs frame after frame until somebody calls <see cref="App.Quit"/>: the game, a window that is closed, or here a signal.
/// The running frame always ends first.
/// </summary>
static class MainLoop
{
    /// <summary>A longer pause, such as a suspended machine, is passed on as this many seconds.</summary>
    const double LongestFrame = 0.25;

    /// <summary>Returns the exit code: 1 when the first scene cannot be entered.</summary>
    public static int Run(Engine engine)
    {
        using var loudspeakers = new SoundDevice();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        Scenes.Loaded += scene => Log.Info($"Entered the scene {scene.Name}.");

        var first = engine.Start();
        long last = Stopwatch.GetTimestamp(), due = last;
        while (!App.QuitAsked && first.Error is null)
        {
            long now = Stopwatch.GetTimestamp();
            engine.Tick(Math.Min(Stopwatch.GetElapsedTime(last, now).TotalSeconds, LongestFrame));
            last = now;

            due = Math.Max(due + Stopwatch.Frequency / (App.FrameRate > 0 ? App.FrameRate : 60), now);
            WaitUntil(due);
        }
        return first.Error is null ? 0 : 1;
    }

    static void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        App.Quit();
    }

    static void WaitUntil(long due)
    {
        // The system wakes a sleeper up to a millisecond late, which is more than a steady frame can bear.
        var left = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), due);
        if (left > TimeSpan.FromMilliseconds(2)) Thread.Sleep(left - TimeSpan.FromMilliseconds(1));
        while (Stopwatch.GetTimestamp() < due) Thread.SpinWait(20);
    }
}
