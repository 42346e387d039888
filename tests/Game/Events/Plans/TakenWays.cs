/*
 * Finds out which connected flow outputs in the loaded canvases were followed. The constructor
 * puts a Milestone into each of them, the stone marks itself when the flow comes through, and
 * NotTaken lists the unmarked ones. Create it after the canvases are loaded and before they run,
 * since earlier passes leave no mark.
 */
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>Stands on every way that leads on in the game's graphs and remembers which were taken.</summary>
sealed class TakenWays
{
    readonly List<(string Name, Milestone Stone)> _ways = [];

    public TakenWays()
    {
        foreach (var canvas in Assets.All<NodeCanvas>())
            foreach (var node in canvas.nodes)
                foreach (var output in node.Outputs)
                    if (output.IsFlow && output.isConnected) _ways.Add(($"{canvas.ObjectName}: {node.Id}, \"{output.Name}\"", Milestone.On(output)));
    }

    public string NotTaken()
    {
        string[] left = [.. _ways.Where(w => !w.Stone.Passed).Select(w => "  " + w.Name)];
        return left.Length == 0 ? "The plans take every way." : $"Ways that no plan takes:\n{string.Join('\n', left)}";
    }
}

/// <summary>Passes the flow on, and knows that it came by.</summary>
[Node("Test_Milestone", "Milestone")]
public class Milestone : TolvaneNode
{
    public bool Passed { get; private set; }

    public static Milestone On(NodeOutput output)
    {
        var stone = new Milestone();
        stone.LayKnobs();
        // The stone takes over the old target before the next line overwrites that connection; the
        // other way round the target would be lost.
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
        Continue(0);
    }
}
