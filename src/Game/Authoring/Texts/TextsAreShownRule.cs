using System.Reflection;

namespace Ostrel.Tolvane;

/// <summary>Every text says something, and something shows it.</summary>
sealed class TextsAreShownRule : ContentRule
{
    protected override void Check(Report report)
    {
        string[] inCode = [.. EngineTypes.All.Select(type => type.GetCustomAttribute<NamesTextsAttribute>()).OfType<NamesTextsAttribute>()
            .SelectMany(named => named.Terms)];
        var whole = inCode.Where(term => !term.EndsWith('/')).ToHashSet();
        string[] beginnings = [.. inCode.Where(term => term.EndsWith('/'))];
        // Any text may be the one that was meant by a name that leads nowhere.
        bool isAnyMissed = report.IsMissed(new LocalizedText(""));
        foreach (var (term, place) in Murrel.Texts.Languages.SelectMany(language => language.Places))
            if (place.Text.Length == 0) place.Fault("This text is empty.");
            else if (!isAnyMissed && !Murrel.Texts.IsNamed(term) && !whole.Contains(term)
                && !Array.Exists(beginnings, beginning => term.StartsWith(beginning, StringComparison.Ordinal)))
                place.Fault($"Nothing shows the text \"{term}\".");
    }
}
