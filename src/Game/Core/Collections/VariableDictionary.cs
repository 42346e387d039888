/*
 * Keeps one dictionary for each value type, so the same key can hold a text, an int and a float
 * side by side. The getters with an out value tell whether the key exists; the shorter ones build
 * on them.
 */
namespace Ostrel.Core;

/// <summary>Named texts, whole numbers and numbers. What is not there reads as none or 0.</summary>
public sealed class VariableDictionary
{
    [Data] StringStringDictionary _stringVars = new();
    [Data] StringIntDictionary _intVars = new();
    [Data] StringFloatDictionary _floatVars = new();

    public void SetString(string key, string value) => _stringVars[key] = value;
    public void SetInt(string key, int value) => _intVars[key] = value;
    public void SetFloat(string key, float value) => _floatVars[key] = value;

    public bool GetString(string key, out string? value) => _stringVars.TryGetValue(key, out value);
    public bool GetInt(string key, out int value) => _intVars.TryGetValue(key, out value);
    public bool GetFloat(string key, out float value) => _floatVars.TryGetValue(key, out value);

    public string? GetString(string key) => GetString(key, out string? value) ? value : null;
    /// <summary>
    /// A stored 0 and an absent key give the same answer here; the overload with the out value
    /// tells them apart.
    /// </summary>
    public int GetInt(string key) => GetInt(key, out int value) ? value : 0;
    public float GetFloat(string key) => GetFloat(key, out float value) ? value : 0;

    public void Clear()
    {
        _stringVars.Clear();
        _intVars.Clear();
        _floatVars.Clear();
    }
}
