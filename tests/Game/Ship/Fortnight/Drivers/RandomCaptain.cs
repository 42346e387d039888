using MurrelKovrel.Tests.Events.Plans;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// A simulated player who uses whatever the windows offer, in any order, and often drops a plan half way. So that rare things come
/// too, it is drawn to what stands last in a row, every third one grudges the crew its water, and every fourth improves the airlock as
/// soon as it can. It draws from a source of its own.
/// </summary>
sealed class RandomCaptain(int seed)
{
    readonly Random _chance = new(seed);

    static bool CanImproveAirlock => Workshop.IsAvailable && !Workshop.RuntimeData.IsOngoing && Airlock.IsAvailable && Airlock.IsUpgradable
        && !CraftingOffer.IsOutOfReach(Airlock, Airlock.RuntimeData) && Store.CanLock(Airlock.GetUpgradeCostForCurrentLevel().Resources);

    /// <summary>What came through the hatch, in the words of a plan: from a captain alone with nothing to four with everything.</summary>
    public string Haul()
    {
        const int Steps = 10;
        double plenty = seed % Steps / (Steps - 1.0);
        var family = Assets.Get<CharacterSet>("ship/run/ship_family").AllCharacters.ToArray();
        var captain = family[_chance.Next(2)];
        _chance.Shuffle(family);
        var crew = family.Where(one => one != captain && _chance.NextDouble() < plenty).Prepend(captain)
            .Take(CharacterList.MAX_CHARACTER_COUNT);
        var things = Assets.Get<ItemList>("ship/run/ship_items").Items
            .Select(item => $"{item.Guid} {(item is ConsumableRemedium ? (int)(plenty * 6) : _chance.NextDouble() < plenty ? 1 : 0)}");
        var store = Store.RuntimeResources.Select(held => $"{held.Resource.Guid} {_chance.Next(1 + (int)(plenty * 18))}");
        return string.Join(", ", ["crew " + string.Join(' ', crew.Select(one => one.Guid)), .. things, .. store]);
    }

    public void Play(Lifeboat boat)
    {
        boat.ReadLog();
        if (seed % 4 == 0 && CanImproveAirlock) boat.Improve(Airlock.Guid);
        Action<Lifeboat>[] chores = [Answer, Work, Send, Ration];
        _chance.Shuffle(chores);
        foreach (var chore in chores) chore(boat);
    }

    void Answer(Lifeboat boat)
    {
        if (Any(Printout.Cards()) is { } card) boat.Answer(card);
        else boat.Answer();
    }

    void Work(Lifeboat boat)
    {
        boat.Open("Mincer");
        if (!Workshop.RuntimeData.IsRepaired) boat.Click("Mend tonight");
        else if (Any(Lifeboat.Window!.Object.GetAllBelow<CraftingActionToggleController>().Where(key => key.Togglable)) is var key
            && key != null)
        {
            boat.Use(key, "");
            do
                if (Any(Entries.Where(entry => entry.Togglable)) is var entry && entry != null) boat.Choose(entry.Subject.Guid);
            while (OneIn(4));
            if (!OneIn(5)) boat.Click("Confirm");
        }
        Leave(boat);
    }

    void Send(Lifeboat boat)
    {
        boat.Open("Airlock");
        if (!Airlock.RuntimeData.IsRepaired) boat.Click("Mend tonight");
        else if (Any(Pins) is var pin && pin != null)
        {
            boat.Use(pin, "");
            boat.Use("Accept");
            if (Any(Passports.Where(slot => slot.Togglable)) is var member && member != null)
            {
                boat.Use(member, "");
                boat.Use("Accept");
                while (!OneIn(3)) boat.Click($"Pocket {_chance.Next(1, 3)}/Open/{(OneIn(2) ? "Next" : "Previous")}");
                if (!OneIn(5)) boat.Click("Accept");
            }
        }
        Leave(boat);
    }

    void Ration(Lifeboat boat)
    {
        boat.Open("Day counter");
        foreach (var ration in Lifeboat.Window!.Object.GetAllBelow<EndOfDayViewRationToggleController>())
            if (ration.Toggle.Interactable && OneIn(ration.Item.Guid == "ship_water" && seed % 3 > 0 ? 2 : 5)) boat.Click(ration.Object);
        Leave(boat);
    }

    static void Leave(Lifeboat boat)
    {
        if (Lifeboat.Window != null) boat.Use("Close");
    }

    bool OneIn(int times) => _chance.Next(times) == 0;

    T? Any<T>(IEnumerable<T> some) where T : class =>
        some.ToArray() is { Length: > 0 } all ? all[OneIn(3) ? all.Length - 1 : _chance.Next(all.Length)] : null;
}
