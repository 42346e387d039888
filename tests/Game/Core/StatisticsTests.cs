/*
 * Checks how StatsManager records the events of a run and passes them on to the GlobalStats
 * counters. Open builds a shelter scene around assets written as text here, with a selectable
 * manager class, day 6 and the moon as the current planet. Tests add entries through
 * StatsManager.Instance, then read the counters with Count or ask the manager for its own figures.
 * The run's entries and the counters use separate save events, so a counter can stay still while
 * the run remembers.
 */
namespace MurrelKovrel.Tests.Core;

public class StatisticsTests
{
    /// <summary>
    /// Takes the names of counters, sets and endings from the rule and the enum, so the list
    /// follows them when they change. The moon's counter is added by hand, since it depends on a
    /// planet of this test.
    /// </summary>
    static readonly string Content = $$"""
        {
          "run": { "type": "SaveEvent", "_dataTag": "stats", "_useEncryption": false, "_objectsReferenceList": "test/planets" },
          "global": { "type": "SaveEvent", "_dataTag": "global", "_useEncryption": false },
          "planets": { "type": "StatisticsTests.Planets" },
          "names": { "type": "GlobalStatsList", "_variables": [{{Names(CountersRule.Counters)}}, "moon_dst_discovered"],
            "_list": [{{Names(CountersRule.Sets)}}, {{Names(Enum.GetNames<EEndingsList>())}}] },
          "stats": { "type": "GlobalStats", "_guid": "stats", "_saveEvent": "test/global", "_globalStats": "test/names" },
          "tutorial": { "type": "GlobalBoolVariable", "_guid": "tutorial" },
          "made": { "type": "GlobalIntVariable", "_guid": "made" },
          "successful": { "type": "GlobalIntVariable", "_guid": "successful" },
          "challenge": { "type": "CurrentChallengeData", "_guid": "challenge" },
          "moon": { "type": "PlanetDeck", "_guid": "deck_moon", "_id": "The moon" }
        }
        """;

    /// <summary>
    /// Quotes the names and joins them with commas, ready to stand between the brackets of a JSON
    /// list: a and b become "a", "b".
    /// </summary>
    static string Names(string[] names) => string.Join(", ", names.Select(name => $"\"{name}\""));

    const string Manager = """
        "_saveEvent": "test/run", "_globalStats": "test/stats", "_isTutorial": "test/tutorial",
        "_expeditionsMadeVariable": "test/made", "_expeditionsSuccessfulVariable": "test/successful"
        """;

    /// <summary>
    /// Knows one planet, and only between Build and Destroy. Loading a run that names the planet
    /// therefore fails if the list isn't built first.
    /// </summary>
    public sealed class Planets : ObjectsReferenceList
    {
        bool _built;
        public override void Build() => _built = true;
        public override void Destroy() => _built = false;
        public override OstrelDataAsset? GetReferenceObjectByGUID(string guid) =>
            _built && guid == "deck_moon"
                ? Assets.Get<PlanetDeck>("test/moon")
                : throw new KeyNotFoundException($"There is no {guid} in dictionary");
    }

    /// <summary>
    /// The challenge text is pasted behind the manager's settings and brings its own leading comma;
    /// an empty one leaves the challenge data out.
    /// </summary>
    static TestGame Open(string kind = "KovrelStatsManager", string challenge = ", \"_challengeData\": \"test/challenge\"")
    {
        var game = TestGame.Open("Shelter",
        [
            ("assets/test.json", Content),
            ("scenes/Shelter.json", $$"""
                { "objects": [
                  { "name": "Days", "components": [{ "type": "MissionManager", "_missionManagerData": "run/mmd_missions",
                    "_scheduler": "run/schedule" }] },
                  { "name": "Trips", "components": [{ "type": "ExpeditionManager", "_expeditionData": "run/system_expedition",
                    "_endOfDayListenerList": "run/end_of_day" }] },
                  { "name": "Book", "components": [{ "type": "{{kind}}", {{Manager}} {{challenge}} }] },
                  { "name": "Larder", "components": [{ "type": "ItemManager", "_itemList": "run/items",
                    "_playerResources": "run/playerResource_store" }] }] }
                """),
        ], prepare: _ => EndOfDayManager.Instance = new() { Data = new() { CurrentDay = 6 } });
        Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData.CurrentPlanetDeck = Assets.Get<PlanetDeck>("test/moon");
        return game;
    }

