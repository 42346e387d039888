namespace Murrel;

/// <summary>Runs the starts, steps, frames and lates of all components, by the order of their classes, then in order of waking.</summary>
internal sealed class Callbacks
{
    readonly PriorityQueue<Component, (int, long)> _starts = new();
    readonly CallbackList _steps = new(ComponentState.InSteps);
    readonly CallbackList _frames = new(ComponentState.InFrames);
    readonly CallbackList _lates = new(ComponentState.InLates);
    long _wakes;

    public long NextWakeNumber() => ++_wakes;

    public void Enabled(Component c)
    {
        if (!c.Is(ComponentState.Started))
        {
            if (!c.Is(ComponentState.StartPending))
            {
                c.State |= ComponentState.StartPending;
                _starts.Enqueue(c, (c.Kind.Order, c.WakeNumber));
            }
        }
        c.RunsFrom = Engine.Current.NextFullFrame;
        if (c.Kind.HasStep) _steps.Add(c);
        if (c.Kind.HasFrame) _frames.Add(c);
        if (c.Kind.HasLate) _lates.Add(c);
    }

    public void Disabled(Component c)
    {
        c.RunsFrom = long.MaxValue;
        if (c.Kind.HasStep) _steps.Stale = true;
        if (c.Kind.HasFrame) _frames.Stale = true;
        if (c.Kind.HasLate) _lates.Stale = true;
    }

    /// <summary>The end of the component or its object was asked for, or it was taken out of something that ends.</summary>
    public void DoomChanged(Component c)
    {
        if (Life.IsDoomed(c)) Disabled(c);
        else if (c.IsEnabled) Enabled(c);
        c.EndForeseen();
    }

    /// <summary>Until none is pending: what is made by a start still starts in this frame.</summary>
    public void RunStarts()
    {
        while (_starts.TryDequeue(out var c, out _))
        {
            c.State &= ~ComponentState.StartPending;
            if (!c.IsEnabled || Life.IsDoomed(c)) continue;
            c.State |= ComponentState.Started;
            if (c.Kind.HasStart) Life.Guard(c, c.Start);
        }
    }

    public void RunSteps(long frame) => _steps.Run(frame);
    public void RunFrames(long frame) => _frames.Run(frame);
    public void RunLates(long frame) => _lates.Run(frame);
}
