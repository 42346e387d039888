using SkiaSharp;

namespace Murrel;

/// <summary>
/// A typeface and the way it is drawn, named in <c>content/texts/fonts.json</c>. Labels and languages refer to it by its name.
/// </summary>
public sealed class Font : EngineObject
{
    [Data] string family = "Inter";
    [Data] int weight = 400;
    [Data] float slant;
    [Data] Pen? pen;

    public string Family => family;

    /// <summary>400 is regular, 700 bold.</summary>
    public int Weight => weight;

    /// <summary>Leans every letter to the right by this share of its height.</summary>
    public float Slant => slant;

    /// <summary>The strokes that are written in place of the typeface's letters. None for print.</summary>
    internal Pen? Pen => pen;

    internal SKTypeface Typeface => Typefaces.Find(family, weight);
    internal SKTypeface BoldTypeface => Typefaces.Find(family, Math.Max(700, weight + 200));
}
