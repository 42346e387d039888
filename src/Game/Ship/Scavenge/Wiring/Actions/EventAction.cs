namespace Ostrel.Tolvane.Scavenge;

/// <summary>A reaction to an event. It runs at once or after its delay; delays that are pending know nothing of each other.</summary>
public abstract class EventAction : Component
{
    /// <summary>Only the first call counts.</summary>
    public bool OneTime;

    /// <summary>The short way to write a fixed <see cref="NewDelay"/>.</summary>
    public float Delay = float.NaN;

    public FloatOptionalRange NewDelay = new();
    public bool DelayUseUnscaledTime;

    bool _called;

    public void Invoke(EventActionArgs? args)
    {
        if (OneTime && _called) return;
        _called = true;
        if (NewDelay > 0f) Run(DelayedInvoke(args, NewDelay));
        else Act(args);
    }

    /// <summary>Invokes without a record, for callback lists.</summary>
    public void ForceInvoke() => Invoke(null);

    protected abstract void Act(EventActionArgs? args);

    protected override void Filled() => Convert(ref Delay, ref NewDelay);

    /// <summary>A plain number that a file has written takes the place of the setting.</summary>
    private protected static void Convert(ref float number, ref FloatOptionalRange setting)
    {
        if (!float.IsNaN(number)) setting = number;
        number = float.NaN;
    }

    IEnumerator<Wait> DelayedInvoke(EventActionArgs? args, float delay)
    {
        while (delay > 0)
        {
            delay -= DelayUseUnscaledTime ? Clock.RealStep : Clock.Step;
            yield return Wait.Frame;
        }
        Act(args);
    }
}
