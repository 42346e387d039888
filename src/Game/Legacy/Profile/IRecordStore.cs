namespace Ostrel.Legacy;

/// <summary>Where a <see cref="Profile"/> keeps its records. What is not there reads as 0 or as an empty text.</summary>
public interface IRecordStore
{
    int GetInt(string name);
    float GetFloat(string name);
    string GetString(string name);
    void Set(string name, int value);
    void Set(string name, float value);
    void Set(string name, string value);
    void DeleteAll();
    void Save();
}

/// <summary>The game's own: the <see cref="PreferenceStore"/>, which keeps nothing.</summary>
sealed class PreferenceRecords : IRecordStore
{
    public int GetInt(string name) => PreferenceStore.GetInt(name);
    public float GetFloat(string name) => PreferenceStore.GetFloat(name);
    public string GetString(string name) => PreferenceStore.GetString(name);
    public void Set(string name, int value) => PreferenceStore.SetInt(name, value);
    public void Set(string name, float value) => PreferenceStore.SetFloat(name, value);
    public void Set(string name, string value) => PreferenceStore.SetString(name, value);
    public void DeleteAll() => PreferenceStore.DeleteAll();
    public void Save() => PreferenceStore.Save();
}
