using SkiaSharp;

namespace Murrel;

/// <summary>
/// Paper and worn metal: one noise tile for each, laid over finished pictures. Filters in the SVG files would take ten times as long.
/// </summary>
internal static class PictureGrain
{
    const int Size = 512;
    const float FineAtMost = 0.12f, StreaksAtMost = 0.25f;

    static readonly SKColor Ink = new(0x2b, 0x1c, 0x12);
    static readonly Lazy<SKImage> Paper = new(() => Tile(streaks: false)), Worn = new(() => Tile(streaks: true));

    /// <summary>Only where something has been painted. One pixel of the tile is one unit of the picture.</summary>
    public static void Lay(SKCanvas canvas, string kind, Vector2 size)
    {
        if (kind.Length == 0) return;
        var tile = kind == "worn" ? Worn.Value : Paper.Value;
        using var shader = tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear));
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }

    static SKImage Tile(bool streaks)
    {
        // A source of its own: the game's dice must fall the same with and without pictures.
        var chance = new Random(1954);
        var strength = new float[Size, Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
                strength[x, y] = FineAtMost * MathF.Pow(chance.NextSingle(), 3);
        if (streaks)
            for (int i = 0; i < 90; i++) Scratch(strength, chance);
        else
            for (int i = 0; i < 260; i++) Fibre(strength, chance);

        byte[] pixels = new byte[Size * Size * 4];
        for (int i = 0; i < Size * Size; i++)
        {
            float alpha = Math.Min(strength[i % Size, i / Size], StreaksAtMost);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) =
                ((byte)(Ink.Red * alpha), (byte)(Ink.Green * alpha), (byte)(Ink.Blue * alpha), (byte)(255 * alpha));
        }
        return SKImage.FromPixelCopy(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }

    /// <summary>A long thin line, nearly upright, that fades at both ends.</summary>
    static void Scratch(float[,] strength, Random chance)
    {
        float x = chance.Next(Size), lean = (chance.NextSingle() - 0.5f) * 0.3f, most = StreaksAtMost * chance.NextSingle();
        int from = chance.Next(Size), length = chance.Next(60, 400);
        for (int i = 0; i < length; i++, x += lean)
            Add(strength, x, from + i, most * MathF.Sin(MathF.PI * i / length));
    }

    static void Fibre(float[,] strength, Random chance)
    {
        float x = chance.Next(Size), y = chance.Next(Size), way = chance.NextSingle() * MathF.Tau;
        for (int i = 0; i < 14; i++, way += (chance.NextSingle() - 0.5f) * 0.6f)
            Add(strength, x += MathF.Cos(way), y += MathF.Sin(way), FineAtMost * 0.7f);
    }

    static void Add(float[,] strength, float x, float y, float more)
    {
        int column = (int)x & Size - 1, row = (int)y & Size - 1;
        strength[column, row] = MathF.Max(strength[column, row], more);
    }
}
