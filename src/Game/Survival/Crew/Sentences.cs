using System.Text.RegularExpressions;

namespace Ostrel.Tolvane;

/// <summary>Sets capital letters after names have been filled in: "the weather man" may begin a sentence or stand in one.</summary>
static partial class Sentences
{
    public static string Begin(string text) => FirstLetter().Replace(text, letter => letter.Value.ToUpperInvariant());

    [GeneratedRegex(@"(?<=^|[.?!] )\p{Ll}")]
    private static partial Regex FirstLetter();
}
