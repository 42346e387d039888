namespace Ostrel.MurrelKovrel;

/// <summary>A variant of the game with rules and rewards of its own.</summary>
public class Challenge : OstrelDataAsset;
