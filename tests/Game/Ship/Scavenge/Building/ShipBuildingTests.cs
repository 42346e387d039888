/*
 * Launches the real ship through ShipRun and checks what the generator builds: where items and
 * crew are placed, how rooms and walls are painted, whether spawn points can be reached and how
 * doors break. Generator and Placed look up the current ship on each use, so they stay right after
 * another launch. The placing test reruns the distribution in a standing ship through PlaceAnew,
 * while the slot test launches one ship per room order and hands its rooms to CheckSlot.
 */
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

/// <summary>The ship of the real content, launched as a player launches it.</summary>
public class ShipBuildingTests
{
    static ShipGenerator Generator => ShipGenerator.I!;

    /// <summary>
    /// The query is lazy: a later Count goes over the points again and sees what PlaceAnew has just
    /// put there.
    /// </summary>
    static IEnumerable<ScavangeItemData> Placed =>
        Generator.SpawnPoints.Where(point => point.Item != null).Select(point => point.Item!.ScavengeItemData);

    [Fact]
    public void The_same_seeds_give_the_same_ship_and_every_item_seed_places_all_copies()
    {
        using var run = new ShipRun([FixedSeeds(rooms: 7, items: 42)]);
        run.Launch(seed: 1);
        var first = Contents();
        run.WaitFor(ScavengeState.Exploration);
        // The launch seed differs, but the run has fixed the seeds for rooms and items, so the
        // contents must not change.
        run.Launch(seed: 2);
        Assert.Equal(first, Contents());
        Assert.Equal(6 * 8, first.Count);

        HashSet<int> soups = [];
        for (int seed = 0; seed < 50; seed++)
        {
            PlaceAnew(run, seed);
            var entries = Generator.itemsDistribute.itemsDatabase.allScavangeItems;
            // Seeding the dice again replays the draws of SpawnItems, which was given the same
            // seed. This holds as long as the amounts are the first draws after seeding, in the
            // order of the entries.
            Dice.Seed(seed);
            Assert.Equal(entries.Select(entry => entry.amount.RandomValue),
                entries.Select(entry => Placed.Count(entry.scavangeItems.Equals)));
            var withCrew = Generator.SpawnPoints.Where(point => point.Item != null && point.Item.ScavengeItemData.IsCrewMember);
            Assert.Equal(4, withCrew.Select(point => point.GetRoomType()).Distinct().Count());
            soups.Add(Placed.Count(Kind("soup").Equals));
        }
        // Both ends of the range must turn up within the 50 seeds; a count of 4 or 8 fails as
        // well.
        Assert.Equal([5, 6, 7], soups.Order());

        // Positions are rounded to hundredths, 1.234 becoming 123, so float noise does not count.
        // The list is filled at once, which keeps the first ship's contents past the second
        // launch.
        static List<(Vector3, string)> Contents() => [.. Generator.SpawnPoints
            .Select(point => (Vector3.Round(point.Position * 100), point.Item == null ? "" : point.Item.ScavengeItemData.itemName))];
    }

    [Fact]
    public void Each_room_can_be_played_in_each_slot()
    {
        using var run = new ShipRun([HuntOf(1000)]) { Frame = 1 / 16.0 };
        var generator = Assets.Get<SceneObject>("ship/generator").Get<ShipGenerator>()!;
        var types = RoomOrder.FromIndex(0);
        HashSet<(RoomType, Vector3)> seen = [];
        // Turning the list by one place per round brings each of the six types once into each
        // slot, which makes the 36 pairs counted at the end.
        for (int shift = 0; shift < types.Count; shift++)
        {
            List<RoomType> order = [.. types.Skip(shift), .. types.Take(shift)];
            // RoomSeed is an index into the room orders, so the wanted order has to be searched
            // for. It is set on the generator asset, and before Launch, because the ship is built
            // from it.
            generator.Seed.RoomSeed = Enumerable.Range(0, RoomOrder.Count).First(index => RoomOrder.FromIndex(index).SequenceEqual(order));
            run.Launch("mom");
            run.WaitFor(ScavengeState.Exploration);
            Generator.DoorsSetToFunctional();

            var plan = new FloorPlan();
            var corridorDoors = Find.All<ShipModule>().SelectMany(hull => hull.SpaceDoorsGroups).Select(group => group.doors.Single())
                .ToList();
            Assert.Equal(6, corridorDoors.Count);
            // With one corridor door shut at a time, no spawn point may be farther than 24 from
            // the mat.
            foreach (var shut in corridorDoors) Assert.All(plan.Ways(Mat, Generator.SpawnPoints, shut), way => Assert.InRange(way, 0, 24));
            var rooms = Generator.Rooms.Where(room => room.Type != RoomType.Corridor).ToList();
            foreach (var (room, type) in rooms)
            {
                seen.Add((type, room.Position));
                CheckSlot(room, type);
            }

            // One room of each ship is really walked, by the way round its own door.
            var (walked, _) = rooms.Single(room => room.Type == types[^(shift + 1)]);
            // Shutting the nearest door forces the detour. The type is counted from the end of the
            // list, the last at shift 0 and the first at shift 5, so each type is walked once.
            corridorDoors.MinBy(door => Vector3.Distance(door.Position, walked.Position))!.ChangeDoorToClose();
            run.Put(Mat);
            var walker = new Walker(run, Device.Pad);
            foreach (var point in walked.SpawnPoints)
            {
                var reach = FloorPlan.Reach(point);
                walker.Walk(new(reach.X, 0, reach.Y - 0.2f), () =>
                    Vector2.Distance(reach, new(Captain.Position.X, Captain.Position.Z)) < 0.9f);
            }
        }
        Assert.Equal(36, seen.Count);
    }

