/*
 * Paints a sprite once for each side length, packs each picture as PNG and joins them behind a
 * header and a table of entries. All are painted before anything is written, because the table
 * states their lengths and positions.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Murrel;

/// <summary>A sprite as a Windows icon (.ico), in each size that Windows shows by itself.</summary>
public static class IconFile
{
    static readonly int[] Sides = [16, 24, 32, 48, 64, 256];

    public static byte[] Of(Sprite sprite)
    {
        const int head = 6, entry = 16;
        byte[][] pictures = [.. Sides.Select(side => Painted(sprite, side))];
        // A new array is all zeros, so the reserved fields of the header and the entries need no
        // writing.
        byte[] file = new byte[head + entry * Sides.Length + pictures.Sum(picture => picture.Length)];
        var to = file.AsSpan();
        BinaryPrimitives.WriteUInt16LittleEndian(to[2..], 1);
        BinaryPrimitives.WriteUInt16LittleEndian(to[4..], (ushort)Sides.Length);
        // The first picture starts right behind the table, at 6 + 16 * 6 = 102, and each later one
        // where the one before it ends.
        int place = head + entry * Sides.Length;
        for (int i = 0; i < Sides.Length; i++)
        {
            var about = to[(head + entry * i)..];
            // 256 is written as 0.
            about[0] = about[1] = (byte)Sides[i];
            BinaryPrimitives.WriteUInt16LittleEndian(about[4..], 1);
            BinaryPrimitives.WriteUInt16LittleEndian(about[6..], 32);
            BinaryPrimitives.WriteInt32LittleEndian(about[8..], pictures[i].Length);
            BinaryPrimitives.WriteInt32LittleEndian(about[12..], place);
            pictures[i].CopyTo(to[place..]);
            place += pictures[i].Length;
        }
        return file;
    }

    static byte[] Painted(Sprite sprite, int side)
    {
        using var bitmap = SpritePainter.Paint(sprite.File, side, side);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
