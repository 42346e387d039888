namespace Ostrel.Tolvane.Scavenge;

/// <summary>A room's scene, and the shape of slot that it fits.</summary>
public class RoomData : Asset
{
    [Data] public RoomShape RoomShape;
    [Data] public SceneField? Scene;
}

/// <summary>A room that was looked up, with its position among those that fit.</summary>
public sealed record RandomRoomData(RoomData RoomData, int Seed);
