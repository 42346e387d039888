namespace Ostrel.Legacy;

/// <summary>Holds one language of a book for all older controls.</summary>
public sealed class OldLanguages : Component
{
    Dictionary<string, string> _texts = [];

    public OldBook? DataFile { get; set; }

    /// <summary>Raises for a code that the book does not know.</summary>
    public void LoadLanguage(string code)
    {
        _texts = DataFile != null ? DataFile.Column(code) : [];
        foreach (var text in Find.All<OldText>()) text.Localize();
    }

    /// <summary>The key itself when it has no text.</summary>
    public string GetValue(string key) => _texts.GetValueOrDefault(key) is { Length: > 0 } text ? text : key;
}

/// <summary>Marks the object that gets the language manager when one is needed.</summary>
public sealed class OldInterface : Component;
