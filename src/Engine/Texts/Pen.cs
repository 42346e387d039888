using System.Text;
using SkiaSharp;

namespace Murrel;

/// <summary>An alphabet of pen strokes, read from <c>content/texts/NAME.json</c>: a map from each letter to its SVG path.</summary>
internal sealed class Pen
{
    readonly Dictionary<int, Stroke[]> _letters = [];

    /// <summary>What is drawn without lifting the pen. x 0 to 10 spans the letter's width, and y goes up from the base line.</summary>
    public readonly record struct Stroke(SKPath Path, bool IsDot);

    /// <summary>None when the alphabet lacks the letter.</summary>
    public Stroke[]? StrokesOf(int codePoint) => _letters.GetValueOrDefault(codePoint);

    public static Pen? Read(Content content, Written name)
    {
        string file = $"texts/{name.Text}.json";
        if (!content.Files.Exists(file)) return name.Fault<Pen>($"There is no alphabet \"{file}\".");
        var pen = new Pen();
        foreach (var letter in content.Open(file).Root.Items)
        {
            if (letter.Key.EnumerateRunes().Count() != 1) letter.Fault($"\"{letter.Key}\" is not one letter.");
            else if (Parse(letter.Text) is { } strokes) pen._letters[Rune.GetRuneAt(letter.Key, 0).Value] = strokes;
            else letter.Fault($"The path of \"{letter.Key}\" cannot be read. Each stroke begins with M and draws something.");
        }
        return pen;
    }

    static Stroke[]? Parse(string written)
    {
        if (!written.StartsWith('M')) return null;
        var strokes = new List<Stroke>();
        foreach (string part in written[1..].Split('M'))
        {
            if (SKPath.ParseSvgPathData("M" + part) is not { PointCount: > 1 } path) return null;
            strokes.Add(new(path, path.Bounds is { Height: 0, Width: <= 1 }));
        }
        return [.. strokes];
    }
}
