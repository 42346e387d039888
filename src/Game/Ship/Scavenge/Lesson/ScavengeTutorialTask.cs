namespace Ostrel.Tolvane.Scavenge;

/// <summary>One step of the lesson. While it is the current one it shows its hints, each in its time.</summary>
public class ScavengeTutorialTask() : HubOwner<ScavengeTutorialTask, TutorialTaskEvents>(new TutorialTaskEventsComparer())
{
    public List<ScavengeTutorialHint> Hints = [];

    HintAnnouncer _hintAnnouncer;
    float _hintClock;
    int _nextHint;

    public GenericEvent OnSuccess { get; } = new();

    /// <summary>The captain, from the start of the task on.</summary>
    protected PlayerController Captain { get; private set; } = null!;

    public virtual void TaskStart(ScavengeManager manager, HintAnnouncer hintAnnouncer)
    {
        (_hintAnnouncer, _hintClock, _nextHint) = (hintAnnouncer, 0, 0);
        Captain = manager.ScavengePlayersManager.PlayerController!;
        SendEvent(TutorialTaskEvents.Started);
    }

    public virtual void TaskUpdate()
    {
        if (_nextHint >= Hints.Count) return;
        _hintClock += Clock.Step;
        if (_hintClock <= Hints[_nextHint].Time) return;
        _hintClock -= Hints[_nextHint].Time;
        _hintAnnouncer.Announce(Hints[_nextHint++]);
    }

    /// <summary>The next task has started by the time that this one tells of its end.</summary>
    public void InvokeSuccess()
    {
        OnSuccess.Invoke();
        SendEvent(TutorialTaskEvents.Finished);
    }
}
