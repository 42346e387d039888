namespace Ostrel.Tolvane.Scavenge;

/// <summary>A component that nobody steers and that raises events on a hub of its own, which exists as long as it does.</summary>
public abstract class HubOwner<TSelf, TKind>(IEqualityComparer<TKind> comparer)
    : Component, IActorBrain, IHaveEventHub<TSelf, EventHubArgument<TKind>, TKind>
    where TSelf : HubOwner<TSelf, TKind> where TKind : struct, Enum
{
    [Data] SceneObject? _positionMarker;

    public virtual EventHub<TSelf, EventHubArgument<TKind>, TKind> EventHub => OwnHub;

    public SceneObject Transform => Object;
    public SceneObject SceneObject => Object;
    public string Name => Object.ObjectName;
    public SceneObject? PositionMarker => _positionMarker;
    public InputPlayer? Player => null;

    protected DictionaryEventHub<TSelf, EventHubArgument<TKind>, TKind> OwnHub { get; } = new(comparer);

    public void SendEvent(TKind kind) => OwnHub.Invoke((TSelf)this, new(kind));
}
