/*
 * Reads the texts that graph nodes show, in each language, for their tone, length and use of
 * names. Check splits the graphs by the ship flag and finds the characters beside each group.
 * CheckGame then goes through languages, nodes and texts, and has LongestReading say how long a
 * text can get once its places are filled.
 */
using System.Text.RegularExpressions;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>The journal never raises its voice, fits its page, and names people only where it has been told who they are.</summary>
sealed class JournalVoiceRule : ContentRule
{
    const int Longest = 140;

    protected override void Check(Report report)
    {
        // The first graph stands for its whole group when characters are looked up. A group is
        // never empty, so First finds one.
        foreach (var game in report.All<NodeCanvas>().GroupBy(report.IsOfShip))
            CheckGame([.. game], [.. report.AllBeside<Character>(game.First())], report);
    }

    static void CheckGame(NodeCanvas[] graphs, Character[] members, Report report)
    {
        foreach (var language in Murrel.Texts.Languages)
        {
            // Empty names have to go: the pattern below would become two word boundaries and match
            // nearly any text.
            string[] names = [.. members.Select(member => language.Written(member.StaticData.Name.Term)).Where(name => name.Length > 0)];
            string longestName = names.MaxBy(name => name.Length) ?? "";
            foreach (var node in graphs.SelectMany(canvas => canvas.nodes))
                foreach (var text in ShownTexts.Of(node))
                {
                    string written = language.Written(text.Term);
                    if (written.Contains('!', StringComparison.Ordinal)) report.Fault(language, text, node, "has an exclamation mark.");
                    if (node is not DisplayEndGameTextNode
                        && written.Contains(CharacterList.CAPTAIN_IS_ALONE, StringComparison.Ordinal))
                        report.Fault(language, text, node, $"has a place for {CharacterList.CAPTAIN_IS_ALONE}, "
                            + "which asks who is alive, not who is at home. Write a sentence that is true for one and for four.");
                    // The filled text counts, not the written one. With 138 characters, of which
                    // {[NAME]} takes 8, a longest name of 11 makes 141, which is reported.
                    if (LongestReading(written, longestName, node) is var length && length > Longest)
                        report.Fault(language, text, node, $"has {length} characters, and the journal has room for {Longest}.");
                    // The history keeps its texts without a member, so those say the names themselves.
                    if (node is not AddHistoryTextNode
                        && Array.Find(names, name => Regex.IsMatch(written, $@"\b{Regex.Escape(name)}\b")) is { } named)
                        report.Fault(language, text, node, $"names {named}, who may not be there. Write {{[{Character.CHARACTER_NAME}]}}.");
                }
        }
    }

    /// <summary>A slide grows with its lines, so each counts alone.</summary>
    static int LongestReading(string written, string name, Node node)
    {
        // Places are filled before the lines are split, as a name can make another line the
        // longest. Two lines of 100 characters pass on a slide, but would count as 201 elsewhere.
        string filled = ShownTexts.LongestReading(written, name);
        return node is DisplayEndGameTextNode ? filled.Split('\n').Max(line => line.Length) : filled.Length;
    }
}
