/*
 * Reads and writes the settings as text and builds the paths of the file and the logs.
 * LoadSettings cuts the text into lines and hands each pair to Read, which changes the record;
 * only its update flag makes UpdateSettings put the result into effect. SaveSettings goes the
 * other way and writes the whole record anew, so a line with a key that Read does not know is lost
 * at the next save. Saving leaves errors of the disk to the caller, while loading turns a failed
 * read into false.
 */
using System.Globalization;
using System.Text;

namespace Ostrel.Legacy;

// "Settings.dat": one "key=value" a line, with invariant numbers.
public sealed partial class Settings
{
    const string SensitivityKey = "ControlRotationSensitivity";
    const float LeastGamma = 0.25f, MostGamma = 2;

    /// <summary>
    /// A binding under a name that is not listed here is skipped by Read, without counting as a
    /// failure.
    /// </summary>
    static readonly HashSet<string> ControlNames =
    [
        "KM1_GLOBAL_MENU", "KM1_SCAVENGE_FORWARD", "KM1_SCAVENGE_BACKWARD", "KM1_SCAVENGE_ROTATE_LEFT", "KM1_SCAVENGE_ROTATE_RIGHT",
        "KM1_SCAVENGE_INTERACTION", "KM2_GLOBAL_MENU", "KM2_SCAVENGE_FORWARD", "KM2_SCAVENGE_BACKWARD", "KM2_SCAVENGE_STRAFE_LEFT",
        "KM2_SCAVENGE_STRAFE_RIGHT", "KM2_SCAVENGE_INTERACTION", "MO_GLOBAL_MENU", "MO_SCAVENGE_FORWARD", "MO_SCAVENGE_INTERACTION",
        "JOY_GLOBAL_MENU", "JOY_GLOBAL_NEXT", "JOY_GLOBAL_PREV", "JOY_GLOBAL_ACTION1", "JOY_GLOBAL_ACTION2", "JOY_GLOBAL_CHOICE1",
        "JOY_GLOBAL_CHOICE2", "JOY_GLOBAL_CHOICE3", "JOY_GLOBAL_CHOICE4", "JOY_GLOBAL_ALTCHOICE1", "JOY_GLOBAL_ALTCHOICE2",
        "JOY_GLOBAL_ALTCHOICE3", "JOY_GLOBAL_ALTCHOICE4", "JOY_SCAVENGE_INTERACTION",
    ];

    public string SettingsFilepath => $"{Files.Data}/{DEFAULT_SETTINGS_FILENAME}";

    /// <summary>The folder of the playtest logs, with a slash at its end.</summary>
    public string DataFilepath => $"{Files.Data}/{DEFAULT_DATA_FOLDERNAME}/";

    public static bool ParseSetting(string raw, out bool value) => bool.TryParse(raw, out value);

    public static bool ParseSetting(string raw, out int value) => int.TryParse(raw, CultureInfo.InvariantCulture, out value);

    public static bool ParseSetting(string raw, out float value)
    {
        // TryParse takes NaN and infinity as numbers, so IsFinite has to refuse them, and the
        // value already stored is then put back to 0.
        if (float.TryParse(raw, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value)) return true;
        value = 0;
        return false;
    }

