namespace Ostrel.Tolvane.Scavenge;

/// <summary>The hub inside a global hub: it passes on the events of every actor that has subscribed.</summary>
sealed class RelayHub<TActor, TArgs, TKind>(IEqualityComparer<TKind> comparer) : EventHub<TActor, TArgs, TKind>(comparer)
    where TActor : IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    /// <summary>Subscribing again changes nothing but the relay's place among the actor's listeners.</summary>
    public void Subscribe(TActor actor)
    {
        actor.EventHub.Remove(Relay);
        actor.EventHub.Add(Relay);
    }

    void Relay(TActor sender, TArgs args) => Invoke(sender, args);
}
