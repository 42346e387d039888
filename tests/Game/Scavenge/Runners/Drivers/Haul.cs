/*
 * Turns what was saved into one line of text, and such a line back into the slots it fills. Of and
 * InShelter differ only in how they count an item, and share Words for the format that SlotsOf
 * reads.
 */
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>What has come down the hatch, in the words of the plans: "crew mom son, item_water 2". Whoever ran stands first.</summary>
static class Haul
{
    public static IEnumerable<ScavengeItem> Kinds => Assets.Get<ScavengeItemList>("house/items/all").Items;

    public static string Of(string captain, IReadOnlyList<ScavengeItem> saved) => Words(captain, item => saved.Count(one => one == item));

    /// <summary>What the shelter has now.</summary>
    public static string InShelter() => Words(PlanState.Crew.GetCaptain()!.ID, item =>
        item.Character != null ? PlanState.Crew.CharactersInGame.Count(one => one == item.Character)
        : item.Item is ConsumableRemedium supply ? (int)supply.RuntimeData.Amount
        : item.Item!.BaseRuntimeData.IsAvailable ? 1 : 0);

    public static int SlotsOf(string haul)
    {
        string[][] parts = [.. haul.Split(", ").Select(part => part.Split(' '))];
        // For "crew mom son, item_water 2" this skips "crew" and the captain, who takes no slot,
        // and adds the son's weight to twice that of water.
        return parts[0].Skip(2).Sum(WeightOf) + parts[1..]
            .Sum(part => WeightOf(part[0]) * int.Parse(part[1], CultureInfo.InvariantCulture));
    }

    static int WeightOf(string guid) => Kinds.First(item => GuidOf(item) == guid).Weight;

    static string GuidOf(ScavengeItem item) => item.Character != null ? item.Character.Guid : item.Item!.Guid;

    static string Words(string captain, Func<ScavengeItem, int> amount)
    {
        // Follows the order of Kinds, so equal hauls give equal text. A lookup returns an empty
        // group for a missing key, so a captain alone becomes "crew mom".
        var saved = Kinds.Where(item => amount(item) > 0 && GuidOf(item) != captain).ToLookup(item => item.Character != null);
        return string.Join(", ", saved[false].Select(item => $"{GuidOf(item)} {amount(item)}")
            .Prepend(string.Join(' ', saved[true].Select(GuidOf).Prepend("crew " + captain))));
    }
}
