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
    [Data] ReturnLine _return;

    /// <summary>What becomes of the next day. Nobody calls then, unless somebody comes for the family.</summary>
    [Data] LocalizedText _nobodyCalls, _somebodyComes;

    /// <summary>Says what comes of it when the captain is lost, and when nobody else could go.</summary>
    [Data] Localise _captain;
    [Data] LocalizedText _captainLost, _onlyCaptain;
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
        _return.Refresh(before: _due.IsTomorrow ? _somebodyComes : _nobodyCalls);
        foreach (var text in _functionTextControllers) text.RefreshText();
        foreach (var member in _characterAvailabilityControllers) member.RefreshCharacterAvailability();
        var able = Array.FindAll(_characterAvailabilityControllers, member => member.IsAvailable);
        _captain.Term = (able.Length == 1 && able[0].Character.RuntimeData.IsCaptain ? _onlyCaptain : _captainLost).Term;
        _planExpeditionToggleController.SetToggleWithoutInvokingValueChange(false);
    }
}
