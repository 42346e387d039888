namespace Ostrel.Tolvane.Scavenge;

/// <summary>The lifeboat's hatch. Its trigger is the zone in which the captain drops things, and must stand in the end.</summary>
public sealed class RescurePodEntrance()
    : HubOwner<RescurePodEntrance, RescurePodEntranceEvents>(new RescurePodEntranceEventsComparer()), ITriggerEnter, ITriggerExit
{
    void ITriggerEnter.TriggerEnter(Collider other)
    {
        if (other.Object.GetAbove<PlayerController>() is var player && player == null) return;
        player.RescuePodEnter();
        SendEvent(RescurePodEntranceEvents.Actor_ZoneEnter);
    }

    void ITriggerExit.TriggerExit(Collider other)
    {
        if (other.Object.GetAbove<PlayerController>() is var player && player == null) return;
        player.RescuePodExit();
        SendEvent(RescurePodEntranceEvents.Actor_ZoneExit);
    }
}
