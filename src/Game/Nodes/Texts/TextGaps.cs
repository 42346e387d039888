using System.Globalization;
using System.Text.RegularExpressions;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Finds parameters of texts that a node does not fill, so that players would read their names.</summary>
static partial class TextGaps
{
    static readonly string[] OfMember =
        [Character.CHARACTER_NAME, Character.CHARACTER_SURNAME, Character.CHARACTER_FULL_NAME, Character.CHARACTER_SEX];

    static readonly string[] OfTraveller =
    [
        TextJournalContent.EXPEDITION_CHARACTER_NAME_LOC_PARAM, TextJournalContent.EXPEDITION_CHARACTER_SURNAME_LOC_PARAM,
        TextJournalContent.EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM, TextJournalContent.EXPEDITION_CHARACTER_SEX,
    ];

    /// <summary>Any text may use these: the game fills them, not the node.</summary>
    static readonly string[] OfGame =
    [
        CharacterList.CAPTAIN_NAME, CharacterList.CAPTAIN_SURNAME, CharacterList.CAPTAIN_FULL_NAME, CharacterList.CAPTAIN_SEX,
        CharacterList.CAPTAIN_IS_ALONE, CharacterList.CREW_COUNT_STARTING, CharacterList.CREW_COUNT_LIVE_ALL,
        CharacterList.CREW_COUNT_LIVE_ABOARD, CharacterList.CREW_NAMES_HOME, CharacterList.CREW_NAMES_OUT, CharacterList.CREW_NAMES_ALL,
        PlanetDeck.PLANET_NAME_LOC_PARAM, LocalisationGlobalVariables.RANDOMIZE_PARAMETER,
    ];

    /// <summary>The names that texts may have places for, numbered ones apart: what a node fills, the game, or a screen.</summary>
    public static IEnumerable<string> Names =>
        [.. OfMember, .. OfTraveller, IItem.ITEM_NAME, .. OfGame, .. MurrelKovrel.Menu.KeyNames.Names, GoalsUpdateLocalization.GOAL_NAME_LOCALIZATION_VARIABLE];

    /// <summary>A place for the first, second or further number or text.</summary>
    public static bool IsNumbered(string name) =>
        char.IsAsciiDigit(name[0]) || name.StartsWith(TextJournalContent.TERM_PARAM, StringComparison.Ordinal);

    /// <summary>
    /// Looks through the node's text and those that are led to it, in all languages that players can choose. Texts that are only known
    /// when the graph runs are left out.
    /// </summary>
    /// <param name="term">Number of the input that can take the text's place.</param>
    /// <param name="numbers">How many numbers there will be, and how many texts; none when only a run can tell.</param>
    /// <param name="memberInput">Number of the input that can take the member's place, and of that for the item.</param>
    public static void Check(Node node, Report report, LocalizedText text, int term, int? numbers, int? terms,
        Character? member, int memberInput, IItem? item, int itemInput) =>
        Check(node, report, TextsAt(node.Inputs[term], text), "_text", numbers, terms, member, memberInput, item, itemInput, null);

    /// <summary>The same for any number of texts, and for those that stand inside them.</summary>
    /// <param name="termsInput">The input for the texts that stand inside.</param>
    public static void Check(Node node, Report report, IEnumerable<LocalizedText> texts, string field, int? numbers, int? terms,
        Character? member, int memberInput, IItem? item, int itemInput, NodeInput? termsInput)
    {
        bool hasMember = member != null || node.Inputs[memberInput].isConnected;
        bool hasItem = item != null || node.Inputs[itemInput].isConnected;
        Check(node, report, texts.Concat(termsInput is null ? [] : TextsAt(termsInput, default)), field, name =>
            char.IsAsciiDigit(name[0]) ? IsWithin(name, numbers)
            : name.StartsWith(TextJournalContent.TERM_PARAM, StringComparison.Ordinal)
                ? IsWithin(name[TextJournalContent.TERM_PARAM.Length..], terms)
            : hasMember && OfMember.Contains(name) || hasItem && name == IItem.ITEM_NAME || OfTraveller.Contains(name));
    }

    /// <summary>The same for a text that has no member, item or numbers with it.</summary>
    public static void Check(Node node, Report report, LocalizedText text, int term, string field = "_text") =>
        Check(node, report, TextsAt(node.Inputs[term], text), field, _ => false);

    /// <summary>The node's own text, or those that are led to it, as far as they are known before a run.</summary>
    public static IEnumerable<LocalizedText> TextsAt(NodeInput input, LocalizedText unconnected, int depth = 0) => input.Source switch
    {
        null => unconnected.IsEmpty ? [] : [unconnected],
        GetTextNode source => [source.Text],
        // The depth ends the search in a ring of values, which another rule reports.
        GetRandomTextNode or TermListNode when depth < 8 => input.Source.Inputs.SelectMany(one => TextsAt(one, default, depth + 1)),
        _ => [],
    };

    static void Check(Node node, Report report, IEnumerable<LocalizedText> texts, string field, Func<string, bool> isFilled)
    {
        foreach (var text in texts)
            foreach (var language in Murrel.Texts.Languages)
                foreach (Match parameter in Parameter().Matches(language.Written(text.Term)))
                {
                    string name = parameter.Groups["name"].Value;
                    // What nothing fills anywhere is told once, beside the text.
                    if (!OfGame.Contains(name) && !isFilled(name) && (Names.Contains(name) || IsNumbered(name)))
                        report.Fault($"The {language.Name} text \"{text.Term}\" has a place for {parameter.Value}, and this node has "
                            + "nothing to put there.", field);
                }
    }

    static bool IsWithin(string place, int? count) =>
        count is null || (int.TryParse(place, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number < count);

    [GeneratedRegex(@"\{\[(?<name>.+?)(\|.*?)?\]\}")]
    private static partial Regex Parameter();
}
