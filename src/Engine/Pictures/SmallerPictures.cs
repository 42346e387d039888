using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Versions of a picture at half its size, a quarter and so on down to one pixel, which the graphics card keeps behind it: drawn much
/// smaller than painted, it still has smooth edges. Any thread, so that neither the card nor a frame has the work.
/// </summary>
internal static class SmallerPictures
{
    /// <summary>Of the picture itself and all smaller ones.</summary>
    public static int Levels(int width, int height) => 1 + BitOperations.Log2((uint)Math.Max(width, height));

    /// <summary>Four for each pixel of all of them.</summary>
    public static int Bytes(int width, int height)
    {
        int pixels = 0;
        for (int level = Levels(width, height); level > 0; level--, (width, height) = Half(width, height)) pixels += width * height;
        return pixels * 4;
    }

    /// <summary>Only the first picture has been painted yet.</summary>
    public static void Add(Span<byte> room, int width, int height)
    {
        var larger = MemoryMarshal.Cast<byte, uint>(room);
        for (int level = Levels(width, height); level > 1; level--)
        {
            var smaller = larger[(width * height)..];
            Halve(larger, width, height, smaller);
            larger = smaller;
            (width, height) = Half(width, height);
        }
    }

    static (int, int) Half(int width, int height) => (Math.Max(1, width / 2), Math.Max(1, height / 2));

    /// <summary>Each pixel is the mean of four. Two of its colours are added up at once, each in 16 bits.</summary>
    static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        const uint two = 0x00ff00ff, rounding = 0x00020002;
        var (columns, rows) = Half(width, height);
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (int y = 0; y < rows; y++)
        {
            var upper = from.Slice(2 * y * width, width);
            var lower = from.Slice(2 * y * width + below, width);
            var row = to.Slice(y * columns, columns);
            for (int x = 0; x < row.Length; x++)
            {
                uint a = upper[2 * x], b = upper[2 * x + right], c = lower[2 * x], d = lower[2 * x + right];
                uint even = (a & two) + (b & two) + (c & two) + (d & two) + rounding;
                uint odd = (a >> 8 & two) + (b >> 8 & two) + (c >> 8 & two) + (d >> 8 & two) + rounding;
                row[x] = even >> 2 & two | (odd >> 2 & two) << 8;
            }
        }
    }
}
