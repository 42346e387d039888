using SkiaSharp;

namespace Murrel;

/// <summary>
/// Pixels that can be drawn. Made and destroyed on the main thread; whoever makes one destroys it, which frees its memory. Colours
/// are multiplied by alpha and rows stand bottom first, as everything that counts pixels here.
/// </summary>
public class Texture : EngineObject
{
    /// <summary>A copy of a painted bitmap. The bitmap can be disposed of afterwards.</summary>
    public Texture(SKBitmap painted) => Replace(painted);

    /// <summary>Raw pixels without padding, bottom row first: red, green, blue, and alpha when there are four bytes for each.</summary>
    public Texture(int width, int height, ReadOnlySpan<byte> pixels)
    {
        long count = (long)width * height;
        if (width <= 0 || height <= 0 || pixels.Length != count * 3 && pixels.Length != count * 4)
            throw new ArgumentException($"{pixels.Length} bytes are no picture of {width} x {height} pixels.");
        Surface = Surface.New(width, height, pixels: pixels.Length == count * 4 ? pixels : WithAlpha(pixels));
    }

    private protected Texture(Surface surface) => Surface = surface;

    internal Surface Surface { get; private set; } = null!;

    public int Width => Surface.Width;
    public int Height => Surface.Height;

    /// <summary>Reads a PNG or JPEG file. Raises when the bytes are neither.</summary>
    public static Texture FromFile(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var image = SKBitmap.Decode(data) ?? throw new InvalidDataException("This is neither a PNG nor a JPEG picture.");
        return new(image);
    }

    /// <summary>Painted together with its <see cref="SmallerPictures"/>.</summary>
    internal static Texture OfAllSizes(int width, int height, ReadOnlySpan<byte> pixels) => new(Surface.New(width, height, pixels: pixels));

    /// <summary>Takes over other pixels, of any size. Costs one upload.</summary>
    public void Replace(SKBitmap painted)
    {
        byte[] pixels = Pixels(painted);
        if (Surface is not null && (Surface.Width, Surface.Height) == (painted.Width, painted.Height))
        {
            Surface.Write(pixels);
            return;
        }
        Surface?.Free();
        Surface = Surface.New(painted.Width, painted.Height, pixels: pixels);
    }

    /// <summary>Fills a target with this picture, scaled to its size; drawn with a material when one is given.</summary>
    public void CopyTo(Target target, Material? through = null) => target.Surface.Take(Surface, through);

    /// <summary>Four bytes for each pixel, no padding, bottom row first.</summary>
    public byte[] ReadRgba()
    {
        FrameCounts.ReadBacks++;
        return Surface.Read();
    }

    /// <summary>Three bytes for each pixel, no padding, bottom row first.</summary>
    public byte[] ReadRgb() => WithoutAlpha(ReadRgba());

    /// <summary>Any thread.</summary>
    public static byte[] WithoutAlpha(byte[] rgba)
    {
        byte[] rgb = new byte[rgba.Length / 4 * 3];
        for (int from = 0, to = 0; from < rgba.Length; from += 4, to += 3) rgba.AsSpan(from, 3).CopyTo(rgb.AsSpan(to));
        return rgb;
    }

    /// <summary>The picture as a PNG file.</summary>
    public byte[] ToPng()
    {
        using var bitmap = ToBitmap();
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    internal SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        TopFirst(ReadRgba(), Width * 4).CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    internal override void Release() => Surface.Free();

    /// <summary>Destroys it at once, without waiting for the end of the frame.</summary>
    internal void Drop()
    {
        if (Gone) return;
        Gone = true;
        Release();
    }

    /// <summary>Any thread.</summary>
    internal static unsafe byte[] Pixels(SKBitmap painted)
    {
        var row = new SKImageInfo(painted.Width, 1, SKColorType.Rgba8888, SKAlphaType.Premul);
        byte[] pixels = GC.AllocateUninitializedArray<byte>(row.RowBytes * painted.Height);
        using var map = painted.PeekPixels();
        fixed (byte* first = pixels)
            for (int y = 0; y < painted.Height; y++)
                if (!map.ReadPixels(row, (nint)(first + (painted.Height - 1 - y) * row.RowBytes), row.RowBytes, 0, y))
                    throw new InvalidOperationException($"Pixels of the kind {painted.Info.ColorType} cannot be drawn.");
        return pixels;
    }

    /// <summary>Turns the order of the rows around, in place.</summary>
    static byte[] TopFirst(byte[] pixels, int row)
    {
        Span<byte> kept = new byte[row];
        for (int low = 0, high = pixels.Length - row; low < high; low += row, high -= row)
        {
            Span<byte> a = pixels.AsSpan(low, row), b = pixels.AsSpan(high, row);
            a.CopyTo(kept);
            b.CopyTo(a);
            kept.CopyTo(b);
        }
        return pixels;
    }

    static byte[] WithAlpha(ReadOnlySpan<byte> rgb)
    {
        byte[] rgba = new byte[rgb.Length / 3 * 4];
        for (int from = 0, to = 0; from < rgb.Length; from += 3, to += 4)
        {
            rgb.Slice(from, 3).CopyTo(rgba.AsSpan(to));
            rgba[to + 3] = 255;
        }
        return rgba;
    }
}