    /// <summary>True when the file could be read and no line has failed. A value that cannot be read becomes 0 or false.</summary>
    public bool LoadSettings(string filepath, bool update)
    {
        string text;
        try
        {
            // A byte order mark left in place would stick to the first key, which Read would then
            // not recognise.
            text = Encoding.UTF8.GetString(Files.Read(filepath)).TrimStart('\uFEFF');
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
        bool whole = true;
        // A line end of two characters only adds an empty piece, which has no divider and is
        // skipped. The limit of 2 keeps later dividers in the value: "a=b=c" gives "a" and "b=c".
        // A failed line does not stop the ones after it.
        foreach (string line in text.Split('\r', '\n'))
            if (line.Split(DEFAULT_SETTINGS_DIVIDER, 2) is [var key, var value]) whole &= Read(key, value);
        if (update) UpdateSettings(true);
        return whole;
    }

    /// <summary>The browsed size becomes the committed one. An error of the disk goes to the caller.</summary>
    /// <param name="cleanup">Raises <see cref="OnSettingsUpdated"/>.</param>
    public void SaveSettings(string filepath, bool cleanup)
    {
        (ResX, ResY) = (_selectedResX, _selectedResY);
        (string Key, object Value)[] lines =
        [
            ("Language", CurrentLanguageCode), ("Subtitles", Subtitles), ("ScreenWidth", ResX), ("ScreenHeight", ResY),
            ("QualityIndex", _selectedQualityIndex), ("FullScreen", Fullscreen), ("Gamma", Gamma), ("VolumeSfx", VolumeSfx),
            ("VolumeMusic", VolumeMusic), ("ControlMode", _controlMode), ("SkipIntro", SkipIntro), ("DisableFlashes", DisableFlashes),
            ("DataLogging", DataLogging), ("ResearchLogging", ResearchLogging),
            .. _supportedControlModes.Select((mode, index) => (SensitivityKey + index, (object)mode.RotationSensitivity)),
            .. Controls.Select(control => (control.Key, (object)control.Value)),
        ];
        var text = new StringBuilder();
        foreach (var (key, value) in lines) text.AppendLine(CultureInfo.InvariantCulture, $"{key}{DEFAULT_SETTINGS_DIVIDER}{value}");
        // If this throws, the delimiter and the event are skipped, but ResX and ResY already hold
        // the browsed size.
        Files.Write(filepath, Encoding.UTF8.GetBytes(text.ToString()));
        SetDelimiter();
        if (cleanup) OnSettingsUpdated?.Invoke();
    }

    public void ApplySettings()
    {
        SaveSettings(SettingsFilepath, true);
        ReloadControls();
    }

    public void ApplySettingsManually(bool cleanup) => SaveSettings(SettingsFilepath, cleanup);

    /// <summary>Back to what the file holds.</summary>
    public void RejectSettings() => LoadSettings(SettingsFilepath, true);

    public void ResetSettings()
    {
        DeleteSettingsFile();
        OnSettingsUpdated?.Invoke();
    }

    public void CreateSettingsFile()
    {
        if (!Files.Exists(SettingsFilepath)) Files.Write(SettingsFilepath, []);
    }

    public void DeleteSettingsFile() => Files.Delete(SettingsFilepath);

    // The file is only read and written whole, so these three have nothing to do.
    public void DeleteSetting(string key) { }
    public void ReloadSettings() { }
    public string? LoadSetting(string key) => null;

    /// <summary>False when the line names a control mode that does not exist.</summary>
    bool Read(string key, string value)
    {
        ParseSetting(value, out bool flag);
        ParseSetting(value, out int whole);
        bool isNumber = ParseSetting(value, out float number);
        if (key.Contains(SensitivityKey, StringComparison.Ordinal))
        {
            // The last character of the key is the mode's index, so
            // "ControlRotationSensitivity2=1.5" sets the third mode to 1.5. A key without that
            // digit or an unreadable number is passed over; a digit beyond the list makes the load
            // return false.
            if (!isNumber || !ParseSetting(key[^1..], out int index)) return true;
            if (GetControlMode(index) is not { } mode) return false;
            mode.RotationSensitivity = number;
            return true;
        }
        switch (key)
        {
            case "Language": SelectLanguage(value); break;
            case "Subtitles": Subtitles = flag; break;
            // Sets the browsed size too, since SaveSettings copies that one over ResX and would
            // otherwise write an old value.
            case "ScreenWidth": ResX = _selectedResX = whole; break;
            case "ScreenHeight": ResY = _selectedResY = whole; break;
            case "QualityIndex": _selectedQualityIndex = whole; break;
            case "FullScreen": Fullscreen = flag; break;
            // An unreadable gamma arrives as 0 and so ends at 0.25.
            case "Gamma": Gamma = Math.Clamp(number, LeastGamma, MostGamma); break;
            case "VolumeSfx": VolumeSfx = number; break;
            case "VolumeMusic": VolumeMusic = number; break;
            case "SkipIntro": SkipIntro = flag; break;
            case "DisableFlashes": DisableFlashes = flag; break;
            case "DataLogging": DataLogging = flag; break;
            case "ResearchLogging": ResearchLogging = flag; break;
            case "ControlMode":
                // The number is stored even when it is too high: with 4 modes, 4 makes the load
                // return false and leaves ControlMode null.
                SetControlMode(whole);
                return whole < _supportedControlModes.Length;
            case var _ when ControlNames.Contains(key): Controls[key] = value; break;
        }
        return true;
    }
}
