namespace Ostrel.MurrelKovrel;

/// <summary>Books a trip for tomorrow. From the second day on it can be read while nobody is out or being sent.</summary>
public sealed class PlanExpeditionPageController : DailyPageController
{
    const int FirstDay = 2;

    [Data] ExpeditionData _expeditionData;
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPageVariable, _isTutorialVariable;

    /// <summary>The events that send somebody out on their own.</summary>
    [Data] CanvasesList _canvases;
    [Data] Scheduler _scheduler;
    [Data] DueLine _due;
    [Data] FunctionTextController[] _functionTextControllers = [];
    [Data] CharacterAvailabilityController[] _characterAvailabilityControllers = [];
    [Data] PlanExpeditionToggleController _planExpeditionToggleController;

    public IReadOnlyList<CharacterAvailabilityController> Members => _characterAvailabilityControllers;
    public Toggle Box => _planExpeditionToggleController.Toggle;

    public override bool CanBeDisplayed() => base.CanBeDisplayed() && EndOfDayManager.Instance!.AcutalDay >= FirstDay
        && _expeditionData.RuntimeData is { IsActive: true, IsOngoing: false } && !IsCurrentEventInForcedExpeditionList()
        && !_shouldDisplaySendExpeditionPageVariable.Value && !_isTutorialVariable.Value;

    public bool IsCurrentEventInForcedExpeditionList() =>
        _scheduler.CurrentScheduledDay is { } day && _canvases.Contains(day.SurvivalEvent);

    public override void SetPageData(bool visible)
    {
        base.SetPageData(visible);
        if (!CanRefreshPageToday()) return;
        SetPageNotRefreshableToday();
        _due.Refresh();
        foreach (var text in _functionTextControllers) text.RefreshText();
        foreach (var member in _characterAvailabilityControllers) member.RefreshCharacterAvailability();
        _planExpeditionToggleController.SetToggleWithoutInvokingValueChange(false);
    }
}
