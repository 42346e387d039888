/*
 * Sets up one large graph, vocabulary.json, in a run filled with enough data for its value nodes
 * to answer. The constructor opens the game, begins the run, fills it and executes the graph once,
 * so values that only exist after the flow has passed are there when asked for. Answers then lists
 * each node with each of its value outputs, leaving out the AnswerNode helpers that merely feed
 * others. The state lives in the game's assets and manager instances, so an object of this class
 * is of use only until it is disposed.
 */
using System.Runtime.CompilerServices;
using Ostrel.Core;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>
/// A graph with every node class that answers with a value, in a run in which each has something to say. Its flow has been run, and
/// all values are asked for on behalf of an event with a guest and a gift.
/// </summary>
sealed class Vocabulary : IDisposable
{
    /// <summary>
    /// Two helper graphs. The parameter names Guest and Gift must agree with those that Fill() sets
    /// on "visit". In "twice" the amount is wired to the sum two times, so an Amount of 3 gives a
    /// Total of 6.
    /// </summary>
    static readonly (string, string)[] Events =
    [
        ("graphs/visit.json", """
            { "type": "ReportEvent", "_guid": "visit", "_saveEvent": "channels/run", "_characterParameters": [{ "Name": "Guest" }],
              "_itemParameters": [{ "Name": "Gift" }],
              "nodes": [ { "id": "report", "type": "OnReportNode", "to": "end" } ] }
            """),
        ("graphs/twice.json", """
            { "type": "NodeFunction", "_guid": "twice", "_inputs": [{ "_connectionName": "Amount" }],
              "_outputs": [{ "_connectionName": "Total" }], "nodes": [
              { "id": "start", "type": "StartNode", "to": "total" },
              { "id": "amount", "type": "GetInputValueNode", "_inputDefinition": { "_connectionName": "Amount" }, "to": ["sum", "sum"] },
                { "id": "sum", "type": "AddNode", "to": "total" },
              { "id": "total", "type": "SetOutputValueNode", "_outputDefinition": { "_connectionName": "Total" }, "to": "end" } ] }
            """),
    ];

    readonly TestGame _game;

    public Vocabulary()
    {
        // The JSON files of this folder are laid over the content under new paths; Fill() finds
        // their assets by those paths, such as vocabulary/people.
        _game = TestGame.Open(files: [Stage.Scene, ("graphs/vocabulary.json", Text("vocabulary.json")),
            ("assets/vocabulary.json", Text("assets.json")), .. Events],
            prepare: _ => GraphCheck.IsOff = true);
        // Has to precede Fill(), which uses manager instances from the loaded scene and takes out
        // a crew member whom Begin would otherwise put back.
        Stage.Begin(_game);
        Fill();
        // The input must be set before the run, as the flow may read it. The event passed on below
        // is "visit", which Fill() has made the current one.
        Graph.SetInputValue("Amount", 3);
        Graph.Execute(EventManager.Instance!.RuntimeEvent);
    }

    public NodeFunction Graph => Assets.Get<NodeFunction>("vocabulary");

    /// <summary>Everything that can be asked for.</summary>
    public IEnumerable<(TolvaneNode Node, int Output)> Answers =>
        from node in Graph.nodes.Cast<TolvaneNode>()
        where node.Kind.AnswersValues && node is not AnswerNode
        from output in Enumerable.Range(0, node.Outputs.Count)
        where !node.Outputs[output].IsFlow
        select (node, output);

    /// <summary>
    /// Gives the nodes something to report. Mom is guest, traveller and picked member at once, and
    /// the rope is both gift and luggage, so a single character and item serve several questions.
    /// </summary>
    static void Fill()
    {
        var mom = Assets.Get<Character>("crew/mom");
        var rope = Assets.Get<IItem>("items/item_rope");
        rope.Add();
        Assets.Get<ConsumableRemedium>("items/item_food").RuntimeData.Amount = 2;
        // Takes the son out before the list below is copied, so the crew in the game is smaller
        // than the list of all characters, and vocabulary/people lacks him too.
        Assets.Get<CharacterList>("run/crew").RemoveCharFromList(Assets.Get<Character>("crew/son"));

        // Handed on as it is, so that what asks about a list does not also pay for a new one.
        Assets.Get<GlobalListVariable>("vocabulary/people").Value =
            new List<Character>(Assets.Get<CharacterList>("run/crew").CharactersInGame);

        // Parameters are found by name, and the event becomes the current one only after both are
        // filled.
        var visit = Assets.Get<ReportEvent>("visit");
        visit.SetCharacterParameterByName("Guest", mom);
        visit.SetItemParameterByName("Gift", rope);
        EventManager.Instance!.RuntimeEvent = visit;

        var trip = Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData.OngoingExpeditionData;
        (trip.ChosenDestination, trip.ExpeditionCharacter, trip.ExpeditionItems) = (Assets.Get<ExpeditionDestination>("vocabulary/place"),
            mom, [rope]);

        var stats = StatsManager.Instance!;
        // Each pass adds a new entry of each kind, so a count that asks for attr_str, status_sick
        // or dst_shop finds 3 from here.
        for (int i = 0; i < 3; i++)
        {
            stats.AddTestStatsEntry(new() { IsPassed = true, TestedAttributeId = "attr_str" });
            stats.AddCharacterStatusChangeStatsEntry(new() { ChangedStatusId = "status_sick" });
            stats.AddCraftingStatsEntry(new() { Action = EPlannedCraftingAction.CRAFT });
            stats.AddSystemUpgradeStatsEntry(new() { Action = EPlannedCraftingAction.UPGRADE });
            stats.AddExpeditionStatsEntry(new() { IsSuccessful = true, DestinationId = "dst_shop" });
        }

        // The keys are the ids of the AnswerNodes in vocabulary.json. A new AnswerNode there needs
        // an entry here, or the lookup below throws. The picture decision carries no result of its
        // own.
        var picked = new Dictionary<string, PlayerDecision>
        {
            ["pickedMember"] = new PlayerCharacterDecision { Result = mom },
            ["pickedAttribute"] = new PlayerAttributeDecision { Result = Assets.Get<CharacterAttribute>("crew/attr_str") },
            ["pickedPicture"] = new PlayerSpriteDecision(),
            ["pickedThing"] = new PlayerItemDecision { Result = Assets.Get<IItem>("items/item_food") },
            ["pickedStuff"] = new PlayerResourceDecision { ChoosenNumber = 3, Result = new(Assets.Get<Resource>("run/resource_power"), 1) },
        };
        // Runs before the constructor executes the graph, so nodes that take a decision from an
        // AnswerNode find it during the flow.
        foreach (var node in Assets.Get<NodeFunction>("vocabulary").nodes.OfType<AnswerNode>()) node.Answer = picked[node.Id];
    }

    /// <summary>
    /// Reads from the folder of this source file, whose path the compiler fills in, so the JSON
    /// need not be copied to the output but the sources must be present when the tests run.
    /// </summary>
    static string Text(string file, [CallerFilePath] string here = "") =>
        File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, file));

    public void Dispose() => _game.Dispose();
}
