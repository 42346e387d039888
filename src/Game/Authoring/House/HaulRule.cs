/*
 * Compares what setups spawn, what houses offer and what the shelter knows. Check builds the
 * houses once and shares them: CheckSetup holds a setup against the houses in which it may be
 * played, CheckPlaces measures the spacing of a house's spawn points. Check itself then compares
 * weights with the hands, and looks for run items and family members that no listed ScavengeItem
 * names.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Everything that the shelter knows can be found in a house, has room to lie there, and fits into the hands.</summary>
sealed class HaulRule : ContentRule
{
    /// <summary>Near the hatch the key drops what is held, so nothing could be grabbed there with anything in hand.</summary>
    const float LeastFromHatch = 4.5f, LeastApart = 0.7f, Rounding = 0.005f;

    protected override void Check(Report report)
    {
        var houses = House.AllOf(report);
        foreach (var setup in report.All<GameSetup>()) CheckSetup(report, setup, houses);
        foreach (var house in houses) CheckPlaces(report, house);

        // The smallest number of slots counts, so a thing must fit every HandsController. With
        // none in the content the limit is int.MaxValue, and only weights below 1 are faults.
        int hands = report.All<HandsController>().Select(one => one.Slots).DefaultIfEmpty(int.MaxValue).Min();
        foreach (var item in report.All<ScavengeItem>().Where(item => item.Weight < 1 || item.Weight > hands))
            report.Fault(item, $"A thing takes 1 to {hands} hands.", "_weight");

        var listed = report.All<ScavengeItemList>().SelectMany(list => list.Items).ToArray();
        var things = report.All<ItemList>().Where(list => list.AssetPath == "run/items").SelectMany(list => list.Items);
        var family = report.All<CharacterSet>().Where(set => set.AssetPath == "run/family").SelectMany(set => set.AllCharacters);
        foreach (var one in things.Concat<OstrelDataAsset>(family)
            .Where(one => !listed.Any(item => item.Item == one || item.Character == one)))
            report.Unnamed(one, $"{one.Guid} cannot be brought from the house: no listed ScavengeItem names it.");
    }

    static void CheckSetup(Report report, GameSetup setup, List<House> houses)
    {
        // The type pattern binds before the &&, so the range matters for FULL and SCAVENGE alone.
        // 3 to 3 is a fault, 3 to 4 is not.
        if (setup.GameType is EGameType.FULL or EGameType.SCAVENGE && setup.ForcedLevelMin >= setup.ForcedLevelMax)
            report.Fault(setup, "A house is drawn from at least two numbers.", "_forcedLevelMax");
        if (setup.IsScavengeGame() && setup.LevelData.PlayerTemplate == null)
            report.Fault(setup, "Osbert may run, and \"PlayerTemplate\" has no figure for him.", "_levelData");
        // In a challenge only he does.
        if (setup.IsScavengeGame() && !setup.IsChallengeGame() && setup.LevelData.TamselaTemplate == null)
            report.Fault(setup, "Livia may run, and \"TamselaTemplate\" has no figure for her.", "_levelData");
        foreach (string scene in House.ScenesOf(setup))
        {
            var house = houses.Find(one => one.Name == scene);
            if (house is null) report.Fault(setup, $"There is no house \"{scene}\".", "_forcedLevelStem");
            // Without a house there is nothing to count, and a tutorial's entries are not held
            // against spawn points.
            if (house is null || setup.IsTutorialGame()) continue;
            // Entries are tallied per template, as a spawn point counts just for the template it
            // names.
            foreach (var (template, entries) in setup.LevelItems.CountBy(item => item.Object))
            {
                int places = house.PlacesFor(template);
                if (places < entries)
                    report.Fault(house.First,
                        $"\"{setup.AssetPath}\" needs {entries} spawn points for {template.ObjectName}; here are {places}.");
            }
        }
    }

    static void CheckPlaces(Report report, House house)
    {
        var places = house.Tagged(HouseTags.SpawnPoint);
        var hatches = house.Tagged(HouseTags.Hatch);
        foreach (var (index, place) in places.Index())
        {
            // Looking only at earlier points compares each pair once and faults the later one.
            // Rounding makes the limit 0.695 m in effect, so 0.697 m passes.
            if (places.Take(index).Any(other => Vector3.Distance(other.Position, place.Position) < LeastApart - Rounding))
                report.Fault(place, FormattableString.Invariant($"This spawn point is less than {LeastApart} m from another."));
            // Height is dropped, so this is the distance across the floor.
            if (hatches.Exists(hatch => ((hatch.Position - place.Position) with { Y = 0 }).Length() < LeastFromHatch - Rounding))
                report.Fault(place, FormattableString.Invariant($"This spawn point is less than {LeastFromHatch} m from the hatch."));
        }
    }
}
