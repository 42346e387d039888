using System.Collections.Concurrent;

namespace Murrel;

/// <summary>The program in its surroundings. Everything here begins afresh with each engine.</summary>
public static partial class App
{
    static readonly ConcurrentQueue<Action> Posted = new();
    static bool _focused, _inBackground;

    /// <summary>The player has turned to another program (false) or come back (true). Main thread.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The program has become invisible (true) or visible again (false). Main thread.</summary>
    public static event Action<bool>? BackgroundChanged;

    /// <summary>The program ends; scenes, kept objects and assets still live.</summary>
    public static event Action? Quitting;

    /// <summary>
    /// Set by the window, in the Events phase. What it sets before the first scene is the state at start, of which nobody hears.
    /// </summary>
    public static bool Focused
    {
        get => _focused;
        set
        {
            if (_focused == value) return;
            _focused = value;
            Raise(FocusChanged, value);
        }
    }

    /// <summary>Set by the window like <see cref="Focused"/>.</summary>
    public static bool InBackground
    {
        get => _inBackground;
        set
        {
            if (_inBackground == value) return;
            _inBackground = value;
            Raise(BackgroundChanged, value);
        }
    }

    /// <summary>Frames per second that the program aims at; 0 is the rate of the display.</summary>
    public static int FrameRate { get; set; }

    /// <summary>Somebody wants the program to end; it does so after the running frame.</summary>
    public static bool QuitAsked { get; private set; }

    /// <summary>The program ends because it cannot go on; the log says why.</summary>
    public static bool Failed { get; private set; }

    /// <summary>Ends the program after the running frame. Any thread.</summary>
    public static void Quit() => QuitAsked = true;

    /// <summary>The same, as a failure of the program.</summary>
    public static void Fail() => QuitAsked = Failed = true;

    /// <summary>Runs something on the main thread at the beginning of the next frame. Any thread may ask.</summary>
    public static void Post(Action action) => Posted.Enqueue(action);

    internal static void RunPosted()
    {
        for (int left = Posted.Count; left > 0 && Posted.TryDequeue(out var action); left--) Engine.Guard(action);
    }

    internal static void TellQuitting() => Engine.Guard(Quitting);

    static void Raise(Action<bool>? listeners, bool value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Engine.Guard(() => listener(value));
    }

    [AtStart(int.MinValue)]
    static void Begin(Engine engine)
    {
        Posted.Clear();
        FocusChanged = null;
        BackgroundChanged = null;
        Quitting = null;
        _focused = true;
        _inBackground = false;
        QuitAsked = Failed = false;
        FrameRate = 60;
        FindSurroundings();
        Http?.Dispose();
        Http = WebClient.Make(engine.Settings.Web);
    }
}
