namespace Murrel;

/// <summary>A size and rate in which the game can be shown.</summary>
public readonly record struct ScreenMode(int Width, int Height, int Rate);

/// <summary>
/// The drawn picture and how it is shown. Everywhere in the game a pixel is one of this picture, with the origin at its lower left
/// corner, however large the window is. Size and mode outlive the program.
/// </summary>
public static class Screen
{
    /// <summary>The smallest window there is, and the one that is opened when nothing better is known.</summary>
    public static readonly (int Width, int Height) Smallest = (960, 540), Usual = (1280, 720);

    static readonly (int Width, int Height)[] CommonSizes =
    [
        (960, 540), (1024, 768), (1280, 720), (1280, 800), (1366, 768), (1440, 900), (1600, 900), (1680, 1050), (1920, 1080), (1920, 1200),
        (2560, 1080), (2560, 1440), (2560, 1600), (3440, 1440), (3840, 2160),
    ];

    /// <summary>Seconds without a change until a size is kept: dragging the border must not write a file in every frame.</summary>
    const double Settling = 0.5;

    static ScreenMode _monitor;
    static double _keepAt;
    static (int Width, int Height, bool Full) _wanted;

    public static int Width { get; private set; }
    public static int Height { get; private set; }
    public static Vector2 Size => new(Width, Height);

    /// <summary>The picture fills the monitor, scaled with black bars.</summary>
    public static bool Full { get; private set; }

    /// <summary>Size and rate of the monitor. A test may set them.</summary>
    public static ScreenMode Monitor
    {
        get => _monitor;
        set
        {
            // A virtual monitor has no rate.
            _monitor = value with { Rate = value.Rate > 0 ? value.Rate : 60 };
            var sizes = CommonSizes.Where(s => s.Width <= value.Width && s.Height <= value.Height).Append((value.Width, value.Height));
            Modes = [.. sizes.Distinct().Order().Select(s => new ScreenMode(s.Item1, s.Item2, _monitor.Rate))];
        }
    }

    /// <summary>What can be chosen, ascending, never empty: common sizes up to the monitor's.</summary>
    public static IReadOnlyList<ScreenMode> Modes { get; private set; } = [];

    /// <summary>In the Events phase of each frame in which the picture has another size than before.</summary>
    public static event Action? Resized;

    /// <summary>Holds from the next frame on.</summary>
    public static void Set(int width, int height, bool full) => _wanted = (Math.Max(1, width), Math.Max(1, height), full);

    /// <summary>What has been asked for and not yet been done.</summary>
    internal static (int Width, int Height, bool Full)? Wanted => _wanted == (Width, Height, Full) ? null : _wanted;

    /// <summary>The player has dragged the window's border.</summary>
    internal static void Dragged(int width, int height) => _wanted = (width, height, Full);

    /// <summary>As soon as the real monitor is known: the usual window in place of one that was kept from a larger monitor.</summary>
    internal static void FitMonitor()
    {
        if (Width <= Monitor.Width && Height <= Monitor.Height) return;
        Log.Info($"A window of {Width} x {Height} does not fit this monitor.");
        Set(Usual.Width, Usual.Height, false);
    }

    internal static void Apply()
    {
        if (Wanted is null)
        {
            if (Clock.RealTime >= _keepAt) Keep();
            return;
        }
        bool resized = (_wanted.Width, _wanted.Height) != (Width, Height);
        (Width, Height, Full) = _wanted;
        _keepAt = Clock.RealTime + Settling;
        if (resized) Engine.Guard(Resized);
    }

    static void Keep()
    {
        if (double.IsPositiveInfinity(_keepAt)) return;
        _keepAt = double.PositiveInfinity;
        ScreenMemory.Keep(new() { width = Width, height = Height, full = Full });
    }

    [AtStart(-500)]
    static void Begin(Engine engine)
    {
        Resized = null;
        if (!Card.Ready) Monitor = new(1920, 1080, 60);
        var kept = ScreenMemory.Read();
        (Width, Height, Full) = _wanted = (kept.width, kept.height, kept.full);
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
