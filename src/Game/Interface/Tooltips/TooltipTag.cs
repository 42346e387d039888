namespace Ostrel.Tolvane;

/// <summary>Names a group of tooltips that events can switch off. Two are equal when their GUIDs are.</summary>
public class TooltipTag : OstrelDataAsset
{
    [Data] string _name = "";

    public string Id => Guid;
    public string Name => _name;

    public override bool Equals(object? obj) => obj is TooltipTag other && Guid == other.Guid;
    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);
    public override string ToString() => Guid;
}
