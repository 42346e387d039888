/*
 * Paints laid lines into one texture, a row for each strip, and tells through the strips where
 * each row lies in it and where it belongs beside its line. Show compares the wanted lines, count
 * and scale with those last painted and calls Paint only if they differ; Paint picks the rows and
 * has PaintLine draw the glyphs of each. Runs of icons are left out. Drop destroys the texture,
 * after which the next Show paints anew.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Murrel;

/// <summary>
/// The painted letters of a text. Letters without a colour of their own are painted white, so that a change of the label's colour
/// paints nothing; those with one stand in strips of their own.
/// </summary>
internal sealed class TextPicture
{
    readonly List<Strip> _strips = [];
    LaidText? _painted;
    int _count;
    float _scale;
    Texture? _texture;

    /// <summary>A line in the texture. Its lower left corner is a way, in units, from where the line's letters begin to stand.</summary>
    public readonly record struct Strip(int Line, bool Coloured, Rect Part, Vector2 Corner, Vector2 Pixels);

    public Texture? Texture => _texture;
    public float Scale => _scale;
    /// <summary>
    /// The same list is emptied and filled again by each painting, so what is read from it holds
    /// only until then.
    /// </summary>
    public List<Strip> Strips => _strips;

    /// <summary>Paints so many lines, unless they stand there already.</summary>
    /// <param name="scale">Pixels in one unit.</param>
    public void Show(LaidText laid, int count, float scale)
    {
        if (_painted is not null && scale == _scale && count == _count && laid.LooksLike(_painted, count)) return;
        (_painted, _count, _scale) = (laid, count, scale);
        Paint(laid, count, scale);
    }

    public void Drop()
    {
        if (_texture != null) Destroy(_texture);
        (_texture, _painted) = (null, null);
        _strips.Clear();
    }

    void Paint(LaidText laid, int count, float scale)
    {
        _strips.Clear();
        var source = laid.Source;
        // Room for strokes that reach beyond the measured line, which the clip below would cut
        // off. At size 20 and scale 2 it is 4 units, or 8 pixels.
        float margin = source.Size * 0.2f;
        int above = Pixels(source.Ascent + margin), high = above + Pixels(source.Descent + margin), left = Pixels(margin);
        var rows = new List<(int Line, bool Coloured, int Width)>();
        for (int i = 0; i < count; i++)
        {
            int width = left * 2 + Pixels(laid.Lines[i].Width);
            // A line with both kinds of letters gets two rows of equal width, one with only icons
            // gets none.
            if (laid.Lines[i].Runs.Any(r => IsPainted(r, false))) rows.Add((i, false, width));
            if (laid.Lines[i].Runs.Any(r => IsPainted(r, true))) rows.Add((i, true, width));
        }
        // No strips are left then, but an earlier texture is kept for the next painting.
        if (rows.Count == 0) return;

        FrameCounts.TextPaintings++;
        int widest = rows.Max(r => r.Width), total = rows.Count * high;
        using var bitmap = new SKBitmap(new SKImageInfo(widest, total, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        for (int i = 0; i < rows.Count; i++)
        {
            var (line, coloured, width) = rows[i];
            canvas.Save();
            // The clip is in pixels of the bitmap and so must be set before the canvas is moved
            // and scaled. It keeps a row out of its neighbours.
            canvas.ClipRect(new(0, i * high, width, (i + 1) * high));
            // Puts the origin where the letters of the row begin on their baseline, as PaintLine
            // expects.
            canvas.Translate(left, i * high + above);
            canvas.Scale(scale);
            PaintLine(canvas, laid, laid.Lines[line], coloured);
            canvas.Restore();
            // Part is a share of the texture counted from its bottom: of two rows the first starts
            // at 0.5, the second at 0. Corner goes back by the margin and down by what lies below
            // the baseline, turned from pixels to units.
            _strips.Add(new(line, coloured,
                new(0, 1 - (i + 1f) * high / total, (float)width / widest, (float)high / total),
                new(-left / scale, -(high - above) / scale), new(width, high)));
        }
        // A later painting fills the same texture, even when its size differs.
        if (_texture == null) _texture = new(bitmap);
        else _texture.Replace(bitmap);

        int Pixels(float units) => (int)MathF.Ceiling(units * scale);
    }

    static bool IsPainted(FontRun run, bool coloured) =>
        run.RunKind == FontRunKind.Normal && run.Style is PieceStyle { IsIcon: false } style && style.Color is not null == coloured;

    static void PaintLine(SKCanvas canvas, LaidText laid, TextLine line, bool coloured)
    {
        var source = laid.Source;
        // Glyph positions count from the top of the whole block. Taking this off puts the baseline
        // at 0 for any line.
        float baseline = line.YCoord + line.BaseLine;
        foreach (var run in line.Runs)
        {
            if (!IsPainted(run, coloured)) continue;
            var style = (PieceStyle)run.Style;
            // Italic is no face of its own but a further slant; a negative skew leans to the
            // right.
            using var font = new SKFont(run.Typeface, style.FontSize)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.None,
                LinearMetrics = true,
                SkewX = -(source.Font.Slant + (style.Italic ? 0.2f : 0)),
            };
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Color = style.Color is { } c ? new((byte)(c.R * 255), (byte)(c.G * 255), (byte)(c.B * 255)) : SKColors.White
            };
            var glyphs = run.Glyphs.ToArray();
            // Copies, so that moving them leaves the laid lines as they are for the next painting.
            var places = run.GlyphPositions.ToArray();
            for (int i = 0; i < places.Length; i++) places[i].Y -= baseline;
            if (source.Font.Pen is { } pen)
            {
                // The pen writes what it can and gives back the indexes of the glyphs left to the
                // font. Both arrays are cut down by the same indexes, since a glyph and its place
                // are matched by position.
                var unwritten = new Handwriting(pen, source, style.Bold, -font.SkewX)
                    .Write(canvas, run, laid.Start, places, font.GetGlyphWidths(glyphs), paint.Color);
                (glyphs, places) = ([.. unwritten.Select(i => glyphs[i])], [.. unwritten.Select(i => places[i])]);
            }
            if (glyphs.Length == 0) continue;
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(glyphs, font, places);
            using var letters = builder.Build();
            canvas.DrawText(letters, 0, 0, paint);
        }
    }
}
