namespace Ostrel.MurrelKovrel.Scavenge;

// The stages that wait for the player, and what the sergeant says meanwhile.
public sealed partial class ScavengeTutorialDriver
{
    const float SkipPoll = 0.25f, MarkerGrowing = 0.5f, SlowReading = 2.5f;

    /// <summary>How long the sergeant is silent before she gives a hint, in polls of a second.</summary>
    const int HintTimeout = 15;

    /// <summary>How long the grab action has to be held to skip a line of the sergeant, in polls.</summary>
    const int SkipPolls = 2;

    /// <summary>Languages in which one character says as much as several letters.</summary>
    static readonly string[] SlowLanguages = ["Chinease", "Chinese", "Japanese"];

    /// <summary>How long a line of the sergeant can be read: seconds for each character.</summary>
    [Data] float _readTimePerSymbol = 0.075f;

    /// <summary>
    /// What she says of the red arrow. There is none for whoever stands at the hatch: she leaves it out then, and breaks off when he gets
    /// there.
    /// </summary>
    [Data] List<LocalizedText> _arrowLines = [];

    bool _showingText;

    /// <summary>Her help is cut short, since the player has managed without it.</summary>
    bool _isHushed;

    public bool IsTalking => _showingText;

    /// <param name="said">Comes with the end of her last line.</param>
    void Teach(IEnumerator<Wait> monitor, Progress? said = null)
    {
        Run(Saying(_texts.Texts, showCharacter: false, UnblockPlayerMovement, said));
        ShowGoalText(_texts.Goal, true);
        Run(monitor);
    }

    IEnumerator<Wait> WatchingMarker(string name)
    {
        SetTarget(name);
        var marker = _target!.Get<Marker>()!;
        marker.Show(true);
        yield return Wait.Seconds(MarkerGrowing);
        marker.Animate();
        var player = GlobalTools.GetPlayer();
        yield return Run(Hinting(until: () => marker.CurrentUser == player));
        marker.Show(false);
    }

    IEnumerator<Wait> WatchingGrab(SceneObject target)
    {
        SetTarget(target);
        var thing = target.Get<ScavengeItemController>()!;
        Offer(thing);
        yield return Run(Hinting(until: () => _gameFlow.HandsController.LastScavengeItemAdded == thing.ScavengeItem));
    }

    IEnumerator<Wait> WatchingDrop(ScavengeItem[] items) =>
        Hinting(until: () => items.All(_gameFlow.SurvivalTransferManager.GetCurrentInventory().Contains));

    /// <summary>The key with which her lines are hastened grabs nothing before she has said how that is done, and has been let go.</summary>
    IEnumerator<Wait> LettingGrab()
    {
        while (_player.Held(InputMapConsts.Action.INTERACT)) yield return Wait.Frame;
        Interaction.EnableInteraction(grab: true, drop: false, showGrabLimit: false);
        _gameFlow.EnableInteraction();
    }

    static void Offer(ScavengeItemController thing)
    {
        thing.CanBePickedUp = true;
        thing.Highlight(true);
    }

    /// <summary>Repeats the hint after each long silence. The stage ends when the success lines have been said.</summary>
    IEnumerator<Wait> Hinting(Func<bool> until)
    {
        for (int silentPolls = 0; !until();)
        {
            if (silentPolls > HintTimeout)
            {
                Say(_texts.Fail);
                silentPolls = 0;
            }
            yield return Wait.Seconds(Poll);
            if (!_showingText) silentPolls++;
        }
        _isHushed = true;
        while (_showingText) yield return Wait.Seconds(SkipPoll);
        _isHushed = false;
        Say(_texts.Success, EndStage);
        ShowGoalText(default, false);
    }

    void Say(List<LocalizedText> lines, Progress? then = null) => Run(Saying(lines, showCharacter: false, then));

    /// <summary>Waits for its turn when the sergeant is saying something else.</summary>
    IEnumerator<Wait> Saying(List<LocalizedText> lines, bool showCharacter, Progress? then, Progress? said = null)
    {
        while (_showingText) yield return Wait.Seconds(Poll);
        _showingText = true;
        if (showCharacter)
        {
            _gameFlow.EnableSergeantChar(true);
            yield return Wait.Seconds(Poll);
        }
        float perSymbol = _readTimePerSymbol * (SlowLanguages.Contains(Texts.Language.Name) ? SlowReading : 1);
        bool talks = false;
        foreach (var term in lines)
        {
            if (_isHushed) break;
            var arrow = _arrowLines.Exists(one => one.Term == term.Term) ? GlobalTools.GetShelter()!.Arrow : null;
            if (arrow != null && !arrow.IsSeen) continue;
            string line = term.Text;
            double deadline = Clock.Time + perSymbol * line.Length;
            _gameFlow.EnableSergeantText(true, talk: !talks, line);
            talks = true;
            int held = 0;
            do
            {
                yield return Wait.Seconds(SkipPoll);
                // Another device has been taken up, and the line names its keys.
                if (line != term.Text) _gameFlow.EnableSergeantText(true, talk: false, line = term.Text);
                held = _player.Held(InputMapConsts.Action.INTERACT) ? held + 1 : 0;
            }
            while (!_isHushed && Clock.Time < deadline && held < SkipPolls && !(arrow != null && arrow.IsAtGoal));
        }
        if (lines.Count > 0) _gameFlow.EnableSergeantText(false, talk: true, "");
        said?.Invoke();
        yield return Wait.Seconds(Poll);
        then?.Invoke();
        _showingText = false;
    }
}
