namespace Ostrel.Tolvane.Scavenge;

/// <summary>An action that can be ended again, at once or after a delay of its own.</summary>
public abstract class StopableEventAction : EventAction
{
    /// <summary>The short way to write a fixed <see cref="NewDelayStop"/>.</summary>
    public float DelayStop = float.NaN;

    public FloatOptionalRange NewDelayStop = new();

    public void InvokeStop(EventActionArgs? args)
    {
        if (NewDelayStop > 0f) Run(DelayedInvokeStop(args, NewDelayStop));
        else Stop(args);
    }

    protected abstract void Stop(EventActionArgs? args);

    protected override void Filled()
    {
        Convert(ref DelayStop, ref NewDelayStop);
        base.Filled();
    }

    IEnumerator<Wait> DelayedInvokeStop(EventActionArgs? args, float delay)
    {
        var wait = TimedWaitPool.New(delay);
        yield return wait;
        TimedWaitPool.Store(wait, delay);
        Stop(args);
    }
}
