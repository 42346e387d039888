using System.Text.RegularExpressions;

namespace Ostrel.Tolvane;

/// <summary>
/// Tells of texts that ask for a mouse, also when the player has none in hand. Only names of keys, and the screen on which they are chosen,
/// always mean the one device.
/// </summary>
sealed partial class DeviceWordsRule : ContentRule
{
    static readonly string[] NamesOfDevices = ["Keys/", "Controls/", "Input/"];

    protected override void Check(Report report)
    {
        var content = Engine.Current.Content;
        foreach (string file in content.Files.In("texts", ".json"))
            foreach (var text in content.Open(file).Root.Items)
                if (!Array.Exists(NamesOfDevices, text.Key.StartsWith) && MouseWords().Match(ByDevice().Replace(text.Text, "")) is { Success: true } word)
                    text.Fault($"\"{word.Value}\" is said to everybody, whatever they play with. Write {{[DEVICE|mouse/keys/gamepad]}}, with words for each.");
    }

    [GeneratedRegex(@"\bclick(s|ed|ing)?\b|\b(left|right|middle|mouse) button\b|\b(by|with|move|moving|drag|dragging) the mouse\b", RegexOptions.IgnoreCase)]
    private static partial Regex MouseWords();

    [GeneratedRegex(@"\{\[DEVICE\|.*?\]\}")]
    private static partial Regex ByDevice();
}
