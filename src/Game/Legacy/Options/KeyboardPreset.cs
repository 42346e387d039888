/*
 * Keeps texts in a list and leaves storing and finding them to a GameSettings made around that
 * list for each call.
 */
namespace Ostrel.Tolvane.Menu;

/// <summary>Texts by their keys.</summary>
public sealed class KeyboardPreset : Asset
{
    public List<StringKeyValue> StringKeyValueStore = [];

    GameSettings Store => new() { StringKeyValueStore = StringKeyValueStore };

    public void SetString(string key, string value) => Store.SetString(key, value);

    public bool HasKey(string key) => Store.HasKey(key);

    public string? GetString(string key) => Store.GetString(key);
}
