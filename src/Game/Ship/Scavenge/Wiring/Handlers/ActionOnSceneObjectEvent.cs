/*
 * Compares each life step of the component with the one chosen in Event, and on a match invokes
 * the actions with its own object and no other actor.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Runs a list of actions at one step in the life of its own object.</summary>
public sealed class ActionOnSceneObjectEvent : Component
{
    public List<EventAction?> Actions = [];
    public SceneObjectEvents Event;

    bool _hasStarted;

    protected override void Wake() => Raise(new(SceneObjectEvents.Awaken));

    protected override void Enable()
    {
        Raise(new(SceneObjectEvents.Enabled));
        // The first Enable comes before Start, which raises this kind itself. Without the flag, a
        // first appearance would count twice; with it, enable, start, disable, enable raises it
        // two times.
        if (_hasStarted) Raise(new(SceneObjectEvents.StartedOrEnabled));
    }

    protected override void Start()
    {
        Raise(new(SceneObjectEvents.Started));
        _hasStarted = true;
        Raise(new(SceneObjectEvents.StartedOrEnabled));
    }

    protected override void Disable() => Raise(new(SceneObjectEvents.Disabled));

    protected override void TearDown() => Raise(new(SceneObjectEvents.Destroyed));

    void Raise(SceneObjectEventArgs args)
    {
        if (args.Event != Event) return;
        foreach (var action in Actions.Present(this, nameof(ActionOnSceneObjectEvent))) action.Invoke(new(Object, null));
    }
}
