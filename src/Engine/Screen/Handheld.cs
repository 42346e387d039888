namespace Murrel;

public enum Orientation
{
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    /// <summary>Whichever of the allowed ones the device is held in.</summary>
    Automatic,
}

/// <summary>What a game asks of a phone. A desktop remembers it, and that is all.</summary>
public static class Handheld
{
    /// <summary>For <see cref="SleepAfter"/>.</summary>
    public const int Never = -1;

    public static Orientation Orientation { get; set; }

    /// <summary>Those that <see cref="Murrel.Orientation.Automatic"/> may choose.</summary>
    public static HashSet<Orientation> Allowed { get; } = [];

    /// <summary>Seconds without a touch until the screen goes dark.</summary>
    public static int SleepAfter { get; set; }

    [AtStart(-100)]
    static void Begin()
    {
        Orientation = Orientation.Automatic;
        Allowed.Clear();
        Allowed.UnionWith([Orientation.Portrait, Orientation.PortraitUpsideDown, Orientation.LandscapeLeft, Orientation.LandscapeRight]);
        SleepAfter = 60;
    }
}
