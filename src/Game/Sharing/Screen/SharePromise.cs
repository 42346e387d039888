namespace Ostrel.Sharing;

/// <summary>
/// One step of something that the player has asked for. It begins when all that it requires has succeeded, fails as soon as one of
/// those fails, and finishes once. Main thread.
/// </summary>
public sealed class SharePromise
{
    readonly List<SharePromise> _requirements = [];
    readonly Action<SharePromise>? Work;
    bool _isProcessing;

    /// <param name="work">Has to finish the step, now or later. Without any the step succeeds when it is processed.</param>
    public SharePromise(Action<SharePromise>? work = null) => Work = work;

    /// <param name="workRoutine">Has to finish the step; its end finishes nothing.</param>
    public SharePromise(Func<SharePromise, IEnumerator<Wait>> workRoutine, Component routineHost) :
        this(step => routineHost.Run(workRoutine(step)))
    { }

    /// <summary>The owner's; the step never changes it.</summary>
    public float Progress { get; set; }

    public GenericEvent<SharePromise> OnSuccess { get; } = new();
    public GenericEvent<SharePromise> OnFailure { get; } = new();

    public bool IsFinished { get; private set; }

    public void Require(SharePromise step)
    {
        step.OnSuccess.AddOneTime(RequiredSucceeded);
        step.OnFailure.AddOneTime(RequiredFailed);
        _requirements.Add(step);
    }

    public void Process()
    {
        if (_isProcessing) return;
        _isProcessing = true;
        if (Work is null) Success();
        else Work(this);
    }

    public void Success()
    {
        if (IsFinished) return;
        IsFinished = true;
        OnSuccess.Invoke(this);
    }

    /// <summary>What it requires runs on, unheard.</summary>
    public void Failure()
    {
        if (IsFinished) return;
        IsFinished = true;
        foreach (var step in _requirements)
        {
            step.OnSuccess.Remove(RequiredSucceeded);
            step.OnFailure.Remove(RequiredFailed);
        }
        _requirements.Clear();
        OnFailure.Invoke(this);
    }

    public void Resolve(bool success)
    {
        if (success) Success();
        else Failure();
    }

    /// <summary>A step that has failed in the middle of its requirement's event is still called by it.</summary>
    void RequiredSucceeded(SharePromise step)
    {
        if (_requirements.Remove(step) && _requirements.Count == 0) Process();
    }

    void RequiredFailed(SharePromise step) => Failure();
}
