namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Leads the player through the tutorial's house. The run switches it on in a tutorial.</summary>
public sealed class ScavengeTutorialDriver : Component;
