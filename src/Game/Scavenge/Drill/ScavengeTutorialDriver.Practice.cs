namespace Ostrel.MurrelKovrel.Scavenge;

// The run against the watch, which is repeated until it succeeds.
public sealed partial class ScavengeTutorialDriver
{
    /// <summary>The four things of the lessons count among them.</summary>
    public const int ThingsToDeliver = 9;

    /// <summary>How long the timed run of the fire drill lasts, and how soon the sergeant reminds the player, in seconds left.</summary>
    const int PracticeTime = 60, ReminderTime = 30;

    /// <summary>How soon the sergeant tells how the timed run went, and how soon it starts again, in seconds.</summary>
    const float BeforeVerdict = 2, ResetPoll = 0.5f, AfterReset = 2.5f;

    /// <summary>What a reset does not bring back.</summary>
    [Data] List<ScavengeItemController> _excludedItems = [];

    /// <summary>Said when enough has been delivered, and when half the time is gone before that.</summary>
    [Data] List<LocalizedText> TIMED_SCAVENGE_COLLECT_SUCCESS_TXT = [new() { Term = "Tutorial/Scavenge/tut_timed_drop_ok_01" }];
    [Data] List<LocalizedText> TIMED_SCAVENGE_COLLECT_FAIL_TXT = [new() { Term = "Tutorial/Scavenge/tut_timed_drop_bad_01" }];

    /// <summary>The goal when one thing is still missing, when two are, and so on. Before that the stage's own is shown.</summary>
    [Data]
    List<LocalizedText> _lastGoals =
        [new("Tutorial/Scavenge/tut_timed_goal_1"), new("Tutorial/Scavenge/tut_timed_goal_2"), new("Tutorial/Scavenge/tut_timed_goal_3"),
         new("Tutorial/Scavenge/tut_timed_goal_4")];

    /// <summary>All things of the house, grabbed or not.</summary>
    List<ScavengeItemController> _scavengeItemsController = [];

    public void StartMockScavenge()
    {
        UnblockPlayerMovement();
        _gameFlow.StartGame();
        Find.All<ScavengeItemController>().ForEach(Offer);
        Run(WatchingPractice());
    }

    void AnnouncePractice()
    {
        var setup = GameSessionData.Instance!.Setup!;
        (setup.PrepareTime, setup.GameTime) = (0, PracticeTime);
        ShowGoalText(_texts.Goal, true);
        Say(_texts.Texts, StartMockScavenge);
    }

    IEnumerator<Wait> WatchingPractice()
    {
        var player = GlobalTools.GetPlayer()!;
        var (place, turn) = (player.Position, player.Rotation);
        var furniture = Find.All<Body>().FindAll(body => !body.Kinematic && body.Object != player)
            .ConvertAll(body => (Piece: body.Object, body.Object.Position, body.Object.Rotation));
        bool isEnough = false, hasReminded = false;
        while (_gameFlow.TheWatch.TimeLeft >= 1)
        {
            int missing = ThingsToDeliver - _gameFlow.SurvivalTransferManager.GetCurrentItemsCount();
            if (missing > 0 && missing <= _lastGoals.Count) ShowGoalText(_lastGoals[missing - 1], true);
            if (!isEnough && missing <= 0)
            {
                isEnough = true;
                ShowGoalText(default, false);
                Say(TIMED_SCAVENGE_COLLECT_SUCCESS_TXT);
            }
            else if (!isEnough && !hasReminded && _gameFlow.TheWatch.TimeLeft < ReminderTime)
            {
                hasReminded = true;
                Say(TIMED_SCAVENGE_COLLECT_FAIL_TXT);
            }
            yield return Wait.Seconds(Poll);
        }
        BlockPlayerMovement();
        // A grab that went on into the reset would take its thing away again.
        Interaction.EnableInteraction(false, false, false);
        yield return Wait.Seconds(BeforeVerdict);
        if (isEnough && Interaction.IsPlayerNearShelter()) EndStage();
        else Run(Resetting(player, place, turn, furniture));
    }

    /// <param name="furniture">The loose pieces, and where they stood. Those that have been broken since stay away.</param>
    IEnumerator<Wait> Resetting(SceneObject player, Vector3 place, Quaternion turn,
        List<(SceneObject Piece, Vector3 Position, Quaternion Rotation)> furniture)
    {
        bool isReady = false;
        ShowGoalText(default, false);
        Say(_texts.Fail, () => isReady = true);
        while (!isReady) yield return Wait.Seconds(ResetPoll);
        yield return Run(_gameFlow.DoTutorialResetStart());

        (player.Position, player.Rotation) = (place, turn);
        foreach (var (piece, stood, turned) in furniture)
        {
            if (piece == null) continue;
            // Switched off and on it also comes to rest.
            piece.Active = false;
            (piece.Position, piece.Rotation) = (stood, turned);
            piece.Active = true;
        }
        foreach (var thing in _scavengeItemsController.Except(_excludedItems)) thing.Object.Active = true;
        foreach (var thing in Find.All<ScavengeItemController>())
        {
            // What cannot be picked up ignores both, so they come first.
            thing.TargetHighlight(false);
            thing.Highlight(false);
            thing.CanBePickedUp = false;
        }
        _gameFlow.SurvivalTransferManager.ResetItems([_son, _radio, _food, _water], [1, 1, 1, 1]);
        _gameFlow.HandsController.Clear();
        _gameFlow.TheWatch.ClockController.ResetRedFill();

        yield return Run(_gameFlow.DoTutorialResetEnd());
        UnblockPlayerMovement();
        yield return Wait.Seconds(AfterReset);
        StartStage(ETutorialStage.TIMED_SCAVENGE);
    }
}
