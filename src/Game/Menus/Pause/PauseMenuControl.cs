using Ostrel.Tolvane.Menu;
using Ostrel.Tolvane.Scavenge;
using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The one pause menu of the program. It comes in on a running clock, which the end of its clip stops. Only a scene of play can be
/// paused, and a pause ends by itself when that scene does. A scene of play runs only for somebody who plays: it is paused for as long as
/// the window has not got the focus, and a run against the clock also when the pad in use goes.
/// </summary>
[Order(OnCancelPress.PauseOrder)]
public sealed class PauseMenuControl : BasePauseMenu
{
    public enum EGameType { NONE = 0, SCAVENGE = 1, SURVIVAL = 2 }

    /// <summary>How soon the game pauses when its window goes to the background: never before so many seconds of game time.</summary>
    const double BackgroundPausesFrom = 60;

    static readonly ParameterId ShowHash = "Show", HideHash = "Hide";

    [Data] Animator _animator;
    [Data] SceneObject _pauseMenuObject;
    [Data] SceneObject[] _scavengeOnlyObjects = [];
    [Data] GamepadPanelPause? _gamepadPanel;

    bool _visible, _changedAnySettings, _pausedBuses, _pointerWasCaptured;
    long _endedIn = -1;

    public static PauseMenuControl? Present => Instance == null ? null : Instance as PauseMenuControl;

    /// <summary>There is a pause menu, and it has paused the game.</summary>
    public static bool IsGamePaused => Present != null && Present.Paused;

    /// <summary>
    /// What the player does in this frame belongs to the pause, and his figure hears none of it: from the press that begins a pause to
    /// the one that ends it.
    /// </summary>
    public static bool TakesInput => Present is var menu && menu != null
        && (menu.Paused || menu._endedIn == Clock.Frame || Input.Ready && ControlModes.Player.Down(PAUSEMENU) && menu.MayPause);

    public bool Paused { get; set; }
    public EGameType GameType { get; set; }

    internal bool IsVisible => _visible;

    bool MayPause => currentGameState == EGameState.GamePlay
        && (GameManager.Instance == null
            || !GameManager.Instance.IsLoadingObscurerVisible && !GameManager.Instance.LoadingManager.CurrentlyLoading);

    bool HasNoPlayer => !App.Focused || GameType == EGameType.SCAVENGE && Input.Ready && ControlModes.Player.HasLostPad;

    public override void TogglePauseGame() => HandlePause(!Paused);

    public override void SetPause(bool paused) => HandlePause(paused);

    public void BackToGame() => HandlePause(false);

    public void ExitToMenu()
    {
        if (!LeaveGame()) return;
        if (ShipGenerator.I != null) GameManager.Instance!.LoadMenu(ShipGenerator.I.Abandon());
        else GameManager.Instance!.ResetGame();
    }

    public void RestartScavenge()
    {
        if (!LeaveGame()) return;
        if (ShipGenerator.I != null) GameManager.Instance!.StartScavenge(ShipGenerator.I.Abandon());
        else ResetGame.RestartLevel();
    }

    public void ChangedSettings() => _changedAnySettings = true;

    public void HandlePause(bool pause)
    {
        if (pause == Paused) return;
        if (!pause) Resume();
        else if (MayPause) Pause();
    }

    public void Show() => SetVisible(true);

    public void Hide() => SetVisible(false);

    public void SaveSettings()
    {
        if (_changedAnySettings) SettingsFile.Save("Saved Settings.");
        _changedAnySettings = false;
    }

    public void SetVisibilityOfScavengeMenuObjects(bool active)
    {
        foreach (var part in _scavengeOnlyObjects) part.Active = active;
    }

    protected override void Wake()
    {
        base.Wake();
        App.BackgroundChanged += BackgroundChanged;
    }

    protected override void Frame()
    {
        if (Paused && !MayPause) Resume();
        if (HasNoPlayer) SetPause(true);
        if (Paused) FreePointer();
        if (!Input.Ready) return;
        var player = ControlModes.Player;
        if (Paused ? !player.Down(PAUSEMENU) && !player.Down(CANCEL) : !player.Down(PAUSEMENU) || !MayPause) return;
        OnCancelPress.UseUpPress();
        TogglePauseGame();
    }

    protected override void TearDown()
    {
        App.BackgroundChanged -= BackgroundChanged;
    }

    void BackgroundChanged(bool inBackground)
    {
        if (inBackground && Clock.Time >= BackgroundPausesFrom) SetPause(true);
    }

    void Pause()
    {
        if (GameType != EGameType.NONE) SetVisibilityOfScavengeMenuObjects(GameType == EGameType.SCAVENGE);
        _pauseMenuObject.Active = true;
        Paused = true;
        Show();
        FreePointer();
        if (GameType == EGameType.SCAVENGE) PauseBuses(true);
        Speaker.AllPaused = true;
    }

    void Resume()
    {
        Clock.Scale = 1;
        Paused = false;
        _endedIn = Clock.Frame;
        Events.Select(null);
        Hide();
        // What follows a run that has ended meanwhile needs the pointer.
        if (_pointerWasCaptured && MayPause && HandCursor.Present != null) HandCursor.Present.MouseCursorVisible = false;
        _pointerWasCaptured = false;
        if (_pausedBuses) PauseBuses(false);
        Speaker.AllPaused = false;
        SaveSettings();
    }

    /// <summary>Also when the house takes the pointer while the menu is coming in.</summary>
    void FreePointer()
    {
        var hand = HandCursor.Present;
        if (GameType != EGameType.SCAVENGE || hand == null || hand.MouseCursorVisible) return;
        hand.MouseCursorVisible = _pointerWasCaptured = true;
    }

    void PauseBuses(bool paused)
    {
        _pausedBuses = paused;
        if (AudioManager.Instance == null) return;
        AudioManager.Instance.SetMusicPaused(paused);
        AudioManager.Instance.SetSfxPaused(paused);
    }

    void SetVisible(bool visible)
    {
        if (_visible == visible) return;
        _visible = visible;
        _animator.Reset(visible ? HideHash : ShowHash);
        _animator.Trigger(visible ? ShowHash : HideHash);
        if (_gamepadPanel == null) return;
        if (visible) _gamepadPanel.Show();
        else _gamepadPanel.Hide();
    }

    /// <summary>False when the game is being left already.</summary>
    bool LeaveGame()
    {
        if (GameManager.Instance!.LoadingManager.CurrentlyLoading) return false;
        _pointerWasCaptured = false;
        HandlePause(false);
        if (AudioManager.Instance == null) return true;
        AudioManager.Instance.StopPlayingMusicFadeOut();
        AudioManager.Instance.StopPlayingSfxFadeOut();
        return true;
    }
}
