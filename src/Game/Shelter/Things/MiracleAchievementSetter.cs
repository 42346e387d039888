namespace Ostrel.MurrelKovrel;

/// <summary>
/// The radio. A click plays the forecast, but on two days of the week one click of the day catches a special broadcast. Hearing both
/// is an achievement.
/// </summary>
public class MiracleAchievementSetter : OnClickSoundPlayer, IMouseClick
{
    const int WEDNESDAY = 3, SUNDAY = 0, WEEK = 7;

    [Data] SurvivalData _survivalData;
    [Data] GlobalBoolVariable _wednesdayClicked, _sundayClicked;
    [Data] Achievement _miracle;
    [Data, SoundEvent] string _wednesdayEvent = "", _sundayEvent = "";

    /// <summary>How many clicks on the radio in one day bring the special broadcast.</summary>
    [Data] int _clickToPlaySpecialSound = 3;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] IItem _radio;
    int _clickCounter;
    SoundInstance _playEvent;

    public bool IsLastPlayFinished() => _playEvent.State == SoundState.Stopped;

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) TuneIn();
    }

    /// <summary>What a click does. Nothing while the radio still speaks.</summary>
    public void TuneIn()
    {
        if (SoundSlot == null || !IsLastPlayFinished()) return;
        bool special = ++_clickCounter == _clickToPlaySpecialSound;
        string? broadcast = (special ? CatchSpecialBroadcast() : null) ?? SoundName;
        if (!string.IsNullOrEmpty(broadcast)) _playEvent = AudioManager.PlaySoundAndReturnInstance(broadcast, 1, 1, 0);
        if (special && !_miracle.IsAchieved && _wednesdayClicked.Value && _sundayClicked.Value)
            AchievementsSystem.UnlockAchievement(_miracle);
    }

    protected override void Start() =>
        _endOfDayListenerList.RegisterOnEndOfDay(ResetCounter, EndOfDayListenerList.RESET_LAYER, EndOfDayOrders.Reset.Radio, this, false);

    protected override void TearDown() => _endOfDayListenerList.UnregisterOnEndOfDay(ResetCounter, EndOfDayListenerList.RESET_LAYER);

    void ResetCounter() => _clickCounter = 0;

    string? CatchSpecialBroadcast()
    {
        if (_radio.IsDamaged()) return null;
        switch (_survivalData.CurrentDay % WEEK)
        {
            case WEDNESDAY when !_wednesdayClicked.Value:
                _wednesdayClicked.SetValue(true);
                return _wednesdayEvent;
            case SUNDAY:
                _sundayClicked.SetValue(true);
                return _sundayEvent;
            default:
                return null;
        }
    }
}
