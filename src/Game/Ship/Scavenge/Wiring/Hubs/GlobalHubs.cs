namespace Ostrel.Tolvane.Scavenge;

// Each derives from the class that it speaks for, so that a handler can take it for one of them. None acts as one.

/// <summary>Relays the events of all actors.</summary>
public sealed class GlobalActorEventsHub : ActorBrain
{
    readonly RelayHub<ActorBrain, ActorEventsArgs, ActorEvents> _globalHub = new(new ActorEventsComparer());

    public static GlobalActorEventsHub? I { get; private set; }

    public override EventHub<ActorBrain, ActorEventsArgs, ActorEvents> EventHub => _globalHub;

    public void Subscribe(ActorBrain actor) => _globalHub.Subscribe(actor);

    protected override void Wake()
    {
        if (GlobalEventHubResolver.Admit<ActorBrain>(this, I)) I = this;
    }

    protected override void Start() { }

    protected override void TearDown()
    {
        if (ReferenceEquals(I, this)) I = null;
        _globalHub.Clear();
        ActorEventsHub.Clear();
    }

    [AtStart]
    static void Begin() => I = null;
}

/// <summary>Relays the events of all things that can be picked up.</summary>
public sealed class GlobalScavengeItemEventsHub : ScavengeItem
{
    readonly RelayHub<ScavengeItem, EventHubArgument<ScavengeItemEvents>, ScavengeItemEvents> _globalHub =
        new(new ScavengeItemEventsComparer());

    public static GlobalScavengeItemEventsHub? I { get; private set; }

    public override EventHub<ScavengeItem, EventHubArgument<ScavengeItemEvents>, ScavengeItemEvents> EventHub => _globalHub;

    public void Subscribe(ScavengeItem item) => _globalHub.Subscribe(item);

    protected override void Wake()
    {
        if (GlobalEventHubResolver.Admit<ScavengeItem>(this, I)) I = this;
    }

    protected override void TearDown()
    {
        if (ReferenceEquals(I, this)) I = null;
        _globalHub.Clear();
        OwnHub.Clear();
    }

    [AtStart]
    static void Begin() => I = null;
}

/// <summary>Relays the events of the run's manager, also to handlers in the scenes of hulls and rooms.</summary>
[NeedsNoParts]
public sealed class GlobalScavengeManagerEventsHub : ScavengeManager
{
    readonly RelayHub<ScavengeManager, EventHubArgument<ScavengeManagerEvents>, ScavengeManagerEvents> _globalHub =
        new(new ScavengeManagerEventsComparer());

    public static GlobalScavengeManagerEventsHub? I { get; private set; }

    public override EventHub<ScavengeManager, EventHubArgument<ScavengeManagerEvents>, ScavengeManagerEvents> EventHub => _globalHub;

    public void Subscribe(ScavengeManager manager) => _globalHub.Subscribe(manager);

    protected override void Wake()
    {
        if (GlobalEventHubResolver.Admit<ScavengeManager>(this, I)) I = this;
    }

    protected override void TearDown()
    {
        if (ReferenceEquals(I, this)) I = null;
        _globalHub.Clear();
        OwnHub.Clear();
    }

    [AtStart]
    static void Begin() => I = null;
}
