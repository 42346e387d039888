using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// Somebody who plays a month and knows only what stands in the journal and in the shelter. Players draw from a source of their own,
/// so that whatever they think about leaves the game's dice alone.
/// </summary>
abstract class Player(int seed)
{
    public static readonly IReadOnlyDictionary<string, Func<int, Player>> Kinds = new Dictionary<string, Func<int, Player>>
    {
        ["careful"] = seed => new CarefulPlayer(seed),
        ["careless"] = seed => new CarelessPlayer(seed),
        ["random"] = seed => new RandomPlayer(seed),
        ["never shares"] = seed => new StingyPlayer(seed),
        ["always goes out"] = seed => new RestlessPlayer(seed),
        ["turns pages"] = seed => new IdlePlayer(seed),
    };

    protected Random Mind { get; } = new(seed);

    protected bool OneIn(int n) => Mind.Next(n) == 0;

    /// <summary>Plays one day up to its last page. Tells what was answered.</summary>
    public string Play(SurvivalRun run)
    {
        if (run.IsSendingDay) Send(run);
        Ration(run);
        if (run.CanPlanTrip && WantsOut()) run.PlanTrip();

        string[] cards = Journal.Cards();
        if (cards.Length == 0)
        {
            if (Journal.OffersNone) run.Answer("none");
            return "";
        }
        string answer = Choose(cards, Advice.For(run.EventPath, run.Pages));
        // The day does not end before a question for yes or no has its answer.
        if (answer == "none" && cards.Contains("no")) answer = "no";
        if (answer != "none") run.Answer(answer);
        return answer;
    }

    protected abstract void Ration(SurvivalRun run);
    protected abstract bool WantsOut();
    protected abstract string Choose(string[] cards, Advice advice);

    protected virtual bool SendsTheCaptain => false;

    /// <summary>Those of whom the journal offers that this player would send.</summary>
    protected IEnumerable<Character> Travellers =>
        Sight.AtHome.Where(one => SurvivalRun.CanGo(one) && (SendsTheCaptain || !one.RuntimeData.IsCaptain));

    /// <summary>The one thing that fits into a hand.</summary>
    protected virtual string Luggage() => Any(Sight.Things) ?? "";

    protected virtual void Send(SurvivalRun run)
    {
        var traveller = Any(Travellers);
        if (traveller != null) run.Send(traveller.ID, taking: traveller.Is("glowing") || SurvivalRun.IsDrill ? "" : Luggage());
    }

    protected T? Any<T>(IEnumerable<T> things) where T : class =>
        things.ToArray() is { Length: > 0 } all ? all[Mind.Next(all.Length)] : null;

    /// <summary>A ration for each of them, while there is any and they may have it.</summary>
    protected static void Give(SurvivalRun run, string item, IEnumerable<Character> members)
    {
        foreach (var member in members.ToArray())
            if (run.CanRation(item, member.ID)) run.Ration(item, member.ID);
    }
}

/// <summary>Feeds whoever needs it, the keeper of the book first, goes out in time and answers as a sensible reader does.</summary>
class CarefulPlayer(int seed) : Player(seed)
{
    const int LongEnough = 14, EnoughToGive = 6;

    /// <summary>What is of use outside and not missed at home.</summary>
    static readonly string[] ForTheWay = ["item_umbrella", "item_lantern", "item_kettle", "item_crowbar", "item_rope", "item_binoculars"];

    protected override void Ration(SurvivalRun run)
    {
        Character[] family = [.. Sight.AtHome.OrderByDescending(one => one.RuntimeData.IsCaptain)];
        Give(run, "item_water", family.Where(one => one.Is("thirsty")));
        Give(run, "item_food", family.Where(one => one.Is("hungry")));
        Give(run, "item_medkit", family.Where(one => one.Is("fever") || one.Is("sick") || one.Is("injured")));
    }

    /// <summary>A day at home undoes the warning, and whoever is warned has enough for that.</summary>
    protected override bool WantsOut() => Travellers.Any() && (Sight.Supplies < LongEnough || OneIn(3)) && !Sight.IsWarned;

    protected override string Luggage() => Any(Sight.Things.Intersect(ForTheWay)) ?? "";

    protected virtual bool Gives => Sight.Supplies >= EnoughToGive;

    protected override string Choose(string[] cards, Advice advice) =>
        advice.Careful.FirstOrDefault(answer => (answer == "none" || cards.Contains(answer)) && (Gives || !advice.Gives.Contains(answer)))
            ?? "none";
}

/// <summary>As careful as anybody, but nothing goes out of the hatch.</summary>
sealed class StingyPlayer(int seed) : CarefulPlayer(seed)
{
    protected override bool Gives => false;
}

/// <summary>As careful as anybody, but never at home.</summary>
sealed class RestlessPlayer(int seed) : CarefulPlayer(seed)
{
    protected override bool WantsOut() => Travellers.Any();
}

/// <summary>Shares everything out until nothing is left.</summary>
sealed class CarelessPlayer(int seed) : Player(seed)
{
    bool _isFeast;

    protected override void Ration(SurvivalRun run)
    {
        _isFeast = !_isFeast;
        if (!_isFeast) return;
        Give(run, "item_water", Sight.AtHome);
        Give(run, "item_food", Sight.AtHome);
    }

    protected override bool WantsOut() => OneIn(5);
    protected override string Choose(string[] cards, Advice advice) => cards[Mind.Next(cards.Length)];
}

/// <summary>Does nothing that the journal does not insist on.</summary>
sealed class IdlePlayer(int seed) : Player(seed)
{
    protected override void Ration(SurvivalRun run) { }
    protected override void Send(SurvivalRun run) { }
    protected override bool WantsOut() => false;
    protected override string Choose(string[] cards, Advice advice) => "none";
}

/// <summary>Throws a coin.</summary>
sealed class RandomPlayer(int seed) : Player(seed)
{
    protected override bool SendsTheCaptain => true;

    protected override void Ration(SurvivalRun run)
    {
        foreach (string item in new[] { "item_water", "item_food", "item_medkit" }) Give(run, item, Sight.AtHome.Where(_ => OneIn(2)));
    }

    protected override bool WantsOut() => OneIn(2);

    protected override string Choose(string[] cards, Advice advice)
    {
        int card = Mind.Next(cards.Length + 1);
        return card == cards.Length ? "none" : cards[card];
    }
}
