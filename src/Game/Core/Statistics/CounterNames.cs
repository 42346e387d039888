namespace Ostrel.Core;

/// <summary>
/// The counters over all runs that the game's code raises by name. <see cref="GlobalStatsList"/> has to declare each of them:
/// what it leaves out is silently not counted.
/// </summary>
public static class CounterNames
{
    public const string
        ExpeditionsMade = "ExpeditionsMade",
        ExpeditionsSuccessful = "ExpeditionsSuccessful",
        ItemsCollectedOnExpeditions = "ItemsCollectedOnExpeditions",
        ItemsCollectedInScavengeMode = "ItemsCollectedInScavengeMode",
        TotalItemsCollected = "TotalItemsCollected",
        MostItemsCollected = "MostItemsCollected",

        UpgradedSystems = "UpgradedSystems",
        CraftedSockPuppets = "CraftedSockPuppets",
        CraftedItems = "CraftedItems",
        RecycledItems = "RecycledItems",
        RepairedItems = "RepairedItems",
        UpgradedItems = "UpgradedItems",

        TestsMade = "TestsMade",
        TestsPassed = "TestsPassed",
        TestsCrewMade = "TestsCrewMade",
        TestsCrewPassed = "TestsCrewPassed",
        TestsAgilityMade = "TestsAgilityMade",
        TestsAgilityPassed = "TestsAgilityPassed",
        TestsWitsMade = "TestsWitsMade",
        TestsWitsPassed = "TestsWitsPassed",
        TestsStrengthMade = "TestsStrengthMade",
        TestsStrengthPassed = "TestsStrengthPassed",

        ScavengedSoups = "ScavengedSoups",
        ScavengedWater = "ScavengedWater",
        ScavengedItems = "ScavengedItems",
        ScavengeCollision = "ScavengeCollision",
        TotalTryEvacuations = "TotalTryEvacuations",
        SuccessfulEvacuations = "SuccessfulEvacuations",
        TotalCharactersDeadOnScavenge = "TotalCharactersDeadOnScavenge",
        NukeDropSurvived = "NukeDropSurvived",
        BlastPerished = "BlastPerished",

        SurvivedDays = "SurvivedDays",
        DaysOnAllPlanet = "DaysOnAllPlanet",
        DaysInSpace = "DaysInSpace",
        DaysOnPlanet1 = "DaysOnPlanet1",
        DaysOnPlanet2 = "DaysOnPlanet2",
        DaysOnPlanet3 = "DaysOnPlanet3",
        DeadInSpace = "DeadInSpace",
        UsedMedkit = "UsedMedkit",
        UsedSockPuppets = "UsedSockPuppets",
        EatenSoupRations = "EatenSoupRations",
        SoulmatesFounded = "SoulmatesFounded";

    /// <summary>After a planet deck's name: the most places ever known there.</summary>
    public const string DiscoveredSuffix = "_dst_discovered";
}

/// <summary>The same for sets of different texts.</summary>
public static class CounterSetNames
{
    public const string
        UniqueUpgradedSystemList = "UniqueUpgradedSystemList",
        UniqueUpgradedItemList = "UniqueUpgradedItemList",
        ScavengedItemsIDs = "ScavengedItemsIDs";

    /// <summary>After a planet deck's name: the places visited there.</summary>
    public const string VisitedSuffix = "_dst";
}
