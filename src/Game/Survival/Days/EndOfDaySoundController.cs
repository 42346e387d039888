namespace Ostrel.MurrelKovrel;

/// <summary>Plays, while the next day is laid out, what events have put into its slots. An empty slot ends the list.</summary>
public class EndOfDaySoundController : Component
{
    [Data] CurrentSoundToPlay[] _currentSoundToPlay = [];
    [Data] EndOfDayListenerList _endOfDayListenerList;

    public void RegisterCurrentSoundToPlay()
    {
        foreach (var slot in _currentSoundToPlay)
        {
            if (slot.EventName.Length == 0) return;
            if (slot.OffsetCheck) Later(slot.Offset, () => Play(slot));
            else Play(slot);
        }
    }

    static void Play(CurrentSoundToPlay slot)
    {
        AudioManager.PlaySound(slot.EventName, slot.Volume, 1, 0);
        slot.ResetData();
    }

    protected override void Enable() =>
        _endOfDayListenerList.RegisterOnEndOfDay(RegisterCurrentSoundToPlay, EndOfDayListenerList.VISUALS_LAYER,
            EndOfDayOrders.Visuals.Sounds, this, false);

    protected override void Disable() =>
        _endOfDayListenerList.UnregisterOnEndOfDay(RegisterCurrentSoundToPlay, EndOfDayListenerList.VISUALS_LAYER);
}
