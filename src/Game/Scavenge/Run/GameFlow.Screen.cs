namespace Ostrel.MurrelKovrel.Scavenge;

// What the run shows over the house, also for the tutorial.
public sealed partial class GameFlow
{
    public const string TALK_PARAM_NAME = "Talk";

    [Data] HandsController _handsController;
    [Data] ClockController _clockController;
    [Data] SceneObject _touchControl, _pauseButton;
    [Data] SceneObject? _restartButton;
    [Data] ScavengeTextController _noRoomText, _takesMoreText;

    /// <summary>{0} is how many hands a thing takes.</summary>
    [Data] LocalizedText _takesMoreTerm;

    /// <summary>Says what the time before the siren is for.</summary>
    [Data] ScavengeTextController _onlyLookText;

    /// <summary>Shown before the siren of a challenge: their watches run for different times. {0} is that time, in seconds.</summary>
    [Data] ScavengeTextController _howLongText;
    [Data] LocalizedText _howLongTerm;

    /// <summary>Why a press with something in the hands has thrown nothing in.</summary>
    [Data] ScavengeTextController _holeLeftText, _holeRightText, _intoRingText;

    /// <summary>Why a press has grabbed nothing, though something is there.</summary>
    [Data] ScavengeTextController _atFeetText, _closerText, _fartherText, _thingLeftText, _thingRightText, _mistakenText;
    [Data] FirstRunSlips _firstRunSlips;
    [Data] Animator? _sergeantAnimator;
    [Data] Label _objectiveText;
    [Data] SergeantSpeechController _sergeantText;
    [Data] ChallengeItemsController _challengeItemsController;

    /// <summary>What comes and goes with the goal's text, such as the paper under it. Without one, the text alone.</summary>
    [Data] SceneObject? _objectiveLine;

    public HandsController HandsController => _handsController;
    public ScavengeTextController NoRoomText => _noRoomText;
    public ScavengeTextController IntoRingText => _intoRingText;
    public ScavengeTextController AtFeetText => _atFeetText;
    public ScavengeTextController CloserText => _closerText;
    public ScavengeTextController FartherText => _fartherText;
    public ScavengeTextController GoRoundText => _firstRunSlips.RoundFurniture;

    /// <summary>Says what something is that cannot be taken.</summary>
    public ScavengeTextController Mistaken(Mistakable thing)
    {
        _mistakenText.Words = thing.Words;
        return _mistakenText;
    }

    /// <summary>Says how many hands it takes, unless all are full anyway.</summary>
    public ScavengeTextController NoRoomFor(ScavengeItem item)
    {
        if (_handsController.FreeSlots == 0) return _noRoomText;
        _takesMoreText.Words = _takesMoreTerm.Format(item.Weight);
        return _takesMoreText;
    }

    /// <summary>Tells somebody who looks past the hatch which way to turn.</summary>
    public ScavengeTextController TurnToHole(bool right) => right ? _holeRightText : _holeLeftText;

    /// <summary>Tells somebody who looks past a thing which way to turn.</summary>
    public ScavengeTextController TurnToThing(bool right) => right ? _thingRightText : _thingLeftText;

    /// <summary>A slip says which way to turn. Nothing else points anywhere then.</summary>
    public bool SaysWhereToTurn => _thingLeftText.IsShown || _thingRightText.IsShown || _holeLeftText.IsShown || _holeRightText.IsShown;

    /// <summary>What is told before the siren. Null when there is no time to look round.</summary>
    public ScavengeTextController? BeforeSirenText =>
        _firstRunSlips.Keys != null ? _firstRunSlips.Keys : Session.GetPrepareTime() > 0 ? _onlyLookText : null;
    public ChallengeItemsController ChallengeItemsController => _challengeItemsController;

    static LoadingObscurerController Cover => GameManager.Instance!.LoadingManager.ObscurerController;

    /// <summary>Shows the hands.</summary>
    public void EnableInteraction() => _handsController.Object.Active = true;

    public void HideScavengeUI(bool hideHands, bool hideClock, bool hideChallengeItems, bool hideTouchControls, bool hidePauseButton,
        bool hideSergeant, bool hideRestartButton)
    {
        if (hideHands) _handsController.HideHands();
        if (hideClock) _clockController.HideClock();
        if (hideChallengeItems && IsChallenge) _challengeItemsController.HideChallengeUI();
        if (hideTouchControls) _touchControl.Active = false;
        if (hidePauseButton) _pauseButton.Active = false;
        if (hideSergeant) EnableSergeantChar(false);
        if (hideRestartButton && _restartButton != null) _restartButton.Active = false;
    }

    public void ShowGoal(bool show, string? text)
    {
        _objectiveText.Text = text ?? "";
        (_objectiveLine != null ? _objectiveLine : _objectiveText.Object).Active = show;
    }

    public void EnableSergeantText(bool enable, bool talk, string? text)
    {
        if (enable) EnableSergeantChar(true);
        if (talk && _sergeantAnimator != null) _sergeantAnimator.Set(TALK_PARAM_NAME, enable);
        if (enable) _sergeantText.ShowText(text ?? "");
        else _sergeantText.HideText();
    }

    public void EnableSergeantChar(bool enable)
    {
        if (_sergeantAnimator != null) _sergeantAnimator.Object.Active = enable;
    }

    public IEnumerator<Wait> DoTutorialResetStart() => Cover.ShowObscurer();

    public IEnumerator<Wait> DoTutorialResetEnd() => Cover.HideObscurer();
}
