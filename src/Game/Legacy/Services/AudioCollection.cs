namespace Ostrel.Legacy;

/// <summary>The tracks and effects of an older scene.</summary>
public sealed class AudioCollection : Asset
{
    public const string MUSIC_GROUP_TAG = "Music";

    [Data] AudioEntry[] _musicEntries = [], _sfxEntries = [];

    readonly Dictionary<string, List<AudioEntry>> _groupedEntries = [];

    /// <summary>Adds every effect to its group, also when it is there already.</summary>
    public void Initialize()
    {
        foreach (var entry in _sfxEntries)
            if (!_groupedEntries.TryAdd(entry.Group, [entry])) _groupedEntries[entry.Group].Add(entry);
    }

    public AudioEntry? GetEntry(string name) => Array.Find(_sfxEntries, entry => entry.Name == name);

    public AudioEntry[] GetMusicGroup() => _musicEntries;

    public AudioEntry[]? GetGroup(string group) => _groupedEntries.GetValueOrDefault(group)?.ToArray();

    public AudioEntry? GetRandomEntry(string group) => GetGroup(group) is { } entries ? entries[Dice.Looks.Int(0, entries.Length)] : null;
}
