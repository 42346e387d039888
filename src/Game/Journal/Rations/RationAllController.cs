namespace Ostrel.MurrelKovrel;

/// <summary>The row that shows what will be left of a supply, and its button that gives everybody a ration or takes all back.</summary>
public sealed class RationAllController : Component
{
    const float CONSUMABLE_MIN_AMOUNT = 0.001f;

    [Data] RationingListenerList _rationingListenerList;
    [Data] Label _moreTextField;

    /// <summary>One for each whole unit.</summary>
    [Data] Image[] _icons = [];
    [Data] ConsumableRemedium _consumable;
    [Data] RationingToggle[] _consumableToggles = [];
    [Data] Button _rationAllButton;

    public void UpdateFill()
    {
        SetRationingInteractable(_consumable.RuntimeData.Amount > CONSUMABLE_MIN_AMOUNT);
        SetCurrentFill(_consumable.Free());
        SetMoreTextField(_consumable.Free());
        foreach (var toggle in _consumableToggles) toggle.SetScratchVisibility();
    }

    public void SetRationingInteractable(bool value)
    {
        _rationAllButton.Interactable = value;
        foreach (var toggle in _consumableToggles) toggle.Toggle.Interactable = value;
    }

    public void SetCurrentFill(float amount)
    {
        for (int i = 0; i < _icons.Length; i++) _icons[i].Fill = amount - i;
    }

    public void SetMoreTextField(float amount) =>
        _moreTextField.Text = amount > _icons.Length ? "+" + Texts.Number(amount - _icons.Length) : " ";

    public void RationAll()
    {
        var rationing = RationingManager.Instance!;
        bool give = !rationing.AreAllEligibleCharactersRationed(_consumable) && rationing.IsThereEnoughRations(_consumable);
        if (give) rationing.RationAllCharacters(_consumable);
        else rationing.UnrationAllCharacters(_consumable);
        foreach (var toggle in _consumableToggles) toggle.SetToggleWithoutInvokingValueChange(give);
        UpdateFill();
    }

    protected override void Wake() => _rationingListenerList.Register(UpdateFill);
    protected override void TearDown() => _rationingListenerList.Unregister(UpdateFill);
}
