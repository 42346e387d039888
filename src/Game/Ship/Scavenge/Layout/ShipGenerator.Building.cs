/*
 * Builds the ship by loading scenes and then filling them with items. GenerateShip and
 * GenerateTutorialShip settle RuntimeSeed and hand over to Generate, which waits for LoadHulls and
 * then for PlaceRooms, since the slots for rooms come from the loaded hulls. PlaceRooms ends by
 * running PlaceItems, which needs the rooms' spawn points. The steps share _shipModules, _rooms,
 * _spawnPoints and Scenes; _tutorialDriver, when set, replaces some rooms and adds points. Outside
 * materials and the merging of shapes come last.
 */
using System.Diagnostics;

namespace Ostrel.Tolvane.Scavenge;

public sealed partial class ShipGenerator
{
    /// <summary>Time for the last room's spawn points to register with it.</summary>
    const int SettlingFrames = 10;

    readonly List<(Room Room, RoomType Type)> _rooms = [];

    /// <summary>The seed in force: <see cref="Seed"/>, or that of the tutorial.</summary>
    public BaseSeed RuntimeSeed { get; private set; }

    /// <summary>What was given or drawn.</summary>
    public int UsedItemSeed { get; private set; }
    public int UsedLeftModule { get; private set; }
    public int UsedRightModule { get; private set; }

    /// <summary>The corridor and the rooms, in the order in which they arrived.</summary>
    public IReadOnlyList<(Room Room, RoomType Type)> Rooms => _rooms;

    /// <summary>Ends when all scenes stand and all items are placed and collectable. It fails when a scene cannot be loaded.</summary>
    public IEnumerator<Wait> GenerateShip()
    {
        roomsWithCharacters.Clear();
        RuntimeSeed = Seed;
        yield return Run(Generate(Stopwatch.StartNew()));
    }

    /// <summary>The same with the tutorial's scene, which brings the seeds, three of the rooms and some spawn points.</summary>
    public IEnumerator<Wait> GenerateTutorialShip()
    {
        var watch = Stopwatch.StartNew();
        var addon = new ModuleLoader(TutorialAddon);
        yield return Run(addon.Load(Pivot));
        Scenes.Add(addon.Scene!);
        // The driver must be in place before Generate runs, because RoomFor and PlaceItems look at
        // it. A module of another type fails at this cast.
        _tutorialDriver = (ScavengeTutorialDriver)addon.Module!;
        RuntimeSeed = _tutorialDriver.BaseSeed;
        yield return Run(Generate(watch));
    }

    /// <summary>Builds a ship in a scene that has no run.</summary>
    public void EditorGenerateShip() => Run(GenerateShip());

    IEnumerator<Wait> Generate(Stopwatch watch)
    {
        yield return Run(LoadHulls());
        yield return Run(PlaceRooms());
        yield return Wait.Frame;
        foreach (var module in _shipModules) module.SetOutsideMaterial(OutsideMaterial);
        // Only now has every wall both of its materials.
        foreach (var root in Scenes.SelectMany(scene => scene.Roots))
            foreach (var shapes in root.GetAll<CombinedShapes>()) shapes.Combine();
        Log.Info($"Ship generation: {watch.ElapsedMilliseconds} ms");
    }

    IEnumerator<Wait> LoadHulls()
    {
        var (left, right) = (ShipModulesDatabase.Left, ShipModulesDatabase.Right);
        // A negative seed draws a hull; any other is itself the index and must lie within the
        // array. With three left hulls, 2 takes the last, -1 draws one of the three, and 3 would
        // throw.
        UsedLeftModule = RuntimeSeed.LeftModuleSeed < 0 ? Dice.Int(0, left.Length) : RuntimeSeed.LeftModuleSeed;
        UsedRightModule = RuntimeSeed.RightModuleSeed < 0 ? Dice.Int(0, right.Length) : RuntimeSeed.RightModuleSeed;
        List<ModuleLoader> loaders = [new(left[UsedLeftModule]), new(right[UsedRightModule])];
        // ConvertAll starts both loads before the first wait, so they run side by side; a lazy
        // Select would start the right hull only after the left had finished.
        foreach (var load in loaders.ConvertAll(loader => Run(loader.Load(Pivot)))) yield return load;
        foreach (var loader in loaders)
        {
            Scenes.Add(loader.Scene!);
            _shipModules.Add((ShipModule)loader.Module!);
            if (_rescurePodEntrance == null) _rescurePodEntrance = loader.Module!.Object.GetBelow<RescurePodEntrance>();
        }
    }

