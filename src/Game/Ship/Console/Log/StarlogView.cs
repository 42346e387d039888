namespace Ostrel.Tolvane;

/// <summary>
/// The console's log: the report of each day, and how goals, crew and figures stand. It opens by itself every morning. Closing it marks
/// the report as read, and on the last day leads to the ending.
/// </summary>
public sealed class StarlogView : WindowView, IRefreshInteractable
{
    public const float WAIT_TIME_BEFORE_OPEN_ON_NEW_DAY = 0.05f;

    [Data] EndGameData _endGameData;
    [Data] DayInfoController _dayInfoController;
    [Data] ReportPanelController _reportPanelController;
    [Data] StatsPanelController _statsPanelController;
    [Data] GoalsPanelController _goalsPanelController;
    [Data] CrewPanelController _crewPanelController;
    [Data] Slider _contentSlider;
    [Data] SurvivalData _survivalData;
    [Data] List<SetScrollRectPosition> _setScrollRectPositions = [];
    [Data] Button _closeViewButton;

    /// <summary>On the last day the player opens the log.</summary>
    public void OnDayStarted()
    {
        // The window may never have been active, so another component does the waiting.
        if (!_endGameData.RuntimeData.ShouldEndGame) EndGameManager.Instance!.Run(ShowSoon());
        else if (GameManager.Instance != null) GameManager.Instance.RaycastCatcher.SetCatchingRaycasts(false, null);
    }

    /// <summary>Makes room for the evening's report, which is filed under the day that the selector shows.</summary>
    public void PrepareStarlogView()
    {
        _survivalData.StarlogOpened = false;
        _reportPanelController.ClearContents();
        UpdateDayCounter();
        _contentSlider.Value = 0;
    }

    public void UpdateDayCounter() => _dayInfoController.UpdateDayCounter();
    public void SetNewDayTexts() => _dayInfoController.SetDayTextToCurrentDay();

    public void UpdateStatsAndGoalsLaye()
    {
        _statsPanelController.UpdateStatsDisplay();
        _goalsPanelController.UpdateGoalsPanel();
        _crewPanelController.UpdateCrewPanel();
    }

    public void OnCloseWindowButton()
    {
        _survivalData.StarlogOpened = true;
        Hide(true);
        FinishWindowClose();
    }

    public void FinishWindowClose()
    {
        if (_endGameData.RuntimeData.ShouldEndGame)
        {
            if (HandCursor.Present != null) HandCursor.Present.DisablePanels();
            EndGameManager.Instance!.LoadEndGameScene();
        }
        _contentSlider.Value = 0;
    }

    public void RefreshInteractable()
    {
        _closeViewButton.Interactable = true;
        foreach (var keeper in _setScrollRectPositions)
            if (keeper != null && keeper.Object.ActiveInScene) keeper.RefreshScrollBarVisibility();
    }

    protected override void OnClickAway() => OnCloseWindowButton();
    protected override void OnShow() => _setScrollRectPositions.ForEach(keeper => keeper.SwitchedOn = true);
    protected override void OnHide() => _setScrollRectPositions.ForEach(keeper => keeper.SwitchedOn = false);

    IEnumerator<Wait> ShowSoon()
    {
        yield return Wait.Seconds(WAIT_TIME_BEFORE_OPEN_ON_NEW_DAY);
        Show();
    }
}
