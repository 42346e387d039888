namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The tags and names by which the parts of a house find each other.</summary>
public static class HouseTags
{
    public const string Controller = "GameController", Player = "Player", Hatch = "Exit";
    public const string PlayerSpawnPoint = "PlayerSpawnPoint", SpawnPoint = "SpawnPoint";
    public const string JumpPoint = "JumpPoint", DuckPoint = "DuckPoint", JumpCamera = "SecondaryCamera1", DuckCamera = "SecondaryCamera2";

    /// <summary>Names of objects.</summary>
    public const string Guider = "pointer", CircleFader = "CircleFader", Doormat = "Doormat";

    /// <summary>The layer of floors, and the word in the names of their materials.</summary>
    public const string FloorLayer = "Room", FloorMaterial = "floor";

    /// <summary>The layer of walls.</summary>
    public const string WallLayer = "Wall";
}
