/*
 * Plays a hunt from start to finish with the keyboard to check that the time is well measured:
 * enough for a full crew and half of the things, but not for everything. Again and again the loop
 * walks to the nearest thing that still fits into hands and seats. When none is left or the time
 * gets short, it goes to the mat to deliver, and there waits for the end once the hands are empty.
 */
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

/// <summary>A whole hunt on foot, by somebody who knows where everything is.</summary>
public class WholeHuntTests
{
    /// <summary>Seconds that are kept for what comes between.</summary>
    const float Spare = 4;

    [Theory]
    [InlineData("dad", 1)]
    [InlineData("mom", 2)]
    public void The_minute_is_enough_for_the_seats_and_most_things_but_not_for_all(string captain, int seed)
    {
        using var run = new ShipRun();
        var walker = new Walker(run, Device.Keyboard);
        run.Launch(captain, seed: seed);
        run.WaitFor(ScavengeState.Exploration);
        int aboard = Find.All<ItemSpawnPoint>().Count(point => point.IsItemAvailable), grabbed = 0;
        Captain.OnPickUp.Add((_, _) => grabbed++);

        while (State != ScavengeState.Outro)
        {
            // Of two things side by side the other may be the target. Then that one is grabbed.
            var next = Find.All<ItemSpawnPoint>().FindAll(IsWanted).MinBy(Distance);
            // During the look round time does not matter. In the hunt the way there and on to the
            // mat must fit into what is left.
            if (next != null && (State == ScavengeState.Exploration || SecondsByWayOf(next) + Spare < Manager.CurrentTime))
            {
                var reach = FloorPlan.Reach(next);
                walker.Walk(new(reach.X, 0, reach.Y - 0.2f), () =>
                    Captain.Target == next || Vector2.Distance(reach, new(Captain.Position.X, Captain.Position.Z)) < 0.35f);
                walker.Interact();
                continue;
            }
            walker.WalkToMat();
            // Nothing can be dropped before the hunt has begun, so he waits on the mat until then.
            run.Until(() => State != ScavengeState.Exploration);
            if (ShipRun.Hands.IsHoldingSomething) walker.Interact();
            else run.WaitFor(ScavengeState.Outro);
        }
        Assert.Equal((true, PlayerController.MAX_CREW_SIZE), (Manager.GameWon, Crew.Count));
        Assert.InRange(grabbed, aboard / 2, aboard - 3);
    }

    static bool IsWanted(ItemSpawnPoint point) => point.IsItemAvailable
        && point.Item!.ScavengeItemData.Weight <= ShipRun.Hands.AvailableHands
        && PlayerController.CheckIfCrewSpaceAvailable(point.Item.ScavengeItemData.survivalItemRef);

    /// <summary>People are worth a detour.</summary>
    static float Distance(ItemSpawnPoint point) =>
        Vector3.Distance(point.Position, Captain.Position) - (point.Item!.ScavengeItemData.IsCrewMember ? 6 : 0);

    /// <summary>
    /// The way back is reckoned along both axes, which allows for corners. At speed 3, a thing 6
    /// away that lies 4 to the side and 2 from the mat's Z takes (6 + 4 + 2) / 3 = 4 seconds. With
    /// the spare 4 it is fetched while more than 8 are left.
    /// </summary>
    static float SecondsByWayOf(ItemSpawnPoint point) =>
        (Vector3.Distance(point.Position, Captain.Position) + Math.Abs(point.Position.X) + Math.Abs(point.Position.Z - Mat.Z))
        / Captain.Actor.Speed;
}
