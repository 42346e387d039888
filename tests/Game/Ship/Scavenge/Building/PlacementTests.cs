/*
 * Checks how room orders are numbered and chosen, and how items are spread over spawn points, with
 * loose points and slots in place of a loaded ship. Open prepares a yard with the hubs and the
 * generator, whose databases the tests read and sometimes change. Point makes a spawn point of a
 * given room and type, and Place runs an ItemsDistribute with a small database of its own until it
 * has finished. Expected errors are part of the results.
 */
using Ostrel.Tolvane.Scavenge;
using static Ostrel.Tolvane.Scavenge.RoomType;

namespace MurrelKovrel.Tests.Ship;

/// <summary>Room orders and the choice of points, without a ship.</summary>
public class PlacementTests
{
    const string Yard = """
        { "objects": [
          { "components": [{ "type": "GlobalEventHubResolver" }, { "type": "GlobalScavengeItemEventsHub" }] },
          { "name": "Generator", "template": "ship/generator", "active": false }] }
        """;

    /// <summary>
    /// Six rooms have 6! = 720 orders, numbered 0 to 719, and 720 comes round to the order of 0.
    /// These rows pin the numbering: if it changed, the same number would give another ship.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { Bathroom, SleepingQuaters, ScienceRoom, EngineeringRoom, CommandCentre, Cafeteria })]
    [InlineData(720, new[] { Bathroom, SleepingQuaters, ScienceRoom, EngineeringRoom, CommandCentre, Cafeteria })]
    [InlineData(1, new[] { Cafeteria, Bathroom, ScienceRoom, EngineeringRoom, CommandCentre, SleepingQuaters })]
    [InlineData(7, new[] { Cafeteria, SleepingQuaters, Bathroom, EngineeringRoom, CommandCentre, ScienceRoom })]
    [InlineData(719, new[] { SleepingQuaters, ScienceRoom, EngineeringRoom, CommandCentre, Cafeteria, Bathroom })]
    public void An_order_has_its_number(int index, RoomType[] order) => Assert.Equal(order, RoomOrder.FromIndex(index));

    [Fact]
    public void Only_orders_for_which_there_are_rooms_are_chosen()
    {
        using var game = Open();
        var rooms = ShipGenerator.I!.RoomsDatabase;
        // One slot for each of the first six shapes, so that place i of an order belongs to slot
        // i.
        var slots = Enum.GetValues<RoomShape>()[..6].Select(shape => new SceneObject("Slot").Add<RoomSlot>(slot => slot.RoomShape = shape))
            .ToList();
        Assert.NotNull(RoomOrder.Choose(-1, rooms, slots));
        // With a room for every shape and type, the first order drawn will do.
        Assert.Contains(". Tries: 1. ", game.Log[^1].Text);

        rooms.Bathroom.RemoveAll(room => room.RoomShape != RoomShape.CutLargeRight);
        // Bathrooms are left for one shape only, that of the last slot. Repeated because -1 leaves
        // the order to chance.
        for (int i = 0; i < 20; i++) Assert.Equal(Bathroom, RoomOrder.Choose(-1, rooms, slots)![5]);
        // Order 0 puts the bathroom first, where none fits now. A fixed number is refused and not
        // replaced by another order.
        Assert.Null(RoomOrder.Choose(0, rooms, slots));
        game.ExpectError("Can not generate ship for this seed. Seed 0 : Rooms Bathroom : SleepingQuaters : ");
        ShipGenerator.I.PrintShips();
        // The bathroom is last in 5! = 120 of the 720 orders, so the other 600 cannot be built.
        Assert.Equal(600, game.Log.Sum(entry => entry.Text.AsSpan().Count("(Cant do)")));

        // A room that is listed but names no scene counts as no room, and is reported even when
        // missing rooms are not.
        rooms.Bathroom[0].Scene = new();
        Assert.Null(rooms.GetRoom(RoomShape.CutLargeRight, Bathroom, reportMissing: false));
        game.ExpectError("result.SceneSceneName is null or empty.");
        rooms.Bathroom.Clear();
        Assert.Null(rooms.GetRoom(RoomShape.CutLargeRight, Bathroom, reportMissing: true));
        game.ExpectError("No room found for CutLargeRight : Bathroom.");
        // Without any bathroom no order can work, and the search must end after 720 tries instead
        // of going on for ever.
        Assert.Null(RoomOrder.Choose(-1, rooms, slots));
        Assert.Equal("No legal seed found in 720 tries", game.Log[^1].Text);
    }

    [Fact]
    public void A_point_is_as_likely_as_the_weights_of_its_room_and_its_type_together()
    {
        using var game = Open();
        List<ItemSpawnPoint> points = [Point(Corridor), Point(Bathroom), Point(Bathroom, ESpawnPointType.Wall), Point(Cafeteria)];
        int[] draws = [.. Enumerable.Range(0, 12)];
        // One scripted draw for each choice. Draws 0 and 1 fall to the standard bathroom point and
        // 2 to 11 to the cafeteria, a share of 2 to 10. The corridor and the wall point get none.
        Dice.Script([.. draws.Select(draw => (double)draw)]);
        var chosen = draws.Select(_ => points.IndexOf(ShipRun.Kind("soup").GetBestSpawnPointForMe(points)!));
        Assert.Equal([1, 1, .. Enumerable.Repeat(3, 10)], chosen);
    }

