namespace Ostrel.Tolvane.Scavenge;

/// <summary>The trigger in a doorway. Whoever is in it keeps the door from shutting.</summary>
public sealed class SpaceDoorsBlock : Component, ITriggerEnter, ITriggerExit
{
    public SpaceDoors doors;

    void ITriggerEnter.TriggerEnter(Collider other) => doors.blockersInDoors.Add(other.Object);

    void ITriggerExit.TriggerExit(Collider other) => doors.blockersInDoors.Remove(other.Object);
}
