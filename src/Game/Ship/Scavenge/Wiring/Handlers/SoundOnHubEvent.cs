namespace Ostrel.Tolvane.Scavenge;

/// <summary>Base for handlers that answer an event with a sound. By itself it stays silent.</summary>
public abstract class SoundOnHubEvent<TActor, TArgs, TKind> : OnEventHandler<TActor, TArgs, TKind>
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    public bool AddChildrenSounds = true;

    protected override void OnEvent(TActor? actor, TArgs? args) { }
}
