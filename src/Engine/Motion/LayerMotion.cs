namespace Murrel;

/// <summary>One layer of a controller as it runs on an object.</summary>
internal sealed class LayerMotion(Animator animator, MotionLayer layer)
{
    RunningClip? _clip, _nextClip;
    MotionState? _next;
    (MotionState State, float Blend)? _asked;
    float _blend, _blended;
    bool _entered;

    public MotionState State { get; private set; } = layer.States[0];

    public bool IsBlending => _next is not null;

    /// <summary>For the next advance. False when the layer has no such state.</summary>
    public bool Ask(string state, float blend)
    {
        if (layer.Find(state) is not { } found) return false;
        _asked = (found, blend);
        return true;
    }

    public void Advance(float step)
    {
        if (!_entered)
        {
            _entered = true;
            if (_asked is null) Enter(State, 0);
        }
        if (_asked is { } asked)
        {
            _asked = null;
            Enter(asked.State, asked.Blend);
        }
        else if (!IsBlending && Open(atEnd: false) is { } way) Take(way);

        if (IsBlending) Blend(step);
        else if (_clip is null) return;
        else if (Move(_clip, State, step) && _clip.Ended && Open(atEnd: true) is { } end)
        {
            Take(end);
            // The new clip takes over in this frame; its time begins with the next one.
            if (!IsBlending) _clip?.Write(1, null);
        }
    }

    /// <summary>False when an event has led away from here.</summary>
    bool Move(RunningClip clip, MotionState state, float step)
    {
        double before = clip.Advance(step * SpeedOf(state));
        return CallEvents(clip, before);
    }

    bool CallEvents(RunningClip clip, double since) =>
        clip.CallEvents(since, (animator, layer: this), static (on, _) => on.animator.IsRunning(on.layer));

    /// <summary>The old clip moves on beneath the new one, but calls nothing more.</summary>
    void Blend(float step)
    {
        _blended += step;
        if (_blended >= _blend - 1e-6f)
        {
            (State, _clip) = (_next!, _nextClip);
            (_next, _nextClip) = (null, null);
            if (_clip is not null) Move(_clip, State, step);
            return;
        }
        _clip?.Advance(step * SpeedOf(State));
        if (_nextClip is null) return;
        double before = _nextClip.Advance(step * SpeedOf(_next!), _blended / _blend, _clip);
        CallEvents(_nextClip, before);
    }

    float SpeedOf(MotionState state) => Math.Max(0, state.Speed * (state.SpeedBy is { } by ? animator.Value(by) : 1));

    /// <summary>The first transition whose conditions all hold: those from any state, then the state's own.</summary>
    MotionTransition? Open(bool atEnd)
    {
        foreach (var way in layer.FromAny)
            if (way.AtEnd == atEnd && !ReferenceEquals(way.To, State) && Holds(way)) return way;
        foreach (var way in State.Transitions)
            if (way.AtEnd == atEnd && Holds(way)) return way;
        return null;
    }

    bool Holds(MotionTransition way)
    {
        foreach (var condition in way.Conditions)
            if (!condition.Holds(animator.Value(condition.Parameter))) return false;
        return true;
    }

    void Take(MotionTransition way)
    {
        foreach (var condition in way.Conditions)
            if (animator.IsTrigger(condition.Parameter)) animator.UseUp(condition.Parameter);
        Enter(way.To, way.Blend);
    }

    void Enter(MotionState state, float blend)
    {
        var clip = state.Clip == null ? null : new RunningClip(state.Clip, animator.Object);
        if (blend > 0)
        {
            clip?.Remember();
            (_next, _nextClip, _blend, _blended) = (state, clip, blend, 0);
        }
        else
        {
            (State, _clip) = (state, clip);
            (_next, _nextClip) = (null, null);
        }
        foreach (var hook in state.Hooks)
        {
            try
            {
                hook.Entered(animator);
            }
            catch (Exception e)
            {
                Log.Error(e, animator);
            }
        }
    }
}
