namespace Ostrel.MurrelKovrel;

/// <summary>Who goes out this evening, and with what. The place is drawn whenever the player leaves the page.</summary>
public sealed class SendExpeditionPageController : DailyPageController
{
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPageVariable, _isTutorialVariable;
    [Data] ExpeditionData _expeditionData;
    [Data] CharacterAvailabilityController[] _characterAvailabilityControllers = [];
    [Data] SendExpeditionCharacterToggle[] _sendExpeditionCharacterToggles = [];
    [Data] ExpeditionDestinationList _expeditionDestinationList;
    [Data] KovrelItemsSlotsController _kovrelItemsSlotsController;
    [Data] FunctionTextController _reassuringDescription;

    /// <summary>Speaks of what can be taken along. <see cref="_light"/> is shown in its place while it is whoever glows that leaves, or could.</summary>
    [Data] FunctionTextController _luggage, _light;
    [Data] DueLine _due;
    [Data] ReturnLine _return;

    /// <summary>Says so when whoever was to go has been taken back.</summary>
    [Data] Label _title;
    [Data] LocalizedText _whoGoes, _nobodyGoes;

    /// <summary>While it is set, the trip is made with empty hands.</summary>
    [Data] GlobalBoolVariable _isTutorialExpedition;
    [Data] SceneObject _handsContainer;

    /// <summary>The page has been shown since the player left it last.</summary>
    bool _isBeingRead;

    public IReadOnlyList<SendExpeditionCharacterToggle> Members => _sendExpeditionCharacterToggles;
    public KovrelItemsSlotsController Hands => _kovrelItemsSlotsController;

    ExpeditionRuntimeData Trips => _expeditionData.RuntimeData;

    public override bool WantsAnswer => Trips.PlannedExpeditionData.ExpeditionCharacter == null;

    /// <summary>As long as somebody can go and nobody has been chosen.</summary>
    public override bool Waits => WantsAnswer && Array.Exists(_characterAvailabilityControllers, member => member.IsAvailable);

    public override bool CanBeDisplayed() =>
        base.CanBeDisplayed() && _shouldDisplaySendExpeditionPageVariable.Value && Trips is { IsActive: true, IsOngoing: false };

    public override void SetPageData(bool visible)
    {
        base.SetPageData(visible);
        _isBeingRead = visible;
        _handsContainer.Active = !_isTutorialExpedition.Value;
        if (!CanRefreshPageToday()) return;
        SetPageNotRefreshableToday();
        _shouldDisplaySendExpeditionPageVariable.Value = false;
        foreach (var member in _characterAvailabilityControllers) member.RefreshCharacterAvailability();
        foreach (var toggle in _sendExpeditionCharacterToggles) toggle.Reset();
        _kovrelItemsSlotsController.SetHandButtonsDefaultState();
        _title.Text = _whoGoes.Text;
        _due.Refresh();
        _return.Refresh();
        _return.Object.Active = true;
        RefreshTexts();
    }

    /// <summary>What the page says of the trip as it is planned now.</summary>
    public void RefreshTexts()
    {
        _reassuringDescription.RefreshText();
        _luggage.RefreshText();
        _light.RefreshText();
        _light.Object.Active = Trips.PlannedExpeditionData.ExpeditionCharacter is var goes && goes != null
            ? _expeditionDestinationList.IsLedByLight(goes)
            : Array.Exists(_sendExpeditionCharacterToggles, member => member.Toggle.Interactable && _expeditionDestinationList.IsLedByLight(member.Character));
        if (_light.Object.Active) _luggage.Object.Active = false;
    }

    public override void OnPageSwitched()
    {
        base.OnPageSwitched();
        // It is still its area's current page while another area is shown, and is told again on the way back.
        if (!_isBeingRead) return;
        var plan = Trips.PlannedExpeditionData;
        plan.ChosenDestination = _expeditionDestinationList.GetRandomDestination(plan.ExpeditionCharacter, _isTutorialVariable.Value);
        Trips.IsPlanned = plan.ChosenDestination != null;
        if (Trips.IsPlanned || plan.ExpeditionCharacter == null) return;

        Log.Error($"There is no place to which {plan.ExpeditionCharacter.Guid} could go. Nobody is sent out.", this);
        // Taking the member back frees what was packed; a reserved tin would be eaten otherwise.
        foreach (var member in _sendExpeditionCharacterToggles) member.Toggle.On = false;
    }

    public void SetExpedtionCharacter(Character? character)
    {
        Trips.PlannedExpeditionData.ExpeditionCharacter = character;
        _title.Text = (character == null ? _nobodyGoes : _whoGoes).Text;
        _return.Object.Active = character != null;
        RefreshTexts();
    }

    public void SetExpeditionItems(IItem?[] items) => Trips.PlannedExpeditionData.ExpeditionItems = [.. items.OfType<IItem>()];
}
