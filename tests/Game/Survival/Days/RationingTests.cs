/*
 * Checks how rations are planned during the day and used up in the evening. Planning reserves:
 * food and water count as PlannedConsumption and a remedy is locked, while the amount itself falls
 * only in EndDay, which also clears the plans. Members are addressed by their index in the crew,
 * with dad at 0 and mom at 1. The last test covers the events told when a status is lost, using
 * CureNode and the graphs built by Exit.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class RationingTests
{
    static MurrelRationingManager Rations => MurrelRationingManager.Instance!;
    static ConsumableRemedium Water => Shelter.Item<ConsumableRemedium>("water");
    static MurrelRemedium Medkit => Shelter.Item<MurrelRemedium>("medkit");
    static int Counted(string name) => StatsManager.Instance!.GetGlobalData(name);

    [Fact]
    public void A_ration_satisfies_before_the_day_wears_on()
    {
        // The changed assets make the order visible. Dad's 0.9 plus 0.3 stops at 1, and the daily
        // loss of 0.2 leaves 0.8; with the loss first he would end at 1.
        using var run = SurvivalRun.New("crew dad mom, item_water 3", files: Shelter.Changed(
            ("assets/crew.json", "\"_dailyValueChange\": -0.125", "\"_dailyValueChange\": -0.2"),
            ("assets/items.json", "0.25, \"_influencesLevel\": [{ \"_influences\": [{ \"_need\": \"crew/need_thirst\", \"_value\": 0.375",
                "0.5, \"_influencesLevel\": [{ \"_influences\": [{ \"_need\": \"crew/need_thirst\", \"_value\": 0.3")));
        Shelter.Member("dad").RuntimeData.SetNeedValue("need_thirst", 0.9f);
        run.Ration("item_water", "dad", "mom");
        // Two rations of 0.5 are planned, but the 3 waters stay untouched until the evening makes
        // them 2.
        Assert.Equal(1, Water.RuntimeData.PlannedConsumption);
        run.EndDay();

        Assert.Equal(0.8f, Shelter.Member("dad").RuntimeData.GetNeedById("need_thirst")!.Value);
        Assert.Equal((2f, 0f), (Water.RuntimeData.Amount, Water.RuntimeData.PlannedConsumption));
        Assert.Equal(["dad", "mom"], StatsManager.Instance!.RationingStatsEntries.Select(entry => entry.CharacterId));
        Assert.Equal(2, Counted("EatenSoupRations"));
        Assert.Empty(Rations.RationingData.Rations);
    }

    [Fact]
    public void Everybody_gets_some_as_long_as_there_is_some()
    {
        using var run = SurvivalRun.New("item_water 0.5, mom status_onexpedition");
        Assert.False(Rations.IsThereEnoughRations(Water));

        Rations.RationAllCharacters(Water);

        // Half a water is two rations for three people at home. They are served in crew order,
        // past mom at index 1, so the daughter at index 3 goes without.
        Assert.Equal([0, 2], Rations.RationingData.Rations.Select(ration => ration.CharacterIndex));
        Assert.False(Rations.AreAllEligibleCharactersRationed(Water));
        Rations.UnrationAllCharacters(Water);
        Assert.Equal(0f, Water.RuntimeData.PlannedConsumption);
    }

    [Fact]
    public void A_remedy_is_reserved_while_it_is_planned_and_damaged_when_it_has_helped()
    {
        using var run = SurvivalRun.New("item_medkit 1, mom status_sick");
        Assert.True(Rations.IsStatusNeededToRationItemToCharacter(Medkit, 1));

        run.Ration("item_medkit", "mom");
        Assert.Equal((true, false), (Medkit.RuntimeData.Lock, Rations.IsItemAvailableForRationing(Medkit)));
        // Rationing the same remedy to the same member again takes the plan back and releases the
        // lock.
        Rations.CharacterRationed(1, Medkit);
        Assert.Equal((false, 0), (Medkit.RuntimeData.Lock, Rations.RationingData.Rations.Count));
        run.Ration("item_medkit", "mom");
        run.EndDay();

        run.Expect("item_medkit damaged, mom not status_sick");
        Assert.False(Medkit.RuntimeData.Lock);
        Assert.Equal(1, Counted("UsedMedkit"));
    }

    [Theory]
    [InlineData(false, "0.25")]
    [InlineData(true, "0")]
    public void The_clock_counts_days_without_a_ration(bool tutorial, string counted)
    {
        using var run = SurvivalRun.New($"crew dad mom son, item_water 1, var_tutorial {(tutorial ? "true" : "false")}");
        string[] crew = ["dad", "mom", "son"];
        foreach (var (member, days) in crew.Zip([2, 0, 5])) Rations.TimeRationing.SetLastRationingTime(Water, Shelter.Member(member), days);
        run.Ration("item_water", "dad");
        run.EndDay();

        // A ration sets the count to 0 and an evening without one adds 1, so 2, 0 and 5 become 0,
        // 1 and 6.
        Assert.Equal([0, 1, 6], crew.Select(member => Rations.TimeRationing.GetLastRationingTime(Water, Shelter.Member(member))));
        run.Expect("var_water_eaten " + counted);
    }

    /// <summary>Cures more than the sickness, but not everybody.</summary>
    [Node("CureNode", "Cure")]
    public sealed class CureNode : FlowNode
    {
        protected override void Create()
        {
            CreateMutliInput("In", "Flow");
            CreateOutput("Out", "Flow");
        }

        protected override void Execute()
        {
            // The name has to match the character parameter that Exit declares in the graph.
            var member = ((TolvaneEvent)ParentEvent!).GetCharacterParameterByName("StatusCharacter")!;
            // Makes dad's event fail halfway, so the test can see whether the events after it are
            // still told.
            if (member.ID == "dad") throw new InvalidOperationException("Dad wants no cure.");
            member.RuntimeData.RemoveStatus(Shelter.Status("glowing"));
            // As a graph that asks for the changes does: this fills the list anew that the evening is going through.
            member.RuntimeData.GetStatusesLost();
            Continue(0);
        }
    }

    [Fact]
    public void An_exit_event_that_fails_or_changes_the_member_keeps_no_other_from_being_told()
    {
        using var run = SurvivalRun.New("item_water 9", files:
        [
            Exit("cured", """
                { "id": "step", "type": "CureNode", "to": "told" }, { "id": "told", "type": "DebugLogNode", "_textInput": "cured",
                  "to": "end" }
                """),
            Exit("mended", """{ "id": "step", "type": "DebugLogNode", "_textInput": "mended", "to": "end" }"""),
            .. Shelter.Changed(
                ("assets/crew.json", "events/statuses/sts_sick_over", "events/cured"),
                ("assets/crew.json", "events/statuses/sts_injured_over", "events/mended")),
        ]);
        run.Given("dad status_sick, dad status_injured, mom status_sick, mom status_injured, mom status_glowing");
        run.EndDay();
        // The statuses were held over one evening first, so that this one finds them lost. Mom's
        // glowing stays until CureNode removes it in the middle of the evening.
        run.Given("dad not status_sick, dad not status_injured, mom not status_sick, mom not status_injured");
        run.EndDay();

        Assert.StartsWith("End of day, \"SystemEvents\" 10, MurrelRationingManager: ", run.Game.ExpectError("Dad wants no cure.").Text);
        // Dad's cure fails, so he has only "mended", and mom has both. The next evening must
        // neither try again nor repeat them.
        Assert.Equal(["mended", "cured", "mended"], Told());
        run.EndDay();
        Assert.Equal(["mended", "cured", "mended"], Told());

        string[] Told() => [.. run.Game.Log.Select(entry => entry.Text).Where(text => text is "cured" or "mended")];
    }

    /// <summary>
    /// With two dollar signs only doubled braces insert values, and single ones stay JSON. The
    /// steps passed in must include a node with the id "step", where the graph begins for a member
    /// at home.
    /// </summary>
    static (string, string) Exit(string name, string steps) => ($"graphs/events/{name}.json", $$"""
        { "type": "SystemStatusEvent", "_guid": "{{name}}", "_saveEvent": "channels/run",
          "_characterParameters": [{ "Name": "StatusCharacter" }], "nodes": [
            { "id": "status", "type": "OnStatusNode", "to": { "Normal": "step", "On Expedition": "end" } }, {{steps}} ] }
        """);
}
