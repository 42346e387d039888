namespace Ostrel.Tolvane;

/// <summary>What an amount line tells: something came, something went, or neither.</summary>
public enum ETextIconContentType { NONE, ADDITION, SUBTRACTION }

/// <summary>Where a picture stands on its line.</summary>
public enum ESpriteAlign { LEFT, CENTER, RIGHT }
