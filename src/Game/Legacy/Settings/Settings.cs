/*
 * Holds the record itself, brings it up and puts it into effect. Initialize reads the file,
 * settles language, input and screen size, and ends by fitting the camera. UpdateSettings binds
 * the language and passes quality, size, gamma and volumes on to the services that use them. The
 * first component initialised becomes Data, through which ResolutionHandler and DifficultySheet
 * reach the record. The language is kept as an index into _supportedLanguages, so that list has to
 * be in place before a code is selected.
 */
using System.Globalization;

namespace Ostrel.Legacy;

/// <summary>
/// The older record of settings. Nothing of it takes effect before <see cref="Initialize"/>, which only the shelf calls. Browsing
/// and the plain properties change the record alone; saving writes it, and <see cref="UpdateSettings"/> puts it into effect.
/// </summary>
[Dormant]
public sealed partial class Settings : Component
{
    public const string DEFAULT_SETTINGS_FILENAME = "Settings.dat", DEFAULT_DATA_FOLDERNAME = "Logs", FALLBACK_LANGUAGE = "EN";
    public const string RESOLUTION_FORMAT = "{0} x {1}", SETTING_FORMAT = "{0}={1}";
    public const char DEFAULT_SETTINGS_DIVIDER = '=', DEFAULT_TIME_DIVIDER = ':', DEFAULT_DATA_SEPARATOR = ';',
        DEFAULT_BOOK_SEPARATOR = ',';
    public const string DAD_HAT_STR = "DadHat", MOM_HAT_STR = "MomHat", SON_HAT_STR = "SonHat", DAUGHTER_HAT_STR = "DaughterHat";
    public const string VersionPlatform = "";
    public const int VersionId = 1402, SaveVersion = 13001;

    [Data] Profile _profile = new();
    [Data] Localization _localization = new();
    [Data] string[] _supportedLanguages = [];
    [Data] string _version = "";

    int _selectedLanguage = -1;

    public event Action? OnSettingsUpdated;

    /// <summary>The first one that was initialised; none in the game's own flow.</summary>
    public static Settings? Data { get; private set; }

    public Profile PlayerProfile => _profile;
    public Localization LocalizationManager => _localization;
    public string Version => _version;
    public string VersionInfo { get; set; } = "";
    public string VersionDate { get; set; } = "";
    public float VolumeSfx { get; set; } = 1;
    public float VolumeMusic { get; set; } = 1;
    public string Language { get; set; } = FALLBACK_LANGUAGE;
    public bool Subtitles { get; set; }
    public bool SkipIntro { get; set; }
    public bool DisableFlashes { get; set; }
    public bool DataLogging { get; set; }
    public bool ResearchLogging { get; set; }
    public ECursorLock LockCursor { get; set; } = ECursorLock.Confined;
    public bool ShowCursor { get; set; }

    /// <summary>The key of the language's name in the book.</summary>
    public string CurrentLanguage { get; private set; } = "";
    public string CurrentLanguageCode => _supportedLanguages.ElementAtOrDefault(_selectedLanguage) ?? FALLBACK_LANGUAGE;

    /// <summary>False while the languages are being browsed.</summary>
    public bool LanguageSet { get; private set; } = true;

    public void Initialize()
    {
        if (Data == null)
        {
            Data = this;
            Scenes.Keep(this);
        }
        // Loads without applying, because the language and the control mode may still change
        // below.
        bool fileLoaded = LoadSettings(SettingsFilepath, false);
        // Also taken when the file was read but one of its lines failed, so the system's language
        // can then replace the one in the file.
        if (!fileLoaded) SelectLanguage(CodeOf(App.Language));
        ForceGamepad(false, false);
        UpdateSettings(true);
        ForceScreenNativeResolution(fileLoaded, true);
        // Needed when FullscreenForce has kept UpdateSettings from calling SetResolution, which
        // otherwise fills the text for a listed size.
        UpdateResolutionStr();
        SetDelimiter();
        _profile.Initialize();
        ReloadControls();
        // Last, since HandleResolution reads ResX and ResY from Data, which the steps above
        // settle.
        Handler.HandleResolution();
    }

