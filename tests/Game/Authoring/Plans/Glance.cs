using System.Globalization;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>
/// What a player can tell by looking at the shelter and the journal, in the words of the plans: "mom status_sick", "item_food below 2",
/// "somebody status_gloomy", "something damaged", "told evt_tins_4/ill". Whatever only the game knows is refused.
/// </summary>
static class Glance
{
    const string Somebody = "somebody ", Told = "told ", Below = " below ";

    /// <summary>What stood in the journal lately, and by what the game remembers it.</summary>
    static readonly Dictionary<string, string> Remembered = new()
    {
        ["a caller yesterday"] = "tag_caller forbidden",
        ["people near the hatch"] = "var_near true",
    };

    /// <param name="journal">Without one nothing has been told.</param>
    public static bool Sees(string words, Journal? journal)
    {
        if (Remembered.TryGetValue(words, out string? state)) return Is(state);
        if (words == "something damaged") return Assets.All<Item>().Any(item => item.BaseRuntimeData.IsAvailable && item.IsDamaged());
        if (words.StartsWith(Somebody, StringComparison.Ordinal))
            return PlanState.Crew.CharactersInGame.Where(one => one.RuntimeData.IsAlive() && one.RuntimeData.IsDrawnOnShip())
                .Any(one => Is($"{one.ID} {words[Somebody.Length..]}"));
        if (words.StartsWith(Told, StringComparison.Ordinal))
            return journal?.Action.Concat(journal.Report).Any(entry => entry.Name == words[Told.Length..]) == true;
        var about = PlanState.Asset(words.Split(' ')[0]);
        if (about is not (Character or IItem)) throw new ArgumentException($"A player cannot see \"{words}\".");
        if (about is ConsumableRemedium supply && words.Split(Below) is [_, var bound])
            return supply.RuntimeData.Amount < float.Parse(bound, CultureInfo.InvariantCulture);
        return Is(words);
    }

    static bool Is(string state) => new PlanState().Now(state) == state;
}
