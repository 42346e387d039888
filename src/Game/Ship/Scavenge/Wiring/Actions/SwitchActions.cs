/*
 * Event reactions that switch listed components or whole scene objects on or off. Each Act hands
 * its lists to the helpers in SwitchAction or loops over scene objects itself, and null entries
 * never stop the rest. Some of the deactivating actions also log each null entry before switching.
 * The scene object actions can include the objects named by the event's record.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Base of the actions that switch things on or off.</summary>
public abstract class SwitchAction : EventAction
{
    /// <summary>
    /// Sets SwitchedOn on the component alone and leaves its object's Active as it is.
    /// </summary>
    private protected static void SwitchPresent(IEnumerable<Component?> components, bool on)
    {
        foreach (var component in components)
            if (component != null) component.SwitchedOn = on;
    }

    /// <summary>The actor's object and the one that the event concerns.</summary>
    private protected static void SwitchTriggering(EventActionArgs? args, bool active)
    {
        // The whole record may be missing, as when ForceInvoke starts the action. Actor and object
        // are tested separately because either can be absent.
        if (args is null) return;
        if (Alive(args.Actor)) args.Actor.SceneObject.Active = active;
        if (args.Object != null) args.Object.Active = active;
    }

    /// <summary>
    /// Only reports: one error for each null entry, so two gaps in a list give two errors.
    /// Switching is left to the caller.
    /// </summary>
    private protected void TellMissing(IEnumerable<EngineObject?> listed, string what)
    {
        foreach (var one in listed)
            if (one == null)
                Log.Error($"{GetType().Name} has a null {what} to deactivate in scene: {Scenes.Active?.Name} in {Object.ObjectName}.",
                    this);
    }
}

public sealed class ActivateBehavioursAction : SwitchAction
{
    public List<Component?> Objects = [];

    protected override void Act(EventActionArgs? args) => SwitchPresent(Objects, true);
}

public sealed class DeactivateBehavioursAction : SwitchAction
{
    public List<Component?> Objects = [];
    public List<Collider?> Colliders = [];

    protected override void Act(EventActionArgs? args)
    {
        TellMissing(Objects, "object");
        SwitchPresent(Objects, false);
        TellMissing(Colliders, "collider");
        SwitchPresent(Colliders, false);
    }
}

public sealed class ActivateRenderersAction : SwitchAction
{
    public List<Renderer?> Objects = [];

    protected override void Act(EventActionArgs? args) => SwitchPresent(Objects, true);
}

public sealed class DeactivateRenderersAction : SwitchAction
{
    public List<Renderer?> Objects = [];

    protected override void Act(EventActionArgs? args) => SwitchPresent(Objects, false);
}

public sealed class ActivateSceneObjectsAction : SwitchAction
{
    public bool ActOnTriggeringObject;
    public List<SceneObject?> Objects = [];

    protected override void Act(EventActionArgs? args)
    {
        foreach (var listed in Objects)
            if (listed != null) listed.Active = true;
        // Comes after the list, so a triggering object that is also listed is simply set to the
        // same value again.
        if (ActOnTriggeringObject) SwitchTriggering(args, true);
    }
}

public sealed class DeactivateSceneObjectsAction : SwitchAction
{
    public bool ActOnTriggeringObject;
    public List<SceneObject?> Objects = [];

    protected override void Act(EventActionArgs? args)
    {
        TellMissing(Objects, "object");
        foreach (var listed in Objects)
            if (listed != null) listed.Active = false;
        if (ActOnTriggeringObject) SwitchTriggering(args, false);
    }
}
