namespace Ostrel.Tolvane;

/// <summary>A kind of body part, such as faces or hats.</summary>
public class BodyPartType : OstrelDataAsset
{
    [Data] string _id = "";
    [Data] string _name = "";
    [Data] bool _isMandatory;
    [Data] bool _multipleActiveAllowed;

    public string Id => _id;
    public string Name => _name;

    /// <summary>It is an error when a body has no part of this kind to show.</summary>
    public bool IsMandatory => _isMandatory;

    /// <summary>All parts that fit are shown, not only the best one.</summary>
    public bool MultipleActiveAllowed => _multipleActiveAllowed;

    public bool Is(string id) => _id == id;
    public bool Equals(BodyPartType? other) => other != null && Is(other._id);
}
