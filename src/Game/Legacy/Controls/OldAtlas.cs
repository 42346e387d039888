namespace Ostrel.Legacy;

/// <summary>Gives pictures the names by which the older screens ask for them.</summary>
public sealed class OldAtlas : Asset
{
    public sealed class Entry
    {
        public string Name = "";
        public Sprite? Sprite;
    }

    [Data] List<Entry> _sprites = [];

    public Sprite? this[string name] => _sprites.Find(entry => entry.Name == name)?.Sprite;
}
