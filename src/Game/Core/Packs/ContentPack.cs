namespace Ostrel.Core;

/// <summary>The pictures of one mode of the game.</summary>
public sealed class ContentPack
{
    public string Name = "";

    /// <summary>Switched off, it is passed over.</summary>
    public bool Enabled;

    public List<AssetBundleData> Events = [];
    public List<AssetBundleData> Decks = [];
    public List<AssetBundleData> SpriteAtlases = [];

    public ContentPack() { }

    public ContentPack(string name, bool enabled) => (Name, Enabled) = (name, enabled);
}
