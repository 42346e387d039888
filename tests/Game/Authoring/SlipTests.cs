/*
 * Changes single places in the authored content and compares what the content check then says,
 * down to file and line. Further tests start runs or graphs from such content, or from a saved
 * run, and look at the state that comes of it. Shelter.Changed supplies the altered files,
 * FaultyContent.Told gives the complaints as one text, and SurvivalRun and GraphGame play what has
 * been changed. Runs and graphs are held by using, so that each is closed before the next test
 * begins.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Authoring;

/// <summary>What a writer forgets, or copies without changing it, is told where it stands. What is right is not refused.</summary>
public class SlipTests
{
    /// <summary>
    /// The paths start below the content folder; the expected message puts "content/" before them.
    /// </summary>
    const string Challenges = "assets/challenges.json", Run = "assets/run.json", Setups = "assets/house/setups.json";

    /// <summary>One slip in the content, some words of the line at which it is told, and the sentence.</summary>
    [Theory]
    // What a record needs, and numbers without which nothing comes of it.
    [InlineData("assets/items.json", "\"_need\": \"crew/need_hunger\", ", "", "[{ \"_value\": 0.375", "Influence needs \"_need\".")]
    [InlineData("assets/items.json", "\"crew/need_hunger\", \"_value\": 0.375", "\"crew/need_hunger\"", "need_hunger", "Influence needs \"_value\".")]
    [InlineData("assets/events/family.json", "evt_rota\", \"_probability\": 1", "evt_rota\"", "evt_rota",
        "SurvivalEventDeckArrayElement needs \"_probability\".")]
    [InlineData("assets/events/family.json", "evt_rota\", \"_probability\": 1", "evt_rota\", \"_probability\": 0", "", "")]
    [InlineData("assets/crew.json", "\"_status\": \"crew/status_soulmate\", ", "", "{ \"_onStatusEnterEvent\": \"events/statuses/sts_soulmate",
        "CharacterStatusBehaviour needs \"_status\".")]
    [InlineData(Run, "\"Goal\": \"drill/goal_drill\", ", "", "medal_tin", "MedalReward needs \"Goal\".")]
    [InlineData(Run, ", \"Medal\": \"medals/medal_tin\"", "", "goal_drill", "MedalReward needs \"Medal\".")]
    [InlineData(Run, "\"ConsumableRemedium\": \"items/item_water\", ", "", "{ \"Characters\"",
        "TimeRationingStruct needs \"ConsumableRemedium\".")]
    [InlineData(Run, ", \"_missingOnExpeditionStatus\": \"crew/status_missing\"", "", "\"system_expedition\", \"_saveEvent\"",
        "ExpeditionStaticData needs \"_missingOnExpeditionStatus\".", 1)]
    [InlineData(Run, "\"_awayOnExpeditionStatus\": \"crew/status_onexpedition\", ", "", "\"system_expedition\", \"_saveEvent\"",
        "ExpeditionStaticData needs \"_awayOnExpeditionStatus\".", 1)]
    [InlineData(Run, "{ \"Resource\": \"run/resource_mineral\" }", "{}", "resource_chemical\" }", "GameResource needs \"Resource\".")]
    // Who and what belongs to the game.
    [InlineData(Run, "\"crew/son\", \"crew/daughter\"]", "\"crew/son\"]", "\"family\":", "daughter is missing")]
    [InlineData(Run, "\"items/item_gong\", ", "", "\"Items\":", "item_gong is missing")]
    [InlineData("assets/ship/run.json", ", \"ship/crew/ship_weatherman\"", "", "\"ship_family\":", "ship_weatherman is missing")]
    [InlineData("assets/ship/run.json", ", \"ship/items/ship_coat\"", "", "\"Items\":", "ship_coat is missing")]
    // A challenge that was copied.
    [InlineData(Challenges, "\"_guid\": \"var_list_won\", \"_saveEvent\": \"channels/global\"", "\"_guid\": \"var_list_won\"",
        "\"challenges/var_list_won\"", "var_list_won is not saved with chl_list")]
    [InlineData(Challenges, "\"challenges/var_moving_won\"", "\"challenges/var_list_won\"", "reward_hat_flowerpot",
        "chl_moving has the \"_challengeCompleted\" of chl_list")]
    [InlineData(Challenges, "\"house/errands/moving\"", "\"house/errands/list\"", "chl_moving/prize", "chl_moving has the \"_gameSetup\" of chl_list", 1)]
    [InlineData(Challenges, "\"challenges/manages/ms_manages\"", "\"challenges/sale/ms_sale\"", "chl_manages/rule_1",
        "chl_manages has the \"_mission\" of chl_sale", 1)]
    // A run in the house that could not begin, or would be over at once.
    [InlineData(Setups, "\"PlayerTemplate\": \"house/players/dad\", ", "", "\"TamselaTemplate\"", "Osbert may run")]
    [InlineData(Setups, ", \"TamselaTemplate\": \"house/players/mom\"", "", "\"PlayerTemplate\"", "Livia may run")]
    [InlineData(Setups, ", \"ScavengeTime\": 45", "", "\"Hard\":", "SDifficultyData needs \"ScavengeTime\".")]
    // Graphs.
    [InlineData("assets/challenges/manages.json", "\"challenges/manages/damaged_rope\"", "\"functions/journal/outlook\"",
        "functions/journal/outlook", "functions/journal/outlook gives no yes or no.")]
    [InlineData("graphs/ship/workshop/ship_work_apart.json", "RemoveItemVisualNode", "DecraftItemNode", "\"DecraftItemNode\"",
        "Aboard only the workshop takes things apart")]
    public void A_slip_is_told_at_its_line(string file, string old, string wrong, string at, string said, int linesBelow = 0)
    {
        // One replacement must give exactly one changed file. Its text is both what is checked and
        // what the line is counted in, so a replacement that adds or removes line breaks does not
        // shift the expected number.
        string text = Assert.Single(Shelter.Changed((file, old, wrong))).Text, told = FaultyContent.Told([(file, text)]);
        // An empty sentence marks a case that has to be accepted. A probability of 0 for evt_rota
        // is such a case: written out it is allowed, while leaving it away is refused.
        if (said.Length == 0)
        {
            // The whole output must be empty, so a complaint about anything else fails the case as
            // well.
            Assert.Equal("", told);
            return;
        }
        int line = text[..text.IndexOf(at, StringComparison.Ordinal)].Count(letter => letter == '\n') + 1 + linesBelow;
        // File, line and sentence are looked for as one piece, so the right sentence at a wrong
        // line does not pass.
        FaultyContent.Contains($"content/{file}:{line}: {said}", told);
    }

    /// <summary>While content is checked there is no scene that the function could ask.</summary>
    [Fact]
    public void Whether_an_action_can_be_taken_may_depend_on_who_is_at_home() =>
        Assert.Equal("", FaultyContent.Told([
            .. Shelter.Changed(("assets/actions.json", "\"_sprite\": \"survival/act_listen\"",
                "\"_canSelect\": \"functions/in_company\", \"_notSelectableTerm\": \"act_both/cannot\", \"_sprite\": \"survival/act_listen\"")),
            ("graphs/functions/in_company.json", """
                // Whether there is somebody to listen with.
                { "type": "NodeFunction", "_guid": "fn_in_company", "_functionName": "In company",
                  "_outputs": [{ "_connectionName": "Company", "_connectionTypeId": "Bool" }],
                  "nodes": [
                    { "id": "start", "type": "StartNode", "to": "answer" },
                    { "id": "crew", "type": "GetCrewCountAdditionalFiltersNode", "to": { "Crew Count": "company.A" } },
                    { "id": "company", "type": "GreaterNode", "_secondValueInt": 1, "to": "answer" },
                    { "id": "answer", "type": "SetOutputValueNode", "_outputDefinition": { "_connectionName": "Company" }, "to": "end" } ] }
                """)]));

    /// <summary>
    /// No day is ended in this test, so the status can only come from the values with which the
    /// family starts.
    /// </summary>
    [Fact]
    public void A_family_that_begins_thirsty_is_thirsty_on_the_first_day()
    {
        // The thirst need drops from 0.625 to 0.25 in the authored crew, before the run is made
        // from it.
        using var run = SurvivalRun.New("item_water 4", files: Shelter.Changed(("assets/crew.json",
            "\"_need\": \"crew/need_thirst\", \"_value\": 0.625", "\"_need\": \"crew/need_thirst\", \"_value\": 0.25")));
        run.Expect("dad status_thirsty, daughter status_thirsty");
        // The report and the action page are joined, because it does not matter here on which of
        // the two the event appears.
        Assert.Contains("sts_thirsty", run.Report + run.Action, StringComparison.Ordinal);
    }

    /// <summary>
    /// The run goes on from the saved text alone. A durability cut down to the authored one while
    /// loading would show as a smaller number than 5.
    /// </summary>
    [Fact]
    public void What_an_event_has_made_more_durable_than_authored_is_there_when_the_run_goes_on()
    {
        string saved;
        // The block closes the first run before the second is opened, so only the text in "saved"
        // passes from one to the other.
        using (var run = SurvivalRun.New("item_water 4, item_rope 1"))
        {
            // Set directly on the runtime data, in place of an event that would do it.
            Shelter.Item<Item>("rope").RuntimeData.Durability = 5;
            // The day is ended first and the save read afterwards, so that it holds the changed
            // durability.
            run.EndDay();
            saved = run.Saved;
        }
        using var later = SurvivalRun.Continue(saved);
        // The item is looked up anew, since the one from the first run belongs to a game that is
        // closed.
        Assert.Equal(5, Shelter.Item<Item>("rope").RuntimeData.Durability);
    }

    /// <summary>The condition "cnd_at_hand" goes by what the question would offer, wherever that comes from.</summary>
    [Fact]
    public void A_question_waits_for_what_it_would_offer()
    {
        // The two questions get their options in different ways: the rope comes over a connection
        // from another node, the son is written in the node itself.
        using var graph = GraphGame.AtHome("""
            { "id": "rope", "type": "GetItemNode", "_item": "items/item_rope", "to": "with?.Item 1" },
            { "id": "with?", "type": "QmDisplayChooseItemNode" },
            { "id": "who?", "type": "DisplayChooseCharacterNodeV2", "_character1": "crew/son" }
            """);
        // Finds the question by its id in the graph "test" and lets it work out its options again
        // on each call, so the answer follows the present state of the house. Single throws when
        // no question or more than one has that id.
        bool CanBeAnswered(string question) =>
            GraphGame.Get<SurvivalEvent>("test").nodes.OfType<PlayerDecisionNode>().Single(node => node.Id == question).RefreshOptions();

        // The rope is not at home yet, so the first question has nothing to offer; the son is well
        // and can be chosen.
        Assert.Equal((false, true), (CanBeAnswered("with?"), CanBeAnswered("who?")));
        Shelter.Item<Item>("rope").Add();
        // With a fever the son can no longer be chosen, and he is the only one whom the second
        // question names.
        GraphGame.Get<Character>("crew/son").RuntimeData.AddStatus(GraphGame.Get<CharacterStatus>("crew/status_fever"));
        // Both answers have turned round, which shows that neither was kept from the first call.
        Assert.Equal((true, false), (CanBeAnswered("with?"), CanBeAnswered("who?")));
    }
}
