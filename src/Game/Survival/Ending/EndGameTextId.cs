namespace Ostrel.Tolvane;

/// <summary>Names a place for text on the end screen. Two with the same id are the same place.</summary>
public class EndGameTextId : Asset
{
    [Data] string _id = "";

    public string Id => _id;

    public override bool Equals(object? obj) => obj is EndGameTextId other && _id == other._id;
    public override int GetHashCode() => _id.GetHashCode(StringComparison.Ordinal);
}
