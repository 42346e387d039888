/*
 * Moves tweens on once per Motion phase. Tween hands them to Add, which ends a running one of the
 * same object and kind; Run then advances each and passes its eased share to At. Ending only sets
 * Over: Run alone takes marked tweens out, after its loop, so callbacks can add or stop tweens
 * while the loop goes on.
 */
namespace Murrel;

internal enum TweenKind
{
    Move,
    Turn,
    Scale,
    Shake,
    Value,
}

internal sealed record RunningTween(
    SceneObject Object, TweenKind Kind, Action<float> At, float Seconds, Func<float, float> Ease, Loop Loop, bool RealTime, Action? End)
{
    public readonly long Begun = Clock.Frame;
    public double Time;
    public bool Over;
}

/// <summary>All running tweens, in the order in which they began.</summary>
internal sealed class TweenList
{
    /// <summary>Steps add up to a hair less than their sum; a tween ends when no more than this is left.</summary>
    const double Hair = 1e-6;

    readonly List<RunningTween> _tweens = [];

    public static TweenList Current { get; private set; } = new();

    [AtStart(-9)]
    static void Plug(Engine engine)
    {
        Current = new();
        engine.At(Phase.Motion, Current.Run);
    }

    public void Add(RunningTween tween)
    {
        foreach (var other in _tweens)
            if (ReferenceEquals(other.Object, tween.Object) && other.Kind == tween.Kind) other.Over = true;
        _tweens.Add(tween);
    }

    public void Stop(SceneObject o)
    {
        foreach (var tween in _tweens)
            if (ReferenceEquals(tween.Object, o)) tween.Over = true;
    }

    public bool Runs(SceneObject o) => _tweens.Exists(t => !t.Over && ReferenceEquals(t.Object, o));

    void Run()
    {
        // Goes by index and reads Count anew, because At and End may add tweens, which would break
        // a foreach. Those added are reached in this same pass.
        for (int i = 0; i < _tweens.Count; i++)
        {
            var tween = _tweens[i];
            // The comparison is EngineObject's own, so it also holds for a destroyed object.
            if (tween.Object == null || tween.Object.Doomed) tween.Over = true;
            if (tween.Over || !tween.Object!.ActiveInScene) continue;
            try
            {
                Advance(tween);
            }
            catch (Exception e)
            {
                tween.Over = true;
                Log.Error(e, tween.Object);
            }
        }
        _tweens.RemoveAll(static t => t.Over);
    }

    static void Advance(RunningTween tween)
    {
        // What begins in this frame shows its first value in it.
        if (tween.Begun != Clock.Frame) tween.Time += tween.RealTime ? Clock.RealStep : Clock.Step;
        // A tween of 0 seconds stands at 0 in the frame in which it begins and at 1 afterwards,
        // without dividing by zero.
        double turns = tween.Seconds > 0 ? tween.Time / tween.Seconds : tween.Begun == Clock.Frame ? 0 : 1;
        if (tween.Loop == Loop.None && (turns >= 1 || tween.Seconds - tween.Time < Hair && tween.Begun != Clock.Frame))
        {
            // Marked before the calls, so Runs no longer counts this tween inside End. At gets 1
            // itself, not the eased value, which may be slightly off.
            tween.Over = true;
            tween.At(1);
            tween.End?.Invoke();
            return;
        }
        // With PingPong, 1.25 turns give 1 - |1.25 - 1| = 0.75 on the way back, and 2.25 turns
        // give 0.25 on the way out again.
        double share = tween.Loop switch
        {
            Loop.Again => turns % 1,
            Loop.PingPong => 1 - Math.Abs(turns % 2 - 1),
            _ => turns,
        };
        tween.At(tween.Ease((float)share));
    }
}
