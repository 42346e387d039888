/*
 * Checks how MurrelRationingManager plans rations and what an evening makes of them.
 * CharacterRationed takes a member's index in the crew, in the order given to Evenings.Begin, and
 * plans or withdraws an item. Evenings.End then uses the plan up, which changes needs, statuses,
 * stock, statistics and the clock of days without a ration. The last test is about the events that
 * follow when a status ends, and builds its own game with changed crew data and two graphs.
 */
using MurrelKovrel.Tests.Survival;
using Ostrel.Core;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Days;

public class RationingTests
{
    static MurrelRationingManager Rations => MurrelRationingManager.Instance!;
    static ConsumableRemedium Water => Shelter.Item<ConsumableRemedium>("water");
    static MurrelRemedium Medkit => Shelter.Item<MurrelRemedium>("medkit");
    static float Need(string member, string need) => Shelter.Member(member).RuntimeData.GetNeedById("need_" + need)!.Value;
    static int Counted(string name) => StatsManager.Instance!.GetGlobalData(name);

    [Fact]
    public void A_ration_satisfies_before_the_day_wears_on()
    {
        using var game = Evenings.Begin("dad mom");
        Water.Add(3);
        Rations.CharacterRationed(0, Water);
        Rations.CharacterRationed(1, Water);
        // A ration of water is 0.25, so two reserve 0.5. The stock itself stays at 3 until the
        // evening, when it falls to 2.5.
        Assert.Equal(0.5f, Water.RuntimeData.PlannedConsumption);

        Evenings.End();

        // Dad has drunk and is still below 1, because the day takes its share after the ration.
        Assert.Equal(0.875f, Need("dad", "thirst"));
        Assert.Equal((2.5f, 0f), (Water.RuntimeData.Amount, Water.RuntimeData.PlannedConsumption));
        Assert.Equal(["dad", "mom"], StatsManager.Instance!.RationingStatsEntries.Select(entry => entry.CharacterId));
        Assert.Equal(2, Counted("EatenSoupRations"));
        Assert.Empty(Rations.RationingData.Rations);
    }

    /// <summary>
    /// Three members are at home and would need 0.75, but there is 0.5. Mom, index 1, is away and
    /// is passed over, so dad and son, 0 and 2, get theirs and the daughter, 3, goes without.
    /// </summary>
    [Fact]
    public void Everybody_gets_some_as_long_as_there_is_some()
    {
        using var game = Evenings.Begin("dad mom son daughter");
        Water.Add(0.5f);
        Shelter.Member("mom").RuntimeData.AddStatus(Shelter.Status("onexpedition"));
        Assert.False(Rations.IsThereEnoughRations(Water));

        Rations.RationAllCharacters(Water);

        Assert.Equal([0, 2], Rations.RationingData.Rations.Select(ration => ration.CharacterIndex));
        Assert.False(Rations.AreAllEligibleCharactersRationed(Water));
        Rations.UnrationAllCharacters(Water);
        Assert.Equal(0f, Water.RuntimeData.PlannedConsumption);
    }

    [Fact]
    public void A_remedy_is_reserved_while_it_is_planned_and_damaged_when_it_has_helped()
    {
        using var game = Evenings.Begin("dad mom");
        Medkit.Add();
        Shelter.Member("mom").RuntimeData.AddStatus(Shelter.Status("sick"));
        Assert.True(Rations.IsStatusNeededToRationItemToCharacter(Medkit, 1));

        Rations.CharacterRationed(1, Medkit);
        Assert.False(Rations.IsItemAvailableForRationing(Medkit));
        // The same call a second time withdraws the ration and frees the medkit. The third plans
        // it again for the evening.
        Rations.CharacterRationed(1, Medkit);
        Assert.True(Rations.IsItemAvailableForRationing(Medkit));
        Rations.CharacterRationed(1, Medkit);
        Evenings.End();

        Assert.False(Shelter.Member("mom").RuntimeData.HasStatus("status_sick"));
        // The medkit is used but not used up: it stays in the stock, damaged, and its lock is
        // released.
        Assert.Equal((true, true, false), (Medkit.RuntimeData.IsAvailable, Medkit.IsDamaged(), Medkit.RuntimeData.Lock));
        Assert.Equal(1, Counted("UsedMedkit"));
    }

