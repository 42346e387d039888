using System.Text.RegularExpressions;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>The texts that a graph shows. What is wrong with one is told in the file of its language.</summary>
static partial class ShownTexts
{
    /// <summary>Those that are written in the node, alone or in lists.</summary>
    public static IEnumerable<LocalizedText> Of(Node node) =>
        DataFields.Of(node.GetType()).List.SelectMany(field => field.Get(node) switch
        {
            LocalizedText text => [text],
            IEnumerable<LocalizedText> texts => texts,
            _ => [],
        }).Where(text => !text.IsEmpty);

    /// <summary>The text with its places filled: those with pieces to choose from by the longest one, all others by the name.</summary>
    public static string LongestReading(string written, string name) => Place().Replace(written,
        place => place.Groups["pieces"] is { Success: true } pieces ? pieces.Value.Split('/').MaxBy(piece => piece.Length)! : name);

    /// <param name="fault">Goes on from the name of the term: "has an exclamation mark".</param>
    public static void Fault(this Report report, Language language, LocalizedText text, Node shownBy, string fault)
    {
        string graph = report.FileOf(shownBy) ?? shownBy.ParentCanvas.AssetPath;
        language.Places.GetValueOrDefault(text.Term)?.Fault($"\"{text.Term}\", which {graph} shows, {fault}");
    }

    [GeneratedRegex(@"\{\[.+?(\|(?<pieces>.*?))?\]\}", RegexOptions.Singleline)]
    private static partial Regex Place();
}
