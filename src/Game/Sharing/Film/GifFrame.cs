namespace Ostrel.Sharing;

/// <summary>One picture of a film: its pixels for the encoder, its texture for the screen.</summary>
public sealed class GifFrame
{
    public int Width, Height;

    /// <summary>Red, green, blue and alpha of each pixel, bottom row first.</summary>
    public byte[] Data = [];

    /// <summary>Owned by the frame.</summary>
    public Texture? Texture;

    /// <summary>Releases the texture. Main thread; may come twice.</summary>
    public void Flush()
    {
        Destroy(Texture);
        Texture = null;
    }

    /// <summary>Three bytes for each pixel, top row first.</summary>
    internal void CopyRgb(Span<byte> rgb)
    {
        for (int row = Height - 1, to = 0; row >= 0; row--)
            for (int from = row * Width * 4, end = from + Width * 4; from < end; from += 4, to += 3)
                (rgb[to], rgb[to + 1], rgb[to + 2]) = (Data[from], Data[from + 1], Data[from + 2]);
    }
}
