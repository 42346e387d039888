namespace Ostrel.Tolvane;

/// <summary>A kind of material. Two with the same id are the same.</summary>
public class Resource : OstrelDataAsset
{
    [Data] string _id = "";
    [Data] public LocalizedText Name;
    [Data] Sprite? _icon;
    [Data] LocalizedText _iconTerm;

    public string ID => _id;
    public Sprite? Icon => _icon.FromPack();

    /// <summary>The resource's small picture inside texts.</summary>
    public LocalizedText IconTerm => _iconTerm;

    protected override void Check(Report report)
    {
        if (Guid != _id) report.Fault($"The id \"{_id}\" is not the GUID \"{Guid}\". Saved games use both.", nameof(_id));
    }

    public bool Equals(Resource? other) => other != null && _id == other._id;
}
