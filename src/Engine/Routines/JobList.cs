/*
 * Brings queued jobs to their end within a time limit per call. Run works on a copy of the queue,
 * passes over what is held back or not ready, and for each other job does its parts and then its
 * completion. The outcome goes to the routine list, which resumes the waiters. What is left stays
 * queued for the next call.
 */
using System.Diagnostics;

namespace Murrel;

/// <summary>Completes finished jobs in the Loads phase.</summary>
internal sealed class JobList(Engine engine)
{
    readonly List<Job> _jobs = [];
    readonly List<Job> _waiting = [];
    long _begin;

    public JobPriority Priority = JobPriority.Normal;

    public void Add(Job job) => _jobs.Add(job);

    public void Run()
    {
        if (_jobs.Count == 0) return;
        // A copy, because completing a job may add others, which would break the loop below. Those
        // are looked at in the next call.
        _waiting.AddRange(_jobs);
        _begin = Stopwatch.GetTimestamp();
        bool blocked = false, awaited = _waiting.Exists(job => job.InOrder && !job.Hold);
        // Of those that nobody waits for, one is worked on at a time.
        if (!awaited) _waiting.Find(job => job.Ahead && !job.Worker.IsCompleted)?.StartWork();
        foreach (var job in _waiting)
        {
            if (job.Hold || job.Ahead && awaited) continue;
            if (engine.Headless) Wait(job);
            if (!job.Worker.IsCompleted || job.InOrder && blocked)
            {
                // Only an ordered job blocks: while an ordered A is unfinished, a finished ordered
                // B waits, but a finished unordered C still completes.
                blocked |= job.InOrder;
                continue;
            }
            if (!TakeParts(job)) break;
            _jobs.Remove(job);
            Complete(job);
            if (IsTimeUp) break;
        }
        _waiting.Clear();
    }

    /// <summary>Whether there are none left.</summary>
    bool TakeParts(Job job)
    {
        // After faulted work the parts are skipped, and Complete passes the error on.
        if (job.Part is null || job.Worker.IsFaulted) return true;
        while (job.Part())
            if (IsTimeUp) return false;
        return true;
    }

    bool IsTimeUp => !engine.Headless && Stopwatch.GetElapsedTime(_begin) >= Limit;

    TimeSpan Limit => TimeSpan.FromMilliseconds(Priority switch { JobPriority.Low => 2, JobPriority.High => 50, _ => 8 });

    void Complete(Job job)
    {
        var error = job.Worker.Exception?.InnerException;
        if (error is null)
        {
            try
            {
                job.Complete();
            }
            catch (Exception e)
            {
                error = e;
            }
        }
        engine.Routines.Over(job, error);
    }

    static void Wait(Job job)
    {
        // A job that is ahead may not have been started, and waiting for it would never end.
        job.StartWork();
        try
        {
            job.Worker.Wait();
        }
        catch (AggregateException)
        {
            // Completing the job tells it.
        }
    }
}
