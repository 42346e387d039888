using SkiaSharp;
using Topten.RichTextKit;

namespace Murrel;

/// <summary>
/// A text with its tags read, in a font and a size. Breaks into lines at any width, always at the same places for the same width.
/// </summary>
internal sealed class StyledText
{
    static readonly FontMapper Mapper = new Faces();

    readonly TextBlock _whole = new() { FontMapper = Mapper };

    public StyledText(string text, Font font, float size, bool plain = false)
    {
        (Text, Font, Size) = (text, font, size);
        foreach (var piece in plain ? [new(text, null, false, false, null)] : Markup.Read(text))
        {
            HasIcons |= piece.Icon is not null;
            _whole.AddText(piece.Text, new PieceStyle(piece, font, size));
        }
        using var metrics = new SKFont(font.Typeface, size);
        (Ascent, Descent) = (-metrics.Metrics.Ascent, metrics.Metrics.Descent);
        LineHeight = MathF.Ceiling(metrics.Spacing);
    }

    public string Text { get; }
    public Font Font { get; }
    public float Size { get; }

    /// <summary>How far the font reaches above and below the line its letters stand on.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>The font's own, for labels that have none authored.</summary>
    public float LineHeight { get; }

    public bool HasIcons { get; }

    /// <summary>In code points.</summary>
    public int Length => _whole.Length;

    /// <summary>The lines from a code point on. Without a width only the text's own breaks count.</summary>
    public LaidText Lay(int start, float? width)
    {
        if (start >= Length) return new(this, start, []);
        var block = _whole.Copy(start, Length - start);
        block.FontMapper = Mapper;
        // What was measured must fit into its own measure.
        block.MaxWidth = width is { } w ? MathF.Max(w, 0) + 0.05f : null;
        return new(this, start, block.Lines);
    }

    sealed class Faces : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((PieceStyle)style).Face;
    }
}

/// <summary>How a stretch of text is drawn.</summary>
internal sealed class PieceStyle : Style
{
    /// <summary>Icons are a little higher than the letters they stand among.</summary>
    const float IconHeight = 1.2f;

    /// <summary>Height of an icon's middle above the line, as a share of the text size: that of the capital letters.</summary>
    public const float IconMiddle = 0.36f;

    public PieceStyle(TextPiece piece, Font font, float size)
    {
        (Color, Italic, Bold) = (piece.Color, piece.Italic, piece.Bold);
        Face = piece.Bold ? font.BoldTypeface : font.Typeface;
        FontFamily = font.Family;
        FontSize = size;
        IsIcon = piece.Icon is not null;
        if (piece.Icon is null) return;
        Icon = Icons.Find(piece.Icon);
        IconSize = Icon == null ? default : Icon.Size * (size * IconHeight / Icon.Size.Y);
        // A letter of no size, whose spacing keeps the room free.
        FontSize = 0.001f;
        LetterSpacing = IconSize.X;
    }

    public SKTypeface Face { get; }
    public Color? Color { get; }
    public bool Italic { get; }
    public bool Bold { get; }
    public bool IsIcon { get; }

    /// <summary>Null when there is no such picture; then its place is empty.</summary>
    public Sprite? Icon { get; }

    public Vector2 IconSize { get; }
}
