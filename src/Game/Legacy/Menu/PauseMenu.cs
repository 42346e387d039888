/*
 * Freezes and resumes play through one flag, Paused. TogglePauseGame flips it, sets the time
 * scale, shows or hides the panel during play, and holds or frees three sound buses and the
 * speakers. Frame calls it for the pause key and for a lost focus, which FocusChanged only notes
 * for the next frame. QuitToMenu and Restart go through Leave first, so that a pause has ended and
 * the buses are stopped before GameManager is asked for the next scene.
 */
using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;

namespace Ostrel.Tolvane.Menu;

/// <summary>The older pause menu. During play the pause key switches it, and a lost focus pauses once.</summary>
[Dormant]
public sealed class PauseMenu : BasePauseMenu
{
    const string ANIMATION_BUS = "bus:/Master/Animation", MUSIC_BUS = "bus:/Master/Music", SFX_BUS = "bus:/Master/SFX";

    [Data] GamepadPanelPause? GamepadPanelPause;
    [Data] SceneObject? restartBtn;
    [Data] Canvas pausePanel;
    [Data] Canvas? popupPanel;

    bool _hasFocus = true;

    public bool Paused { get; private set; }

    /// <summary>Asked for each time, since a bank that is loaded anew has new buses.</summary>
    static SoundBus[] Buses => [Sound.Bus(ANIMATION_BUS), Sound.Bus(MUSIC_BUS), Sound.Bus(SFX_BUS)];

    public override void TogglePauseGame()
    {
        Paused = !Paused;
        MCTime.PauseTimeScale = Paused ? 0 : 1;
        // Outside play a toggle still changes time and sound, but leaves the panel as it is.
        if (currentGameState == EGameState.GamePlay) ShowPanel();
        HoldSounds(Paused);
    }

    public override void SetPause(bool paused) => Log.Info("This method does nothing in Tolvane!", this);

    public void QuitToMenu()
    {
        Leave();
        GameManager.Instance!.RaycastCatcher.SetCatchingRaycasts(false, null);
        if (ShipGenerator.I != null) GameManager.Instance.LoadMenu(ShipGenerator.I.Abandon());
        else GameManager.Instance.LoadMenu();
    }

    public void Restart()
    {
        Leave();
        if (ShipGenerator.I != null) GameManager.Instance!.StartScavenge(ShipGenerator.I.Abandon());
        else GameManager.Instance!.StartScavenge();
    }

    protected override void Wake()
    {
        base.Wake();
        App.FocusChanged += FocusChanged;
    }

    protected override void Frame()
    {
        // The scene change counts only while unpaused, so a paused game can still be resumed by
        // the key during one.
        if (currentGameState != EGameState.GamePlay || !Paused && MenuManager.IsChangingScene) return;
        if (Input.Ready && Input.Player(0).Down(OlderInput.Action.PauseMenu))
        {
            OnCancelPress.UseUpPress();
            TogglePauseGame();
        }
        if (_hasFocus || Paused) return;
        // Taking the loss back makes it pause once. Otherwise the game would pause again in the
        // frame after the player resumes, until a new focus event came.
        _hasFocus = true;
        TogglePauseGame();
    }

    protected override void TearDown()
    {
        App.FocusChanged -= FocusChanged;
        // The held state belongs to the buses and speakers, not to this object, so it would
        // outlast the menu.
        if (Paused) HoldSounds(false);
    }

    static void HoldSounds(bool held)
    {
        Array.ForEach(Buses, bus => bus.Paused = held);
        Speaker.AllPaused = held;
    }

    void FocusChanged(bool focused) => _hasFocus = focused;

    void ShowPanel()
    {
        bool aboard = ShipGenerator.I != null;
        if (aboard && HandCursor.Present is var hand && hand != null)
        {
            hand.MouseCursorVisible = Paused;
            if (!hand.isPointerMode) hand.HandSpriteVisible = false;
        }
        pausePanel.Object.Active = Paused;
        if (restartBtn != null) restartBtn.Active = aboard;
        if (GamepadPanelPause == null) return;
        if (Paused) GamepadPanelPause.Show();
        else GamepadPanelPause.Hide();
    }

    void Leave()
    {
        // The condition matters: toggling a running game here would pause it on the way out.
        if (Paused) TogglePauseGame();
        Array.ForEach(Buses, bus => bus.Stop());
    }
}
