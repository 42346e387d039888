using System.Reflection;

namespace Ostrel.Tolvane;

/// <summary>Every text says something, and something shows it, if only a page that an earlier version has saved.</summary>
sealed class TextsAreShownRule : ContentRule
{
    /// <summary>In the folder of each language, for texts that only such pages still name.</summary>
    const string OfSavedPages = "saved_pages.json";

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
                && !place.File.Path.EndsWith('/' + OfSavedPages, StringComparison.Ordinal)
                && !Array.Exists(beginnings, beginning => term.StartsWith(beginning, StringComparison.Ordinal)))
                place.Fault($"Nothing shows the text \"{term}\". If players have read it in a report, move it to {OfSavedPages}.");
    }
}
