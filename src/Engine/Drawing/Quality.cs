namespace Murrel;

/// <summary>One way to draw, from <c>program.json</c>.</summary>
public sealed class QualityLevel
{
    internal const float Everywhere = 1e6f;

    public string name = "";

    /// <summary>
    /// Pixels that are drawn for each pixel shown, along one side, but never more than 2160 lines: edges get smooth above 1.
    /// </summary>
    public float edges = 1;

    /// <summary>0 none; above, the more, the rounder their edges.</summary>
    public int shadows = 2;

    /// <summary>Pixels along one side of what the light sees: the more, the sharper.</summary>
    public int shadowSize = 1024;

    /// <summary>Colour grading and other effects on the finished picture. Exposure is applied without them too.</summary>
    public bool effects = true;

    /// <summary>
    /// Metres from a camera with perspective within which shapes have ink outlines, and within which small ones are drawn.
    /// </summary>
    public float outlinesWithin = Everywhere, smallShapesWithin = Everywhere;

    internal int Shadows => shadows;
    internal int ShadowSize => shadowSize;
}

/// <summary>The present quality level. Smoothing edges is the expensive part: it only changes when that is asked for.</summary>
public static class Quality
{
    /// <summary>
    /// A picture of so many lines is smooth enough, and each further one costs memory and time: on a large monitor there would be four
    /// times as many pixels.
    /// </summary>
    const float MostLines = 2160;

    static float _edges;

    /// <summary>From the cheapest to the best.</summary>
    public static IReadOnlyList<QualityLevel> Levels { get; private set; } = [];

    public static int Level { get; private set; }

    /// <summary>Name of the present level.</summary>
    public static string Name => Present.name;

    internal static QualityLevel Present => Levels[Level];

    /// <summary>Pixels drawn for each pixel shown, along one side, in a picture of so many lines.</summary>
    internal static float Edges(int lines) => MathF.Min(_edges, MathF.Max(1, MostLines / lines));

    /// <summary>The level wants smooth edges, also in a picture that is too large to be drawn any finer.</summary>
    internal static bool Smooths => _edges != 1;

    /// <summary>Clamped to the levels there are.</summary>
    public static void Set(int level, bool withExpensive = true)
    {
        Level = Math.Clamp(level, 0, Levels.Count - 1);
        if (withExpensive) _edges = Present.edges;
    }

    public static void Raise(bool withExpensive = true) => Set(Level + 1, withExpensive);

    public static void Lower(bool withExpensive = true) => Set(Level - 1, withExpensive);

    [AtStart(-100)]
    static void Begin(Engine engine)
    {
        Levels = engine.Content.Program["quality"]?.Read<List<QualityLevel>>() is { Count: > 0 } levels ? levels : [new()];
        Set(Levels.Count / 2);
    }
}
