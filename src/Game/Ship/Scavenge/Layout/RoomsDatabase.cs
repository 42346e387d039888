namespace Ostrel.Tolvane.Scavenge;

/// <summary>The rooms that a ship can be built from, by type.</summary>
public class RoomsDatabase : ByRoomType<RoomData>
{
    [Data] public List<RoomData> Corridor = [];

    /// <summary>
    /// One of the rooms that fit: the one at <paramref name="seed"/>, or any for a negative one. Null when there is none.
    /// </summary>
    public RandomRoomData? GetRoom(RoomShape shape, RoomType type, bool reportMissing, int seed = BaseSeed.Drawn)
    {
        var fitting = RoomsOf(type).FindAll(room => room.RoomShape == shape);
        if (fitting.Count == 0)
        {
            if (reportMissing) Log.Error($"No room found for {shape} : {type}.", this);
            return null;
        }
        int index = seed < 0 ? Dice.Int(0, fitting.Count) : seed;
        var found = fitting[index];
        if (found.Scene is { SceneName.Length: > 0 }) return new(found, index);
        string fault = found.Scene is null ? "result.Scene is null." : "result.SceneSceneName is null or empty.";
        Log.Error($"Looking for {shape} found {found.ObjectName}. {fault}", this);
        return null;
    }

    public bool CanGenerate(IReadOnlyList<RoomSlot> slots, IReadOnlyList<RoomType> types) =>
        CanGenerate([.. slots.Select(slot => slot.RoomShape)], types);

    /// <summary>Whether there is a room for each shape and the type at the same position.</summary>
    public bool CanGenerate(IReadOnlyList<RoomShape> shapes, IReadOnlyList<RoomType> types) =>
        shapes.Zip(types).All(pair => GetRoom(pair.First, pair.Second, reportMissing: false) is not null);

    internal List<RoomData> RoomsOf(RoomType type) => type == RoomType.Corridor ? Corridor : ListOf(type);
}
