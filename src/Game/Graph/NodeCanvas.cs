using Ostrel.Tolvane;

namespace Threnwick;

/// <summary>One graph: an asset whose file holds its nodes. Its asset name is the name that errors quote.</summary>
public abstract class NodeCanvas : OstrelDataAsset
{
    /// <summary>In file order, which gives the node numbers.</summary>
    public List<Node> nodes { get; } = [];

    /// <summary>The first node with the ID decides: none when it is of another kind, whatever follows.</summary>
    public T? FindNodeOfId<T>(string id) where T : Node
    {
        foreach (var node in nodes)
            if (node.GetID() == id) return node as T;
        return null;
    }

    /// <summary>Runs the first node with this ID. Raises when there is none.</summary>
    protected void Enter(string nodeId)
    {
        var node = FindNodeOfId<TolvaneNode>(nodeId) ?? throw new NodeNotFoundException(nodeId, ObjectName);
        node.ExecuteWithErrorHandling(this);
    }

    /// <summary>Everything that the file leads somewhere has arrived. Otherwise nobody can tell what is missing.</summary>
    internal bool IsConnected { get; set; }

    /// <summary>IDs of the nodes at which the canvas is entered. Each stands on it once.</summary>
    public virtual IReadOnlyList<string> Entries => [];

    /// <summary>Looks for mistakes in each graph while the content is checked.</summary>
#pragma warning disable MURREL006 // GraphCheck sets it at each start.
    internal static Action<NodeCanvas, Report>? Inspector { get; set; }
#pragma warning restore MURREL006

    protected override void Check(Report report)
    {
        base.Check(report);
        Inspector?.Invoke(this, report);
        foreach (var node in nodes) node.Written = null;
    }

    /// <summary>Everything that a game left behind in the graph goes: a new one remembers nothing of the last.</summary>
    protected virtual void Forget()
    {
        foreach (var node in nodes) GraphMemory.Clear(node);
    }

    protected override void Enable()
    {
        base.Enable();
        foreach (var channel in Assets.All<SaveEvent>())
            if (channel.HoldsGame) channel.GameReset += Forget;
    }
}
