using static Ostrel.Tolvane.SystemView.Lamps;

namespace Ostrel.Tolvane;

/// <summary>The day counter with its three wheels and the lever. It also pins up the notes about trips and work.</summary>
public sealed class DayDisplayView : DailyDisplayView
{
    const float SpinTime = 0.5f;
    const string Open = "Open", Spin = "Spin";

    [Data] EndOfDayListenerList _endOfDayListenerList;

    /// <summary>Hundreds, tens and ones.</summary>
    [Data] SpriteRenderer _firstDigit, _secondDigit, _thirdDigit;
    [Data] List<Sprite> _firstDigitImages = [], _secondDigitImages = [], _thirdDigitImages = [];

    /// <summary>On all wheels, when the first has no picture for the day.</summary>
    [Data] Sprite? _nullDigit;
    [Data] Animator? _leverPanelAnimator;
    [Data] Animator[] _digitsAnimations = [];
    [Data] SceneObject? _expeditionDisplayPaper, _craftingDisplayPaper;
    [Data] ExpeditionData _expeditionData;
    [Data] CraftingData _craftingData;

    protected override ELampState WantedLampState =>
        _survivalData.DailyEventResolved && !IsGameEnding ? ELampState.YELLOW_BLINKING : ELampState.RED;

    public void UpdateClock() => UpdateClock(_survivalData.CurrentDay);

    public void UpdateClock(int day)
    {
        bool fits = day / 100 < _firstDigitImages.Count;
        _firstDigit.Sprite = fits ? _firstDigitImages[day / 100] : _nullDigit;
        _secondDigit.Sprite = fits ? _secondDigitImages[day / 10 % 10] : _nullDigit;
        _thirdDigit.Sprite = fits ? _thirdDigitImages[day % 10] : _nullDigit;
    }

    /// <summary>Shows the day that has just ended, so that the player sees the wheels turn.</summary>
    public void UpdateClockBack() => UpdateClock(_survivalData.CurrentDay - 1);

    public void SpinClocks()
    {
        foreach (var wheel in _digitsAnimations) wheel.Trigger(Spin);
        Later(SpinTime, UpdateClock);
    }

    public void OnEndOfDay()
    {
        UpdateClock();
        if (_leverPanelAnimator != null) _leverPanelAnimator.Set(Open, false);
        foreach (var wheel in _digitsAnimations) wheel.Reset(Spin);
        UpdateSystemPapers();
    }

    public void UpdateSystemPapers()
    {
        _expeditionDisplayPaper.SetActiveIfPresent(_expeditionData.RuntimeData.IsOngoing || _expeditionData.RuntimeData.IsPlanned);
        _craftingDisplayPaper.SetActiveIfPresent(_craftingData.RuntimeData.IsOngoing || _craftingData.RuntimeData.IsPlanned);
    }

    protected override void Wake()
    {
        // The seats force the same order when they start, so this has to come first.
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.DayCounter, this,
            false);
        base.Wake();
    }

    protected override void Start()
    {
        UpdateClock();
        UpdateSystemPapers();
    }

    protected override void TearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.VISUALS_LAYER);
        base.TearDown();
    }

    protected override void Check(Report report)
    {
        base.Check(report);
        report.Needs(_leverPanelAnimator, nameof(_leverPanelAnimator), [Open]);
        foreach (var wheel in _digitsAnimations) report.Needs(wheel, nameof(_digitsAnimations), [Spin]);
        if (_secondDigitImages.Count != 10 || _thirdDigitImages.Count != 10)
            report.Fault("The second and the third wheel need ten pictures each.");
    }
}
