namespace Ostrel.Tolvane.Scavenge;

/// <summary>Runs its actions at once and then after each interval, at most once a frame. Acting again begins anew.</summary>
public sealed class RepeatAction : StopableEventAction
{
    /// <summary>The short way to write fixed settings.</summary>
    public float Interval = float.NaN, Duration = float.NaN;

    public FloatOptionalRange NewInterval = new();

    /// <summary>Without one it goes on until it is stopped.</summary>
    public FloatOptionalRange NewDuration = new();

    public List<EventAction?> Actions = [];

    Routine? _act;

    protected override void Act(EventActionArgs? args)
    {
        Stop(args);
        _act = Run(Repeating(args));
    }

    protected override void Stop(EventActionArgs? args) => _act?.Stop();

    protected override void Filled()
    {
        Convert(ref Interval, ref NewInterval);
        Convert(ref Duration, ref NewDuration);
        base.Filled();
    }

    IEnumerator<Wait> Repeating(EventActionArgs? args)
    {
        FloatOptionalRange duration = NewDuration > 0f ? NewDuration : new() { Value = float.MaxValue };
        double elapsed = 0, interval = Math.Max(NewInterval, 0f), sinceLast = interval;
        while ((float)duration > elapsed)
        {
            if (sinceLast >= interval)
            {
                sinceLast -= interval;
                RunActions(args);
                interval = Math.Max(NewInterval, 0f);
            }
            float step = Clock.Step;
            yield return Wait.Frame;
            elapsed += step;
            sinceLast += step;
        }
    }

    void RunActions(EventActionArgs? args)
    {
        foreach (var action in Actions.Present(this))
        {
            if (action == this) Log.Error("RepeatAction set to repeat itself. Circular reference.", this);
            else action.Invoke(args);
        }
    }
}
