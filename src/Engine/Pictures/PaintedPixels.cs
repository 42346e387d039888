using System.Runtime.InteropServices;
using SkiaSharp;

namespace Murrel;

/// <summary>
/// A picture with its <see cref="SmallerPictures"/>, as it goes to the graphics card. It lies outside the managed heap, which keeps the
/// room of such large arrays long after they are gone. Painted by any thread and disposed of as soon as it is uploaded.
/// </summary>
internal sealed unsafe class PaintedPixels(int width, int height) : IDisposable
{
    void* _first = NativeMemory.AllocZeroed((nuint)SmallerPictures.Bytes(width, height));

    /// <summary>For a run that ends while pictures are on their way.</summary>
    ~PaintedPixels() => Free();

    /// <summary>Lays a painted picture here, and its edge so many times around it.</summary>
    public void Lay(SKBitmap painted, int left, int bottom, int margin = 0)
    {
        var from = MemoryMarshal.Cast<byte, uint>(painted.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(All);
        for (int y = -margin; y < painted.Height + margin; y++)
        {
            // The rows of the bitmap stand top first.
            var row = from.Slice((painted.Height - 1 - Math.Clamp(y, 0, painted.Height - 1)) * painted.Width, painted.Width);
            var place = to.Slice((bottom + y) * width + left - margin, painted.Width + 2 * margin);
            place[..margin].Fill(row[0]);
            row.CopyTo(place[margin..]);
            place[^margin..].Fill(row[^1]);
        }
        GC.KeepAlive(this);
    }

    /// <summary>When the picture itself is whole.</summary>
    public void AddSmaller()
    {
        SmallerPictures.Add(All, width, height);
        GC.KeepAlive(this);
    }

    /// <summary>Main thread.</summary>
    public Texture Upload()
    {
        var texture = Texture.OfAllSizes(width, height, All);
        GC.KeepAlive(this);
        // Until a texture is drawn for the first time, the card may hold it twice: as it was given, and as it is drawn.
        var pixel = Spare.Take(1, 1);
        texture.CopyTo(pixel);
        Spare.Return(pixel);
        return texture;
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    Span<byte> All => new(_first, SmallerPictures.Bytes(width, height));

    void Free()
    {
        NativeMemory.Free(_first);
        _first = null;
    }
}
