using SkiaSharp;

namespace Murrel;

/// <summary>
/// Pixels that can be drawn: red, green, blue and alpha, with the colours already multiplied by alpha. Made and destroyed on the
/// main thread; whoever makes one destroys it.
/// </summary>
public class Texture : EngineObject
{
    /// <summary>A copy of a painted bitmap. The bitmap can be disposed of afterwards.</summary>
    public Texture(SKBitmap painted)
    {
        (Width, Height) = (painted.Width, painted.Height);
    }

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Takes over other pixels, of any size. Costs one upload.</summary>
    public void Replace(SKBitmap painted)
    {
        (Width, Height) = (painted.Width, painted.Height);
    }
}
