namespace Ostrel.Tolvane.Menu;

/// <summary>What languages are called, by their codes.</summary>
public sealed class LanguagesTranslations : Asset
{
    public sealed class LanguageCodeTranslates
    {
        public string LangCode = "";
        public LocalizedText translation;
    }

    [Data] LanguageCodeTranslates[] langCodeTranslates = [];

    /// <summary>An unknown code is logged and gives an empty text.</summary>
    public string GetLangTranslation(string code)
    {
        if (Array.Find(langCodeTranslates, one => one.LangCode == code) is { } entry) return entry.translation.Text;
        Log.Error("Lang code not found for language " + code, this);
        return "";
    }
}
