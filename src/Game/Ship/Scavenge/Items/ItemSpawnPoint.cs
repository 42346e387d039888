namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// A place in a room for one item. Its trigger sphere is the captain's reach. Once it has an item it is that item's child, so it moves
/// and goes away with it.
/// </summary>
public class ItemSpawnPoint : Component, ITriggerEnter, ITriggerExit
{
    public static Layers CharacterMask => Layers.Named("Player");

    [Data] public ESpawnPointType SpawnType;
    [Data] public SphereCollider? Collider;

    readonly Collider?[] _overlap = new Collider?[1];
    RoomType _roomType = RoomType.Bathroom;
    ScavengeItem? _lastItem;

    /// <summary>Null while the point is empty or its item is collected.</summary>
    public ScavengeItem? Item { get; private set; }

    public bool IsItemAvailable => Item != null && Item.CanBeCollected;

    /// <summary>The captain stands beside an item that cannot be collected yet.</summary>
    public bool IsWithheld => Item != null && !Item.CanBeCollected && IsPlayerInRange;

    public void SetRoomType(RoomType type) => _roomType = type;

    public RoomType GetRoomType() => _roomType;

    public void AssignItem(ScavangeItemData data) => Place(data, null);

    /// <summary>The item is turned by these degrees.</summary>
    public void AssignItem(ScavangeItemData data, Vector3 rotation) => Place(data, Angles.ToRotation(rotation));

    public void HighLight(int freeHands, bool hasSeat = true)
    {
        if (Item != null) Item.Highlight(freeHands, hasSeat);
    }

    public void DeHighLight()
    {
        if (Item != null) Item.DeHighLight();
    }

    /// <summary>The item counts as the family's at once; its picture goes after the delay.</summary>
    public void Collect(float pickUpDelay)
    {
        if (Item == null) return;
        Item.ScavengeItemData.survivalItemRef.Add();
        LeaveReach();
        Item.Collect(pickUpDelay);
        Item = null;
    }

    /// <summary>Takes a collected item from the family and puts it back here.</summary>
    public void Restore(ScavangeItemData data)
    {
        if (_lastItem == null || _lastItem.ScavengeItemData != data)
        {
            string last = _lastItem == null ? "" : _lastItem.ScavengeItemData.itemName;
            Log.Error($"Restoring item into wrong spawn point {last} : {data.itemName} : {Object.ObjectName}", this);
            return;
        }
        Item = _lastItem;
        Item.Restore();
        data.survivalItemRef.Remove();
    }

    /// <summary>For an item that becomes collectable while the captain already stands beside it.</summary>
    public void CheckIfInPlayerRange()
    {
        if (IsItemAvailable && IsPlayerInRange) ComeIntoReach();
    }

    bool IsPlayerInRange
    {
        get
        {
            if (Collider == null) Collider = Object.Get<SphereCollider>();
            if (Collider != null) return Physics.InSphere(Position + Collider.Center, Collider.Radius, CharacterMask, _overlap) > 0;
            Log.Error($"ItemSpawnPoint SphereCollider is not assigned {Object.ObjectName}", this);
            return false;
        }
    }

    void ITriggerEnter.TriggerEnter(Collider other)
    {
        if (IsItemAvailable) ComeIntoReach();
    }

    void ITriggerExit.TriggerExit(Collider other)
    {
        if (IsItemAvailable) LeaveReach();
    }

    internal void LeaveReach()
    {
        if (PlayerController.Instance != null) PlayerController.Instance.RemoveSpawnPointFromRange(this);
    }

    protected override void Start() => Run(StartUp());

    protected virtual IEnumerator<Wait> StartUp()
    {
        yield return Wait.Frame;
        if (Object.GetAbove<Room>() is var room && room != null) room.RegisterSpawnPoint(this);
        HideMarker();
    }

    /// <summary>An author may mark a point with a sprite, to see it while building the room.</summary>
    protected void HideMarker()
    {
        if (Object.Get<SpriteRenderer>() is var marker && marker != null) marker.SwitchedOn = false;
    }

    void ComeIntoReach()
    {
        if (PlayerController.Instance != null) PlayerController.Instance.AddSpawnPointInRange(this);
    }

    void Place(ScavangeItemData data, Quaternion? rotation)
    {
        var template = data.GetItemRepresentation(SpawnType);
        if (template == null) return;
        var instance = Copy(template, Position, rotation ?? template.Rotation, Object.Parent);
        if (SpawnType == ESpawnPointType.Standard) instance.SetParent(null);
        Object.SetParent(instance);
        Item = _lastItem = instance.Get<ScavengeItem>()!;
        Item.ScavengeItemData = data;
        if (data.IsCrewMember && ShipGenerator.I != null) ShipGenerator.I.roomsWithCharacters.Add(_roomType);
    }
}
