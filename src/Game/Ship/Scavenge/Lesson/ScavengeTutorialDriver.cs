namespace Ostrel.Tolvane.Scavenge;

/// <summary>Something that was picked up in a hunt of the lesson, and where it lay.</summary>
public sealed record TutorialPickUp(ScavangeItemData Item, ItemSpawnPoint SpawnPoint);

/// <summary>
/// The lesson: it says how its ship is built, leads through its tasks in place of the look round, and after a missed lifeboat puts back
/// all that was grabbed since.
/// </summary>
public sealed class ScavengeTutorialDriver : Module
{
    public List<ScavengeTutorialTask> Tasks = [];

    /// <summary>Run after each hunt that is lost.</summary>
    public List<ScavengeTutorialTask> FailFlowTasks = [];

    public BaseSeed BaseSeed;
    public SceneObject SpawnPoint;
    public RoomData TutorialSleepingQuater, TutorialBathroom, TutorialEngineering;
    public List<PriorityItemSpawnPoint> SpawnPoints = [];

    /// <summary>Seconds between the last task of a list and the hunt.</summary>
    public float DelayAfterTasks = 3;

    public HintAnnouncer HintAnnouncer;

    [Data] PlayerResources _playerResources;

    readonly List<TutorialPickUp> _pickUps = [];
    Queue<ScavengeTutorialTask> _pending = [];
    ScavengeManager? _manager;
    bool _finished;

    /// <summary>None outside a list.</summary>
    public ScavengeTutorialTask? CurrentTask { get; private set; }

    ShipGenerator Ship => _manager!.ShipGenerator;
    PlayerController Player => _manager!.ScavengePlayersManager.PlayerController!;

    public void InitTutorial(ScavengeManager manager) => _manager = manager;

    public IEnumerator<Wait> TutorialExploration()
    {
        yield return Run(GoThrough(Tasks));
        yield return Run(Breather());
        Player.OnPickUp.Add(OnPickUp);
    }

    public IEnumerator<Wait> TutorialFailedExploration()
    {
        yield return Run(GoThrough(FailFlowTasks));
        Player.ClearHandForced();
        Ship.RestoreItems(_pickUps);
        _manager!.CrewList.RefreshCrewList();
        _pickUps.Clear();
        yield return Run(Breather());
        _playerResources.ClearResources();
    }

    public void NextTask()
    {
        _pending.TryDequeue(out var next);
        CurrentTask = next;
        if (next == null)
        {
            Finished();
            return;
        }
        next.OnSuccess.AddOneTime(NextTask);
        next.TaskStart(_manager!, HintAnnouncer);
    }

    /// <summary>For callback lists of the lesson's scene, which cannot name the generator.</summary>
    public void DoorsSetToFunctional() => Ship.DoorsSetToFunctional();
    public void CloseDors() => Ship.CloseDors();

    public void Finished() => _finished = true;

    public void OnPickUp(ScavangeItemData kind, ItemSpawnPoint point) => _pickUps.Add(new(kind, point));

    protected override void TearDown() => _manager = null;

    IEnumerator<Wait> GoThrough(List<ScavengeTutorialTask> tasks)
    {
        Ship.DisableItems();
        (_pending, _finished) = (new(tasks), false);
        NextTask();
        while (!_finished)
        {
            CurrentTask!.TaskUpdate();
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> Breather()
    {
        Ship.DisableItems();
        yield return Wait.Seconds(DelayAfterTasks);
        Ship.EnableItems();
    }
}
