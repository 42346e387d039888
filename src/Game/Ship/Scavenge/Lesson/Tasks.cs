namespace Ostrel.Tolvane.Scavenge;

/// <summary>Done when some time has passed and the captain has moved, be it before the task.</summary>
public sealed class MovementTask : ScavengeTutorialTask
{
    public float DelayChecking = 4.5f;

    float _countdown;

    public override void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        base.TaskStart(manager, hintAnnouncer);
        _countdown = DelayChecking;
    }

    public override void TaskUpdate()
    {
        base.TaskUpdate();
        if (_countdown > 0) _countdown -= Clock.Step;
        else if (Captain.HasEverMoved) InvokeSuccess();
    }
}

public sealed class WaitTask : ScavengeTutorialTask
{
    public float Duration;

    float _elapsed;

    public override void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        base.TaskStart(manager, hintAnnouncer);
        _elapsed = 0;
    }

    public override void TaskUpdate()
    {
        base.TaskUpdate();
        if (Duration < _elapsed) InvokeSuccess();
        else _elapsed += Clock.Step;
    }
}

/// <summary>Done when one thing of the listed kinds is picked up. Nothing else can be meanwhile.</summary>
public class PickUpTask : ScavengeTutorialTask
{
    public List<ScavangeItemData> Items = [];

    public override void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        base.TaskStart(manager, hintAnnouncer);
        manager.ShipGenerator.EnableItems(Items);
        Captain.OnPickUp.Add(OnPickUp);
    }

    protected virtual bool IsDoneWith(ScavangeItemData kind) => Items.Contains(kind);

    void OnPickUp(ScavangeItemData kind, ItemSpawnPoint point)
    {
        if (!IsDoneWith(kind)) return;
        Captain.OnPickUp.Remove(OnPickUp);
        InvokeSuccess();
    }
}

/// <summary>Done when one thing has been picked up for every entry of the list.</summary>
public sealed class PickUpTaskMultiple : PickUpTask
{
    List<ScavangeItemData> _missing = [];

    public override void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        _missing = [.. Items];
        base.TaskStart(manager, hintAnnouncer);
    }

    protected override bool IsDoneWith(ScavangeItemData kind)
    {
        _missing.Remove(kind);
        return _missing.Count == 0;
    }
}

/// <summary>Done when the captain begins to drop something at the hatch. Nothing can be picked up meanwhile.</summary>
public sealed class AirlockDropTask : ScavengeTutorialTask
{
    public override void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        base.TaskStart(manager, hintAnnouncer);
        manager.ShipGenerator.DisableItems();
        Captain.OnAirlockDrop.AddOneTime(InvokeSuccess);
    }
}
