/*
 * Plays one day of the lifeboat per call of Play, through the same windows a player uses, and
 * leaves ending the day to the caller. Play answers the event, mends what is broken, then gives
 * out workshop work, a trip and rations. Owed lists the costs still ahead on the way to the
 * improved radio, and Lack measures them against the store; both Work and Send choose by these.
 * Plans made earlier in the day can lock items and resources, so the later steps see only what is
 * left.
 */
using MurrelKovrel.Tests.Events.Plans;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// A simulated player who works toward the improved radio and knows only what the console shows. Answers are those that the plans
/// call careful; what the store lacks is fetched from outside, or got by taking things apart.
/// </summary>
sealed class CarefulCaptain(bool goesOut)
{
    /// <summary>A ration is handed out when a gauge is down to this.</summary>
    const float Low = 0.375f;

    /// <summary>What the places' tooltips advise against their threats.</summary>
    static readonly Dictionary<string, string> Wards = new()
    {
        ["ship_threat_hail"] = "umbrella",
        ["ship_threat_geese"] = "whisk",
        ["ship_threat_queue"] = "chair",
    };

    /// <summary>
    /// The first free one is taken apart, so the order counts. The chair is also a ward against a
    /// threat and therefore goes last.
    /// </summary>
    static readonly string[] Spare = ["globe", "cookbook", "coat", "kettle", "toolbox", "chair"];

    static Item Radio => Item<Item>("radio");
    static IEnumerable<Character> Aboard => Crew.Where(one => !one.RuntimeData.HasStatusPreventingRationing());

    /// <summary>The steps that are still to be paid on the way to the radio, in their order.</summary>
    static CraftingOperation[] Owed
    {
        // Without a radio and with an upgradable workshop this gives three costs: make the radio,
        // improve the workshop, improve the radio. A step already planned or under way drops out.
        // Work on a radio that is there and undamaged counts as its improvement; on a damaged one
        // it is a repair, and the improvement stays owed.
        get
        {
            var state = Workshop.RuntimeData;
            bool radioInWork = (state.IsPlanned ? state.PlannedCraftingActionData : state.OngoingCraftingActionData).Item == Radio;
            CraftingOperation?[] steps =
            [
                IsThere(Radio) || radioInWork ? null : Radio.GetCreateCost(),
                Workshop.IsUpgradable && !state.Concerns(Workshop) ? Workshop.GetUpgradeCostForCurrentLevel() : null,
                Radio.IsMaxLevel() || radioInWork && IsThere(Radio) && !Radio.IsDamaged() ? null : Radio.StaticData.UpgradeCosts[0],
            ];
            return [.. steps.OfType<CraftingOperation>()];
        }
    }

    /// <summary>
    /// Needs an event on the current day. The first careful answer among the offered cards is
    /// taken; failing that, the last card that can be picked. Only the overload that takes a card's
    /// name reads the log by itself, hence the ReadLog in the other branch.
    /// </summary>
    public void Play(Lifeboat boat)
    {
        string[] cards = Printout.Cards();
        if (Advice.For(Event!.AssetPath).Careful.FirstOrDefault(cards.Contains) is { } answer) boat.Answer(answer);
        else
        {
            boat.ReadLog();
            boat.Answer();
        }
        if (!Workshop.RuntimeData.IsRepaired) boat.Mend(Workshop.Guid);
        if (goesOut && !Airlock.RuntimeData.IsRepaired) boat.Mend(Airlock.Guid);
        if (Workshop.IsAvailable && !Workshop.RuntimeData.IsOngoing) Work(boat);
        if (goesOut) Send(boat);
        Ration(boat, "water", one => one.RuntimeData.GetNeedById("need_thirst")!.Value <= Low);
        Ration(boat, "soup", one => one.RuntimeData.GetNeedById("need_hunger")!.Value <= Low);
        Ration(boat, "medkit", one => !one.RuntimeData.IsCaptain && one.RuntimeData.HasStatusPreventingGoingOnExpeditions());
    }

