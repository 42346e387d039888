namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// On the run's controller: the house is not in the scene, but the setup's <see cref="SLevelData.HouseTemplate"/>. Houses are ready-made;
/// nothing is generated.
/// </summary>
public sealed class LevelGenerator : Component;

/// <summary>Names a way to lay out a house. A setup that has one is played like a setup without.</summary>
public sealed class LayoutFlow : Asset;

/// <summary>Marks a room.</summary>
public sealed class LayoutTile : Component;
