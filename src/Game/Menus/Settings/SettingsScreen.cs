namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The root of a screen with settings. Its controls tell it what the player changes; when it closes, changes are written.
/// </summary>
public sealed class SettingsScreen : Component
{
    [Data] Calls _onEdited = new();

    public void Edited() => _onEdited.Raise();

    protected override void Disable() => SettingsFile.SaveIfChanged();
}
