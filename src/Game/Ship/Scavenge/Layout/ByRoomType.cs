/*
 * Gives databases one list per type of room and a single lookup from the type to its list.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>A database with a list for each of the six types of room.</summary>
public abstract class ByRoomType<T> : Asset
{
    [Data] public List<T> CommandCentre = [], Cafeteria = [], Bathroom = [], ScienceRoom = [], SleepingQuaters = [], EngineeringRoom = [];

    /// <summary>
    /// RoomType.Corridor has no list here and throws, so RoomsDatabase.RoomsOf answers it before
    /// calling this.
    /// </summary>
    private protected List<T> ListOf(RoomType type) => type switch
    {
        RoomType.CommandCentre => CommandCentre,
        RoomType.Cafeteria => Cafeteria,
        RoomType.Bathroom => Bathroom,
        RoomType.ScienceRoom => ScienceRoom,
        RoomType.SleepingQuaters => SleepingQuaters,
        RoomType.EngineeringRoom => EngineeringRoom,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}