    IEnumerator<Wait> PlaceRooms()
    {
        var slots = _shipModules.SelectMany(module => module.RoomSlots).ToList();
        var corridorSlot = slots.First(slot => slot.RoomShape == RoomShape.VerticalCorridor);
        // Types are matched to slots by position, so the corridor's slot has to be gone before
        // Choose sees the list; left in, it would be paired with a type meant for a room.
        slots.Remove(corridorSlot);
        // Without an order no corridor, room or item is placed, and Generate goes on with the bare
        // hulls.
        if (RoomOrder.Choose(RuntimeSeed.RoomSeed, RoomsDatabase, slots) is not { } order) yield break;

        _rooms.Clear();
        List<Routine> loads = [];
        if (RoomsDatabase.GetRoom(corridorSlot.RoomShape, RoomType.Corridor, reportMissing: true, RuntimeSeed.CorridorSeed) is { } corridor)
            loads.Add(LoadRoom(corridor.RoomData, corridorSlot, RoomType.Corridor));
        foreach (var (slot, type) in slots.Zip(order))
        {
            Log.Info($"Loading Shape {slot.RoomShape} : Rooms {type}");
            if (RoomFor(slot, type) is var room && room != null) loads.Add(LoadRoom(room, slot, type));
        }
        foreach (var load in loads) yield return load;
        for (int i = 0; i < SettlingFrames; i++) yield return Wait.Frame;
        yield return Run(PlaceItems());
    }

    /// <summary>
    /// In the tutorial three types come from the driver whatever the slot's shape, so its seeds
    /// must put them in slots that fit. All else is looked up by shape and type, and null leaves
    /// the slot empty.
    /// </summary>
    RoomData? RoomFor(RoomSlot slot, RoomType type) => (_tutorialDriver != null, type) switch
    {
        (true, RoomType.Bathroom) => _tutorialDriver!.TutorialBathroom,
        (true, RoomType.SleepingQuaters) => _tutorialDriver!.TutorialSleepingQuater,
        (true, RoomType.EngineeringRoom) => _tutorialDriver!.TutorialEngineering,
        _ => RoomsDatabase.GetRoom(slot.RoomShape, type, reportMissing: false)?.RoomData,
    };

    Routine LoadRoom(RoomData data, RoomSlot slot,
        RoomType type) => Run(new ModuleLoader(data.Scene!).Load(slot.Position, (loader, module) =>
    {
        Scenes.Add(loader.Scene!);
        if (module is Room room) _rooms.Add((room, type));
        // The corridor is listed as a room for its spawn points, but its slot gets no materials by
        // type.
        if (type == RoomType.Corridor) return;
        slot.SetInsideMaterial(RoomMaterialsDatabase.GetMaterial(type), RoomTransparentMaterialsDatabase.GetMaterial(type));
        slot.SetFloorMaterial(RoomFloorMaterialsDatabase.GetMaterial(type));
    }));

    IEnumerator<Wait> PlaceItems()
    {
        const int ItemSeeds = 100000;
        foreach (var (room, type) in _rooms)
            foreach (var point in room.SpawnPoints)
            {
                point.SetRoomType(type);
                _spawnPoints.Add(point);
            }
        itemsDistribute.AddSpawnPoints(_spawnPoints);
        UsedItemSeed = RuntimeSeed.ItemSeed == BaseSeed.Drawn ? Dice.Int(0, ItemSeeds) : RuntimeSeed.ItemSeed;
        yield return Run(itemsDistribute.SpawnItems(UsedItemSeed, _tutorialDriver));
        // Joined only after the distribution, which is handed the driver itself; from here on
        // EnableItems and DisableItems reach the tutorial's points too.
        if (_tutorialDriver != null) _spawnPoints.AddRange(_tutorialDriver.SpawnPoints);
        yield return Wait.Frame;
    }
}
