namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Marks the player as somebody who carries things.</summary>
public sealed class PlayerInventory : Component;
