using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Writes the next of its texts into the journal, as <see cref="DisplayTextNodeV3"/> writes one, and begins anew after the last. Which
/// one comes next is saved with the run.
/// </summary>
[Node("DisplayNextTextNode", "Display Next Text")]
public class DisplayNextTextNode : TextWithListsNode
{
    [Data] TextJournalGroupId? _groupId;
    [Data] List<LocalizedText> _texts = [];

    int _next;

    internal IReadOnlyList<LocalizedText> Texts => _texts;

    internal static IEnumerable<DisplayNextTextNode> Of(NodeCanvas graph) => graph.nodes.OfType<DisplayNextTextNode>();

    internal bool HasBegun => _next > 0;

    /// <summary>Comes next. Whoever sets a text that the list does not have, or has no longer, begins anew.</summary>
    internal LocalizedText Next { get => _texts[_next]; set => _next = Math.Max(0, _texts.IndexOf(value)); }

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Group ID", "GroupId");
        CreateInput("Priority", "Int");
        CreateInput("Character", "Character");
        CreateInput("Item", "Item");
        CreateInput("Variables", "CNE_List");
        CreateInput("Terms", "CNE_List");
        CreateOutput("Out", "Flow");
    }

    protected override LocalizedText TakeText()
    {
        var text = Next;
        _next = (_next + 1) % _texts.Count;
        return text;
    }

    protected override TextJournalGroupId? PullGroup() => GetInputValue(1, ref _groupId);

    protected override (IEnumerable<LocalizedText>, string) AllTexts() => (_texts, nameof(_texts));

    protected internal override void Check(Report report)
    {
        base.Check(report);
        if (_texts.Count < 2) report.Fault("This node needs two texts or more. For a single one take DisplayTextNodeV3.", nameof(_texts));
        // A saved run knows by the next text how far a list has got.
        var before = ParentCanvas.nodes.TakeWhile(node => node != this).OfType<DisplayNextTextNode>().SelectMany(node => node._texts);
        foreach (var twice in _texts.Where((text, i) => _texts.IndexOf(text) < i || before.Contains(text)).Distinct())
            report.Fault($"\"{twice.Term}\" stands in such a list of this graph already. Lead both ways to one node.", nameof(_texts));
    }
}

/// <summary>Draws which text comes next, anew for each <see cref="DisplayNextTextNode"/> of these graphs.</summary>
[Node("DrawNextTextsNode", "Draw Next Texts")]
public class DrawNextTextsNode : MessageNode
{
    [Data] List<NodeCanvas> _graphs = [];

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        foreach (var list in _graphs.SelectMany(DisplayNextTextNode.Of)) list.Next = list.Texts[Dice.Int(0, list.Texts.Count)];
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        foreach (var graph in _graphs.Where(graph => !DisplayNextTextNode.Of(graph).Any()))
            report.Fault($"{graph.ObjectName} has no DisplayNextTextNode.", nameof(_graphs));
    }
}
