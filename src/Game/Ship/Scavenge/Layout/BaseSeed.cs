namespace Ostrel.Tolvane.Scavenge;

/// <summary>What decides a ship. A negative number asks for a draw; for the items only -1 does.</summary>
public struct BaseSeed
{
    public const int Drawn = -1;

    /// <summary>The number of a <see cref="RoomOrder"/>.</summary>
    public int RoomSeed;

    /// <summary>Positions in the lists of corridors and hulls.</summary>
    public int CorridorSeed, LeftModuleSeed, RightModuleSeed;

    public int ItemSeed;

    public void Setup() => RoomSeed = CorridorSeed = LeftModuleSeed = RightModuleSeed = ItemSeed = Drawn;
}