    /// <summary>
    /// Dad gets water, so his count goes from 2 to 0, while mom's goes from 0 to 1 and the son's
    /// from 5 to 6. The tutorial changes none of this; it just keeps the 0.25 out of the variable
    /// for water consumed.
    /// </summary>
    [Theory]
    [InlineData(false, 0.25f)]
    [InlineData(true, 0f)]
    public void The_clock_counts_days_without_a_ration(bool tutorial, float counted)
    {
        using var game = Evenings.Begin("dad mom son");
        Assets.Get<GlobalBoolVariable>("flags/var_tutorial").SetValue(tutorial);
        string[] crew = ["dad", "mom", "son"];
        foreach (var (member, days) in crew.Zip([2, 0, 5])) Rations.TimeRationing.SetLastRationingTime(Water, Shelter.Member(member), days);
        Water.Add(1);
        Rations.CharacterRationed(0, Water);

        Evenings.End();

        Assert.Equal([0, 1, 6], crew.Select(member => Rations.TimeRationing.GetLastRationingTime(Water, Shelter.Member(member))));
        Assert.Equal(counted, Assets.Get<GlobalFloatVariable>("flags/var_water_eaten").Value);
    }

    [Fact]
    public void A_failing_exit_event_costs_nobody_else_theirs()
    {
        const string Exit = "{ \"_status\": \"crew/status_sick\", \"_onStatusExitEvent\": \"EVENT\" }";
        using var game = TestEvents("dad mom", Exit);
        foreach (string member in new[] { "dad", "mom" })
        {
            Shelter.Member(member).RuntimeData.AddStatus(Shelter.Status("sick"));
            // The exit event depends on a status that was there before and is now gone, so the
            // sickness is marked as previous before it is removed.
            Shelter.Member(member).MarkCurrentStatusesAsPrevious();
            Shelter.Member(member).RuntimeData.RemoveStatus(Shelter.Status("sick"));
        }

        Evenings.End();

        game.ExpectError("\"SystemEvents\" 10");
        Assert.Contains(game.Log, entry => entry.Text == "mom is well");
        // A second evening shows that the failure has not left the days stuck.
        Evenings.End();
    }

    /// <summary>Father's exit event breaks, mother's speaks.</summary>
    static TestGame TestEvents(string crew, string exit)
    {
        string text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "assets", "crew.json"));
        const string Sick = "{ \"_status\": \"crew/status_sick\"";
        // The first two entries for the sick status in the crew's file are taken as father's and
        // mother's, in that order.
        int dad = text.IndexOf(Sick, StringComparison.Ordinal), mom = text.IndexOf(Sick, dad + 1, StringComparison.Ordinal);
        string Changed(int at, string name, string file) =>
            file[..at] + exit.Replace("EVENT", name) + file[(file.IndexOf('}', at) + 1)..];
        // Mother's entry is changed first. It stands later in the text, so father's index still
        // fits afterwards, though the new entry has another length.
        text = Changed(dad, "broken", Changed(mom, "well", text));
        string Graph(string name, string rest) => $$"""
            { "type": "SystemStatusEvent", "_guid": "{{name}}", "_saveEvent": "channels/run", "_characterParameters": [{ "Name": "StatusCharacter" }], "nodes": [
                { "id": "status", "type": "OnStatusNode", "to": { "Normal": "step", "On Expedition": "end" } }, {{rest}} ] }
            """;
        // GraphCheck is off because one of the two graphs is meant to break while it runs.
        var game = TestGame.Open(files:
        [
            ("assets/crew.json", text), ("graphs/broken.json", Graph("broken", """{ "id": "step", "type": "ForeachNode", "to": { "Loop": "end", "End Loop": "end" } }""")),
            ("graphs/well.json", Graph("well", """{ "id": "step", "type": "DebugLogNode", "_textInput": "mom is well", "to": "end" }""")),
            ("scenes/Evenings.json", Evenings.Scene),
        ], prepare: _ => GraphCheck.IsOff = true);
        Evenings.Enter(game, crew);
        return game;
    }
}
