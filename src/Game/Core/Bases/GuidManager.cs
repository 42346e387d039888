/*
 * Holds the patterns for asset GUIDs and tests a GUID against them. GuidManager reads the settings
 * at each call, so a changed pattern counts at once.
 */
using System.Text.RegularExpressions;

namespace Ostrel.Core;

/// <summary>How GUIDs of assets may look. Authoring tools read it; the running game does not.</summary>
public sealed class GuidManagerSettings : Asset
{
    /// <summary>
    /// The anchors make the whole GUID match: "hat_01" passes, "hat 01" does not. Without them
    /// IsMatch would accept any GUID that merely contains an allowed part.
    /// </summary>
    [Data] string _allowedPattern = @"^[\w\d_-]+$";
    [Data] string _forbiddenSignsPatter = @"[^\w\d_-]";
    [Data] char _replacementCharacterForForbiddenSigns = '_';
    [Data] bool _allowAllCharacters;

    public string AllowedPattern => _allowedPattern;
    public string ForbiddenSignsPattern => _forbiddenSignsPatter;
    public char ReplacementCharacterForForbiddenSigns => _replacementCharacterForForbiddenSigns;
    public bool AllowAllCharacters => _allowAllCharacters;
}

/// <summary>Judges GUIDs by the settings.</summary>
public sealed class GuidManager(GuidManagerSettings settings)
{
    public const string
        ForceTitle = "Force reassigning GUIDs?",
        ForceQuestion = "Replacing GUIDs may result in unexpected behaviour in save system and some other systems. Are you sure you want "
            + "to do that?",
        ForceYes = "Yes",
        ForceNo = "No";

    /// <summary>
    /// Null and empty fail even when all characters are allowed; that switch skips only the
    /// pattern.
    /// </summary>
    public bool VerifyGuidName(string? guid) =>
        !string.IsNullOrEmpty(guid) && (settings.AllowAllCharacters || Regex.IsMatch(guid, settings.AllowedPattern));
}
