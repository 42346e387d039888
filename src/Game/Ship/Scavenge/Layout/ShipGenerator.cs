namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// Puts the ship together from two hulls, a corridor and six rooms, each a scene of its own, and has it filled with items. Afterwards
/// the run reaches the ship's items and doors through it.
/// </summary>
public sealed partial class ShipGenerator : Component
{
    static ShipGenerator? _instance;

    [Data] public BaseSeed Seed;

    /// <summary>Whether walls before the captain become see-through.</summary>
    [Data] public bool TransparentWalls = true;
    [Data] public SceneField TutorialAddon = new();
    public ShipModulesDatabase ShipModulesDatabase;
    public RoomsDatabase RoomsDatabase;
    public RoomMaterialsDatabase RoomMaterialsDatabase;
    public RoomMaterialsDatabase RoomTransparentMaterialsDatabase;
    public RoomMaterialsDatabase RoomFloorMaterialsDatabase;
    public Material OutsideMaterial;

    /// <summary>Where the hulls and the tutorial's scene are put.</summary>
    [Data] public Vector3 Pivot;
    [Data] public ItemsDistribute itemsDistribute = new();

    readonly List<ItemSpawnPoint> _spawnPoints = [];
    readonly List<DropSoup> _soupMachines = [];
    readonly List<ShipModule> _shipModules = [];
    readonly List<Wall> _bottomCorridorWalls = [];
    ScavengeTutorialDriver? _tutorialDriver;
    RescurePodEntrance? _rescurePodEntrance;

    /// <summary>That of the ship that is loaded; null without one.</summary>
    public static ShipGenerator? I => _instance;

    /// <summary>The types of the rooms in which somebody waits.</summary>
    public List<RoomType> roomsWithCharacters { get; } = [];

    /// <summary>The player has left the run, and its scenes are about to go.</summary>
    public bool IsUnloading { get; set; }

    /// <summary>All that the generation has loaded.</summary>
    public List<Scene> Scenes { get; } = [];

    /// <summary>Those of the rooms, then those of the tutorial.</summary>
    public IReadOnlyList<ItemSpawnPoint> SpawnPoints => _spawnPoints;

    /// <summary>What has to be unloaded to leave the ship.</summary>
    public List<Scene> GetScavangeScenes() => [.. Scenes, Object.Scene!];

    /// <summary>Marks the ship as being left in the middle of a run, and gives the scenes that must go.</summary>
    public List<Scene> Abandon()
    {
        IsUnloading = true;
        return GetScavangeScenes();
    }

    public ScavengeTutorialDriver? GetTutorialDriver() => _tutorialDriver;

    public RescurePodEntrance? GetRescurePodEntrance() => _rescurePodEntrance;

    /// <summary>Only items of these kinds can be collected.</summary>
    public void EnableItems(IReadOnlyCollection<ScavangeItemData> items) => SetCollectable(items.Contains);

    public void EnableItems() => SetCollectable(_ => true);

    public void DisableItems() => SetCollectable(_ => false);

    /// <summary>Puts back what was picked up. The machine's tins go last, since some of the pick-ups may be theirs.</summary>
    public void RestoreItems(IEnumerable<TutorialPickUp> pickUps)
    {
        foreach (var pickUp in pickUps) pickUp.SpawnPoint.Restore(pickUp.Item);
        foreach (var machine in _soupMachines) machine.ResetDroppedSoups();
    }

    public void AddSoupMachine(DropSoup machine) => _soupMachines.Add(machine);

    /// <summary>The walls at the corridor's near end become see-through together.</summary>
    public void RegisterCorridorWall(Wall wall)
    {
        _bottomCorridorWalls.Add(wall);
        wall.TurnTogetherWith(_bottomCorridorWalls);
    }

    public void DoorsSetToFunctional() => _shipModules.ForEach(module => module.ResetDoors());

    /// <summary>Damages one more group of doors in each hull.</summary>
    public void CloseDors() => _shipModules.ForEach(module => module.RandomlyCloseDoors());

    public void PrintShips() => RoomOrder.PrintAll(RoomsDatabase);

    protected override void Wake()
    {
        _instance = this;
        itemsDistribute.Reset();
    }

    protected override void TearDown()
    {
        if (ReferenceEquals(_instance, this)) _instance = null;
        _bottomCorridorWalls.Clear();
        _tutorialDriver = null;
    }

    void SetCollectable(Func<ScavangeItemData, bool> isWanted)
    {
        foreach (var point in _spawnPoints)
        {
            if (point.Item == null) continue;
            point.Item.CanBeCollected = isWanted(point.Item.ScavengeItemData);
            if (point.Item.CanBeCollected) point.CheckIfInPlayerRange();
            else point.LeaveReach();
        }
    }

    [AtStart]
    static void Begin() => _instance = null;
}
