using System.Text.RegularExpressions;

namespace Ostrel.Tolvane;

/// <summary>Texts that choose their words by sex or by the number of people have a piece for each.</summary>
sealed partial class TextOptionsRule : ContentRule
{
    protected override void Check(Report report)
    {
        var content = Engine.Current.Content;
        foreach (string file in content.Files.In("texts", ".json"))
            foreach (var text in content.Open(file).Root.Items)
                foreach (Match parameter in Parameter().Matches(text.Text))
                {
                    int wanted = parameter.Groups["count"].Success ? CharacterList.MAX_CHARACTER_COUNT : 2;
                    int given = parameter.Groups["pieces"].Success ? parameter.Groups["pieces"].Value.Split('/').Length : 0;
                    if (given < wanted) text.Fault($"{parameter.Value} needs {wanted} pieces with \"/\" between them, but has {given}.");
                }
    }

    [GeneratedRegex(@"\{\[(CHARACTER_SEX|CAPTAIN_SEX|CAPTAIN_IS_ALONE|(?<count>CREW_COUNT_[A-Z_]+))[^|\]]*(\|(?<pieces>.*?))?\]\}",
        RegexOptions.ExplicitCapture)]
    private static partial Regex Parameter();
}
