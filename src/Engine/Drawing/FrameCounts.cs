namespace Murrel;

/// <summary>What the last frame has cost. Whoever does the work counts it.</summary>
public static class FrameCounts
{
    /// <summary>Boxes that were laid out anew.</summary>
    public static int Layouts { get; internal set; }

    /// <summary>Labels that were painted anew.</summary>
    public static int TextPaintings { get; internal set; }

    /// <summary>Calls to the graphics card that drew something; none without a window.</summary>
    public static int DrawCalls { get; internal set; }

    /// <summary>Triangles of those calls. A shape counts again for its outline and for its shadow.</summary>
    public static int Triangles { get; internal set; }

    /// <summary>How often a texture's pixels have been fetched, in all frames so far.</summary>
    public static long ReadBacks { get; internal set; }

    /// <summary>Textures that have not been destroyed.</summary>
    public static int Textures => Surface.Alive;

    /// <summary>What the pixels of those textures take, with their smaller versions.</summary>
    public static long TextureBytes => Surface.AliveBytes;

    /// <summary>Sound events that have started and not ended.</summary>
    public static int Sounds => SoundBoard.Current.Playing;

    static void Clear() => (Layouts, TextPaintings, DrawCalls, Triangles) = (0, 0, 0, 0);

    /// <summary>Layout can be asked for from the first callback on.</summary>
    [AtStart(-1000)]
    static void Begin(Engine engine)
    {
        Clear();
        engine.At(Phase.Events, Clear);
    }
}
