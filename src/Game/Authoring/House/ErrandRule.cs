/*
 * Checks the setup and the stock of challenges of the type SCAVENGE. Check judges the setup's
 * type, time and number of things, then finds the house that ScavengeLevel names and hands it to
 * CheckStock. There, what stands in the scene and what the setup can spawn are added up, item by
 * item, and compared with what is asked for.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>What a challenge in the house asks for can be found, shown and timed.</summary>
sealed class ErrandRule : ContentRule
{
    /// <summary>Two rows of six labels.</summary>
    const int MostThings = 12;

    protected override void Check(Report report)
    {
        var houses = House.AllOf(report);
        foreach (var challenge in report.All<Challenge>().Where(one => one.ChallengeType == Challenge.EChallengeType.SCAVENGE))
        {
            var setup = challenge.GameSetup;
            if (setup == null || setup.GameType != EGameType.CHALLENGE_SCAVENGE)
            {
                report.Fault(challenge, "A challenge in the house has a setup of the type CHALLENGE_SCAVENGE.", "_gameSetup");
                continue;
            }
            if (setup.GameTime > Challenge.LongestTime)
                report.Fault(setup, $"A challenge lasts at most {Challenge.LongestTime} s, where best times are cut off.", "_gameTime");
            if (setup.CollectItems.Count is 0 or > MostThings)
                report.Fault(setup, $"A challenge in the house asks for 1 to {MostThings} things.", "collectItems");
            // A name that matches no house skips the stock check without a fault.
            if (houses.Find(one => one.Name == challenge.ScavengeLevel) is { } house)
                CheckStock(report, challenge, setup, house);

        }
    }

    static void CheckStock(Report report, Challenge challenge, GameSetup setup, House house)
    {
        foreach (var (item, wanted) in challenge.Collectables.CountBy(item => item))
        {
            // Two sources add up: things in the scene that can be picked up, and setup entries, up
            // to the number of spawn points for their template. 3 entries with 2 points count as
            // 2.
            int standing = house.All<ScavengeItemController>().Count(thing => thing.ScavengeItem == item && thing.CanBePickedUp);
            // The launcher always lets Osbert run, and whoever runs is not placed.
            int spawned = setup.LevelItems.Where(thing => thing.ScavengeItem == item && thing.Character != ECharacter.DAD)
                .CountBy(thing => thing.Object).Sum(entries => Math.Min(entries.Value, house.PlacesFor(entries.Key)));
            if (standing + spawned < wanted)
                report.Fault(setup, $"It asks for {wanted} of \"{item.AssetPath}\", but setup and scene place {standing + spawned}.",
                    "collectItems");
        }
    }
}
