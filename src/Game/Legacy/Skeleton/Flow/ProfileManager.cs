/*
 * Singletons that stand in front of the game's data objects for players and languages. The profile
 * manager passes lookups and changes on to its collection and itself remembers only the selected
 * profile. The localization manager turns keys into text and accepts a new language only if its
 * data lists it, reporting either result through DebugManager. The managers at the end add no
 * members to their singleton base.
 */
using Ostrel.Core.Data.Specialisations;

namespace Ostrel.Core.Flow.Specialisations;

/// <summary>Which player is playing.</summary>
public sealed class ProfileManager : OstrelComponentSingleton<ProfileManager>
{
    [Data] ProfileCollectionData _data;

    public ProfileData? CurrentProfile { get; private set; }

    /// <summary>
    /// The lookup comes first, so an id that is not found returns false and leaves the previous
    /// selection in place. CurrentProfile is null until a first call succeeds.
    /// </summary>
    public bool SelectProfile(string playerId, string? systemId = null)
    {
        var found = GetProfile(playerId, systemId);
        if (found == null) return false;
        CurrentProfile = found;
        return true;
    }

    public ProfileData? GetProfile(string playerId, string? systemId = null) => _data.GetProfile(playerId, systemId);
    public bool AddProfile(ProfileData profile) => _data.AddProfile(profile);
    public bool RemoveProfile(string playerId, string? systemId = null) => _data.RemoveProfile(GetProfile(playerId, systemId));
    public void ResetData() => _data.ResetData();
}

public sealed class LocalizationManager : OstrelComponentSingleton<LocalizationManager>
{
    public LocalizationData Data;

    /// <summary>
    /// Static, so that callers need not hold a manager. While there is none they get an empty text
    /// instead of an exception.
    /// </summary>
    public static string Localize(string key)
    {
        var manager = TheInstance;
        return manager != null ? manager.GetValue(key) : "";
    }

    public bool SetLanguage(string code)
    {
        // Checked before anything is written, so after a refused code the current language is
        // still the old one.
        if (!Data.SupportedLanguages.Contains(code))
        {
            DebugManager.LogErrorFormat("Language {0} is not supported.", this, code);
            return false;
        }
        Data.CurrentLanguageCode = code;
        DebugManager.LogFormat("Changed language to {0}", code);
        return true;
    }

    public string GetValue(string key) => Data.GetValue(key);
    public void ResetData() => Data.ResetData();
}

public sealed class AnalyticsManager : OstrelComponentSingleton<AnalyticsManager>;

public sealed class AudioManager : OstrelComponentSingleton<AudioManager>;

public sealed class InputManager : OstrelComponentSingleton<InputManager>;

public sealed class PackageManager : OstrelComponentSingleton<PackageManager>;

public sealed class PlatformManager : OstrelComponentSingleton<PlatformManager>;
