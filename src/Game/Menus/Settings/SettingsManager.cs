namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Puts the stored settings into effect at the start of the program, and has changed ones written at its end.</summary>
public sealed class SettingsManager : Component
{
    [Data] GlobalStringVariable _language, _joystickMaps, _keyboardMaps, _mouseMaps;
    [Data] GlobalIntVariable _width, _height, _quality, _controlMode;
    [Data] GlobalBoolVariable _fullscreen;
    [Data] GlobalFloatVariable _master, _sound, _music, _gamma;
    [Data] PostEffectsProfile[] _profiles = [];

    internal IReadOnlyList<PostEffectsProfile> Profiles => _profiles;

    public void LoadSettings()
    {
        SetCurrentLanguage();
        SetCurrentAudio();
        SetCurrentResolution();
        SettingsFile.TakeAsWritten();
    }

    public void SetCurrentAudio()
    {
        VolumeSettingController.ApplyMusic(_master, _music);
        VolumeSettingController.ApplySound(_master, _sound);
    }

    public void SetCurrentLanguage()
    {
        if (!string.IsNullOrEmpty(_language.Value) && Texts.LanguageName(_language.Value) is { } name) Texts.Switch(name, _language.Value);
    }

    /// <summary>The window remembers its size and mode itself, so the settings follow it.</summary>
    public void SetCurrentResolution() => WindowSettingController.TakeFromScreen(_width, _height, _fullscreen);

    public void SetCurrentQuality()
    {
        if (_quality.Value >= 0) Quality.Set(_quality.Value);
    }

    public void SetCurrentGamma() => GammaSettingController.Apply(_profiles, _gamma.Value);

    public static bool IsResolutionValid(int width, int height) => Screen.Modes.Any(mode => mode.Width == width && mode.Height == height);

    /// <summary>Acts as soon as the input has begun, which brings the default maps and the pads.</summary>
    public void LoadControlMaps() => Run(LoadingControlMaps());

    protected override void Wake() => App.Quitting += SettingsFile.SaveForTheLastTime;

    protected override void Start() => SetCurrentAudio();

    protected override void TearDown() => App.Quitting -= SettingsFile.SaveForTheLastTime;

    IEnumerator<Wait> LoadingControlMaps()
    {
        while (!Input.Ready) yield return Wait.Frame;
        LoadMaps(ControllerKind.Joystick, _joystickMaps.Value, [.. ControlModes.Player.Pads.Select(pad => pad.Id)]);
        LoadMaps(ControllerKind.Keyboard, StoredOrInitial(_keyboardMaps), [0]);
        LoadMaps(ControllerKind.Mouse, StoredOrInitial(_mouseMaps), [0]);
        ControlModes.Apply((EPlayerInput)_controlMode.Value, bothLayouts: false);
    }

    static string? StoredOrInitial(GlobalStringVariable maps) => string.IsNullOrEmpty(maps.Value) ? maps.InitialValue : maps.Value;

    /// <summary>The stored maps take the place of the defaults, so one that the text lacks still leaves a way to move.</summary>
    void LoadMaps(ControllerKind kind, string? text, int[] controllers)
    {
        var player = ControlModes.Player;
        string name = kind.ToString().ToLowerInvariant();
        if (string.IsNullOrEmpty(text))
        {
            Log.Info($"Loading default {name} maps!", this);
            player.LoadDefaults(kind);
            return;
        }
        player.ClearAssignableMaps(kind);
        player.LoadDefaults(kind);
        if (MapsIn(text) is not { Count: > 0 } maps) Log.Warning($"The stored {name} maps cannot be read. The defaults hold.", this);
        else if (!controllers.All(id => maps.TrueForAll(map => player.AddMap(kind, id, map ?? "")))) player.LoadDefaults(kind);
    }

    static List<string>? MapsIn(string text)
    {
        try
        {
            return Records.Read<MapsDataWrapper>(text).MapSaveData;
        }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
