/*
 * Ties a toggle to a layout's name, which OptionsManager applies when the toggle is on.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>The toggle of one keyboard layout.</summary>
[Dormant]
public sealed class KeyboardSchema : Component
{
    [Data] string map = "";
    [Data] SettingsSO settings;

    public string Map => map;
    public bool IsOn => Toggle.On;

    Toggle Toggle => Object.Get<Toggle>()!;

    public void PlayAudo(string eventPath)
    {
        // A toggle that is being switched off stays silent.
        if (IsOn) MenuManager.PlayAudio(eventPath);
    }

    protected override void Enable()
    {
        // Only switches on; another layout's toggle is not switched off here.
        if (map.Equals(settings.runtimeData.keyboardMap, StringComparison.OrdinalIgnoreCase)) Toggle.On = true;
    }
}