    /// <summary>
    /// Reads the value of a plain counter; for a set it gives the number of different entries.
    /// </summary>
    static int Count(string name) => Assets.Get<GlobalStats>("test/stats").GetData(name);

    [Fact]
    public void In_the_tutorial_the_run_remembers_and_nothing_is_counted()
    {
        using var game = Open();
        var tutorial = Assets.Get<GlobalBoolVariable>("test/tutorial");
        tutorial.SetValue(true);
        var trip = new ExpeditionStatsEntry { IsSuccessful = true, IdsOfItemsTaken = ["a", "b", "c"] };
        StatsManager.Instance!.AddExpeditionStatsEntry(trip);
        // The caller set neither the day nor OnPlanet. The manager fills in both, taking day 6
        // from the end-of-day data.
        Assert.Equal(6, Assert.Single(StatsManager.Instance.ExpeditionStatsEntries).Day);
        Assert.True(trip.OnPlanet);
        Assert.Equal(0, Count("ExpeditionsMade"));

        tutorial.SetValue(false);
        // The trip made in the tutorial isn't counted afterwards. These two give 2 made, 1
        // successful and 3 items, the empty entry adding only to the trips made.
        StatsManager.Instance.AddExpeditionStatsEntry(new() { IsSuccessful = true, IdsOfItemsTaken = ["a", "b", "c"] });
        StatsManager.Instance.AddExpeditionStatsEntry(new());
        Assert.Equal((2, 1, 3), (Count("ExpeditionsMade"), Count("ExpeditionsSuccessful"), Count("ItemsCollectedOnExpeditions")));
        Assert.Equal((2, 1), (Assets.Get<GlobalIntVariable>("test/made").Value, Assets.Get<GlobalIntVariable>("test/successful").Value));
    }

    [Theory]
    [InlineData("StatsManager", null, true)]
    [InlineData("StatsManager", "run/ms_TutorialMission", false)]
    [InlineData("StatsManager", "run/ms_ScavengeMission", false)]
    [InlineData("KovrelStatsManager", null, true)]
    [InlineData("KovrelStatsManager", "run/ms_TutorialMission", false)]
    [InlineData("KovrelStatsManager", "run/ms_ScavengeMission", true)]
    public void What_is_counted_depends_on_the_mission(string kind, string? mission, bool counts)
    {
        using var game = Open(kind, challenge: "");
        Assets.Get<MissionManagerData>("run/mmd_missions").CurrentMission = mission is null ? null : Assets.Get<Mission>(mission);
        StatsManager.Instance!.AddExpeditionStatsEntry(new());
        Assert.Equal(counts ? 1 : 0, Count("ExpeditionsMade"));
        // The variable for trips made stays at zero even where the counter rises; these games have
        // no challenge data.
        Assert.Equal(0, Assets.Get<GlobalIntVariable>("test/made").Value);
    }

