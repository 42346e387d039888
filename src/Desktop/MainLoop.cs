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

    /// <summary>Frames a second while the window is minimised. They draw nothing.</summary>
    const int MinimisedRate = 10;

    /// <summary>Returns the exit code: 1 when the first scene cannot be entered or the game cannot go on.</summary>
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

            int rate = App.InBackground ? MinimisedRate : App.FrameRate > 0 ? App.FrameRate : Screen.Monitor.Rate;
            due = Math.Max(due + Stopwatch.Frequency / rate, now);
            WaitUntil(due, window, exactly: Physics.IsBusy && !App.InBackground);
        }
        return first.Error is null && !App.Failed ? 0 : 1;
    }

    static void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        App.Quit();
    }

    /// <summary>A click can be shorter than a frame, so the window is asked for news between naps.</summary>
    /// <param name="exactly">
    /// The system wakes a sleeper up to a millisecond late, which is seen when something moves quickly. Then the end is waited for awake.
    /// </param>
    static void WaitUntil(long due, Window window, bool exactly)
    {
        int nap = App.InBackground ? 50 : exactly ? 1 : 4, awake = exactly ? 2 : 0;
        for (double left; (left = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), due).TotalMilliseconds) > awake; window.Poll())
            Thread.Sleep(Math.Clamp((int)left, 1, nap));
        while (Stopwatch.GetTimestamp() < due) Thread.SpinWait(20);
    }
}
