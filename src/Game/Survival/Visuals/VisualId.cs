namespace Ostrel.Tolvane;

/// <summary>One look of something in the scene or the journal. Two are equal when their GUIDs are.</summary>
public class VisualId : OstrelDataAsset
{
    [Data] string _id = "";
    [Data] string _prefix = "";

    public string Id => Guid;

    public override bool Equals(object? obj) => obj is VisualId other && Guid == other.Guid;
    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);
    public override string ToString() => Guid;
}
