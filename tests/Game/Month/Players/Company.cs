using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>Reads a page for words that need more people than are in the shelter, or a voice that somebody has lost.</summary>
static class Company
{
    static readonly (Regex Words, int People)[] Needs =
    [
        (new(@"\b(everybody|each other|(took|take|taking) turns|two of us)\b", RegexOptions.IgnoreCase), 2),
        (new(@"\bthe others\b", RegexOptions.IgnoreCase), 3),
    ];

    /// <summary>These mean people outside, notes of a scale, or geese.</summary>
    static readonly string[] Outside =
    [
        "evt_alone/we", "evt_alone/plate", "evt_call_2/aunt again", "evt_tins_4/ill", "exp_allotments/globe", "exp_school/back",
        "exp_shop/again", "rep_coach/leaves",
    ];

    /// <summary>A sentence for each entry that speaks of somebody who is not there.</summary>
    public static IEnumerable<string> Missing(IEnumerable<Entry> page, int atHome) =>
        from entry in page
        where !Outside.Contains(entry.Name)
        from need in Needs
        let words = need.Words.Match(entry.Wording)
        where words.Success && atHome < need.People
        select $"{entry.Name} says \"{words.Value}\" with {atHome} at home: \"{entry.Wording}\"";

    /// <summary>A sentence for each entry in which one of those who do not speak says something.</summary>
    public static IEnumerable<string> Voices(IEnumerable<Entry> page, IReadOnlyCollection<string> silent) =>
        from entry in page
        from name in silent
        let words = Regex.Match(entry.Wording, $@"\b{name}\b[^.]*?(?<!been|was) (says|asks|asked|tells|denies|describes|describing)\b")
        where words.Success
        select $"{entry.Name} has {name} speak, who is silent: \"{entry.Wording}\"";
}