    [Fact]
    public void The_laboratory_shows_the_stores_after_a_drop_and_doors_are_damaged_group_by_group()
    {
        using var run = new ShipRun([FixedSeeds(), HuntOf(60)]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        var station = Find.First<ResourceStation>()!;
        run.Grab("oddments");
        Assert.All(station.entries, entry => Assert.Equal("0", entry.amount.Text));
        run.Deliver();
        Assert.Equal(station.playerResFile.RuntimeResources.Select(held => $"{held.Amount}"),
            station.entries.Select(entry => entry.amount.Text));
        Assert.Single(station.entries, entry => entry.amount.Text != "0");

        // Two doors are already damaged when the hunt begins. CloseDors damages two more per call
        // until six are, and then changes nothing; after a repair it starts over with two.
        foreach (int damaged in (int[])[2, 4, 6, 6])
        {
            Assert.Equal(damaged, Damaged());
            Generator.CloseDors();
        }
        Generator.DoorsSetToFunctional();
        Assert.Equal(0, Damaged());
        Generator.CloseDors();
        Assert.Equal(2, Damaged());

        static int Damaged() => Find.All<SpaceDoors>().Count(door => door.doorOperational == DoorOperationalState.Damaged);
    }

    static void CheckSlot(Room room, RoomType type)
    {
        var slot = Find.All<RoomSlot>().Single(slot => slot.Position == room.Position);
        var paint = Generator.RoomMaterialsDatabase.GetMaterial(type);
        Assert.Same(Generator.RoomFloorMaterialsDatabase.GetMaterial(type), slot.Floor!.SharedMaterial);
        foreach (var wall in Wall.SpawnedBy([.. slot.TopWalls, .. slot.RightWalls, .. slot.BottomWalls, .. slot.LeftWalls]))
        {
            // The part in slot 1 faces forward.
            int inward = Vector3.Dot(wall.Object.Forward, room.Position - wall.Position) > 0 ? 1 : 0;
            Assert.Same(paint, wall.OpaqueMaterials[inward]);
            // && binds tighter than ||: beyond 9 in X a wall is outer at any Z, but beyond 6.3 in
            // Z it must also be more than 2 off the middle. At X 5, Z 7 it is outer, at X 0, Z 7
            // it is not.
            bool isOuter = Math.Abs(wall.Position.X) > 9 || Math.Abs(wall.Position.Z) > 6.3f && Math.Abs(wall.Position.X) > 2;
            Assert.Equal(isOuter, wall.OpaqueMaterials[1 - inward] == Generator.OutsideMaterial);
        }
        foreach (var point in room.SpawnPoints)
        {
            // The near wall hides none, and none can be reached through a wall.
            var reach = FloorPlan.Reach(point) - new Vector2(room.Position.X, room.Position.Z);
            Assert.InRange(reach.Y, -0.8f, 1.6f);
            Assert.InRange(reach.X, -3.2f, 3.2f);
        }
    }

    static void PlaceAnew(ShipRun run, int seed)
    {
        foreach (var point in Generator.SpawnPoints.Where(point => point.Item != null))
        {
            point.Object.SetParent(null);
            Destroy(point.Item!.Object);
        }
        // Destroyed items go with the next tick, so one must pass before new ones are placed.
        run.Game.Tick(0.001);
        Generator.roomsWithCharacters.Clear();
        var placing = Generator.Run(Generator.itemsDistribute.SpawnItems(seed, null));
        while (!placing.IsOver) run.Game.Tick(0.001);
    }
}
