namespace Ostrel.Tolvane.Scavenge;

/// <summary>Stops other actions.</summary>
public sealed class StopActionAction : EventAction
{
    public List<StopableEventAction?> Actions = [];

    protected override void Act(EventActionArgs? args)
    {
        foreach (var action in Actions.Present(this)) action.InvokeStop(args);
    }
}

/// <summary>Runs all of its actions or none, as one draw decides.</summary>
public sealed class InvokeActionsAction : EventAction
{
    public float Chance = 1;
    public List<EventAction?> Actions = [];

    protected override void Act(EventActionArgs? args)
    {
        if (!Actions.AreDefined(this) || Chance < Dice.Float(0, 1)) return;
        foreach (var action in Actions.Present(this)) action.Invoke(args);
    }
}

/// <summary>Runs one of its actions: the first, or any.</summary>
public sealed class InvokeRandomActionAction : EventAction
{
    public List<EventAction?> Actions = [];
    public bool RemoveAfterUse, PickRandom;

    protected override void Act(EventActionArgs? args)
    {
        if (!Actions.AreDefined(this)) return;
        List<EventAction?> picked = [PickRandom ? Actions.RandomElement() : Actions[0]];
        if (RemoveAfterUse) Actions.Remove(picked[0]);
        foreach (var action in picked.Present(this)) action.Invoke(args);
    }
}

/// <summary>Runs its actions, also when <see cref="FireActions"/> is set, as a clip or a callback list can do.</summary>
public sealed class PropertyChangeAction : EventAction
{
    public bool FireActions;
    public List<EventAction?> Actions = [];

    protected override void Act(EventActionArgs? args)
    {
        if (!Actions.AreDefined(this)) return;
        foreach (var action in Actions.Present(this)) action.Invoke(args);
    }

    protected override void Frame()
    {
        if (!FireActions) return;
        FireActions = false;
        Act(null);
        Log.Info("fired", this);
    }
}

/// <summary>Calls a list of operations.</summary>
public sealed class BoundEventAction : EventAction
{
    public Calls action = new();

    protected override void Act(EventActionArgs? args) => action.Raise();
}
