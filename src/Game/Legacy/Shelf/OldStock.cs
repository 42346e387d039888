using System.Text;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>The shelf itself: the only place that wakes the older services. Its music ends when it is left.</summary>
[Dormant]
public sealed class OldStock : Component
{
    [Data] SceneObject _services, _formPlace;
    [Data] GamepadPanel _panel;

    /// <summary>Lines of the first "Settings.dat", beside those that describe the window.</summary>
    [Data] string[] _firstSettings = [];
    [Data] string _takenGroup = "";

    bool _loading;

    /// <summary>A thing is taken from its plank.</summary>
    public void Take() => SoundManager.Instance!.PlaySfxAudioEntry(SoundManager.Instance.LoadFromGroup(_takenGroup), source: Object);

    public void OpenFrontDoor()
    {
        if (_loading || MenuManager.IsChangingScene) return;
        _loading = true;
        Loading.Loader!.NextLevelName = Loading.MainMenu;
        Loading.Loader.GoToLoading(false);
    }

    public void OpenForm()
    {
        GlobalTools.OpenErrorMenu();
        if (_formPlace.GetBelow<GamepadPanelCloseable>() is var form && form != null)
            (form.masterPanel, _panel.Interactable) = (_panel, false);
    }

    public void GoUpstairs()
    {
        if (MenuManager.MayStart) GameManager.Instance!.LoadDeveloperMenu();
    }

    protected override void Wake()
    {
        if (AudioManager.Instance != null) AudioManager.Instance.StopPlayingMusicFadeOut();
        if (!ShelfKeeper.IsKeeping || Settings.Data != null) return;
        var settings = Copy(_services).Get<Settings>()!;
        // Without a file the older settings would jump to full screen.
        string[] lines = [$"ScreenWidth={Screen.Width}", $"ScreenHeight={Screen.Height}", $"FullScreen={Screen.Full}",
            $"QualityIndex={Quality.Level}", .. _firstSettings];
        Files.Write(settings.SettingsFilepath, Encoding.UTF8.GetBytes(string.Join('\n', lines)));
        settings.Initialize();
        var sounds = SoundManager.Instance!;
        sounds.Run(sounds.ControlMusic());
        sounds.Run(sounds.ControlSfx());
    }

    /// <summary>A form closes by switching its place off. The place is cleared and switched on again for the next one.</summary>
    protected override void Frame()
    {
        if (_formPlace.Children.Count == 0) _formPlace.Active = true;
        else if (!_formPlace.Children[0].ActiveInScene) Destroy(_formPlace.Children[0]);
    }

    protected override void TearDown()
    {
        if (SoundManager.Instance == null) return;
        SoundManager.Instance.UnloadAudioCollection();
        SoundManager.Instance.Stop();
    }
}
