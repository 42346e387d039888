namespace Ostrel.MurrelKovrel;

/// <summary>Leads from the conclusion of a won challenge to the menu, and takes the scenes below it along.</summary>
public sealed class ConclusionScreenController : Component
{
    [Data, SceneName] string _survivalSceneName = "Survival", _challengeConclusionSceneName = "ChallengeConclusion";

    /// <summary>Real seconds after which the confirm action leaves too, if that is allowed.</summary>
    [Data] float _clickAwayDelayTime = 2;
    [Data] bool _clickAwayAllowed;

    InputPlayer _player;
    double _startTime;
    bool _isShown;

    public void OnReturnToMenuButtonClick()
    {
        // One press can be both the confirm action and a submit of the button.
        var game = GameManager.Instance!;
        if (game.LoadingManager.CurrentlyLoading) return;
        SaveManager.TellOfShownNotice();
        game.LoadMenu(Scenes.Named(_survivalSceneName) is { } shelter
            ? [shelter, Scenes.Named(_challengeConclusionSceneName)!]
            : [.. Scenes.All]);
    }

    protected override void Wake() => _player = Input.Player(InputMapConsts.Player.MAIN);

    protected override void Start()
    {
        if (HandCursor.Present != null) HandCursor.Present.MouseCursorVisible = true;
        _startTime = Clock.RealTime;
    }

    protected override void Frame()
    {
        if (Clock.RealTime <= _startTime + _clickAwayDelayTime) return;
        // Everything has come up by now.
        if (!_isShown) SaveManager.TellOfShownNotice();
        _isShown = true;
        if (_clickAwayAllowed && _player.Down(InputMapConsts.Action.CONFIRM)) OnReturnToMenuButtonClick();
    }
}
