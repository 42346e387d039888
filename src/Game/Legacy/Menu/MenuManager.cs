/*
 * Drives the main menu from its opening to the start of a game. Start calls InitComplete, which
 * applies the settings, clears the last run and selects an icon. The entries StartNewGame,
 * LoadTutorial, StartSurvival and ContinueGame first ask MayStart, then stop the music, set what
 * the game will need, and hand over to GameManager. The flags itsTutorial and onlySurvival carry
 * the choice to the game, and ResetData clears them on the next visit.
 */
using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.Tolvane.Menu;

/// <summary>The older main menu. Each entry clears the run; none of its starts does anything while a scene change runs.</summary>
[Dormant]
public class MenuManager : Component, IRefreshInteractable
{
    [Data] GlobalBoolVariable itsTutorial, onlySurvival, tutorialCompleted, continueAvailable, menuFirstTime;
    [Data] SceneObject[] computerScreens = [];
    [Data] SaveEvent gameSaveEvent;
    [Data] Calls onComplete = new(), startTutorial = new(), normalMenu = new();
    [Data] IconManager continueIconManager, newGameIconManager;
    [Data] OptionsManager optionsManager;
    [Data] CharacterList _characterList;
    [Data] Mission _survivalMission;
    [Data, SoundEvent] string mainMenuTheme = "event:/Menu/MainTheme";

    public CharacterList CharacterList => _characterList;
    public Mission SurvivalMission => _survivalMission;
    public string MainMenuTheme => mainMenuTheme;

    /// <summary>There is a root object, and it is not changing the scene.</summary>
    internal static bool IsChangingScene => GameManager.Instance != null && !MayStart;

    /// <summary>
    /// False without a GameManager as well, so a menu scene opened alone ignores its start entries.
    /// IsChangingScene is false in that case too; the two are not opposites.
    /// </summary>
    internal static bool MayStart => GameManager.Instance != null && !GameManager.Instance.LoadingManager.CurrentlyLoading;

    /// <summary>
    /// Reads the instance without a check, so callers have to test GameManager.Instance first.
    /// </summary>
    static LoadingObscurerController Obscurer => GameManager.Instance!.LoadingManager.ObscurerController;

    public static void PlayAudio(string eventPath) => AudioManager.PlaySound(eventPath, 1, 1, 0);

    public virtual void InitComplete()
    {
        optionsManager.InitializeAudioBus();
        optionsManager.SetVolumes();
        // Comes before the selection below, so that an icon without a game to continue is already
        // unusable by then.
        RefreshInteractable();
        ResetData();
        SetMouseCursorVisible(true);
        if (HandCursor.Present != null) HandCursor.Present.EnterGamepadMode();
        (continueAvailable.Value ? continueIconManager : newGameIconManager).Select();
        RefreshRaptainCursor();
        onComplete.Raise();
        (tutorialCompleted.Value ? normalMenu : startTutorial).Raise();
        // Cleared only after the calls above have been raised, so that what they start can still
        // tell a first visit.
        menuFirstTime.Value = false;
        if (AudioManager.Instance != null) AudioManager.Instance.PlayMusicFadeOut(mainMenuTheme, 1, 1, 0.5f);
    }

    public virtual void ResetData()
    {
        gameSaveEvent.ResetGame();
        itsTutorial.ResetData();
        onlySurvival.ResetData();
    }

    public void RefreshInteractable()
    {
        // Works in one direction only: an icon made unusable does not come back when continuing
        // becomes possible later.
        if (!continueAvailable.Value) continueIconManager.SetNotInteractable();
    }

    public void SetMouseCursorVisible(bool visible)
    {
        if (HandCursor.Present != null) HandCursor.Present.MouseCursorVisible = visible;
    }

    public void RefreshRaptainCursor()
    {
        if (HandCursor.Present != null) HandCursor.Present.RefreshCaptainCursor();
    }

    public void StopMusic()
    {
        if (AudioManager.Instance != null) AudioManager.Instance.StopPlayingMusicFadeOut();
    }

    public void StartNewGame()
    {
        if (!MayStart) return;
        StopMusic();
        // The mission is set before the scene change is asked for, so that it is in place when the
        // game begins.
        MissionManager.Instance!.SetActualMission(_survivalMission);
        GameManager.Instance!.StartScavenge();
    }

    public void LoadTutorial()
    {
        // StartNewGame asks this again, but without the check here a refused start would leave the
        // tutorial flag set.
        if (!MayStart) return;
        itsTutorial.Value = true;
        StartNewGame();
    }

    /// <summary>Needs a captain.</summary>
    public void StartSurvival()
    {
        if (!MayStart) return;
        var captain = _characterList.GetCharacterSet.GetCaptain();
        // Leaves before the music stops or a flag changes, so the menu goes on as it was.
        if (captain == null)
        {
            Log.Error("A survival game cannot start without a captain.", this);
            return;
        }
        StopMusic();
        onlySurvival.Value = true;
        // The captain is added to the list before the start, because this way into survival skips
        // the scavenge part that StartNewGame leads to.
        _characterList.AddCharToList(captain);
        MissionManager.Instance!.SetActualMission(_survivalMission);
        GameManager.Instance!.StartSurvival();
    }

    public void ContinueGame()
    {
        if (!MayStart) return;
        StopMusic();
        // The tag of the save event tells GameManager which saved game to take up; the other
        // survival start passes none.
        GameManager.Instance!.StartSurvival(gameSaveEvent.DataTag);
    }

    public void SaveSettings() => SettingsFile.Save("done");

    public void ShowComputerScreen(int index)
    {
        // The old screen gives the focus back before the new one takes it.
        foreach (var screen in computerScreens.Where((_, number) => number != index)) screen.Active = false;
        // An index outside the array, such as -1, opens nothing, and as the loop has closed all
        // screens by then, it serves to close them all.
        if (index >= 0 && index < computerScreens.Length) computerScreens[index].Active = true;
    }

    public void ExitGame() => App.Quit();

    public void InstantlyHideObscurer()
    {
        if (GameManager.Instance != null) Obscurer.InstantlyHideObscurer();
    }

    public void HideObscurer()
    {
        // This one is a routine and has to be passed to Run; the two instant versions act by a
        // plain call.
        if (GameManager.Instance != null) Run(Obscurer.HideObscurer());
    }

    public void InstantlyShowObscurer()
    {
        if (GameManager.Instance != null) Obscurer.InstantlyShowObscurer();
    }

    protected override void Start() => InitComplete();
}
