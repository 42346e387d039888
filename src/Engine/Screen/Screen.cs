namespace Murrel;

/// <summary>A size and rate in which the game can be shown.</summary>
public readonly record struct ScreenMode(int Width, int Height, int Rate);

/// <summary>
/// The drawn picture and how it is shown. Everywhere in the game a pixel is one of this picture, with the origin at its lower left
/// corner, however large the window is. The window and the full screen each have a size, which outlives the other mode and the program.
/// </summary>
public static class Screen
{
    /// <summary>The smallest window there is, and the one that is opened when nothing better is known.</summary>
    public static readonly (int Width, int Height) Smallest = (960, 540), Usual = (1280, 720);

    static readonly (int Width, int Height)[] CommonSizes =
    [
        (960, 540), (1024, 768), (1152, 648), (1280, 720), (1280, 800), (1366, 768), (1440, 900), (1600, 900), (1680, 1050), (1920, 1080),
        (1920, 1200), (2560, 1080), (2560, 1440), (2560, 1600), (3440, 1440), (3840, 2160),
    ];

    /// <summary>Seconds without a change until a size is kept: dragging the border must not write a file in every frame.</summary>
    const double Settling = 0.5;

    static ScreenMode _monitor;
    static WindowRoom _room;
    static IReadOnlyList<ScreenMode> _windows = [], _pictures = [];
    static double _keepAt;
    static (int Width, int Height, bool Full) _wanted;
    static (int, int, bool, IReadOnlyList<ScreenMode>) _told;

    /// <summary>What the window has, and the full screen: the monitor's own unless the player has chosen another.</summary>
    static (int Width, int Height) _window, _whole;

    static bool _chosen;

    public static int Width { get; private set; }
    public static int Height { get; private set; }
    public static Vector2 Size => new(Width, Height);

    /// <summary>The picture fills the monitor, scaled with black bars.</summary>
    public static bool Full { get; private set; }

    /// <summary>Size and rate of the monitor. A test may set them, and then has all of it for its window.</summary>
    public static ScreenMode Monitor
    {
        get => _monitor;
        set => SetMonitor(value, new(value.Width, value.Height, default, default));
    }

    /// <summary>
    /// What can be chosen, ascending, never empty: common sizes that fit, for a window beside the task bar and with its frame, for the
    /// full screen up to the monitor's own.
    /// </summary>
    public static IReadOnlyList<ScreenMode> Modes => _wanted.Full ? _pictures : _windows;

    /// <summary>In the Events phase of each frame in which the picture has another size than before.</summary>
    public static event Action? Resized;

    /// <summary>In the Events phase of each frame in which the size, the mode or what can be chosen is another than before.</summary>
    public static event Action? Changed;

    /// <summary>Holds from the next frame on. What does not fit the real monitor becomes the largest mode that does.</summary>
    public static void Set(int width, int height, bool full)
    {
        (int Width, int Height) size = (Math.Max(1, width), Math.Max(1, height));
        if (full) (_whole, _chosen) = (size, size != (_monitor.Width, _monitor.Height));
        else _window = size;
        _wanted = (size.Width, size.Height, full);
    }

    /// <summary>Goes to the full screen, or back to the window, in the size that it has there.</summary>
    public static void Fill(bool monitor)
    {
        var (width, height) = !monitor ? _window : _chosen ? _whole : (_monitor.Width, _monitor.Height);
        Set(width, height, monitor);
    }

    internal static void SetMonitor(ScreenMode monitor, WindowRoom room)
    {
        // A virtual monitor has no rate.
        monitor = monitor with { Rate = monitor.Rate > 0 ? monitor.Rate : 60 };
        if (monitor == _monitor && room == _room) return;
        (_monitor, _room) = (monitor, room);
        _pictures = Offered(monitor.Width, monitor.Height);
        _windows = Offered(room.Width, room.Height);
    }

    /// <summary>The monitor's own size is one of them if there is room for it.</summary>
    static ScreenMode[] Offered(int width, int height)
    {
        var sizes = CommonSizes.Append((_monitor.Width, _monitor.Height)).Where(size => size.Item1 <= width && size.Item2 <= height);
        return [.. sizes.DefaultIfEmpty((width, height)).Distinct().Order().Select(s => new ScreenMode(s.Item1, s.Item2, _monitor.Rate))];
    }

    /// <summary>What has been asked for and not yet been done.</summary>
    internal static (int Width, int Height, bool Full)? Wanted => _wanted == (Width, Height, Full) ? null : _wanted;

    /// <summary>For the size that was kept, perhaps from another monitor, and for each that is asked for.</summary>
    internal static void FitMonitor()
    {
        var (width, height, full) = _wanted;
        if (full && !_chosen) Fill(true);
        else if (full ? width > _monitor.Width || height > _monitor.Height : !_room.Holds(width, height))
        {
            Log.Info($"{width} x {height} does not fit this monitor.");
            Set(Modes[^1].Width, Modes[^1].Height, full);
        }
    }

    internal static void Apply()
    {
        if (Wanted is not null)
        {
            bool resized = (_wanted.Width, _wanted.Height) != (Width, Height);
            (Width, Height, Full) = _wanted;
            _keepAt = Clock.RealTime + Settling;
            if (resized) Engine.Guard(Resized);
        }
        else if (Clock.RealTime >= _keepAt) Keep();
        if (_told == (Width, Height, Full, Modes)) return;
        _told = (Width, Height, Full, Modes);
        Engine.Guard(Changed);
    }

    static void Keep()
    {
        if (double.IsPositiveInfinity(_keepAt)) return;
        _keepAt = double.PositiveInfinity;
        ScreenMemory.Keep(new()
        {
            width = _window.Width,
            height = _window.Height,
            full = Full,
            fullWidth = _whole.Width,
            fullHeight = _whole.Height,
            chosen = _chosen,
        });
    }

    [AtStart(-500)]
    static void Begin(Engine engine)
    {
        Resized = Changed = null;
        if (!Card.Ready) Monitor = new(1920, 1080, 60);
        var kept = ScreenMemory.Read();
        (_window, _whole, _chosen) = ((kept.width, kept.height), (kept.fullWidth, kept.fullHeight), kept.chosen);
        var (width, height) = kept.full ? _whole : _window;
        (Width, Height, Full) = _wanted = (width, height, kept.full);
        // A window may still be opening, and tells its monitor in the first frame.
        if (engine.Headless)
        {
            FitMonitor();
            (Width, Height, Full) = _wanted;
        }
        _keepAt = double.PositiveInfinity;
        App.Quitting += Keep;
        engine.At(Phase.Events, Apply);
    }
}
