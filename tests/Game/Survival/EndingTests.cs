/*
 * Checks what the end of a game tells the player: the statistics with their formatted values, and
 * a text chosen during play that has to survive saving. The first test feeds a StatsManager with
 * entries, then reads them back through the EndGameStat assets, which turn them into strings. The
 * second changes a DynamicEndGameText and sends it through two rounds of saving and loading. Both
 * add the assets below to the game's own.
 */
using System.Globalization;

namespace MurrelKovrel.Tests.Survival;

public class EndingTests
{
    /// <summary>
    /// The first four entries cover the ways a statistic can lack data: "two" wants a second
    /// variable but names none, and "none" has no variable at all. "title" and "heading" are
    /// separate assets with the same _id.
    /// </summary>
    const string Extra = """
        { "count": { "type": "GlobalIntVariable", "_guid": "count", "Value": 7 },
          "one": { "type": "EndGameStat", "_guid": "one", "_valueType": "Variable", "_firstValueVariable": "extra/count" },
          "two": { "type": "EndGameStat", "_guid": "two", "_valueType": "Variable", "_firstValueVariable": "extra/count",
            "_usesSecondValueVariable": true },
          "none": { "type": "EndGameStat", "_guid": "none", "_valueType": "Variable" },
          "places": { "type": "EndGameStat", "_guid": "places", "_valueType": "LocationsDiscovered" },
          "fate": { "type": "DynamicEndGameText", "_guid": "fate", "_saveEvent": "channels/run",
            "_staticData": { "_defaultValue": "dst_shop/name" } },
          "counters": { "type": "GlobalStats", "_guid": "counters", "_saveEvent": "channels/global" },
          "title": { "type": "EndGameTextId", "_id": "title" }, "heading": { "type": "EndGameTextId", "_id": "title" } }
        """;

    [Fact]
    public void Statistics_read_as_the_player_writes_numbers()
    {
        // German writes a decimal comma, which shows that values follow the current culture. The
        // old culture is put back in the finally block, or a failed assertion would leave it to
        // whatever runs next in this context.
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        try
        {
            using var game = TestGame.Open(files: [("assets/extra.json", Extra), ("scenes/Shelter.json", """
                { "objects": [ { "components": [
                    { "type": "ItemManager", "_itemList": "run/items", "_playerResources": "run/playerResource_store" },
                    { "type": "ExpeditionManager", "_expeditionData": "run/system_expedition", "_endOfDayListenerList": "run/end_of_day" },
                    { "type": "StatsManager", "_saveEvent": "channels/run", "_survivalData": "run/day",
                      "_globalStats": "extra/counters" } ] } ] }
                """)]);
            Shelter.Enter(game);
            EndOfDayManager.Instance = new() { Data = Shelter.The<SurvivalData>("day") };
            var stats = StatsManager.Instance!;
            // Three rations of food read as 0,75 below, so each entry counts for a quarter of a
            // tin.
            for (int i = 0; i < 3; i++) stats.AddRationingStatsEntry(new() { ItemId = "item_food" });
            stats.AddRationingStatsEntry(new() { ItemId = "item_sock" });
            // One success out of two expeditions gives "1/2"; the two items of the first are the
            // "Things taken along 2".
            stats.AddExpeditionStatsEntry(new() { IsSuccessful = true, IdsOfItemsTaken = ["item_rope", "item_gong"] });
            stats.AddExpeditionStatsEntry(new());
            stats.AddYesNoDecisionStatsEntry(new() { YesDecision = true });
            Shelter.The<SurvivalData>("day").CurrentDay = 12;
            // A change by 0 still leaves an entry, holding the value as it stands, 0.625. Setting
            // 2 is recorded as 1, because needs are capped there.
            Shelter.Member("dad").RuntimeData.ChangeNeedValue("need_thirst", 0);
            Shelter.Member("dad").RuntimeData.SetNeedValue("need_thirst", 2);
            Assert.Equal([("dad", "need_thirst", 0.625f), ("dad", "need_thirst", 1)],
                stats.NeedStatsEntries.Select(entry => (entry.CharacterId, entry.NeedId, entry.Value)));

            var lines = Shelter.The<EndGameStatSet>("end_stats").EndGameStats;
            Assert.Equal(["Tins of soup eaten 0,75", "Bottles of water drunk 0", "First-aid tins opened 0", "Days it managed without us 12",
                "Walks that came back 1/2", "Things taken along 2", "Yes 1", "No 0", "Referred to the sock 1"],
                lines.Select(line => $"{line!.StatName.Text} {line.StatValue}"));
            // A missing variable counts as 0, so nothing throws: "two" becomes 7/0 and "none"
            // becomes 0.
            Assert.Equal(["7", "7/0", "0", "0/0"],
                ((string[])["one", "two", "none", "places"]).Select(id => Assets.Get<EndGameStat>("extra/" + id).StatValue));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void A_chosen_text_comes_back_unless_it_says_nothing()
    {
        using var game = TestGame.Open(files: [("assets/extra.json", Extra)]);
        var fate = Assets.Get<DynamicEndGameText>("extra/fate").RuntimeData;
        fate.RuntimeValue = new("dst_school/name");
        Shelter.SaveAndContinue();
        Assert.Equal("School", fate.RuntimeValue.Text);
        // The saved key is swapped for one without a text, so loading falls back to _defaultValue,
        // the shop's name.
        Shelter.SaveAndContinue(saved => saved.Replace("dst_school/name", "dst_moon/name", StringComparison.Ordinal));
        Assert.Equal("Corner shop", fate.RuntimeValue.Text);
        // Equality goes by _id and not by asset.
        Assert.Equal(Assets.Get<EndGameTextId>("extra/title"), Assets.Get<EndGameTextId>("extra/heading"));
    }
}