    /// <summary>
    /// Gives out at most one job, the first that applies and can be paid. Water comes first when
    /// less than one ration is free. The radio is improved only once the workshop has no upgrade
    /// left, and things are taken apart only while an owed cost is not covered.
    /// </summary>
    static void Work(Lifeboat boat)
    {
        var water = Item<ConsumableRemedium>("water");
        if (water.Free() < water.StaticData.ConsumeRatio && CanPay(water.GetCreateCost()!)) boat.Make(water.Guid);
        else if (!IsThere(Radio) && CanPay(Radio.GetCreateCost()!)) boat.Make(Radio.Guid);
        else if (IsThere(Radio) && Radio.IsDamaged() && CanPay(Radio.GetRepairCostsForCurrentLevel())) boat.Repair(Radio.Guid);
        else if (Workshop.IsUpgradable && CanPay(Workshop.GetUpgradeCostForCurrentLevel())) boat.Improve(Workshop.Guid);
        else if (!Workshop.IsUpgradable && Radio.IsUpgradable() && CanPay(Radio.GetUpgradeCostForCurrentLevel())) boat.Improve(Radio.Guid);
        else if (Store.RuntimeResources.Exists(held => Lack(held.Resource, Owed) > 0) && Array.Find(Spare, IsFree) is { } thing)
            boat.TakeApart("ship_" + thing);
    }

    /// <summary>
    /// Sends at most one person, never the first of the crew. A high gauge means little thirst, so
    /// MaxBy picks whoever can go longest without water.
    /// </summary>
    static void Send(Lifeboat boat)
    {
        var trips = Airlock.RuntimeData;
        var traveller = Crew.Skip(1).Where(one => one.CanLock() && !one.RuntimeData.HasStatusPreventingGoingOnExpeditions())
            .MaxBy(one => one.RuntimeData.GetNeedById("need_thirst")!.Value);
        if (!trips.IsActive || trips.IsOngoing || trips.ExpeditionDestinations is not { } places || traveller == null) return;
        bool thirsty = traveller.RuntimeData.HasStatus("status_thirsty");
        // What holds up the earliest step is fetched first.
        var open = places.Where(one => one.Enabled && one.RequiredSystemLevel <= Airlock.SystemLevel && (!thirsty || one.Threats is []));
        // Looks at the first owed step alone, then the first two, and so on, and takes the most
        // useful place of the first round that has one. If the steps cost 5 and 3 of a resource
        // and the store has 4, a place with it counts 1 in the first round and 4 in the second.
        // With nothing owed or nothing useful, Place is null.
        var place = Enumerable.Range(1, Owed.Length).SelectMany(steps => open
            .Select(one => (Place: one, Use: one.ResourcesToFind.Sum(resource => Lack(resource, Owed[..steps]))))
            .Where(one => one.Use > 0).OrderByDescending(one => one.Use)).FirstOrDefault().Place;
        if (place == null) return;
        // A threat missing from Wards throws here. A ward that is absent, locked or damaged is
        // left out, and the trip goes ahead without it.
        var wards = place.Threats.Select(threat => Wards[threat.Guid]).Where(thing => IsFree(thing) && !Item<Item>(thing).IsDamaged());
        boat.Send(traveller.Guid, place.Guid, string.Join(',', wards.Select(thing => "ship_" + thing)));
    }

    /// <summary>
    /// Opens no window when nobody is in need or the item is not there. If it does not last for
    /// all, the rest go without.
    /// </summary>
    static void Ration(Lifeboat boat, string item, Func<Character, bool> needs)
    {
        string[] members = [.. Aboard.Where(needs).Select(one => one.Guid)];
        if (members.Length > 0 && IsThere(Item<IItem>(item))) boat.Ration("ship_" + item, members);
    }

    /// <summary>
    /// Stops at zero, so that plenty of one resource cannot hide the lack of another when Send adds
    /// them up: a cost of 5 with 9 in store gives 0, not -4.
    /// </summary>
    static int Lack(Resource resource, CraftingOperation[] steps) => Math.Max(0,
        steps.SelectMany(step => step.Resources).Where(cost => cost.Resource == resource).Sum(cost => cost.Amount)
        - Store.GetGameResourceById(resource.ID)!.CurrentAmount);

    static bool CanPay(CraftingOperation cost) => Store.CanLock(cost.Resources);
    static bool IsThere(IItem item) => item.BaseRuntimeData.IsAvailable;
    /// <summary>
    /// Being there is not enough: a thing locked by another plan, such as a chair about to be taken
    /// apart, does not count as free.
    /// </summary>
    static bool IsFree(string thing) => IsThere(Item<IItem>(thing)) && Item<IItem>(thing).IsLockable();
}