    [Fact]
    public void Works_and_tests_are_counted_by_what_they_were()
    {
        using var game = Open();
        var stats = StatsManager.Instance!;
        stats.AddCraftingStatsEntry(new() { Action = EPlannedCraftingAction.CRAFT, CraftedItemId = "item_sock" });
        // Upgrades the same item twice, which makes 2 upgrades but 1 unique item.
        for (int i = 0; i < 2; i++)
            stats.AddCraftingStatsEntry(new() { Action = EPlannedCraftingAction.UPGRADE, CraftedItemId = "item_sock" });
        stats.AddSystemUpgradeStatsEntry(new() { ShipSystemId = "radio", SystemLevel = 2 });
        // Level 2 counts as an upgrade but doesn't enter the set of unique systems; level 3 does.
        // Checked in between because the final numbers alone couldn't show which of the two
        // entered it.
        Assert.Equal(0, Count("UniqueUpgradedSystemList"));
        stats.AddSystemUpgradeStatsEntry(new() { ShipSystemId = "radio", SystemLevel = 3 });
        // The attribute attr_int is counted under Wits. One test is the crew's and fails, the
        // other is passed but not the crew's, so TestsCrewPassed stays at 0.
        stats.AddTestStatsEntry(new() { IsCrewTest = true, TestedAttributeId = "attr_int" });
        stats.AddTestStatsEntry(new() { IsPassed = true, TestedAttributeId = "attr_int" });

        (string Name, int Expected)[] counters =
        [
            ("CraftedSockPuppets", 1), ("CraftedItems", 1), ("UpgradedItems", 2), ("UniqueUpgradedItemList", 1),
            ("UpgradedSystems", 2), ("UniqueUpgradedSystemList", 1),
            ("TestsMade", 2), ("TestsPassed", 1), ("TestsCrewMade", 1), ("TestsCrewPassed", 0), ("TestsWitsMade", 2),
            ("TestsWitsPassed", 1),
        ];
        // Compares names together with numbers, so a failing test shows which counter is wrong.
        Assert.Equal(counters, counters.Select(c => (c.Name, Count(c.Name))));
    }

    [Fact]
    public void A_planets_counter_only_rises_and_the_planet_is_saved_by_its_guid()
    {
        using var game = Open();
        var stats = StatsManager.Instance!;
        // The counter keeps the highest number, going 2, 6, 6, while the run's own list keeps all
        // three entries in order.
        foreach (int places in (int[])[2, 6, 4])
            stats.AddAvailableDestinationsChangeStatsEntry(
                new() { Planet = Assets.Get<PlanetDeck>("test/moon"), AvailableDestinations = places });
        Assert.Equal(6, Count("moon_dst_discovered"));

        var channel = Assets.Get<SaveEvent>("test/run");
        string saved = channel.CollectData();
        // The record is named after StatsManager and the object Book, though the component here is
        // a KovrelStatsManager.
        Assert.Contains("""MB_StatsManager_Book:{"CharacterStatusChangeStatsEntries":[]""", saved);
        Assert.Contains("\"Planet\":\"deck_moon\",\"AvailableDestinations\":2", saved);
        // Empties the run first, so what is found after loading can only come from the saved text.
        channel.ResetGame();
        Assert.Empty(stats.AvailableDestinationsStatsEntries);
        // Loading takes three steps in this order: hand over the text, send it to the listeners,
        // finish. The planet is looked up by its GUID on the way.
        channel.SetLoadedData(saved);
        channel.SendData();
        channel.FinishLoad();
        Assert.Equal([2, 6, 4], stats.AvailableDestinationsStatsEntries.Select(e => e.AvailableDestinations));
        Assert.Equal("Available locations entry. Day: 6, Planet: The moon, Available: 2\n",
            stats.AvailableDestinationsStatsEntries[0].ToString());
    }

