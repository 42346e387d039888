namespace Ostrel.Tolvane.Scavenge;

/// <summary>What is done for some kinds of events.</summary>
public abstract class ActionsMultiple<TKind>
{
    public List<TKind> Events = [];
    public List<EventAction?> Actions = [];
}

/// <summary>Runs a list of actions that is chosen by the kind of the event. Of a kind that is listed twice the first list holds.</summary>
public abstract class ActionOnEventMultiple<TActor, TArgs, TKind, TComparer, TRecord> : OnEventHandlerMultiple<TActor, TArgs, TKind>
    where TActor : Component, IActorBrain, IHaveEventHub<TActor, TArgs, TKind>
    where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
    where TComparer : struct, IEqualityComparer<TKind> where TRecord : ActionsMultiple<TKind>
{
    public List<TRecord> Actions = [];

    readonly Dictionary<TKind, List<EventAction?>> _dict = new(new TComparer());
    readonly List<TKind> _events = [];

    protected override List<TKind> GetEvents() => _events;

    protected override void OnEvent(TKind kind, TActor? actor, TArgs? args)
    {
        if (!_dict.TryGetValue(kind, out var actions)) return;
        foreach (var action in actions.Present(this, "ActionOnEventMultiple")) ActionInvoke(kind, actor, args, action);
    }

    protected virtual void ActionInvoke(TKind kind, TActor? actor, TArgs? args, EventAction action) =>
        action.Invoke(EventActionArgs.Of(actor, args?.OtherActor));

    protected override void Wake()
    {
        foreach (var record in Actions)
            foreach (var kind in record.Events)
            {
                if (_dict.TryAdd(kind, record.Actions)) _events.Add(kind);
                else Log.Error($"{this} lists {kind} twice. The first list holds.", this);
            }
        base.Wake();
    }
}
