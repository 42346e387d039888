namespace Ostrel.Legacy;

/// <summary>Binds the older settings to the language manager. As long as it is not bound, each key is its own text.</summary>
public sealed class Localization
{
    [Data] OldBook? _bookAsset;

    OldLanguages? _localLanguageManager;

    public OldBook? Book => _bookAsset;
    public bool IsAvailable => _localLanguageManager != null && _bookAsset != null;

    /// <summary>Does nothing where there is neither a language manager nor an <see cref="OldInterface"/> to put one on.</summary>
    public void Bind(string code)
    {
        var manager = Find.First<OldLanguages>();
        if (manager == null && Find.First<OldInterface>() is var host && host != null) manager = host.Object.Add<OldLanguages>();
        if (manager == null) return;
        (_localLanguageManager, manager.DataFile) = (manager, _bookAsset);
        SetLanguage(code);
    }

    /// <summary>Raises for a code that the book does not know.</summary>
    public void SetLanguage(string code)
    {
        if (_localLanguageManager != null) _localLanguageManager.LoadLanguage(code);
    }

    public string GetValue(string key) => _localLanguageManager != null ? _localLanguageManager.GetValue(key) : key;
}
