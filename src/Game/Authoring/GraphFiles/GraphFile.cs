/*
 * Turns the written form of a graph into connected nodes on a canvas, in three steps that must
 * come in order: the constructor makes the nodes and registers their ids, Fill sets their fields,
 * and Connect lays knobs and draws the connections. Connections and Targets gather the links as
 * Connection records, then Join finds the input for each. Mistakes are reported at their written
 * place and reading goes on, so one pass can show several.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>One graph while it is read: makes its nodes, lays their knobs and joins them.</summary>
sealed class GraphFile
{
    const string End = "end";

    /// <summary>Knobs that a node grows at most while a name is looked for.</summary>
    const int Enough = 100;

    readonly NodeCanvas _canvas;
    readonly Written _root;
    /// <summary>
    /// Only the nodes written in the file. The end node that Find may add is not entered here, so
    /// the loop over this list is not disturbed while targets are looked up.
    /// </summary>
    readonly List<(Node Node, Written Written)> _nodes = [];
    readonly Dictionary<string, Node> _byId = new(StringComparer.Ordinal);

    /// <summary>Ids of nodes that could not be made. That has been told; what leads to them is no further mistake.</summary>
    readonly HashSet<string> _lost = [];

    public GraphFile(NodeCanvas canvas, Written root)
    {
        _canvas = canvas;
        _root = root;
        foreach (var written in root["nodes"]?.Items ?? [])
        {
            if (written.Make<Node>() is not { } node)
            {
                _lost.Add(written["id"]?.Text ?? "");
                continue;
            }
            Add(node, ReadId(written));
            node.Origin = $"content/{written.File.Path}:{written.Line} \"{node.Id}\"";
            node.Written = written;
            _nodes.Add((node, written));
        }
    }

    /// <summary>
    /// Has to run before Connect, because the knobs of many nodes follow from the fields set here.
    /// </summary>
    public void Fill()
    {
        _root.Fill(_canvas, "type", "nodes");
        foreach (var (node, written) in _nodes) written.Fill(node, "id", "type", "to");
    }

    public void Connect()
    {
        // The file may hold faults from earlier steps. The comparison at the end counts only those
        // added while connecting.
        int before = _root.File.Faults;
        // Every written node gets its knobs before a link is read, since a link may lead to a node
        // further down.
        foreach (var (node, _) in _nodes) node.LayKnobs();

        var open = new List<Connection>();
        foreach (var (node, written) in _nodes)
            if (written["to"] is { } to) open.AddRange(Connections(node, to));
        // Named places first: values without one take what is left.
        foreach (var connection in open.OrderBy(c => c.TakesAnyPlace)) Join(connection);

        // Runs over the canvas and not over _nodes, so that an end node added on the way is
        // included.
        foreach (var node in _canvas.nodes) node.Connected();
        _canvas.IsConnected = _lost.Count == 0 && _root.File.Faults == before;
    }

    string ReadId(Written written)
    {
        string id = written["id"]?.Text ?? "";
        if (id.Length == 0) written.Fault("This node needs an \"id\", by which others lead to it.");
        else if (id.Contains('.')) written["id"]!.Fault("An id has no dot: behind one stands the name of an input.");
        else if (_byId.ContainsKey(id)) written["id"]!.Fault($"There is already a node \"{id}\".");
        return id;
    }

    void Add(Node node, string id)
    {
        node.Id = id;
        node.ParentCanvas = _canvas;
        _canvas.nodes.Add(node);
        // The first node with an id keeps it. A later one with the same id stays on the canvas,
        // but no link can reach it.
        _byId.TryAdd(id, node);
    }

    IEnumerable<Connection> Connections(Node node, Written to)
    {
        if (to.Kind != WrittenKind.Map) return Targets(node, OnlyOutput(node, to), to);
        return to.Items.SelectMany(item => Targets(node, OutputNamed(node, item), item)).ToArray();
    }

    IEnumerable<Connection> Targets(Node node, NodeOutput? output, Written written)
    {
        if (output is null) yield break;
        IReadOnlyList<Written> targets = written.Kind == WrittenKind.List ? written.Items : [written];
        if (output.IsFlow && targets.Count > 1) written.Fault("A flow goes one way. Lead it to a single node.");
        foreach (var target in targets)
        {
            if (target.Kind != WrittenKind.Text)
            {
                target.Fault("Here stands the id of a node, with \".\" and an input behind it where that is needed.");
                continue;
            }
            // Cut at the first dot, which is why ReadId forbids dots in ids: "sum.Var 0" gives the
            // node "sum" and the label "Var 0", and "sum" alone gives a null label.
            int dot = target.Text.IndexOf('.');
            string id = dot < 0 ? target.Text : target.Text[..dot];
            if (Find(id) is { } found) yield return new(node, output, found, dot < 0 ? null : target.Text[(dot + 1)..], target);
            else if (!_lost.Contains(id)) target.Fault($"There is no node \"{id}\".{Nearest.To(id, _byId.Keys)}");
        }
    }

    Node? Find(string id)
    {
        // The node "end" need not be written: the first link to it makes it, and later links find
        // the same one. Its knobs are laid at once, because Connect is already past that step.
        if (!_byId.TryGetValue(id, out var node) && id == End)
        {
            Add(node = new EndFlowNode(), End);
            node.LayKnobs();
        }
        return node;
    }

    /// <summary>Some nodes lay a way on for each value that they take.</summary>
    static NodeOutput? OutputNamed(Node node, Written item)
    {
        // Looks, grows and looks again until the name is found, the node refuses to grow, a growth
        // adds no output, or 100 outputs are reached.
        int before;
        do
        {
            if (node.Outputs.Find(o => o.Name == item.Key) is { } output) return output;
            before = node.Outputs.Count;
        }
        while (before < Enough && node.Grow() && node.Outputs.Count > before);
        return IsUnread(node, item) ? null
            : item.Fault<NodeOutput>($"{node.GetType().Name} has no output \"{item.Key}\".{Names(" It has {0}.", node.Outputs)}");
    }

    /// <summary>The only flow; where none is flow, the only value.</summary>
    static NodeOutput? OnlyOutput(Node node, Written to)
    {
        // Values count only where there is no flow: a node with one flow and two values leads on
        // by its flow.
        var outputs = node.Outputs.FindAll(o => o.IsFlow);
        if (outputs.Count == 0) outputs = node.Outputs;
        if (outputs.Count == 1) return outputs[0];
        return IsUnread(node, to) ? null : to.Fault<NodeOutput>(outputs.Count == 0
            ? $"{node.GetType().Name} leads nowhere."
            : $"{node.GetType().Name} has several ways on: {Names("{0}", outputs)}. Write each with its target: {{ \"{outputs[0].Name}\": "
                + $"... }}.");
    }

    static void Join(Connection c)
    {
        if ((c.Output.IsFlow ? FlowInput(c) : ValueInput(c)) is not { } input) return;
        // The first target of a flow wins. Further ones in a list were reported by Targets, so
        // they are dropped without another fault.
        if (c.Output.IsFlow && c.Output.isConnected) return;
        if (input.isConnected && input is not NodeMultiInput)
            c.Written.Fault($"\"{c.Target.Id}.{input.Name}\" has its value already, and takes only one.");
        else c.Output.Connect(input);
    }

    static NodeInput? FlowInput(Connection c)
    {
        var input = c.Target.Inputs.Find(i => i.IsFlow && (c.Label is null || i.Name == c.Label));
        return input ?? c.Written.Fault<NodeInput>(c.Label is null
            ? $"Nothing can lead to \"{c.Target.Id}\": {c.Target.GetType().Name} is no step of the flow, or begins it."
            : $"A flow cannot lead to \"{c.Target.Id}.{c.Label}\".");
    }

    static NodeInput? ValueInput(Connection c) => c.Label is not null ? InputNamed(c, c.Label) : FittingInput(c);

    static NodeInput? InputNamed(Connection c, string label)
    {
        NodeInput? input;
        // Each round tries the exact name, then the next free numbered input, and then grows the
        // node. It gives up once there are more than 100 inputs, those of the flow included.
        while ((input = c.Target.Inputs.Find(i => !i.IsFlow && i.Name == label) ?? NextOf(c.Target, label)) is null)
            if (c.Target.Inputs.Count > Enough || !c.Target.Grow())
                return IsUnread(c.Target, c.Written) ? null : c.Written.Fault<NodeInput>(
                    $"\"{c.Target.Id}\" has no input \"{label}\".{Names(" It has {0}.", c.Target.Inputs.Where(i => !i.IsFlow))}");
        return input;
    }

    /// <summary>Inputs that grow are numbered: "Var" is the next free one of "Var 0", "Var 1" and so on.</summary>
    static NodeInput? NextOf(Node target, string label) =>
        target.Kind.Grows
            ? target.Inputs.Find(i => !i.IsFlow && !i.isConnected && i.Name.StartsWith(label + " ", StringComparison.Ordinal))
            : null;

    /// <summary>The one input of the value's kind; on a node that takes any number of values the next free one.</summary>
    static NodeInput? FittingInput(Connection c)
    {
        var all = c.Target.Inputs.FindAll(i => !i.IsFlow);
        // A free input of the same type goes before one that merely fits, and only then is a new
        // one made. That one is taken from the end of the list, so Grow has to append.
        if (c.Target.Kind.Grows)
        {
            var free = all.FindAll(i => !i.isConnected);
            var next = free.Find(i => i.typeID == c.Output.typeID) ?? free.Find(i => KnobFit.Fits(c.Output, i));
            if (next is not null) return next;
            if (c.Target.Grow()) return c.Target.Inputs[^1];
        }
        // Narrows by same type, then by fit, and else keeps all. So a lone input is returned even
        // where its type does not fit, and of several the message can name each.
        var fitting = all.FindAll(i => i.typeID == c.Output.typeID);
        if (fitting.Count == 0) fitting = all.FindAll(i => KnobFit.Fits(c.Output, i));
        if (fitting.Count == 0) fitting = all;
        return fitting.Count switch
        {
            not 1 when IsUnread(c.Target, c.Written) => null,
            0 => c.Written.Fault<NodeInput>($"\"{c.Target.Id}\" takes no values."),
            1 => fitting[0],
            _ => c.Written.Fault<NodeInput>($"\"{c.Source.Id}\" leads to \"{c.Target.Id}\", which takes {KnobWords.Several(fitting)}. "
                + $"Write {string.Join(" or ", fitting.Select(i => $"\"{c.Target.Id}.{i.Name}\""))}."),
        };
    }

    /// <summary>
    /// The knobs of many nodes follow from their fields. Where one of those has a fault, a knob that is missing is no further one.
    /// </summary>
    static bool IsUnread(Node node, Written written) => written.File.Report.IsUnread(node);

    /// <summary>
    /// Without knobs the whole sentence falls away. With knobs A and B, " It has {0}." becomes " It
    /// has "A", "B".".
    /// </summary>
    static string Names(string sentence, IEnumerable<NodeKnob> knobs)
    {
        string names = string.Join(", ", knobs.Select(k => $"\"{k.Name}\""));
        return names.Length == 0 ? "" : sentence.Replace("{0}", names, StringComparison.Ordinal);
    }

    sealed record Connection(Node Source, NodeOutput Output, Node Target, string? Label, Written Written)
    {
        /// <summary>
        /// False sorts before true, and OrderBy keeps the written order among equals. On a growing
        /// node an unnamed value written before one for "Var 0" therefore leaves that place free
        /// and takes "Var 1".
        /// </summary>
        public bool TakesAnyPlace => Label is null && !Output.IsFlow;
    }
}
