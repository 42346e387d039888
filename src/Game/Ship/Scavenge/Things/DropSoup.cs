namespace Ostrel.Tolvane.Scavenge;

/// <summary>A soup machine. When its own tin is gone, running into it brings out another, a few times.</summary>
public sealed class DropSoup : Component, IContactEnter
{
    static readonly Vector3 OnItsSide = new(0, 0, 90);

    [Data] ItemSpawnPoint _spawnPointTemplate;
    [Data] ScavangeItemData _soup;
    [Data] int _maxDrops;

    /// <summary>From the machine to where the first tin lands, along the axes of the world.</summary>
    [Data] Vector3 _dropOffset = new(0.225f, 0.75f, 0);

    /// <summary>From one tin to the next, so that none hides another.</summary>
    [Data] Vector3 _dropStep;

    readonly List<SceneObject> _dropped = [];
    ItemSpawnPoint? _ownPoint;

    public int DropCount => _dropped.Count;

    /// <summary>Takes back every tin that it has dropped, as if there had been none.</summary>
    public void ResetDroppedSoups()
    {
        foreach (var soup in _dropped) Destroy(soup);
        _dropped.Clear();
    }

    void IContactEnter.ContactEnter(Contact contact)
    {
        if (contact.Other.Object.GetAbove<PlayerController>() == null) return;
        // During the lesson its own tin lies there for a while without being there to be taken.
        if (_ownPoint != null && _ownPoint.Item != null || DropCount >= _maxDrops) return;
        var point = Copy(_spawnPointTemplate, Position + _dropOffset + _dropStep * DropCount, Object.Rotation);
        point.AssignItem(_soup, OnItsSide);
        _dropped.Add(point.Item != null ? point.Item.Object : point.Object);
    }

    protected override void Start()
    {
        _ownPoint = Object.GetBelow<ItemSpawnPoint>();
        if (ShipGenerator.I != null) ShipGenerator.I.AddSoupMachine(this);
    }
}
