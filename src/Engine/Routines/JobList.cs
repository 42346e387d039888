using System.Diagnostics;

namespace Murrel;

/// <summary>Completes finished jobs in the Loads phase.</summary>
internal sealed class JobList(Engine engine)
{
    readonly List<Job> _jobs = [];
    readonly List<Job> _waiting = [];

    public JobPriority Priority = JobPriority.Normal;

    public void Add(Job job) => _jobs.Add(job);

    public void Run()
    {
        if (_jobs.Count == 0) return;
        _waiting.AddRange(_jobs);
        long begin = Stopwatch.GetTimestamp();
        bool blocked = false;
        foreach (var job in _waiting)
        {
            if (job.Hold) continue;
            if (engine.Headless) Wait(job);
            if (!job.Worker.IsCompleted || job.InOrder && blocked)
            {
                blocked |= job.InOrder;
                continue;
            }
            _jobs.Remove(job);
            Complete(job);
            if (!engine.Headless && Stopwatch.GetElapsedTime(begin) >= Limit) break;
        }
        _waiting.Clear();
    }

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
