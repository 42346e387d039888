using SkiaSharp;
using Topten.RichTextKit;

namespace Murrel;

/// <summary>
/// Writes a text with a <see cref="Pen"/>, on the advances of its typeface. No two letters come out alike, but the same text does
/// every time and on every machine, and no dice are touched.
/// </summary>
internal readonly struct Handwriting(Pen pen, StyledText text, bool bold, float slant)
{
    /// <summary>Shares of the text size: the room between letters, one step of y, and the width of a stroke.</summary>
    const float Gap = 0.15f, Step = 0.048f, StrokeWidth = 0.085f;

    /// <summary>How far a letter strays: in height and stroke width as shares of these, in degrees, and from the base line.</summary>
    const float HeightStray = 0.05f, WidthStray = 0.08f, Tilt = 2.5f, Hop = 0.02f;

    /// <summary>The base line rises and falls slowly along the text.</summary>
    const float WaveHeight = 0.015f, WavePace = 0.35f;

    const float BoldWidth = 1.4f, DotWidth = 1.45f;

    readonly uint _seed = Die.SeedOf(text.Text);

    /// <summary>Writes the letters that the alphabet has, and gives the numbers of the other glyphs.</summary>
    /// <param name="start">The code point of the text with which the run's block begins.</param>
    public List<int> Write(SKCanvas canvas, FontRun run, int start, SKPoint[] places, float[] advances, SKColor color)
    {
        using var ink = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        var unwritten = new List<int>();
        for (int i = 0; i < places.Length; i++)
        {
            // A glyph that stands for several letters, or shares its letter with another one, is left to the typeface.
            int cluster = run.Clusters[i], next = i + 1 < places.Length ? run.Clusters[i + 1] : run.End;
            bool single = next == cluster + 1 && (i == 0 || run.Clusters[i - 1] != cluster);
            if (single && pen.StrokesOf(run.CodePoints[cluster - run.Start]) is { } strokes)
                WriteLetter(canvas, strokes, start + cluster, places[i], advances[i], ink);
            else unwritten.Add(i);
        }
        return unwritten;
    }

    void WriteLetter(SKCanvas canvas, Pen.Stroke[] strokes, int place, SKPoint at, float advance, SKPaint ink)
    {
        float size = text.Size, across = (advance - Gap * size) / 10, up = Step * size * (1 + HeightStray * Stray(place, 0));
        float raised = size * (Hop * Stray(place, 1) + WaveHeight * MathF.Sin(WavePace * place));
        var shape = new SKMatrix(across, slant * up, -5 * across, 0, -up, 0, 0, 0, 1)
            .PostConcat(SKMatrix.CreateRotationDegrees(Tilt * Stray(place, 2)))
            .PostConcat(SKMatrix.CreateTranslation(at.X + advance / 2, at.Y - raised));
        float width = StrokeWidth * size * (1 + WidthStray * Stray(place, 3)) * (bold ? BoldWidth : 1);
        foreach (var (path, isDot) in strokes)
        {
            using var placed = new SKPath(path);
            placed.Transform(shape);
            ink.StrokeWidth = isDot ? width * DotWidth : width;
            canvas.DrawPath(placed, ink);
        }
    }

    /// <summary>A number from -1 to 1 for each use at each place of the text.</summary>
    float Stray(int place, int use)
    {
        uint mixed = _seed + (uint)(place * 4 + use) * 0x9E3779B9;
        mixed = (mixed ^ mixed >> 16) * 0x85EBCA6B;
        mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35;
        return (mixed >> 8) / (float)(1 << 23) - 1;
    }
}
