namespace Ostrel.Tolvane.Scavenge;

/// <summary>Marks where a screen for the ship's own keys would stand. They cannot be changed.</summary>
public sealed class ScavengeRemapping : Component;
