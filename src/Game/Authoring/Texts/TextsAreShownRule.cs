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
        foreach (var (term, place) in Murrel.Texts.Languages.SelectMany(language => language.Places))
            if (place.Text.Length == 0) place.Fault("This text is empty.");
            else if (!report.IsMissed(new LocalizedText(term)) && !Murrel.Texts.IsNamed(term) && !whole.Contains(term) && !beginnings.Any(term.StartsWith))
                place.Fault($"Nothing shows the text \"{term}\".");
    }
}
