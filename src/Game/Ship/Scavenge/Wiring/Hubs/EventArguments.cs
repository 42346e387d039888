namespace Ostrel.Tolvane.Scavenge;

/// <summary>What is told with an event.</summary>
public interface IEventHubArgument<out TKind>
{
    TKind Event { get; }

    /// <summary>Whom it concerns besides the sender.</summary>
    IActorBrain? OtherActor { get; }

    float Value { get; }
}

public sealed class EventHubArgument<TKind>(TKind kind, IActorBrain? otherActor = null, float value = 0) : IEventHubArgument<TKind>
{
    public TKind Event { get; set; } = kind;
    public IActorBrain? OtherActor { get; set; } = otherActor;
    public float Value { get; set; } = value;
}

/// <summary>The captain's events are frequent, so what they tell is a value and needs no memory.</summary>
public record struct ActorEventsArgs(ActorEvents Event, IActorBrain? OtherActor = null, float Value = 0) : IEventHubArgument<ActorEvents>
{
    /// <summary>Leaves the value as it is.</summary>
    public void Setup(ActorEvents kind, IActorBrain? otherActor = null) => (Event, OtherActor) = (kind, otherActor);

    public readonly bool Equals(ActorEventsArgs other) =>
        Event == other.Event && ReferenceEquals(OtherActor, other.OtherActor) && Value == other.Value;

    public readonly override int GetHashCode() => HashCode.Combine(Event, OtherActor, Value);
}

public record struct SceneObjectEventArgs(SceneObjectEvents Event, IActorBrain? OtherActor = null, float Value = 0)
    : IEventHubArgument<SceneObjectEvents>
{
    /// <summary>Leaves the value as it is.</summary>
    public void Setup(SceneObjectEvents kind, IActorBrain? otherActor = null) => (Event, OtherActor) = (kind, otherActor);

    public readonly bool Equals(SceneObjectEventArgs other) =>
        Event == other.Event && ReferenceEquals(OtherActor, other.OtherActor) && Value == other.Value;

    public readonly override int GetHashCode() => HashCode.Combine(Event, OtherActor, Value);
}
