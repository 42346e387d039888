using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver.ETutorialStage;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Leads the player through the drill's house. Each stage has the sergeant say its lines, allows what it teaches, and waits until the
/// player has done it. It stands beside <see cref="GameFlow"/>, which switches it on in a tutorial.
/// </summary>
[NamesTexts("Tutorial/Scavenge/")]
public sealed partial class ScavengeTutorialDriver : Component
{
    public enum ETutorialStage
    {
        NONE = 0, TOUCHBOARD = 1, INTRO = 2, MOVE1 = 3, MOVE2 = 4, EXPLORE = 5, GRAB_SON = 6, GRAB_FOOD = 7, GRAB_WATER = 8, CAPACITY = 9,
        SHELTER = 10, DROP = 11, SPECIALS = 12, ANNOUNCEMENTS = 13, DROP_ANNOUNCED = 14, TIMED_SCAVENGE = 15, OUTRO = 16,
    }

    public const int PLAYER_INDEX = 0;

    /// <summary>Names of objects in the drill's house.</summary>
    public const string FirstMarker = "MoveMarker1", SecondMarker = "MoveMarker2", ExploreMarker = "ExploreMarker",
        Soup = "tutorial_soup", Water = "tutorial_water";

    /// <summary>
    /// In seconds: how often it looks at what the player has done, how soon the clipboard that explains the keys comes up, and how long
    /// that takes to go.
    /// </summary>
    const float Poll = 1, BoardDelay = 4, BoardLeaving = 1;

    public static readonly IReadOnlyList<ETutorialStage> RunOrder =
        [TOUCHBOARD, INTRO, MOVE1, MOVE2, EXPLORE, GRAB_SON, GRAB_FOOD, GRAB_WATER, CAPACITY, DROP, SPECIALS, TIMED_SCAVENGE, OUTRO];

    [Data] ScavengeTutorialTexts _tutorialTexts;
    [Data] ScavengeItem _food, _water, _son, _radio;

    /// <summary>The board that explains the controls, and what is hidden while it is up.</summary>
    [Data] SceneObject _touchBoard, _touchController;

    GameFlow _gameFlow;
    InputPlayer _player;
    ETutorialStage _stage;
    ScavengeTutorialState _texts = new();
    bool _stageRunning;
    SceneObject? _target;

    public delegate void Progress();

    /// <summary>The stage that was started last.</summary>
    public ETutorialStage Stage => _stage;

    /// <summary>The marker or thing that a stage has pointed at last.</summary>
    public SceneObject? Target => _target;

    internal ScavengeTutorialTexts TutorialTexts => _tutorialTexts;

    /// <summary>What is grabbed before anything can be dropped.</summary>
    internal ScavengeItem[] FirstLoad => [_son, _food, _water];
    internal ScavengeItem Radio => _radio;

    static PlayerInteraction Interaction => GlobalTools.GetPlayerInteraction()!;

    public void StartStage(ETutorialStage stage)
    {
        if (stage != _stage) _texts = TextsOf(stage);
        (_stage, _stageRunning) = (stage, true);
        switch (stage)
        {
            case TOUCHBOARD:
                Later(BoardDelay, ShowTouchBoard);
                break;
            case INTRO or CAPACITY:
                Run(Saying(_texts.Texts, showCharacter: stage == INTRO, EndStage));
                break;
            case MOVE1 or MOVE2 or EXPLORE:
                Teach(WatchingMarker(stage == MOVE1 ? FirstMarker : stage == MOVE2 ? SecondMarker : ExploreMarker));
                break;
            case GRAB_SON:
                Teach(WatchingGrab(ObjectOf(_son)), () => Run(LettingGrab()));
                break;
            case GRAB_FOOD or GRAB_WATER:
                Teach(WatchingGrab(Find.Named(stage == GRAB_FOOD ? Soup : Water)!));
                break;
            case DROP:
                Interaction.EnableInteraction(grab: true, drop: true, showGrabLimit: false);
                _gameFlow.OpenShelter();
                Teach(WatchingDrop(FirstLoad));
                break;
            case SPECIALS:
                GlobalTools.GetShelter()!.PointAt(ObjectOf(_radio));
                Teach(WatchingGrab(ObjectOf(_radio)));
                break;
            case TIMED_SCAVENGE:
                GlobalTools.GetShelter()!.PointAt(null);
                AnnouncePractice();
                break;
            case OUTRO:
                Say(_texts.Texts, EndTutorial);
                break;
        }
    }

    public void EndStage() => _stageRunning = false;

    public void EndTutorial() => _gameFlow.EndLevel();

    public void ClosedTouchBoard()
    {
        _touchController.Active = true;
        UnblockPlayerMovement();
        EndStage();
        Later(BoardLeaving, () => _touchBoard.Active = false);
    }

    public void BlockPlayerMovement() => GlobalTools.GetThirdPersonController()!.SetMovementBlocked(true);

    /// <summary>A figure that is not blocked walks on without a stop.</summary>
    public void UnblockPlayerMovement()
    {
        var legs = GlobalTools.GetThirdPersonController()!;
        if (legs.IsMovementBlocked) legs.SetMovementBlocked(false);
    }

    /// <summary>A goal without a text is not shown.</summary>
    public void ShowGoalText(LocalizedText term, bool show) => _gameFlow.ShowGoal(show && !term.IsEmpty, show ? term.Text : null);

    /// <summary>Keeps the target when no object has that name.</summary>
    public void SetTarget(string name)
    {
        if (Find.Named(name) is var found && found != null) _target = found;
    }

    public void SetTarget(SceneObject sceneObject) => _target = sceneObject;

    public void ShowTarget() => SwitchTarget(true);

    public void HideTarget() => SwitchTarget(false);

    public void SetGameFlow(GameFlow flow) => _gameFlow = flow;

    protected override void Wake()
    {
        _gameFlow = GlobalTools.GetController<GameFlow>()!;
        _player = Input.Player(PLAYER_INDEX);
    }

    protected override void Start()
    {
        _scavengeItemsController = Find.All<ScavengeItemController>();
        Run(Drilling());
    }

    static SceneObject ObjectOf(ScavengeItem item) => Find.All<ScavengeItemController>().First(thing => thing.ScavengeItem == item).Object;

    IEnumerator<Wait> Drilling()
    {
        yield return Wait.Seconds(Poll);
        foreach (var stage in RunOrder)
        {
            StartStage(stage);
            while (_stageRunning) yield return Wait.Seconds(Poll);
        }
    }

    ScavengeTutorialState TextsOf(ETutorialStage stage)
    {
        if (_tutorialTexts.GetTexts(stage) is { } texts) return texts;
        Log.Error($"\"{_tutorialTexts.AssetPath}\" has no texts for the stage {stage}.", this);
        return new();
    }

    /// <summary>The mouse that goes to the board's button must not turn the figure.</summary>
    void ShowTouchBoard()
    {
        BlockPlayerMovement();
        _touchController.Active = false;
        _touchBoard.Active = true;
    }

    void SwitchTarget(bool on)
    {
        if (_target != null && _target.Get<Renderer>() is var look && look != null) look.SwitchedOn = on;
    }
}
