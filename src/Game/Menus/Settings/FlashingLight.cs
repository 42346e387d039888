using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Whether light may flash. Whatever flashes asks here and, if it may not, stays lit or changes slowly. A clip does that by itself:
/// it then plays its "calm" tracks.
/// </summary>
public static class FlashingLight
{
    const string Disabled = "DisableFlashes";

    public static bool IsAllowed
    {
        get => !(bool.TryParse(Stored.GetString(Disabled), out bool disabled) && disabled);
        set => Stored.SetString(Disabled, value ? "False" : "True");
    }

    static GameSettings Stored => Assets.Get<SettingsSO>("settings/record").runtimeData;

    [AtStart]
    static void Begin() => MotionClip.IsCalm = static () => !IsAllowed;
}
