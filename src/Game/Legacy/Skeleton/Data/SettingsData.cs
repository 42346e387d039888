/*
 * Holds named settings with their version, and the choice of language. SettingsData passes each
 * read, write, load and save on to its DualDictionary, so the rules for missing keys and for
 * constants are found there. LocalizationData keeps only language codes and has no texts to give.
 */
using Ostrel.Core.Data.Abstractions;
using Ostrel.Core.Data.DataTypes;

namespace Ostrel.Core.Data.Specialisations;

/// <summary>Named settings and the version they belong to.</summary>
public sealed class SettingsData : DataObject, ISerializable
{
    [Data] int _versionId;
    [Data] int _saveGameId;
    [Data] string _versionInfo = "";
    [Data] DualDictionary _entries = new();

    public int VersionId => _versionId;
    public int SaveGameId => _saveGameId;
    public string VersionInfo => _versionInfo;

    public string? GetConstString(string key) => _entries.GetConstString(key);
    public int GetConstInt(string key) => _entries.GetConstInt(key);
    public float GetConstFloat(string key) => _entries.GetConstFloat(key);
    public string? GetVarString(string key) => _entries.GetVarString(key);
    public int GetVarInt(string key) => _entries.GetVarInt(key);
    public float GetVarFloat(string key) => _entries.GetVarFloat(key);
    public void SetVarString(string key, string value) => _entries.SetVarString(key, value);
    public void SetVarInt(string key, int value) => _entries.SetVarInt(key, value);
    public void SetVarFloat(string key, float value) => _entries.SetVarFloat(key, value);

    /// <summary>
    /// Version, save game id and version text are left alone; only the entries go, constants
    /// included.
    /// </summary>
    public override void ResetData() => _entries.Reset();
    public void Load() => _entries.Load();
    public void Save() => _entries.Save();
}

public sealed class LocalizationData : DataObject, ISerializable
{
    [Data] List<string> _supportedLanguages = [];

    public IReadOnlyList<string> SupportedLanguages => _supportedLanguages;
    /// <summary>
    /// Not checked against SupportedLanguages, so whoever sets it must see to it that the code is a
    /// supported one.
    /// </summary>
    public string CurrentLanguageCode { get; set; } = "";

    /// <summary>Holds no texts: the game's own come from the language files.</summary>
    public string GetValue(string key) => "";

    /// <summary>
    /// Leaves the list of supported languages as it was; only the choice is undone.
    /// </summary>
    public override void ResetData() => CurrentLanguageCode = "";
    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}
