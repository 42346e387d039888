using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Menu;

/// <summary>Save record: the values of the older options screen, the microblog's sign-in and a list of texts by key.</summary>
public sealed class GameSettings
{
    public float musicVolume = 0.5f, soundVolume = 0.5f, masterVolume = 0.5f, gammaVal;
    public string currentLanguage = "", previousStoreLanguage = "", keyboardMap = "default";

    /// <summary>Token and secret are credentials: they are never logged or shown.</summary>
    public string TWITTER_USER_ID = "", TWITTER_USER_SCREEN_NAME = "", TWITTER_USER_TOKEN = "", TWITTER_USER_TOKEN_SECRET = "";
    public List<StringKeyValue> StringKeyValueStore = [];

    public void SetString(string key, string value)
    {
        if (EntryOf(key) is { } entry) entry.Value = value;
        else StringKeyValueStore.Add(new() { Key = key, Value = value });
    }

    public bool HasKey(string key) => EntryOf(key) is not null;

    public string? GetString(string key) => EntryOf(key)?.Value;

    /// <summary>Writes the whole settings file.</summary>
    public void Save() => SettingsFile.Save("done");

    /// <summary>Asked in every frame in which something could flash, so it allocates nothing.</summary>
    StringKeyValue? EntryOf(string key)
    {
        foreach (var entry in StringKeyValueStore)
            if (entry.Key == key) return entry;
        return null;
    }
}

public sealed class StringKeyValue
{
    public string Key = "", Value = "";
}
