/*
 * Gathers the day's choice, rations, expedition and crafting on one clipboard and starts the
 * evening from it. OnShow rebuilds the whole display each time from the shared data. Pressing the
 * end button locks the controls, and after a delay EndDayOffSet hides the window and hands over to
 * the manager. RefreshInteractable may be called at any time, as it works out the button's state
 * from the event and the press.
 */
namespace Ostrel.Tolvane;

/// <summary>The clipboard that sums up the day, with the button that ends it. The button works once the day's event is resolved.</summary>
public sealed class EndOfDayView : WindowView, IRefreshInteractable
{
    public SurvivalData Data;
    public Button EndDayButton, CloseEndDayPanelButton;
    public EndOfDayManager Manager;

    /// <summary>Covers the button while it cannot be used.</summary>
    public SceneObject EndOfDayButtonGlass;
    public List<EndOfDayRationingBarView> RationingBars = [];

    [Data] SceneObject _expeditionSummaryPaper, _craftingSummaryPaper;
    [Data] ExpeditionData _expeditionData;
    [Data] ExpeditionSummaryController _expeditionSummary;
    [Data] CraftingData _craftingData;
    [Data] CraftingSummaryController _craftingSummary;

    /// <summary>Lies where the postcard would: nobody can go out through a broken airlock.</summary>
    [Data] CraftingSummaryController _airlockSummary;

    /// <summary>Seconds from the press to the evening.</summary>
    [Data] float _endOfDayButtonOffset = 2;
    [Data] SceneObject _choiceCardPaper;
    [Data] Image _choiceImage;
    [Data] ChoiceCardsController? _choiceCardsController;
    [Data] RationingManager _rationingManager;
    /// <summary>
    /// True from the press until the next OnShow. It keeps a refresh during the delay from enabling
    /// the button again, which would allow a second press.
    /// </summary>
    bool _isPressed;

    public RationingManager RationingManager => _rationingManager;

    public void RefreshInteractable() => EndDayButton.Interactable = Data.DailyEventResolved && !_isPressed;

    public void OnEndDayButtonPressed()
    {
        _isPressed = true;
        EndDayButton.Interactable = CloseEndDayPanelButton.Interactable = false;
        SetTooltip(false);
        // Closing by a click beside the window is blocked as well, since the evening is already on
        // its way.
        GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
        Later(_endOfDayButtonOffset, EndDayOffSet);
    }

    public void EndDayOffSet()
    {
        // The window goes before the manager starts the evening.
        Hide(false);
        Manager.EndOfDay();
    }

    public void OnCloseWindowButtonPressed() => Hide(true);

    protected override void OnShow()
    {
        // The card is asked for only once the event is resolved; before that, or without a
        // controller, the paper stays away.
        var card = Data.DailyEventResolved && _choiceCardsController != null ? _choiceCardsController.GetPlayerChoice() : null;
        _choiceCardPaper.Active = card != null;
        if (card != null) _choiceImage.Sprite = card.GetCurrentImage();
        EndOfDayButtonGlass.Active = !Data.DailyEventResolved;

        (_isPressed, CloseEndDayPanelButton.Interactable) = (false, true);
        // Has to follow the reset of the press, which it reads; otherwise the button would stay
        // disabled on the next day.
        RefreshInteractable();
        foreach (var bar in RationingBars) bar.RefreshRationingBar();
        // Includes inactive toggles, so those under a hidden row are brought up to date too.
        Object.GetAllBelow<EndOfDayViewRationToggleController>(inactive: true).ForEach(toggle => toggle.RefreshDisplay());
        SetTooltip(true);
        // Must come before ShowAirlock, which looks at whether this postcard is showing.
        ShowTrip(_expeditionSummaryPaper);
        ShowAirlock(_airlockSummary.Object);
        ShowWork(_craftingSummaryPaper);
    }

    void ShowTrip(SceneObject postcard)
    {
        // A trip counts both while planned and while under way. The summary is filled only when
        // the postcard shows.
        postcard.Active = _expeditionData.RuntimeData.IsPlanned || _expeditionData.RuntimeData.IsOngoing;
        if (!postcard.Active) return;
        _expeditionSummary.SetExpeditionCharacter(temporaryCard: false);
        _expeditionSummary.SetExpeditionEquipment(temporaryCard: false);
        _expeditionSummary.SetExpeditionDestination(temporaryCard: false);
    }

    void ShowAirlock(SceneObject recipe)
    {
        // The postcard has precedence because both papers share one spot. The airlock sheet
        // appears only when a repair is ordered and no trip is shown.
        recipe.Active = _expeditionData.RuntimeData.ShouldReactivate && !_expeditionSummaryPaper.Active;
        if (recipe.Active)
            _airlockSummary.SetActivationContent(_expeditionData.Icon, _expeditionData.StaticData.RequiredResources,
                _expeditionData.StaticData.RequiredItems);
    }

    /// <summary>The pressed button cannot be used, but not for the reason that its tooltip gives.</summary>
    void SetTooltip(bool on)
    {
        if (EndDayButton.Object.Get<TooltipController>() is var tooltip && tooltip != null) tooltip.SwitchedOn = on;
    }

    void ShowWork(SceneObject recipe)
    {
        var work = _craftingData.RuntimeData;
        recipe.Active = work.IsPlanned || work.IsOngoing || work.ShouldReactivate;
        // One sheet serves two purposes, and crafting comes first: if work is planned and a repair
        // is ordered too, the sheet shows the work. The repair's price appears only when nothing
        // is planned or under way.
        if (work.IsPlanned || work.IsOngoing) _craftingSummary.SetContent(temporaryCard: false);
        else if (work.ShouldReactivate)
            _craftingSummary.SetActivationContent(_craftingData.Icon, _craftingData.StaticData.RequiredResources,
                _craftingData.StaticData.RequiredItems);
    }
}
