namespace Ostrel.MurrelKovrel;

/// <summary>Leads from the conclusion of a won challenge to the menu, and takes the scenes below it along.</summary>
public sealed class ConclusionScreenController : Component
{
    [Data, SceneName] string _survivalSceneName = "Survival", _challengeConclusionSceneName = "ChallengeConclusion";

    /// <summary>
    /// For how many real seconds the prize is seen before a key or a gamepad leaves, so that a press that was meant for the game does not. A
    /// click on the button counts at once.
    /// </summary>
    [Data] float _clickAwayDelayTime = 2;

    /// <summary>
    /// The confirm action leaves, too, wherever the selection is but on the way to the film, and so does what pauses a game.
    /// </summary>
    [Data] bool _clickAwayAllowed;
    [Data] GamepadPanel _panel;
    [Data] SceneObject _toFilm;

    InputPlayer _player;
    double _startTime;
    bool _isShown, _hadFocus;

    bool HasBeenSeen => Clock.RealTime > _startTime + _clickAwayDelayTime;

    public void OnReturnToMenuButtonClick()
    {
        if (HandCursor.IsPlainGamepad && !HasBeenSeen) return;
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
        // The scene begins under the cover of the loading screen.
        if (GameManager.Instance!.IsLoadingObscurerVisible) _startTime = Clock.RealTime;
        if (!HasBeenSeen) return;
        if (!_isShown) SaveManager.TellOfShownNotice();
        _isShown = true;
        // The press that ends the film evening only leads back here.
        bool hadFocus = _hadFocus;
        _hadFocus = GamepadPanel.CurrentPanel == _panel;
        if (!_clickAwayAllowed || !hadFocus || !_hadFocus) return;
        bool confirms = _player.Down(InputMapConsts.Action.CONFIRM) && Events.Selected != _toFilm && !GamepadPointerInputModule.TakesAsTooMany();
        if (confirms || _player.Down(InputMapConsts.Action.PAUSEMENU)) OnReturnToMenuButtonClick();
    }
}
