namespace Ostrel.Core;

/// <summary>The pictures of one mode of the game.</summary>
public sealed class ContentPack
{
    public string Name = "";

    /// <summary>Switched off, it is passed over.</summary>
    public bool Enabled;

    public List<AssetBundleData> SpriteAtlases = [];
}
