/*
 * Carries the options between the settings record, the controls on screen and the engine. Enable
 * fills the controls from the record and the screen, and the update methods write a control's
 * value back and mostly apply it at once. SetAllSettings applies the stored language, volumes and
 * key layout together. The volume methods work on the bus fields, so InitializeAudioBus has to run
 * first, which both Wake and SetAllSettings see to.
 */
using Ostrel.Core.GameVersion;
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>The older options. Their state is the settings record, which reaches the disk when the older menu saves it.</summary>
[Dormant]
public sealed class OptionsManager : Component
{
    const string MASTER_BUS = "bus:/Master", MUSIC_BUS = "bus:/Master/Music", SFX_BUS = "bus:/Master/SFX";
    const string ANIM_BUS = "bus:/Master/Animation", UIMENU_BUS = "bus:/Master/UIMenu";

    [Data] SettingsSO settings;
    [Data] Slider? masterSlider, musicSlider, soundSlider, gammaSlider;
    [Data] Label? currentLang, currentResolutionLabels, currentQualityLabel, _versionLabel;
    [Data] Toggle? fullscreenToggle;
    [Data] SceneObject? toggleOn, toggleOff;
    [Data] List<ResolutionWithoutRefreshRate> _resolutions = [];
    [Data] LocalizedText[] qualityLocales = [];
    [Data] LanguagesTranslations? langLocales;
    [Data] GameVersion? _gameVersionData;

    SoundBus _master, _music, _sfx, _anim, _uiMenu;

    GameSettings Record => settings.runtimeData;

    public void InitializeAudioBus() => (_master, _music, _sfx, _anim, _uiMenu) =
        (Sound.Bus(MASTER_BUS), Sound.Bus(MUSIC_BUS), Sound.Bus(SFX_BUS), Sound.Bus(ANIM_BUS), Sound.Bus(UIMENU_BUS));

    public void SetVolumes()
    {
        _master.Volume = Record.masterVolume;
        _music.Volume = Record.musicVolume;
        // Menu sounds and animation have no setting of their own and follow the sound volume.
        _sfx.Volume = _uiMenu.Volume = _anim.Volume = Record.soundVolume;
    }

    public void SetAllSettings()
    {
        InitializeAudioBus();
        RefreshLanguage();
        SetVolumes();
        // Language and volumes are applied by now; without input only the key maps are left out.
        if (!Input.Ready) return;
        SetInputMap(Record.keyboardMap);
        if (Alive(Input.Store)) Input.Store.LoadAll();
        // Maps that have been read bring their own state along.
        SetInputMap(Record.keyboardMap);
    }

    public void RefreshLanguage()
    {
        // An empty name means that no language was chosen, and the present one stays. The label is
        // then read from the language that is really on.
        if (Record.currentLanguage.Length > 0) Texts.Switch(Record.currentLanguage);
        if (currentLang != null && langLocales != null) currentLang.Text = langLocales.GetLangTranslation(Texts.Language.Code);
    }

    /// <summary>Leaves only this layout's movement maps on.</summary>
    public void SetInputMap(string layout)
    {
        if (!Input.Ready) return;
        // The order matters: the other way round, this call would also switch off the maps of the
        // chosen layout.
        Input.Player(0).SwitchMaps(false, OlderInput.Category.movement);
        Input.Player(0).SwitchMaps(true, nameof(OlderInput.Category.movement), layout);
    }

    public void UpdateMusicVolume(Slider slider) => SetVolume(ref Record.musicVolume, slider);

    public void UpdateSoundVolume(Slider slider) => SetVolume(ref Record.soundVolume, slider);

    public void UpdateMasterVolume(Slider slider) => SetVolume(ref Record.masterVolume, slider);

    /// <summary>Only stores it; a <see cref="GammaValue"/> applies it.</summary>
    public void UpdateGamma(Slider slider) => Record.gammaVal = slider.Value;

    public void NextLanguage()
    {
        var languages = Texts.Languages.ToList();
        // The remainder leads from the last language to the first: of three, index 2 gives 3 % 3 =
        // 0. A language missing from the list gives -1 and so also starts at 0.
        Record.currentLanguage = languages[(languages.IndexOf(Texts.Language) + 1) % languages.Count].Name;
        RefreshLanguage();
        // The quality's name is a translated text as well, so it has to be written again after the
        // switch.
        RefreshQuality();
    }

    // This screen offers no sizes.
    public void ChangeResolution(int direction) { }
    public void ApplyRes(int index) { }

    public void UpdateToggleFullscreen()
    {
        if (fullscreenToggle == null) return;
        // The screen is changed only when it differs from the toggle, but the two marks are set
        // either way.
        if (fullscreenToggle.On != Screen.Full) Screen.Fill(fullscreenToggle.On);
        ShowWindowMode(fullscreenToggle.On);
    }

    /// <summary>Only when its toggle is on.</summary>
    public void SetControlsScheme(KeyboardSchema schema)
    {
        if (!schema.IsOn) return;
        Log.Info("Current schema is " + schema.Map, this);
        // Stores the layout in the record and applies it in one step, so SetAllSettings later
        // finds the same one.
        SetInputMap(Record.keyboardMap = schema.Map);
    }

    public void UpdateNextQuality()
    {
        // After the highest level comes level 0 again.
        Quality.Set((Quality.Level + 1) % Quality.Levels.Count);
        RefreshQuality();
    }

    public void PlayAudio(string eventPath)
    {
        if (eventPath.Length > 0) Sound.Play(eventPath);
    }

    protected override void Wake()
    {
        if (_gameVersionData != null && _versionLabel != null) _versionLabel.Text = _gameVersionData.GetReadableVersion();
        InitializeAudioBus();
    }

    protected override void Enable()
    {
        // Controls that this screen does not have are skipped.
        foreach (var (slider, value) in new[]
        {
            (musicSlider, Record.musicVolume), (soundSlider, Record.soundVolume), (masterSlider, Record.masterVolume),
            (gammaSlider, Record.gammaVal),
        })
            if (slider != null) slider.SetSilently(value);
        RefreshLanguage();
        // The window mode comes from the screen itself and not from the record.
        if (fullscreenToggle != null) fullscreenToggle.SetSilently(Screen.Full);
        ShowWindowMode(Screen.Full);
        RefreshQuality();
    }

    /// <summary>
    /// The reference lets one method write whichever volume the caller names. A music slider at 0.4
    /// puts 0.4 into musicVolume, and SetVolumes then sets all five buses from the record.
    /// </summary>
    void SetVolume(ref float volume, Slider slider)
    {
        volume = slider.Value;
        SetVolumes();
    }

    void ShowWindowMode(bool full)
    {
        if (toggleOn != null) toggleOn.Active = full;
        if (toggleOff != null) toggleOff.Active = !full;
    }

    void RefreshQuality()
    {
        if (currentQualityLabel == null) return;
        Log.Info("current quality " + Quality.Name, this);
        // Levels beyond the translated names fall back to the engine's name: with three texts,
        // level 2 is translated and level 3 is not.
        currentQualityLabel.Text = Quality.Level < qualityLocales.Length ? qualityLocales[Quality.Level].Text : Quality.Name;
    }
}
