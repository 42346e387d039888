using System.Text.RegularExpressions;

namespace Ostrel.Tolvane;

/// <summary>
/// Each place in a text has a name that something fills, also where no graph shows the text. One that chooses its words by sex, by the
/// number of people or by a <see cref="NumberInTexts"/> has a piece for each case.
/// </summary>
sealed partial class TextOptionsRule : ContentRule
{
    const string CrewCount = "CREW_COUNT_";

    protected override void Check(Report report)
    {
        var content = Engine.Current.Content;
        var numbers = report.All<NumberInTexts>().ToLookup(number => number.Parameter, number => number.Largest + 1);
        string[] known = [.. TextGaps.Names, .. numbers.Select(number => number.Key)];
        foreach (string file in content.Files.In("texts", ".json"))
            foreach (var text in content.Open(file).Root.Items)
                foreach (Match place in Place().Matches(text.Text))
                {
                    string name = place.Groups["name"].Value;
                    if (!TextGaps.IsNumbered(name) && !known.Contains(name))
                    {
                        text.Fault($"There is a place for {place.Value}, which nothing fills.{Nearest.To(name, known)}");
                        continue;
                    }
                    int wanted = name is Character.CHARACTER_SEX or CharacterList.CAPTAIN_SEX or CharacterList.CAPTAIN_IS_ALONE ? 2
                        : name.StartsWith(CrewCount, StringComparison.Ordinal) ? CharacterList.MAX_CHARACTER_COUNT
                        : numbers[name].FirstOrDefault();
                    int given = place.Groups["pieces"] is { Success: true } pieces ? pieces.Value.Split('/').Length : 0;
                    if (given < wanted) text.Fault($"{place.Value} needs {wanted} pieces with \"/\" between them, but has {given}.");
                }
    }

    [GeneratedRegex(@"\{\[(?<name>.+?)(\|(?<pieces>.*?))?\]\}", RegexOptions.ExplicitCapture)]
    private static partial Regex Place();
}
