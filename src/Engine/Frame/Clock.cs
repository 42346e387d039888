namespace Murrel;

/// <summary>The times of the present frame. All of them stand still while it runs.</summary>
public static class Clock
{
    /// <summary>Length of a fixed step in seconds of game time.</summary>
    public const float FixedStep = 1 / 60f;

    /// <summary>Game time in seconds since the engine's start.</summary>
    public static double Time => Engine.Current.Times.Game;

    /// <summary>Game time that has passed since the frame before.</summary>
    public static float Step => (float)Engine.Current.Times.Step;

    /// <summary>How fast game time runs; 0 stops it. A change counts from the next frame on.</summary>
    public static float Scale
    {
        get => Engine.Current.Times.Scale;
        set => Engine.Current.Times.Scale = Math.Max(0, value);
    }

    /// <summary>Seconds since the engine's start, whatever the scale.</summary>
    public static double RealTime => Engine.Current.Times.Real;

    public static float RealStep => (float)Engine.Current.Times.RealStep;

    /// <summary>Number of the frame.</summary>
    public static long Frame => Engine.Current.FrameNumber;

    /// <summary>Local date and time of day.</summary>
    public static DateTime Now => Engine.Current.Times.Date;
}