    [Fact]
    public void Amounts_are_drawn_below_their_maximum_and_the_choosy_are_placed_first()
    {
        using var game = Open();
        HashSet<int> waters = [];
        // Several seeds, so that both possible amounts of water turn up: the maximum of 3 is
        // itself not drawn, which leaves 1 and 2.
        for (int seed = 0; seed < 12; seed++)
        {
            // The sock may go nowhere but into the bathroom, though water is listed before it.
            List<ItemSpawnPoint> points = [Point(Bathroom), Point(Cafeteria), Point(Cafeteria), Point(Cafeteria)];
            // If water were placed first it could take the only bathroom point, and the sock would
            // have nowhere to go.
            Place(game, seed, points, ("water", 1, 3), ("sock", 1, 1));
            Assert.Same(ShipRun.Kind("sock"), points[0].Item!.ScavengeItemData);
            waters.Add(points.Skip(1).Count(point => point.IsItemAvailable));
        }
        Assert.Equal([1, 2], waters.Order());
    }

    [Fact]
    public void What_finds_no_point_is_left_out_with_an_error()
    {
        using var game = Open();
        List<ItemSpawnPoint> points = [Point(Bathroom), Point(Bathroom), Point(Bathroom)];
        // Five items for three points. The son and both waters get one, though the coat is listed
        // first and the mom before the water.
        Place(game, 0, points, ("coat", 1, 1), ("son", 1, 1), ("mom", 1, 1), ("water", 2, 2));
        game.ExpectError("Unable to find prefered spawn point for item mom");
        game.ExpectError("Unable to find prefered spawn point for item coat");
        Assert.Equal(["son", "water", "water"], points.Select(point => point.Item!.ScavengeItemData.itemName).Order());

        var wall = Point(Bathroom, ESpawnPointType.Wall);
        wall.AssignItem(ShipRun.Kind("water"));
        game.ExpectError("Unable to find waterfor spawnPoint Wall");
        Assert.False(wall.IsItemAvailable);
        points[0].Restore(ShipRun.Kind("soup"));
        game.ExpectError("Restoring item into wrong spawn point ");
    }

    [Fact]
    public void What_is_put_back_while_its_picture_still_waits_to_go_stays()
    {
        using var game = Open();
        var (point, kind) = (Point(Bathroom), ShipRun.Kind("kettle"));
        point.AssignItem(kind);
        // The picture goes only after this delay. The item is put back before then, and the run of
        // 0.4 s passes the moment at which the old removal would have hidden it.
        point.Collect(0.2f);
        point.Restore(kind);
        game.Run(0.4f);
        Assert.True(point.Item!.Object.Active);
    }

    [Fact]
    public void The_supplies_that_are_counted_leave_out_soup_and_jars()
    {
        using var game = Open();
        var all = ShipGenerator.I!.itemsDistribute.itemsDatabase;
        foreach (string name in (string[])["soup", "soup", "oddments", "kettle", "water", "son"]) ShipRun.Kind(name).survivalItemRef.Add();
        List<string> ids = [];
        // Six things are added, but only the water and the kettle count; the son is left out as
        // well. The ids do not follow the order of adding, for the kettle was added before the
        // water.
        Assert.Equal(2, all.TotalItemsGathered(ids));
        Assert.Equal(["ship_water", "ship_kettle"], ids);
        Assert.Equal(2, all.TotalSoupsGathered());
        // Only the length matters here, as the entries are all null: eleven are too few and twelve
        // are enough.
        Assert.False(all.CheckHandsFullAchievement(new string[11]));
        Assert.True(all.CheckHandsFullAchievement(new string[12]));

        ShipGenerator.I.itemsDistribute.Reset();
        Assert.Equal((0, 0), (all.TotalItemsGathered([]), all.TotalSoupsGathered()));
        // The son added above is gone after the reset, and the captain chosen in Open is the one
        // who remains.
        Assert.Equal("ship_dad", Assert.Single(ShipRun.Crew).Guid);
    }

    static TestGame Open()
    {
        var game = TestGame.Open("Yard", files: [("scenes/Yard.json", Yard)]);
        // The captain is set while the generator, the second object of the yard, is still
        // inactive, so that he is known when it wakes.
        Assets.Get<Character>("ship/crew/ship_dad").RuntimeData.IsCaptain = true;
        Scenes.Active!.Roots[1].Active = true;
        return game;
    }

    static ItemSpawnPoint Point(RoomType room, ESpawnPointType type = ESpawnPointType.Standard)
    {
        var point = new SceneObject("Point").Add<ItemSpawnPoint>(point => point.SpawnType = type);
        point.SetRoomType(room);
        return point;
    }

    /// <summary>
    /// Places the entries on the given points and returns when that is done; the results are read
    /// from the points. The amounts run from Min up to but not including Max, except that equal
    /// values give just that number, as with ("water", 2, 2).
    /// </summary>
    static void Place(TestGame game, int seed, List<ItemSpawnPoint> points, params (string Kind, int Min, int Max)[] entries)
    {
        var database = new ScavangeItemsDatabase
        {
            scavangeItems = [.. entries.Select(one =>
                new ScavangeItemDataEntry { scavangeItems = ShipRun.Kind(one.Kind), amount = new(one.Min, one.Max) })],
        };
        var placer = new ItemsDistribute { itemsDatabase = database };
        placer.AddSpawnPoints(points);
        // The placing is spread over frames and needs a component to run on, so the generator
        // carries it while the game is ticked to its end.
        var placing = ShipGenerator.I!.Run(placer.SpawnItems(seed, null));
        game.RunUntil(() => placing.IsOver);
    }
}
