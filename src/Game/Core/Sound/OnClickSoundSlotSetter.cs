/*
 * Hands _soundSlot to a sound player on each enabling; an empty slot makes that player silent.
 */
namespace Ostrel.Core;

/// <summary>Gives a sound player another slot whenever it is enabled.</summary>
public sealed class OnClickSoundSlotSetter : Component
{
    [Data] OnClickSoundPlayer? _soundPlayer;
    [Data] SoundSlot? _soundSlot;

    protected override void Enable()
    {
        if (_soundPlayer != null) _soundPlayer.SoundSlot = _soundSlot;
    }

    protected override void Start()
    {
        // Looks upwards only if no player was assigned. One found here gets its slot at the next
        // enabling, since Start does not set it.
        if (_soundPlayer == null) _soundPlayer = Object.GetAbove<OnClickSoundPlayer>();
        if (_soundPlayer == null) Log.Warning("No OnClickSoundPlayer found in parents of " + Object.ObjectName, this);
    }

    protected override void Check(Report report)
    {
        if (_soundPlayer == null) report.Fault("Without a _soundPlayer nothing is set when this is enabled for the first time.");
    }
}
