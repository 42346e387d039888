using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>
/// Stands on every way that leads on in the game's graphs and remembers which were taken. An answer that nobody can give is none, and
/// answers with the same consequence count as one.
/// </summary>
sealed class TakenWays
{
    readonly List<(string Name, Milestone Stone, Node From, Node To)> _ways = [];

    public TakenWays()
    {
        foreach (var canvas in Assets.All<NodeCanvas>())
            foreach (var node in canvas.nodes)
                foreach (var output in node.Outputs)
                {
                    if (!output.IsFlow || !output.isConnected || IsNeverOffered(canvas, output)) continue;
                    var to = output.connections[0].body;
                    _ways.Add(($"{canvas.AssetPath}: {node.Id}, \"{output.Name}\"", Milestone.On(output), node, to));
                }
    }

    /// <summary>The way of an item that the answering node is not told, or of an action that no question of the graph has.</summary>
    static bool IsNeverOffered(NodeCanvas canvas, NodeOutput output) => output.Name.Split(' ') switch
    {
        ["Item", var number] => Lacks(output.body, output.Name, "_item" + number),
        ["Choice", var number] when output.body is GetSpriteResultNode =>
            canvas.nodes.OfType<DisplayChooseSpriteNode>().All(question => Lacks(question, output.Name, "_choice" + number)),
        _ => false,
    };

    /// <summary>The option is neither written nor led to the node.</summary>
    static bool Lacks(Node node, string input, string field) =>
        node.Inputs.Find(one => one.Name == input) is { isConnected: false }
            && DataFields.Of(node.GetType()).List.Any(one => one.Name == field && one.Get(node) is null);

    public IEnumerable<string> Left =>
        _ways.Where(way => !_ways.Exists(other => other.Stone.Passed && other.From == way.From && other.To == way.To))
            .Select(way => way.Name);

    public string NotTaken()
    {
        string[] left = [.. Left.Where(way => Plan.IsChosen(way[..way.IndexOf(':')]))];
        return left.Length == 0 ? "The plans take every way." : $"Ways that no plan takes:\n  {string.Join("\n  ", left)}";
    }
}

/// <summary>Passes the flow on, and knows that it came by.</summary>
[Node("Test_Milestone", "Milestone")]
public class Milestone : TolvaneNode
{
    public bool Passed { get; private set; }

    public event Action? Passing;

    public static Milestone On(NodeOutput output)
    {
        var stone = new Milestone();
        stone.LayKnobs();
        stone.Outputs[0].Connect(output.connections[0]);
        output.connections[0] = stone.Inputs[0];
        return stone;
    }

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Passed = true;
        Passing?.Invoke();
        Continue(0);
    }
}
