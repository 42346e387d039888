/*
 * Checks each tutorial setup and then the house it forces, if one of that name is found. The house
 * needs a driver beside its GameFlow; the texts, markers, items and carrying space are then
 * measured against what that driver and the drill name.
 */
using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Every stage of a drill has its texts and what it points at, and can be passed.</summary>
sealed class DrillRule : ContentRule
{
    protected override void Check(Report report)
    {
        var houses = House.AllOf(report);
        foreach (var setup in report.All<GameSetup>().Where(setup => setup.IsTutorialGame()))
        {
            SDifficultyData[] levels = [setup.Difficulties.Easy, setup.Difficulties.Normal, setup.Difficulties.Hard];
            // One time other than zero in any of the three levels is enough for a fault.
            if (levels.Any(level => level.PrepareTime != 0 || level.ScavengeTime != 0))
                report.Fault(setup, "The difficulties of a drill have no times. They would replace those of the practice.",
                    "_difficulties");
            if (houses.Find(house => house.Name == setup.ForcedLevelStem) is { } house) CheckHouse(report, house);
        }
    }

    static void CheckHouse(Report report, House house)
    {
        // A driver on an object without a GameFlow does not count.
        var driver = house.All<ScavengeTutorialDriver>().FirstOrDefault(one => one.Object.Get<GameFlow>() != null);
        if (driver == null)
        {
            report.Fault(house.First, "The house of a drill has a ScavengeTutorialDriver beside its GameFlow.");
            return;
        }
        // A driver without texts skips this test; with texts, each stage in RunOrder needs a
        // record.
        if (driver.TutorialTexts != null)
            foreach (var stage in RunOrder.Where(stage => driver.TutorialTexts.GetTexts(stage) is null))
                report.Fault(driver.TutorialTexts, $"There is no record for the stage {stage}.", "_states");
        Needs<Marker>(report, house, FirstMarker, SecondMarker, ExploreMarker);
        Needs<ScavengeItemController>(report, house, Soup, Water);

        var load = driver.FirstLoad.Where(item => item != null).ToList();
        // The radio must stand in the house too, but it is appended only here, so it does not
        // count towards the weight below.
        foreach (var item in load.Append(driver.Radio).Where(item => item != null))
            if (!house.All<ScavengeItemController>().Any(thing => thing.ScavengeItem == item))
                report.Fault(driver, $"The drill teaches with \"{item.AssetPath}\", but none stands in its house.");
        // Weights of 2, 1 and 1 make 4: hands with 4 slots pass, hands with 3 are reported.
        int weight = load.Sum(item => item.Weight);
        foreach (var hands in house.All<HandsController>().Where(hands => hands.Slots < weight))
            report.Fault(driver, $"Son, food and water are carried together, but they take {weight} of {hands.Slots} hands.");
    }

    /// <summary>
    /// The name and the component must be on the same object; each missing name gets its own fault,
    /// at the house's first object.
    /// </summary>
    static void Needs<T>(Report report, House house, params string[] names) where T : Component
    {
        foreach (string name in names.Where(name => !house.All<T>().Any(one => one.Object.ObjectName == name)))
            report.Fault(house.First, $"The house of a drill has an object \"{name}\" with a {typeof(T).Name}.");
    }
}
