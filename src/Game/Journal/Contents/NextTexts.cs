using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Saves with a run which text comes next in each <see cref="DisplayNextTextNode"/> that has begun. The nodes know it themselves, and
/// forget it with everything else that a game leaves in the graphs. A graph is known by its GUID and a list by the text, so a list may
/// get more texts, and its node another id or folder.
/// </summary>
public class NextTexts : SavedAsset
{
    (NodeCanvas Graph, DisplayNextTextNode List)[]? _lists;

    /// <summary>Every list of the game. Once a graph has been read, no node comes to it or goes.</summary>
    (NodeCanvas Graph, DisplayNextTextNode List)[] Lists =>
        _lists ??= [.. from graph in Assets.All<NodeCanvas>() from list in DisplayNextTextNode.Of(graph) select (graph, list)];

    /// <summary>A reset of the channel has the graphs forget it.</summary>
    public override void ResetData() { }

    public override string Serialize() => Records.Write(new NextTextsWrapper
    {
        List =
        [
            .. from one in Lists
               where one.List.HasBegun
               select new NextTextWrapper { Graph = one.Graph.Guid, Text = one.List.Next.Term }
        ]
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<NextTextsWrapper>(jsonData).List.ToLookup(next => next.Graph, next => new LocalizedText(next.Text));
        foreach (var (graph, list) in Lists)
            foreach (var text in saved[graph.Guid].Where(list.Texts.Contains)) list.Next = text;
    }
}

public sealed class NextTextsWrapper
{
    public List<NextTextWrapper> List = [];
}

/// <summary>The GUID of a graph, and a term that one of its lists comes to next.</summary>
public sealed class NextTextWrapper
{
    public string Graph = "", Text = "";
}
