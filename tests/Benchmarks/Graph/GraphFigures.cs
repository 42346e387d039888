/*
 * Evaluates one logic in two forms: a graph read from JSON, and a tree of Value objects. A
 * subclass supplies both, as the text of its nodes and as a tree, and Prepare refuses to go on
 * unless they give equal results and the graph allocates nothing. The rounds then pull the last
 * node of the graph against calling Get on the root of the tree. GraphCondition tests logic and
 * comparisons, the other two arithmetic.
 */
using System.Text;
using Threnwick;

namespace MurrelKovrel.Benchmarks;

/// <summary>Pulls a value through a graph of 30 nodes, all of them reached, against the same logic as a tree of small classes.</summary>
abstract class GraphFigure<T>(string name) : Figure(name, 15)
{
    TolvaneNode _node = null!;
    NodeCanvas _canvas = null!;
    Value<T> _tree = null!;
    T _result = default!;

    /// <summary>
    /// Must describe 30 nodes, each followed by a comma, since the report node is written right
    /// behind them. Just one of them may leave its value output unconnected.
    /// </summary>
    protected abstract string Nodes { get; }
    protected abstract Value<T> Tree { get; }

    protected override void Prepare()
    {
        Opened = TestGame.Open(files:
        [
            ("assets/bench.json", """
                { "three": { "type": "GlobalIntVariable", "_guid": "three", "Value": 3 }, "half": { "type": "GlobalFloatVariable",
                  "_guid": "half", "Value": 0.5 },
                  "no": { "type": "GlobalBoolVariable", "_guid": "no" } }
                """),
            ("graphs/bench.json", $"{{ \"type\": \"ReportEvent\", \"_guid\": \"bench\", \"nodes\": [ {Nodes} {{ \"id\": \"r\", \"type\": "
                + $"\"OnReportNode\", \"to\": \"end\" }} ] }}"),
        ]);
        _canvas = Assets.Get<NodeCanvas>("bench");
        // The end of the logic is the node whose first output carries a value and leads nowhere.
        // Flow outputs are passed over, or the report nodes could be taken for it.
        _node = (TolvaneNode)_canvas.nodes.Find(n => n.Outputs.Count > 0 && !n.Outputs[0].IsFlow && !n.Outputs[0].isConnected)!;
        _tree = Tree;
        // 30 nodes of the logic, the report node and the end that it leads to make 32. Another
        // count means that the text was not read as meant.
        if (_canvas.nodes.Count != 32 || !Equals(Pull(), _tree.Get()))
            throw new InvalidOperationException($"Both sides must do the same: {Pull()}, {_tree.Get()}.");

        // The pulls above have already done whatever happens only once, so from here on a single
        // allocated byte counts and raises.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) Pull();
        if (GC.GetAllocatedBytesForCurrentThread() - before is > 0 and var bytes)
            throw new InvalidOperationException($"An evaluation allocates {bytes / 1000} bytes.");
    }

    // Kept, or the compiler would leave out what nobody wants to know.
    protected override void Measured() => _result = Pull();
    protected override void Baseline() => _result = _tree.Get();

    /// <summary>
    /// Asks for output 0, the one by which Prepare chose the node.
    /// </summary>
    T Pull() => _node.GetValueWithErrorHandling<T>(0, _canvas);

    protected static string Node(string id, string type, string rest) => $"{{ \"id\": \"{id}\", \"type\": \"{type}\", {rest} }},\n";

    /// <summary>Fifteen variables, added up two by two, and the sum turned round: 30 nodes.</summary>
    protected static string Sum(string variable, string kind)
    {
        var nodes = new StringBuilder();
        // Numbered like a heap: sum i feeds sum i / 2, and sum1 feeds the sign change. Variables
        // 15 to 29 go on with the same rule, so v15 feeds sum7 and v29 feeds sum14. Fifteen times
        // 3 gives 45, turned round -45.
        for (int i = 1; i <= 14; i++)
            nodes.Append(Node($"sum{i}", "AddNode", $"\"_type\": \"{kind}\", \"to\": \"{(i == 1 ? "turned" : $"sum{i / 2}")}\""));
        for (int i = 15; i <= 29; i++)
            nodes.Append(Node($"v{i}", "GetVariableNode", $"\"_variable\": \"bench/{variable}\", \"to\": \"sum{i / 2}\""));
        return nodes.Append(Node("turned", "ChangeSignNode", $"\"_type\": \"{kind}\"")).ToString();
    }
}

sealed class GraphCondition() : GraphFigure<bool>("condition of 30 nodes, to a tree of small classes")
{
    /// <summary>Four times: the variable is no, or it lies between two bounds. In the end all of it is turned round.</summary>
    protected override string Nodes
    {
        get
        {
            var nodes = new StringBuilder();
            for (int i = 0; i < 4; i++)
                nodes.Append(Node($"no{i}", "GetVariableNode", $"\"_variable\": \"bench/no\", \"to\": \"or{i}\""))
                    .Append(Node($"a{i}", "GetVariableNode", $"\"_variable\": \"bench/three\", \"to\": \"more{i}.A\""))
                    .Append(Node($"b{i}", "GetVariableNode", $"\"_variable\": \"bench/three\", \"to\": \"less{i}.A\""))
                    .Append(Node($"more{i}", "GreaterNode", $"\"_secondValueInt\": 2, \"to\": \"and{i}\""))
                    .Append(Node($"less{i}", "SmallerNode", $"\"_secondValueInt\": 4, \"to\": \"and{i}\""))
                    .Append(Node($"and{i}", "AndNode", $"\"to\": \"or{i}\""))
                    .Append(Node($"or{i}", "OrNode", "\"to\": \"all\""));
            return nodes.Append(Node("all", "AndNode", "\"to\": \"not\"")).Append(Node("not", "NegateNode", "\"_value\": false"))
                .ToString();
        }
    }

    protected override Value<bool> Tree
    {
        get
        {
            // The same values as in the JSON, where "no" has none and is false by default. One
            // holder serves all reads of a variable, as one asset does in the graph.
            var three = new Holder<int> { Value = 3 };
            var no = new Holder<bool>();
            return new Not(new All([.. Enumerable.Range(0, 4).Select(_ =>
                new Any([new Read<bool>(no), new All([new More(new Read<int>(three), 2), new Less(new Read<int>(three), 4)])]))]));
        }
    }
}

sealed class GraphWholeNumber() : GraphFigure<int>("whole number out of 30 nodes, to a tree of small classes")
{
    protected override string Nodes => Sum("three", "INT");
    /// <summary>
    /// All fifteen leaves read the one holder made here, so the result is -45 as in the graph.
    /// </summary>
    protected override Value<int> Tree => new Turned<int>(Plus<int>.Of(1, new() { Value = 3 }));
}

sealed class GraphFloat() : GraphFigure<float>("float out of 30 nodes, to a tree of small classes")
{
    protected override string Nodes => Sum("half", "FLOAT");
    protected override Value<float> Tree => new Turned<float>(Plus<float>.Of(1, new() { Value = 0.5f }));
}
