using SkiaSharp;

namespace Murrel;

/// <summary>Proposes how high lines should be in each language: enough for the letters its texts are really written with.</summary>
public static class LineHeights
{
    const int Samples = 300;

    /// <summary>One sentence for each language and font, for letters of that size. The content must have been read.</summary>
    public static IEnumerable<string> Propose(float size)
    {
        foreach (var language in Texts.AllLanguages)
            foreach (var font in Fonts.Known)
                yield return $"{language.Name}, {font.ObjectName}: {Of(language, language.FontFor(font), size)}";
    }

    static float Of(Language language, Font font, float size)
    {
        string sample = string.Join('\n', language.Terms.Values.Where(text => text.Length > 0).Take(Samples));
        var faces = new StyledText(sample, font, size).Lay(0, null).Lines.SelectMany(line => line.Runs).Select(run => run.Typeface)
            .Append(font.Typeface);
        return faces.Distinct().Max(face =>
        {
            using var letters = new SKFont(face, size);
            return MathF.Ceiling(letters.Spacing);
        });
    }
}
