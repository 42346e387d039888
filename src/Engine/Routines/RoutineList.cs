/*
 * Drives iterators that yield waits. Advance runs a routine to its next wait, and Begin files it:
 * in the timed list, in the lists for fixed steps or frame ends, or with the job or routine it
 * waits for. RunTimed, RunSteps and RunEnds later advance what is ready, while Over ends something
 * and resumes its waiters. Turn rises with each advance, so a stored wait with another turn is
 * stale and is dropped. Failures that no waiter takes up are collected until TellFailures logs
 * them.
 */
namespace Murrel;

/// <summary>Resumes routines and delayed calls in the phase and the order in which their waits began.</summary>
internal sealed class RoutineList(Engine engine)
{
    /// <summary>A routine counts as due when less than this many seconds are left: sums of frame lengths are never exact.</summary>
    const double Nearly = 1e-6;

    enum What { Frame, Time, RealTime, Test }

    /// <summary>
    /// Holds either a waiting routine or a delayed call. The default value has neither, so IsOff
    /// drops it.
    /// </summary>
    struct Entry
    {
        public Routine? Routine;
        public int Turn;
        public Component? Owner;
        public Action? Call;
        public What What;
        public double Due;
        public Func<bool>? Test;
        public long From;
    }

    readonly List<Entry> _timed = [];
    readonly List<(Routine Routine, int Turn)> _steps = [], _ends = [];
    readonly List<Awaited> _failures = [];

    public Routine Run(Component host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (host.Gone || !host.Object.ActiveInScene)
        {
            routine.Error = new InvalidOperationException(
                $"A routine of {host.GetType().Name} cannot run, because \"{host.ObjectName}\" is not active.");
            routine.Ending = Awaited.Ends.Failed;
            routine.FailureTold = true;
            Log.Error(routine.Error.Message, host);
            return routine;
        }
        (host.Routines ??= []).Add(routine);
        // The first step runs here, so the routine may already be over when the caller receives
        // it.
        Advance(routine);
        return routine;
    }

    public void Later(Component? owner, float seconds, Action action) => _timed.Add(new Entry
    {
        Owner = owner,
        Call = action,
        What = What.Time,
        Due = engine.Times.Game + seconds,
        From = engine.FrameNumber + 1,
    });

    public static void Stop(Routine routine)
    {
        if (routine.IsOver) return;
        // Set before Leave, so that finally blocks run from there find the routine over, and a
        // nested Stop returns at once.
        routine.Ending = Awaited.Ends.Stopped;
        Leave(routine);
    }

    /// <summary>Ends all routines of a component for good.</summary>
    public static void EndAll(Component host)
    {
        if (host.Routines is not { Count: > 0 } routines) return;
        foreach (var routine in routines.ToArray()) Stop(routine);
    }

