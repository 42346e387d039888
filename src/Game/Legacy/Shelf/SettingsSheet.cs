/*
 * Keeps a settings sheet and the settings record in step. The Step methods, Apply, Reject and
 * Forget change the record through Do, which then has Show fill the sheet again. Read goes the
 * other way, from sliders and boxes into the record. No setting is stored here, so the record must
 * exist before the sheet is enabled.
 */
namespace Ostrel.Legacy;

/// <summary>Shows the older settings and hands the controls' changes to them. Three bars follow the axes of the older input.</summary>
[Dormant]
public sealed class SettingsSheet : Component
{
    /// <summary>
    /// Looked up by the index of the bar, so there may be at most three bars.
    /// </summary>
    static readonly string[] Axes = ["Vertical", "Horizontal", "Rotate"];

    [Data] Label _language, _size, _quality, _mode;
    [Data] Slider _gamma, _effects, _music, _turning;
    [Data] Toggle _fullscreen, _skipIntro, _dataLogging;

    /// <summary>One for each axis; each grows from the middle of the box above it.</summary>
    [Data] Box[] _bars = [];

    static Settings Record => Settings.Data!;

    /// <summary>
    /// Only a way above zero steps on; zero steps back like a negative one. The other Step methods
    /// follow the same rule.
    /// </summary>
    public void StepLanguage(int way) => Do(way > 0 ? Record.NextLanguage : Record.PrevLanguage);

    public void StepSize(int way) => Do(way > 0 ? Record.NextResolution : Record.PrevResolution);

    public void StepQuality(int way) => Do(way > 0 ? Record.NextQualitySetting : Record.PrevQualitySetting);

    public void StepMode(int way) => Do(way > 0 ? Record.NextControl : Record.PrevControl);

    /// <summary>Takes what sliders and boxes say. Gamma and volumes are shown and heard at once.</summary>
    public void Read()
    {
        (Record.Gamma, Record.VolumeSfx, Record.VolumeMusic) = (_gamma.Value, _effects.Value, _music.Value);
        (Record.Fullscreen, Record.SkipIntro, Record.DataLogging) = (_fullscreen.On, _skipIntro.On, _dataLogging.On);
        Record.ControlModeRotationSensitivity = _turning.Value;
        Record.SetGamma();
        Record.SetSfxVolume();
        Record.SetMusicVolume();
    }

    public void Apply()
    {
        Record.ApplySettings();
        Do(Record.PropagateSettings);
    }

    public void Reject() => Do(Record.RejectSettings);

    public void Forget() => Do(Record.ResetSettings);

    protected override void Enable() => Show();

    protected override void Frame()
    {
        for (int i = 0; i < _bars.Length; i++)
        {
            // Brings an axis from -1..1 to 0..1, with rest at 0.5. At -0.5 the end is 0.25 and the
            // bar spans 0.25 to 0.5; at 1 it spans 0.5 to 1.
            float end = (1 + InputHandler.Instance!.GetAxis(Axes[i])) / 2;
            (_bars[i].AnchorMin, _bars[i].AnchorMax) = (new(Math.Min(0.5f, end), 0), new(Math.Max(0.5f, end), 1));
        }
    }

    void Do(Action change)
    {
        change();
        Show();
    }

    void Show()
    {
        var book = Record.LocalizationManager;
        (_language.Text, _size.Text) = (book.GetValue(Record.CurrentLanguage), Record.CurrentResolution);
        (_quality.Text, _mode.Text) = (book.GetValue(Record.CurrentQualitySetting?.Name ?? ""), book.GetValue(Record.ControlModeName));
        // Silently, because a control that reported this to Read as a change would have the
        // controls not yet filled written back over the record.
        _gamma.SetSilently(Record.Gamma);
        _effects.SetSilently(Record.VolumeSfx);
        _music.SetSilently(Record.VolumeMusic);
        _turning.SetSilently(Record.ControlModeRotationSensitivity);
        _fullscreen.SetSilently(Record.Fullscreen);
        _skipIntro.SetSilently(Record.SkipIntro);
        _dataLogging.SetSilently(Record.DataLogging);
    }
}
