namespace Murrel;

/// <summary>Pixels without a graphics card. They can be written, read, cleared and copied; nothing is drawn on them.</summary>
internal sealed class MemorySurface(int width, int height) : Surface(width, height)
{
    byte[]? _pixels;

    // Most textures of a run without window are never looked at, so they get no memory before they are.
    byte[] Pixels => _pixels ??= new byte[Width * Height * 4];

    public override void Write(ReadOnlySpan<byte> pixels) => pixels.CopyTo(Pixels);

    public override byte[] Read() => [.. Pixels];

    public override void Clear(Color color)
    {
        Span<byte> pixel = [Byte(color.R * color.A), Byte(color.G * color.A), Byte(color.B * color.A), Byte(color.A)];
        for (int i = 0; i < Pixels.Length; i += 4) pixel.CopyTo(Pixels.AsSpan(i));
    }

    public override void Take(Surface source, Material? through)
    {
        byte[] from = ((MemorySurface)source).Pixels, to = Pixels;
        if (source.Width == Width && source.Height == Height)
        {
            from.CopyTo(to, 0);
            return;
        }
        for (int y = 0; y < Height; y++)
        {
            var (y0, y1, ty) = Neighbours(y, Height, source.Height);
            for (int x = 0; x < Width; x++)
            {
                var (x0, x1, tx) = Neighbours(x, Width, source.Width);
                for (int c = 0; c < 4; c++)
                {
                    float low = Mix(from[(y0 * source.Width + x0) * 4 + c], from[(y0 * source.Width + x1) * 4 + c], tx);
                    float high = Mix(from[(y1 * source.Width + x0) * 4 + c], from[(y1 * source.Width + x1) * 4 + c], tx);
                    to[(y * Width + x) * 4 + c] = (byte)(Mix(low, high, ty) + 0.5f);
                }
            }
        }
    }

    protected override void Release() => _pixels = null;

    /// <summary>The two source pixels around a pixel's middle, and the share of the second.</summary>
    static (int, int, float) Neighbours(int at, int length, int sourceLength)
    {
        float place = Math.Clamp((at + 0.5f) * sourceLength / length - 0.5f, 0, sourceLength - 1);
        int first = (int)place;
        return (first, Math.Min(first + 1, sourceLength - 1), place - first);
    }

    static float Mix(float a, float b, float share) => a + (b - a) * share;

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
