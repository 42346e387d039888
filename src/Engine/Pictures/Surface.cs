namespace Murrel;

/// <summary>
/// The pixels behind a texture: red, green, blue and alpha in one byte each, colours multiplied by alpha, bottom row first. They lie
/// on the graphics card when there is a window, else in memory. Main thread only.
/// </summary>
internal abstract class Surface(int width, int height)
{
    static readonly HashSet<Surface> All = new(ReferenceEqualityComparer.Instance);

    long _bytes;

    public int Width => width;
    public int Height => height;

    /// <summary>Number of those that have not been freed.</summary>
    public static int Alive => All.Count;

    public static long AliveBytes => All.Sum(one => one._bytes);

    public static Surface New(int width, int height, bool depth = false, ReadOnlySpan<byte> pixels = default)
    {
        Surface made;
        if (Card.Ready) made = new CardSurface(width, height, depth, pixels);
        else
        {
            made = new MemorySurface(width, height);
            if (pixels.Length > 0) made.Write(pixels);
        }
        made._bytes = Math.Max(pixels.Length, 4L * width * height);
        All.Add(made);
        return made;
    }

    public abstract void Write(ReadOnlySpan<byte> pixels);

    public abstract byte[] Read();

    public abstract void Clear(Color color);

    /// <summary>Fills this with the picture of another, scaled; drawn with a material when one is given.</summary>
    public abstract void Take(Surface source, Material? through);

    public void Free()
    {
        if (All.Remove(this)) Release();
    }

    protected abstract void Release();

    /// <summary>Before the card goes, and for what an earlier engine has left.</summary>
    [AtStart(-1000)]
    internal static void FreeAll()
    {
        foreach (var surface in All) surface.Release();
        All.Clear();
    }
}
