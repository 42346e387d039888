namespace Ostrel.Tolvane;

/// <summary>Says which day's report the log shows, and leafs through the days.</summary>
public sealed class DayInfoController : Component, IRefreshInteractable
{
    [Data] SurvivalData _survivalData;

    /// <summary>{0} is the day.</summary>
    [Data] LocalizedText _dayTextTerm;
    [Data] Label _dayText;
    [Data] Button _dayForwardButton, _dayBackwardButton;
    [Data] ReportPanelController _reportPanelController;
    EStarlogPanelType _knobState;

    public int DayToDisplay { get; set; } = 1;

    public void UpdateDayCounter() => DayToDisplay = _survivalData.CurrentDay;

    public void SetDayTextToCurrentDay()
    {
        RefreshInteractable();
        UpdateDayText();
    }

    public void UpdateDayText() => _dayText.Text = _dayTextTerm.Format(DayToDisplay);

    public void RefreshInteractable()
    {
        _dayForwardButton.Interactable = _knobState == EStarlogPanelType.REPORT && DayToDisplay < _survivalData.CurrentDay;
        _dayBackwardButton.Interactable = _knobState == EStarlogPanelType.REPORT && DayToDisplay > 1;
    }

    public void OnDayForwardButtonPressed() => Leaf(1, _dayForwardButton);
    public void OnDayBackwardButtonPressed() => Leaf(-1, _dayBackwardButton);

    public void SetKnobState(EStarlogPanelType state) => _knobState = state;

    protected override void Wake()
    {
        UpdateDayCounter();
        SetDayTextToCurrentDay();
    }

    void Leaf(int days, Button pressed)
    {
        DayToDisplay += days;
        _reportPanelController.DisplayPage(DayToDisplay, DayToDisplay - days);
        SetDayTextToCurrentDay();
        // At the first and the last day the button locks, and the gamepad would lose its place.
        if (!pressed.Interactable) pressed.Select();
    }
}
