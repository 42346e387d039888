/*
 * Shows the version as soon as it is enabled, with negative parts as 0, so 1, 2, -1, 5 reads
 * 1.2.0.5.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Writes the four numbers of the version.</summary>
public sealed class VersionSettingController : Component
{
    [Data] Label _valueText;
    [Data] Ostrel.Core.GameVersion.GameVersion? _version;

    protected override void Enable() => _valueText.Text = _version == null
        ? ""
        : string.Join('.', new[] { _version.Major, _version.Minor, _version.Patch, _version.Build }.Select(number => Math.Max(0, number)));
}