    public void RunTimed()
    {
        // Entries not yet due move to the front, and those added meanwhile lie behind count and
        // stay. With five entries of which 0 and 3 are due, and one added, 1, 2 and 4 move to 0, 1
        // and 2, two places are removed and the new one ends at 3.
        int count = _timed.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var entry = _timed[i];
            if (IsOff(entry)) continue;
            if (!IsDue(entry))
            {
                if (kept != i) _timed[kept] = entry;
                kept++;
                continue;
            }
            // Emptied first: what runs now may look at this list again through a nested call.
            _timed[i] = default;
            if (entry.Routine is { } routine) Advance(routine);
            else Call(entry.Owner, entry.Call!);
        }
        if (kept < count) _timed.RemoveRange(kept, count - kept);
    }

    public void RunSteps() => Resume(_steps);

    public void RunEnds() => Resume(_ends);

    /// <summary>Logs the failures that nobody has waited for until now.</summary>
    public void TellFailures()
    {
        if (_failures.Count == 0) return;
        foreach (var failed in _failures.ToArray()) Tell(failed);
        _failures.Clear();
    }

    /// <summary>Ends a job or routine and lets everybody who waits for it go on, or fail with it.</summary>
    public void Over(Awaited awaited, Exception? error)
    {
        awaited.Ending = error is null ? Awaited.Ends.Finished : Awaited.Ends.Failed;
        awaited.Error = error;
        if (awaited is Routine routine) Leave(routine);

        var waiting = awaited.Waiting;
        awaited.Waiting = null;
        if (waiting is not null)
            foreach (var (waiter, turn, share) in waiting)
                if (!waiter.IsOver && waiter.Turn == turn && !Life.IsDoomed(waiter.Host)) GoOn(waiter, awaited, share);
        // Asked only after the waiters have had their turn, because one that took up the failure
        // has marked it as told.
        if (error is not null && !awaited.FailureTold) _failures.Add(awaited);
    }

    void GoOn(Routine waiter, Awaited awaited, bool shareFailure)
    {
        if (awaited.Error is null || !shareFailure)
        {
            awaited.FailureTold = true;
            Advance(waiter);
            return;
        }
        // The mark moves along with the failure, so that one exception is logged once. If A waits
        // for B and B for C, and C fails, C and B end up marked and only A is left to be told.
        waiter.FailureTold = awaited.FailureTold;
        awaited.FailureTold = true;
        Over(waiter, awaited.Error);
    }

    static void Tell(Awaited failed)
    {
        // A routine that began to wait after the failure may have marked it since it was put on
        // the list.
        if (failed.FailureTold || failed.Error is null) return;
        failed.FailureTold = true;
        Log.Error(failed.Error, failed.Owner);
    }

    void Resume(List<(Routine Routine, int Turn)> list)
    {
        // Waits begun during this loop land behind count and stay for the next call.
        int count = list.Count;
        if (count == 0) return;
        for (int i = 0; i < count; i++)
        {
            var (routine, turn) = list[i];
            if (!routine.IsOver && routine.Turn == turn && !Life.IsDoomed(routine.Host)) Advance(routine);
        }
        list.RemoveRange(0, count);
    }

    bool IsDue(in Entry entry)
    {
        // Not in the frame in which it began: a wait of 0 seconds begun in frame 10 has From 11. A
        // test is not called before that either.
        if (entry.From > engine.FrameNumber) return false;
        // While the owner is doomed the entry is kept but not run. IsOff drops it when the routine
        // is over or the owner of the call is gone.
        if ((entry.Routine?.Host ?? entry.Owner) is { } owner && Life.IsDoomed(owner)) return false;
        switch (entry.What)
        {
            case What.Time: return engine.Times.Game >= entry.Due - Nearly;
            case What.RealTime: return engine.Times.Real >= entry.Due - Nearly;
            case What.Test:
                try
                {
                    return entry.Test!();
                }
                catch (Exception e)
                {
                    // Ends the routine with the failure of its test. The entry is still kept in
                    // this pass, and IsOff drops it in the next.
                    Over(entry.Routine!, e);
                    return false;
                }
            default: return true;
        }
    }

    static bool IsOff(in Entry entry) =>
        entry.Routine is { } routine ? routine.IsOver || routine.Turn != entry.Turn : entry.Call is null || entry.Owner is { Gone: true };

    static void Call(Component? owner, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(e, owner);
        }
    }

    /// <summary>Runs a routine up to its next wait that takes time.</summary>
    void Advance(Routine routine)
    {
        while (true)
        {
            bool more;
            // Raised before the step, so that waits noted earlier no longer match.
            routine.Turn++;
            routine.InStep = true;
            try
            {
                more = routine.Steps.MoveNext();
            }
            catch (Exception e)
            {
                routine.InStep = false;
                // A routine stopped within its step already has its ending, so an exception after
                // that is only logged and does not change it.
                if (routine.IsOver) Log.Error(e, routine.Host);
                else Over(routine, e);
                return;
            }
            routine.InStep = false;

            // It may have been stopped from within its own step; only now can its finally blocks run.
            if (routine.IsOver)
            {
                Close(routine);
                return;
            }
            if (!more)
            {
                Over(routine, null);
                return;
            }
            if (!Begin(routine, routine.Steps.Current)) return;
        }
    }

    /// <summary>Returns whether the routine goes on at once.</summary>
    bool Begin(Routine routine, Wait? wait)
    {
        // What stays Frame unless a case below sets it, so Wait.Frame and a yielded null both go
        // on in a later frame.
        var entry = new Entry { Routine = routine, Turn = routine.Turn, From = engine.FrameNumber + 1 };
        switch (wait)
        {
            case Wait.Timed timed:
                entry.What = timed.Real ? What.RealTime : What.Time;
                entry.Due = (timed.Real ? engine.Times.Real : engine.Times.Game) + timed.Length;
                break;
            case Wait.Tested tested:
                entry.What = What.Test;
                entry.Test = tested.Test;
                break;
            case Awaited awaited: return BeginFor(routine, awaited, true);
            case Wait.End end: return BeginFor(routine, end.Awaited, false);
            default:
                if (ReferenceEquals(wait, Wait.Step))
                {
                    _steps.Add((routine, routine.Turn));
                    return false;
                }
                if (ReferenceEquals(wait, Wait.EndOfFrame))
                {
                    _ends.Add((routine, routine.Turn));
                    return false;
                }
                break;
        }
        _timed.Add(entry);
        return false;
    }

    bool BeginFor(Routine routine, Awaited awaited, bool shareFailure)
    {
        switch (awaited.Ending)
        {
            case Awaited.Ends.Finished:
                return true;
            case Awaited.Ends.Failed when !shareFailure:
                awaited.FailureTold = true;
                return true;
            case Awaited.Ends.Failed:
                // Ends the waiting routine with the same error instead of resuming it, so Advance
                // must not take another step.
                GoOn(routine, awaited, true);
                return false;
            default:
                (awaited.Waiting ??= []).Add((routine, routine.Turn, shareFailure));
                return false;
        }
    }

    static void Leave(Routine routine)
    {
        routine.Host.Routines?.Remove(routine);
        // Within its own step the iterator is left open, and Advance closes it when the step has
        // returned.
        if (!routine.InStep) Close(routine);
    }

    static void Close(Routine routine)
    {
        try
        {
            routine.Steps.Dispose();
        }
        catch (Exception e)
        {
            Log.Error(e, routine.Host);
        }
    }
}
