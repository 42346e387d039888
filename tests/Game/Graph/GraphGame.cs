using Ostrel.Core;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>
/// A game with small graphs laid over its content, and the managers that nodes talk to. Graphs are not checked unless a test asks,
/// so they may hold single nodes and mistakes.
/// <code>
/// using var graph = GraphGame.Nodes("""{ "id": "seven", "type": "IntNode", "_value": 7 }""");
/// Assert.Equal(7, graph.Pull&lt;int&gt;("seven"));
/// </code>
/// </summary>
sealed class GraphGame : IDisposable
{
    const string Managers = $$"""
        { "objects": [ { "name": "Managers", "components": [
            { "type": "KovrelStatsManager", "_globalStats": "records/stats" },
            {{Stage.Journal}}, { "type": "ExpeditionManager", "_expeditionData": "run/system_expedition",
              "_endOfDayListenerList": "run/end_of_day" },
            { "type": "ScheduleWithoutDays", "_scheduler": "run/schedule" } ] } ] }
        """;

    readonly TestGame _game;

    GraphGame(TestGame game) => _game = game;

    /// <summary>Files below <c>content</c>, such as <c>graphs/events/storm.json</c>.</summary>
    public static GraphGame Open(bool check, params (string File, string Text)[] files) => new(TestGame.Open("Managers",
        files: [("scenes/Managers.json", Managers), .. files],
        prepare: _ => GraphCheck.IsOff = !check));

    /// <summary>
    /// A single graph, <c>test</c>, with these nodes. It is a survival event unless <paramref name="canvas"/> says otherwise.
    /// </summary>
    public static GraphGame Nodes(string nodes,
        string canvas = "\"type\": \"SurvivalEvent\", \"_guid\": \"test\", \"_saveEvent\": \"channels/run\"",
        params (string File, string Text)[] files) =>
        Open(false, [("graphs/test.json", $"{{ {canvas}, \"nodes\": [ {nodes} ] }}"), .. files]);

    /// <summary>The same in a run that has just begun, with the whole family at home and all managers.</summary>
    public static GraphGame AtHome(string nodes,
        string canvas = "\"type\": \"SurvivalEvent\", \"_guid\": \"test\", \"_saveEvent\": \"channels/run\"",
        params (string File, string Text)[] files)
    {
        var game = TestGame.Open(files: [Stage.Scene, ("graphs/test.json", $"{{ {canvas}, \"nodes\": [ {nodes} ] }}"), .. files],
            prepare: _ => GraphCheck.IsOff = true);
        Stage.Begin(game);
        return new(game);
    }

    public static T Get<T>(string path) where T : EngineObject => Assets.Get<T>(path);

    public static SaveEvent RunChannel => Get<SaveEvent>("channels/run");
    public static MurrelEventManager Presenter => (MurrelEventManager)EventManager.Instance!;

    /// <summary>The member who is on the way.</summary>
    public static Character? Traveller
    {
        set => Get<ExpeditionData>("run/system_expedition").RuntimeData.OngoingExpeditionData.ExpeditionCharacter = value;
    }

    /// <summary>Puts a fresh row of cards before the player.</summary>
    public static ChoiceCardsController NewRow()
    {
        MurrelEventManager.SetCurrentChoiceCardsController(Copy(Get<ChoiceCardsController>("journal/cards")));
        return Presenter.ChoiceCards!;
    }

    public TestGame Game => _game;

    public NodeCanvas Canvas { get; set; } = null!;

    NodeCanvas Graph => Canvas == null ? Get<NodeCanvas>("test") : Canvas;

    public TolvaneNode Node(string id) => (TolvaneNode)Graph.nodes.Single(n => n.Id == id);

    /// <summary>Runs from a node on.</summary>
    public void Run(string id) => Node(id).ExecuteWithErrorHandling(Graph);

    /// <summary>Pulls a value: the only one of the node, or the one with that name.</summary>
    public T Pull<T>(string id, string? output = null)
    {
        var node = Node(id);
        int number = node.Outputs.FindIndex(o => output is null ? !o.IsFlow : o.Name == output);
        return node.GetValueWithErrorHandling<T>(number, Graph);
    }

    /// <summary>What a field of a node holds now.</summary>
    public object? Field(string id, string name) => DataFields.Of(Node(id).GetType()).Named(name)!.Get(Node(id));

    /// <summary>Hears the game from now on.</summary>
    public Recording Listen() => _game.Listen();

    /// <summary>Lets the game go on.</summary>
    public void Pass(float seconds) => _game.Run(seconds);

    /// <summary>The game logs this error, and it is right.</summary>
    public void ExpectError(string words) => _game.ExpectError(words);

    /// <summary>The lines logged by <c>DebugLogNode</c> and others.</summary>
    public IEnumerable<string> Log => _game.Log.Select(entry => entry.Text);

    public void Dispose() => _game.Dispose();
}
