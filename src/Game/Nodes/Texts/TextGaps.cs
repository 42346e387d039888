using System.Globalization;
using System.Text.RegularExpressions;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Finds parameters of texts that a node does not fill, so that players would read their names.</summary>
static partial class TextGaps
{
    static readonly string[] Personal = [TextJournalContent.TERM_PARAM, TextJournalContent.EXPEDITION_PREFIX, Character.CHARACTER_PREFIX];

    /// <summary>Looks through the text in all languages that players can choose, unless it is only known when the graph runs.</summary>
    /// <param name="term">Number of the input that can take the text's place.</param>
    /// <param name="numbers">How many numbers there will be, and how many texts; none when only a run can tell.</param>
    /// <param name="memberInput">Number of the input that can take the member's place, and of that for the item.</param>
    public static void Check(Node node, Report report, LocalizedText text, int term, int? numbers, int? terms,
        Character? member, int memberInput, IItem? item, int itemInput)
    {
        if (node.Inputs[term].isConnected) return;
        bool hasMember = member != null || node.Inputs[memberInput].isConnected, hasItem = item != null
            || node.Inputs[itemInput].isConnected;
        Check(report, text, name =>
            char.IsAsciiDigit(name[0]) ? IsWithin(name.Split('|')[0], numbers)
            : name.StartsWith(TextJournalContent.TERM_PARAM, StringComparison.Ordinal)
                ? IsWithin(name[TextJournalContent.TERM_PARAM.Length..], terms)
            : name.StartsWith(Character.CHARACTER_PREFIX, StringComparison.Ordinal) ? hasMember
            : name != IItem.ITEM_NAME || hasItem);
    }

    /// <summary>The same for a text that nobody and nothing stands beside.</summary>
    public static void Check(Node node, Report report, LocalizedText text, int term)
    {
        if (node.Inputs[term].isConnected) return;
        Check(report, text, name => !char.IsAsciiDigit(name[0]) && name != IItem.ITEM_NAME
            && !Array.Exists(Personal, prefix => name.StartsWith(prefix, StringComparison.Ordinal)));
    }

    static void Check(Report report, LocalizedText text, Func<string, bool> isFilled)
    {
        foreach (var language in Murrel.Texts.Languages)
            foreach (Match parameter in Parameter().Matches(language.Written(text.Term)))
                if (!isFilled(parameter.Groups["name"].Value))
                    report.Fault($"The {language.Name} text \"{text.Term}\" has a place for {parameter.Value}, and this node has nothing "
                        + $"to put there.", "_text");
    }

    static bool IsWithin(string place, int? count) =>
        count is null || (int.TryParse(place, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number < count);

    [GeneratedRegex(@"\{\[(?<name>.+?)\]\}")]
    private static partial Regex Parameter();
}
