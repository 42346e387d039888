/*
 * Keeps two separate sets of named values behind one object, so the same key may stand in both
 * with different values. Callers can read either set but write only the variables.
 */
namespace Ostrel.Core.Data.DataTypes;

/// <summary>Named values of which some are written once by an author and the others change.</summary>
public sealed class DualDictionary : Abstractions.ISerializable
{
    [Data] VariableDictionary _values = new();
    [Data] VariableDictionary _constants = new();

    public string? GetConstString(string key) => _constants.GetString(key);
    public int GetConstInt(string key) => _constants.GetInt(key);
    public float GetConstFloat(string key) => _constants.GetFloat(key);

    public string? GetVarString(string key) => _values.GetString(key);
    public int GetVarInt(string key) => _values.GetInt(key);
    public float GetVarFloat(string key) => _values.GetFloat(key);

    public void SetVarString(string key, string value) => _values.SetString(key, value);
    public void SetVarInt(string key, int value) => _values.SetInt(key, value);
    public void SetVarFloat(string key, float value) => _values.SetFloat(key, value);

    /// <summary>
    /// Empties the constants along with the variables, so neither set answers with its former
    /// values afterwards.
    /// </summary>
    public void Reset()
    {
        _values.Clear();
        _constants.Clear();
    }

    /// <summary>
    /// Load and Save do nothing here; owners may call them at no cost.
    /// </summary>
    public void Load() { }
    public void Save() { }
}
