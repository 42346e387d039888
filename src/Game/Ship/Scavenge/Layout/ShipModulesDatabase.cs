namespace Ostrel.Tolvane.Scavenge;

/// <summary>The scenes that can be the left and the right half of the hull.</summary>
public class ShipModulesDatabase : Asset
{
    [Data] public SceneField[] Left = [], Right = [];
}
