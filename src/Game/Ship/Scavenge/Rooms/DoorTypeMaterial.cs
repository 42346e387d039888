namespace Ostrel.Tolvane.Scavenge;

public enum DoorOperationalState { Working, Damaged, NonWorking }

/// <summary>How a door looks and moves in one of its states.</summary>
public class DoorTypeMaterial
{
    public DoorOperationalState state;
    public Material? materialA, materialB;

    /// <summary>Of the lights while the door is shut, and while it is open if that differs.</summary>
    public Sprite? lights, lightsOpen;

    /// <summary>On the floor before the door, on both sides. None: there is no sign.</summary>
    public Sprite? signShut, signOpen;

    /// <summary>States of the door's animator.</summary>
    public string DoorOpeningClipName = "", DoorClosingClipName = "";
}
