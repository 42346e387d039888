namespace Ostrel.Tolvane;

/// <summary>
/// What members can have: needs, statuses, attributes, traits. Two properties are equal when their GUIDs are,
/// so lists of them find, add and remove by GUID.
/// </summary>
public abstract class CharacterProperty : OstrelDataAsset
{
    [Data] string _id = "";
    [Data] LocalizedText _name;
    [Data] LocalizedText _description;
    [Data] Sprite? _icon;

    /// <summary>The GUID.</summary>
    public string Id => Guid;
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;
    public Sprite? Icon => _icon.FromPack();

    public bool Is(string? id) => id != null && Guid == id;

    public override bool Equals(object? obj) => obj is CharacterProperty other && Guid == other.Guid;

    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);
}
