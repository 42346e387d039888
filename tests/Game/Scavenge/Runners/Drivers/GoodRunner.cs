using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Knows the house, and plans full trips by what they are worth: family, water, soup, and a thing that opens a road.</summary>
public sealed class GoodRunner(Steering steering, int seed) : Runner(steering, seed)
{
    /// <summary>What it reckons with: metres a second, corners included, and seconds for a grab, for a drop and for bad luck.</summary>
    const float Speed = 4.2f, GrabTime = 1.1f, DropTime = 1.4f, Reserve = 2;

    /// <summary>Seconds. With fewer it does not leave the hatch again.</summary>
    const float ShortestTrip = 4;

    /// <summary>After the first thing of a trip it thinks of only so many, the nearest.</summary>
    const int Considered = 5;

    /// <summary>Each opens a road out of the shelter.</summary>
    internal static readonly string[] OpenRoads = ["item_alarmclock", "item_gong", "item_radio", "item_suitcase"];

    /// <summary>Slots that it leaves empty on every trip.</summary>
    public int IdleSlots { get; init; }

    protected override float Reaction => 0.2f;
    protected override float RunsWithin => 45;

    protected override Errand Choose()
    {
        var things = Things.Where(thing => float.IsFinite(WayTo(thing).MetresFrom(Position))).ToList();
        var trip = new List<ScavengeItemController>();
        ScavengeItemController? first = null;
        float best = 0;
        Extend(Position, FreeSlots - IdleSlots, 0, Held.Sum(item => item.Weight));
        return first == null ? new(Home) : new(WayTo(first), first);

        // Tries every way to go on from there, and keeps the first thing of the trip that brings most in a second.
        void Extend(Vector3 from, int slots, float seconds, float worth)
        {
            float home = seconds + Home.MetresFrom(from) / Speed;
            if (trip.Count > 0 && home + Reserve > TimeLeft) return;
            // A trip that leaves no time for another one takes all that is left.
            float taken = home + DropTime + ShortestTrip > TimeLeft ? Math.Max(TimeLeft, 1) : home + DropTime + Held.Count * GrabTime;
            if (worth / taken > best) (best, first) = (worth / taken, trip.FirstOrDefault());

            var next = things.Where(thing => thing.ScavengeItem.Weight <= slots && !trip.Contains(thing)
                    && trip.Count(one => one.ScavengeItem == thing.ScavengeItem) < Missing(thing.ScavengeItem))
                .OrderBy(thing => WayTo(thing).MetresFrom(from)).Take(trip.Count == 0 ? things.Count : Considered).ToArray();
            foreach (var thing in next)
            {
                var way = WayTo(thing);
                trip.Add(thing);
                Extend(way.EndFrom(from), slots - thing.ScavengeItem.Weight, seconds + way.MetresFrom(from) / Speed + GrabTime,
                    worth + Worth(thing.ScavengeItem));
                trip.Remove(thing);
            }
        }
    }

    float Worth(ScavengeItem item) => item.Weight * (item.Character != null ? 2.5f : item.Item!.Guid switch
    {
        "item_water" => Count(item) < 4 ? 2.2f : 1.2f,
        "item_food" => Count(item) < 3 ? 2 : 1.1f,
        "item_medkit" => 1.5f,
        _ => OpensRoad(item) && !Held.Concat(Delivered).Any(OpensRoad) ? 2.2f : 0.9f,
    });

    static bool OpensRoad(ScavengeItem item) => item.Item != null && OpenRoads.Contains(item.Item.Guid);
}
