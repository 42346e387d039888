namespace Murrel;

/// <summary>
/// Something that is loaded or unloaded beside the game: one part on a worker thread, then one on the main thread, in the
/// Loads phase of a later frame. Finished jobs are completed in the order in which they were asked for.
/// </summary>
public class Job : Awaited
{
    readonly Action? _work;
    readonly Action? _complete;
    readonly bool _inOrder;
    bool _ahead;
    float _share;

    /// <param name="work">Runs on a worker thread and touches no game object.</param>
    /// <param name="complete">Runs on the main thread when the work is done.</param>
    /// <param name="inOrder">Never overtakes an earlier job of which the same is said, unless that is held back.</param>
    public Job(Action? work, Action? complete, bool inOrder = false) : this(inOrder)
    {
        _work = work;
        _complete = complete;
        Begin();
    }

    /// <param name="ahead">Nobody waits for it yet.</param>
    internal Job(Action? work, Action? complete, bool inOrder, bool ahead) : this(inOrder)
    {
        _work = work;
        _complete = complete;
        _ahead = ahead;
        Begin();
    }

    protected Job(bool inOrder) => _inOrder = inOrder;

    internal bool InOrder => _inOrder && !_ahead;

    /// <summary>Nobody waits for it yet, so it is done when nobody waits for anything else.</summary>
    internal bool Ahead
    {
        get => _ahead;
        set
        {
            _ahead = value;
            if (!_ahead) StartWork();
        }
    }

    /// <summary>A part of what the main thread has to do, when that is too much for one frame. False after the last.</summary>
    internal Func<bool>? Part { get; init; }

    internal Task Worker { get; private set; } = Task.CompletedTask;

    internal override EngineObject? Owner => null;

    /// <summary>Held back, it stops before its main-thread part and lets later ones pass.</summary>
    public bool Hold { get; set; }

    /// <summary>0 to 1; 0.9 when only the main-thread part is left.</summary>
    public float Progress => IsOver ? 1 : Worker.IsCompleted ? 0.9f : 0.9f * Volatile.Read(ref _share);

    /// <summary>Tells how much of the work is done, from the worker thread.</summary>
    public void Report(float share) => Volatile.Write(ref _share, Math.Clamp(share, 0, 1));

    /// <summary>How long completing may take in each frame. One job is always completed.</summary>
    public static JobPriority Priority
    {
        get => Engine.Current.Jobs.Priority;
        set => Engine.Current.Jobs.Priority = value;
    }

    /// <summary>For kinds of jobs with a class of their own, when their fields are set.</summary>
    protected void Begin()
    {
        if (_work is not null || HasWork) Worker = new(Work);
        if (!_ahead) StartWork();
        Engine.Current.Jobs.Add(this);
    }

    internal void StartWork()
    {
        if (Worker.Status == TaskStatus.Created) Worker.Start(TaskScheduler.Default);
    }

    protected virtual bool HasWork => false;

    protected virtual void Work() => _work?.Invoke();

    protected internal virtual void Complete() => _complete?.Invoke();

    /// <summary>A job that is over before anybody can wait for it.</summary>
    internal static Job Finished() => new(false) { Ending = Ends.Finished };
}

/// <summary>Time for completing jobs in one frame: 2, 8 or 50 ms.</summary>
public enum JobPriority
{
    Low,
    Normal,
    High,
}
