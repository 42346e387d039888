namespace Murrel;

/// <summary>A size and rate in which the game can be shown.</summary>
public readonly record struct ScreenMode(int Width, int Height, int Rate);

/// <summary>
/// The drawn picture and how it is shown. Everywhere in the game a pixel is one of this picture, with the origin at its lower
/// left corner, however large the window is.
/// </summary>
public static class Screen
{
    static (int Width, int Height, bool Full) _wanted;

    public static int Width { get; private set; }
    public static int Height { get; private set; }
    public static Vector2 Size => new(Width, Height);

    /// <summary>The picture fills the monitor, scaled with black bars.</summary>
    public static bool Full { get; private set; }

    /// <summary>What can be chosen, ascending, never empty.</summary>
    public static IReadOnlyList<ScreenMode> Modes { get; private set; } = [];

    /// <summary>In the Events phase of each frame in which the picture has another size than before.</summary>
    public static event Action? Resized;

    /// <summary>Holds from the next frame on.</summary>
    public static void Set(int width, int height, bool full) => _wanted = (width, height, full);

    [AtStart(-100)]
    static void Begin(Engine engine)
    {
        Resized = null;
        Full = false;
        (Width, Height) = (1920, 1080);
        _wanted = (Width, Height, Full);
        Modes = [new(960, 540, 60), new(1280, 720, 60), new(1600, 900, 60), new(1920, 1080, 60)];
        engine.At(Phase.Events, Apply);
    }

    static void Apply()
    {
        bool resized = (_wanted.Width, _wanted.Height) != (Width, Height);
        (Width, Height, Full) = _wanted;
        if (resized) Resized?.Invoke();
    }
}
