namespace Ostrel.Tolvane.Scavenge;

// Markers for whoever builds a scene. They have no effect in the game.

/// <summary>Marks a piece of furniture.</summary>
public sealed class Furniture : Component;

/// <summary>Marks the outside of the ship.</summary>
public sealed class Ship : Component;
