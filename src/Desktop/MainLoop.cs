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
    public static int Run(Engine engine, Window window)
    {
        using var loudspeakers = new SoundDevice();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        Scenes.Loaded += scene => Log.Info($"Entered the scene {scene.Name}.");

        var first = engine.Start();
        long last = Stopwatch.GetTimestamp(), due = last;
        while (!App.QuitAsked && first.Error is null)
        {
            window.Poll();
            long now = Stopwatch.GetTimestamp();
            engine.Tick(Math.Min(Stopwatch.GetElapsedTime(last, now).TotalSeconds, LongestFrame));
            last = now;

            due = Math.Max(due + Stopwatch.Frequency / (App.FrameRate > 0 ? App.FrameRate : Screen.Monitor.Rate), now);
            WaitUntil(due, window);
        }
        return first.Error is null ? 0 : 1;
    }

    static void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        App.Quit();
    }

    /// <summary>A click can be shorter than a frame, so the window is asked for news all the time.</summary>
    static void WaitUntil(long due, Window window)
    {
        // The system wakes a sleeper up to a millisecond late, which is more than a steady frame can bear.
        while (Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), due) > TimeSpan.FromMilliseconds(2))
        {
            Thread.Sleep(1);
            window.Poll();
        }
        while (Stopwatch.GetTimestamp() < due) Thread.SpinWait(20);
    }
}
