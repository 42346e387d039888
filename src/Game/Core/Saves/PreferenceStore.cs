namespace Ostrel.Core;

/// <summary>
/// Stands where the platform's own key-value store would be, and keeps nothing: what the game remembers goes through a
/// <see cref="SaveEvent"/>. Every call warns.
/// </summary>
public static class PreferenceStore
{
    public static int GetInt(string key, int defaultValue = 0) => Refuse(defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Refuse(defaultValue);
    public static string GetString(string key, string defaultValue = "") => Refuse(defaultValue);

    public static void SetInt(string key, int value) => Refuse(0);
    public static void SetFloat(string key, float value) => Refuse(0);
    public static void SetString(string key, string value) => Refuse(0);
    public static void DeleteAll() => Refuse(0);
    public static void Save() => Refuse(0);

    static T Refuse<T>(T answer)
    {
        Log.Warning("The key-value preference store is being used. It does not work on one games console and must not be used.");
        return answer;
    }
}