    [Fact]
    public void Counters_that_are_saved_but_no_longer_declared_go_on()
    {
        using var game = Open();
        var stats = Assets.Get<GlobalStats>("test/stats");
        // A name that is neither declared nor loaded isn't created by adding to it: the value is
        // dropped and the log tells of it.
        stats.AddData("Forgotten", 1);
        Assert.Equal(0, stats.GetData("Forgotten"));
        Assert.Contains(game.Log, e => e.Text == "There is no key Forgotten in global statistics");

        // Brings the undeclared name in through saved data, after which it counts on: 4 and 1 make
        // 5. The set already holds "b" and stays at 2, and a declared counter missing from the
        // text reads 0.
        stats.Deserialize("""{"Data":[{"Key":"Forgotten","Value":4},{"Key":"UniqueUpgradedItemList","IsList":true,"List":["a","b"]}]}""");
        stats.AddData("Forgotten", 1);
        stats.AddDataToList("UniqueUpgradedItemList", "b");
        Assert.Equal((5, 2, 0), (stats.GetData("Forgotten"), stats.GetData("UniqueUpgradedItemList"), stats.GetData("ExpeditionsMade")));
        string saved = stats.Serialize();
        // Resets in between, so that equal texts prove the loaded state complete, the undeclared
        // counter included.
        stats.ResetData();
        stats.Deserialize(saved);
        Assert.Equal(saved, stats.Serialize());
    }

    [Fact]
    public void The_ending_is_told_what_the_run_has_seen()
    {
        using var game = Open();
        var stats = StatsManager.Instance!;
        // Food and water count a quarter for each ration, so two of food give 0.5 and one of water
        // 0.25. Medkit and sock puppet count as whole pieces.
        foreach (string item in (string[])["item_food", "item_food", "item_water", "item_medkit", "item_sock"])
            stats.AddRationingStatsEntry(new() { ItemId = item });
        foreach (string place in (string[])["shop", "shop", "school"])
            stats.AddExpeditionStatsEntry(new() { IsSuccessful = true, DestinationId = place, IdsOfItemsTaken = [place] });
        // A failed trip to a new place raises the number of trips to 4, but neither the 3
        // successful ones nor their 2 different destinations.
        stats.AddExpeditionStatsEntry(new() { DestinationId = "allotments" });
        foreach (bool yes in (bool[])[true, false, false]) stats.AddYesNoDecisionStatsEntry(new() { YesDecision = yes });
        stats.AddCraftingStatsEntry(new() { Action = EPlannedCraftingAction.RECYCLE });

        Assert.Equal((0.5f, 0.25f, 1, 1),
            (stats.GetSoupConsumedStat(), stats.GetWaterConsumedStat(), stats.GetMedkitsUsedStat(), stats.GetSockPuppetsUsedStat()));
        Assert.Equal((3, 4, 2, 3), (stats.GetSuccessfulExpeditionCountStat(), stats.GetExpeditionCountStat(),
            stats.GetSuccessfulExpeditionsWithUniqueDestinationsCountStat(), stats.GetItemsCollectedOnExpeditionsCountStat()));
        Assert.Equal((1, 2), (stats.GetYesDecisionCountStat(), stats.GetNoDecisionCountStat()));
        Assert.Equal((0, 1, 0), (stats.GetItemsCraftedCountStat(), stats.GetItemsRecycledCountStat(), stats.GetItemsUpgradedCountStat()));
        // No survival data is set up in this scene, so the answer is 0 together with a log line,
        // not an exception.
        Assert.Equal(0, stats.GetDaysSurvivedStat());
        Assert.Contains(game.Log, e => e.Text == "No Survival Data set up in StatsManager");
    }

    [Fact]
    public void A_scavenge_run_is_counted_as_a_whole()
    {
        using var game = Open();
        // The first run succeeds with nobody left for dead, the second fails with one. Soups and
        // items add up to 6 and 10, while the item ids, the same both times, stay at 2.
        for (int i = 0; i < 2; i++)
            StatsManager.Instance!.AddScavengeStats(
                new() { TotalSoups = 3, TotalItems = 5, IsSuccessful = i == 0, LeftForDead = i, ItemsIds = ["item_gong", "item_rope"] });
        (string, int)[] counters =
        [
            ("ScavengedSoups", 6), ("ScavengedItems", 10), ("TotalTryEvacuations", 2), ("SuccessfulEvacuations", 1),
            ("TotalCharactersDeadOnScavenge", 1), ("ScavengedItemsIDs", 2),
        ];
        Assert.Equal(counters, counters.Select(c => (c.Item1, Count(c.Item1))));
    }
}
