using Threnwick;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Saves with a run which text comes next in each <see cref="DisplayNextTextNode"/> that has begun. The nodes know it themselves, and
/// forget it with everything else that a game leaves in the graphs. A graph is known by its GUID and a list by the text, so a list may
/// get more texts, and its node another id or folder.
/// </summary>
public class NextTexts : SavedAsset
{
    /// <summary>A reset of the channel has the graphs forget it.</summary>
    public override void ResetData() { }

    public override string Serialize() => Records.Write(new NextTextsWrapper
    {
        List =
        [
            .. from graph in Assets.All<NodeCanvas>()
               from list in DisplayNextTextNode.Of(graph)
               where list.HasBegun
               select new NextTextWrapper { Graph = graph.Guid, Text = list.Next.Term }
        ]
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<NextTextsWrapper>(jsonData).List.ToLookup(next => next.Graph, next => new LocalizedText(next.Text));
        foreach (var graph in Assets.All<NodeCanvas>())
            foreach (var text in saved[graph.Guid])
                foreach (var list in DisplayNextTextNode.Of(graph).Where(list => list.Texts.Contains(text))) list.Next = text;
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
