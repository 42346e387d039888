using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// A page that asks something, as a player reads it. Plain data: it travels from the process that played its day to the one that collects.
/// </summary>
sealed partial class AskedPage
{
    public string Words = "";

    /// <summary>Its words without names and numbers: two pages that have them alike ask the same.</summary>
    public string Alike = "";

    /// <summary>What the cards say from left to right, in one line.</summary>
    public string Cards = "";

    /// <summary>None when the day asks nothing.</summary>
    public static AskedPage? Of(IEnumerable<Entry> page, IEnumerable<ChoiceCardController> row)
    {
        ChoiceCardController[] cards = [.. row.Where(card => card.Enabled).OrderBy(card => card.Object.SiblingIndex)];
        if (cards.Length == 0) return null;
        string words = string.Join('\n', page.Select(entry => entry.Wording).Where(wording => wording.Length > 0));
        string names = string.Join('|', Assets.All<Character>().Select(member => Regex.Escape(member.StaticData.Name.Text)).Distinct());
        return new()
        {
            Words = words,
            Alike = Number().Replace(Regex.Replace(words, $@"\b({names})\b", "somebody"), "so many"),
            Cards = Array.Exists(cards, card => card.GetChoiceType() == EPlayerChoice.CHARACTER) ? "a member of the family"
                : string.Join(" / ", cards.Select(On)),
        };
    }

    /// <summary>That of the day which a month has come to.</summary>
    public static AskedPage? Of(SurvivalRun run)
    {
        var row = ((MurrelEventManager)EventManager.Instance!).ChoiceCards;
        return row != null ? Of(run.Pages.Action, row.ChoiceCards) : null;
    }

    static string On(ChoiceCardController card) => card.GetChoiceType() switch
    {
        EPlayerChoice.YES => "Yes",
        EPlayerChoice.NO => "No",
        EPlayerChoice.NO_CHOICE => "none of them",
        EPlayerChoice.ITEM => $"\"{card.GetItemValue().BaseStaticData.Name.Text}\"",
        EPlayerChoice.RESOURCE => $"{card.GetResourceValue().Amount} of \"{card.GetResourceValue().Resource.Name.Text}\"",
        EPlayerChoice.ATTRIBUTE => $"\"{card.GetAttributeValue().Name.Text}\"",
        _ => $"\"{card.ActionCondition!.SelectableTerm.Text}\"",
    };

    [GeneratedRegex(@"\b(one|two|three|four|five|six|seven|eight|\d+)\b")]
    private static partial Regex Number();
}
