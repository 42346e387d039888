namespace Ostrel.Tolvane.Scavenge;

/// <summary>One half of the hull: slots for rooms, with their walls and doors. It comes with one group of doors damaged.</summary>
public sealed class ShipModule : Module
{
    [Data] public List<RoomSlot> RoomSlots = [];

    /// <summary>Outer walls whose front faces inward.</summary>
    [Data] public List<RandomTemplateSpawner> FrontOutsideWalls = [];

    /// <summary>Outer walls whose back faces inward.</summary>
    [Data] public List<RandomTemplateSpawner> BackOutsidetWalls = [];

    /// <summary>Outer walls that are always the same. Their front faces inward.</summary>
    [Data] public List<Wall> StationWalls = [];
    [Data] public List<SpaceDoorGroup> SpaceDoorsGroups = [];

    public override void Load() => RandomlyCloseDoors();

    public void SetOutsideMaterial(Material material)
    {
        foreach (var wall in Wall.SpawnedBy(BackOutsidetWalls)) wall.SetFrontMaterial(material);
        foreach (var wall in Wall.SpawnedBy(FrontOutsideWalls).Concat(StationWalls)) wall.SetBackMaterial(material);
    }

    /// <summary>Sets one of the groups that have not been chosen yet.</summary>
    public void SetDoorGroupStatus(DoorOperationalState state)
    {
        var available = SpaceDoorsGroups.FindAll(group => group.available);
        if (available.Count == 0) return;
        var chosen = available.RandomElement();
        chosen.available = false;
        foreach (var door in chosen.doors) door.SetDoorState(state);
    }

    public void RandomlyCloseDoors() => SetDoorGroupStatus(DoorOperationalState.Damaged);

    public void ResetDoors()
    {
        foreach (var group in SpaceDoorsGroups)
        {
            group.available = true;
            foreach (var door in group.doors) door.SetDoorState(DoorOperationalState.Working);
        }
    }
}

/// <summary>Doors that are damaged together.</summary>
public class SpaceDoorGroup
{
    public string GroupName = "";
    public SpaceDoors[] doors = [];

    internal bool available = true;
}
