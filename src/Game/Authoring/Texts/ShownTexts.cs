using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Tells what is wrong with a text that a graph shows, in the file of the text's language.</summary>
static class ShownTexts
{
    /// <param name="fault">Goes on from the name of the term: "has an exclamation mark".</param>
    public static void Fault(this Report report, Language language, LocalizedText text, Node shownBy, string fault)
    {
        string graph = report.FileOf(shownBy) ?? shownBy.ParentCanvas.AssetPath;
        language.Places.GetValueOrDefault(text.Term)?.Fault($"\"{text.Term}\", which {graph} shows, {fault}");
    }
}
