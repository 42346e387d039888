namespace Ostrel.Tolvane.Scavenge;

/// <summary>A handler that can be given a filter.</summary>
public interface IOnEventHandler<TActor, TArgs, TKind>
{
    EventFilters<TActor, TArgs, TKind>? Filter { get; set; }
}

/// <summary>A further test for the handler on its object, which asks it about each event of the right kind.</summary>
public abstract class EventFilters<TActor, TArgs, TKind> : Component
{
    public abstract bool IsMatch(TActor actor, TArgs args);

    protected override void Start()
    {
        if (Object.Get<IOnEventHandler<TActor, TArgs, TKind>>() is var handler && Alive(handler)) handler.Filter = this;
        else Log.Error($"{this} has no handler of its kind on its object.", this);
    }
}
