namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The two ways on from a lost challenge in the house. A <see cref="FreePointer"/> beside it lets them be clicked.</summary>
public sealed class RestartPanelController : Component
{
    public void Restart()
    {
        if (FadeOutSounds()) ResetGame.RestartLevel();
    }

    public void Exit()
    {
        if (FadeOutSounds()) GameManager.Instance!.ResetGame();
    }

    /// <summary>Also with a mouse, so that one key is enough for the next try.</summary>
    protected override void Start()
    {
        if (Object.Get<GamepadPanel>() is var panel && panel != null) panel.SelectPriorityButton();
    }

    /// <summary>False when the house is being left already.</summary>
    static bool FadeOutSounds()
    {
        if (GameManager.Instance!.LoadingManager.CurrentlyLoading) return false;
        AudioManager.Instance!.StopPlayingMusicFadeOut();
        AudioManager.Instance.StopPlayingSfxFadeOut();
        return true;
    }
}
