namespace Ostrel.Tolvane;

/// <summary>Shows one object for each item that the family has: what looks out of the bag on the receipt.</summary>
public sealed class SavedThings : Component
{
    [Data(Required = true)] IItem[] _items = [];

    /// <summary>In the order of the items.</summary>
    [Data(Required = true)] SceneObject[] _things = [];

    public IReadOnlyList<IItem> Items => _items;

    protected override void Enable()
    {
        for (int i = 0; i < Math.Min(_items.Length, _things.Length); i++) _things[i].Active = IsSaved(_items[i]);
    }

    protected override void Check(Report report)
    {
        if (_items.Length != _things.Length) report.Fault("Each item needs one object.", nameof(_things));
    }

    static bool IsSaved(IItem item) => item is ConsumableRemedium supply ? supply.Free() > 0 : item.BaseRuntimeData.IsAvailable;
}
