namespace Ostrel.Tolvane.Scavenge;

/// <summary>What an action is told of the event that has started it. Any of it may be missing, and so may the whole record.</summary>
public sealed class EventActionArgs(SceneObject? concerned = null, IActorBrain? actor = null)
{
    public SceneObject? Object = concerned;
    public IActorBrain? Actor = actor;

    /// <summary>The other actor that the event names.</summary>
    public IActorBrain? Target;

    internal static EventActionArgs Of<TActor>(TActor? actor, IActorBrain? target) where TActor : Component, IActorBrain =>
        actor == null ? new() { Target = target } : new(actor.Object, actor) { Target = target };
}
