namespace Ostrel.Tolvane.Scavenge;

public enum DoorOperationalState { Working, Damaged, NonWorking }

/// <summary>How a door looks and moves in one of its states.</summary>
public class DoorTypeMaterial
{
    public DoorOperationalState state;
    public Material? materialA, materialB;
    public Sprite? lights;

    /// <summary>States of the door's animator.</summary>
    public string DoorOpeningClipName = "", DoorClosingClipName = "";
}