    /// <param name="advanced">Quality and size too.</param>
    public void UpdateSettings(bool advanced)
    {
        _localization.Bind(CurrentLanguageCode);
        SelectLanguage();
        LanguageSet = true;
        if (advanced) SetQuality(true);
        if (advanced && !FullscreenForce) SetResolution(true);
        SetGamma();
        SetSfxVolume();
        SetMusicVolume();
    }

    public void PropagateSettings() => UpdateSettings(true);

    public void SetSfxVolume()
    {
        if (SoundManager.Instance != null) SoundManager.Instance.VolumeSfx = VolumeSfx;
    }

    public void SetMusicVolume()
    {
        if (SoundManager.Instance != null) SoundManager.Instance.VolumeMusic = VolumeMusic;
    }

    /// <summary>False, and nothing changes, for a code that is not offered.</summary>
    public bool SelectLanguage(string code)
    {
        int index = Array.IndexOf(_supportedLanguages, code);
        if (index >= 0) _selectedLanguage = index;
        return index >= 0;
    }

    /// <summary>
    /// The fallback here covers an empty code in the list, which CurrentLanguageCode passes on
    /// because it replaces null alone. "BR" gives "lang_BR".
    /// </summary>
    public void SelectLanguage() => CurrentLanguage = "lang_" + (CurrentLanguageCode.Length > 0 ? CurrentLanguageCode : FALLBACK_LANGUAGE);

    public void NextLanguage() => StepLanguage(1);

    public void PrevLanguage() => StepLanguage(-1);

    public bool DoesCurrentLanguageWordwrap() => CurrentLanguageCode is "JA" or "ZH";

    public void SetDelimiter()
    {
        // Japanese and Chinese are written without spaces between words, so the wrapper gets an
        // empty word separator for them.
        if (!DoesCurrentLanguageWordwrap()) return;
        var wrapper = WordWrapper.GetInstance();
        (wrapper.WordSeparator, wrapper.DefaultDelimiter) = ("", '`');
        if (CurrentLanguageCode == "ZH") wrapper.RecalculateLatinCharacters = true;
    }

    public void OnLevelFinishedLoading(Scene scene)
    {
        if (DoesCurrentLanguageWordwrap()) Find.All<OldRichLabel>().ForEach(label => label.PreserveWhitespace = true);
    }

    /// <summary>Offers the languages that the first line of a book names, if it names any.</summary>
    public void LoadSupportedLanguages(string bookText)
    {
        // The first field of the line is dropped: "key;EN;BR" gives EN and BR. Trimming the
        // carriage return keeps it out of the last code, which SelectLanguage compares exactly.
        string[] codes = bookText.Split('\n')[0].TrimEnd('\r').Split(DEFAULT_BOOK_SEPARATOR, DEFAULT_DATA_SEPARATOR)[1..];
        if (codes.Length > 0) _supportedLanguages = codes;
    }

    protected override void Wake() => VersionDate = Clock.Now.ToString("d", CultureInfo.CurrentCulture);

    /// <summary>
    /// Only the part before the hyphen counts: "pt-PT" gives BR, "fr-CA" gives FR, and a language
    /// without a case, such as "sv-SE", gives EN. A result that is not offered leaves the selection
    /// unchanged.
    /// </summary>
    static string CodeOf(string systemLanguage) => systemLanguage.Split('-')[0] switch
    {
        "pt" => "BR",
        ("fr" or "de" or "it" or "ja" or "pl" or "ru" or "es") and var code => code.ToUpperInvariant(),
        _ => FALLBACK_LANGUAGE,
    };

    /// <summary>
    /// Goes round at the ends: with 5 entries, 5 gives 0 and -1 gives 4. ChangeControlMode uses it
    /// too, one step at a time.
    /// </summary>
    static int Around(int index, int count) => index >= count ? 0 : index < 0 ? count - 1 : index;

    void StepLanguage(int step)
    {
        // Stepping changes the code and the name's key, but the book stays bound to the former
        // language until UpdateSettings.
        LanguageSet = false;
        _selectedLanguage = Around(_selectedLanguage + step, _supportedLanguages.Length);
        SelectLanguage();
    }

    [AtStart]
    static void Begin() => Data = null;
}

public enum ECursorLock { None = 0, Locked = 1, Confined = 2 }
