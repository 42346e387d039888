/*
 * Calls InvokeStop on each listed action once the base OnEventHandler lets an event through. The
 * record names only the actor's object, or null when TestEvent calls without an actor.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Stops a list of actions when an event comes.</summary>
public abstract class StopActionOnEvent<TActor, TArgs, TKind> : OnEventHandler<TActor, TArgs, TKind>
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    public List<StopableEventAction?> Actions = [];

    protected override void OnEvent(TActor? actor, TArgs? args)
    {
        foreach (var action in Actions.Present(this, "StopActionOnEvent"))
            action.InvokeStop(new(actor != null ? actor.Object : null, null));
    }
}
