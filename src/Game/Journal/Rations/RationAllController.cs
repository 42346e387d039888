namespace Ostrel.MurrelKovrel;

/// <summary>The row that shows what will be left of a supply, and its button that gives everybody a ration or takes all back.</summary>
public sealed class RationAllController : Component
{
    const float CONSUMABLE_MIN_AMOUNT = 0.001f, PaleAlpha = 0.5f;

    [Data] RationingListenerList _rationingListenerList;
    [Data] Label _moreTextField;

    /// <summary>One for each whole unit.</summary>
    [Data] Image[] _icons = [];

    /// <summary>
    /// Between these shares of a unit's height lies its body, along which the quarters are measured. The neck or lid above is filled only in
    /// whole units.
    /// </summary>
    [Data] float _foot, _brim = 1;

    [Data] ConsumableRemedium _consumable;
    [Data] RationingToggle[] _consumableToggles = [];
    [Data] Button _rationAllButton;

    /// <summary>The button's look. It is pale and struck through while there is not one for everybody.</summary>
    [Data] CanvasGroup _look;
    [Data] SceneObject _strike;

    /// <summary>There is a helping for everybody, given already or still to be given.</summary>
    public bool GoesRound => Rationing.AreAllEligibleCharactersRationed(_consumable) || Rationing.IsThereEnoughRations(_consumable);

    /// <summary>Helpings for today: those that have been given, and what is left.</summary>
    public int Helpings => Rationing.GetEligibleCharacterRationedCount(_consumable)
        + (int)(_consumable.Free() / _consumable.StaticData.ConsumeRatio);
    public int Mouths => Rationing.GetEligibleCharacterCountForRation(_consumable);

    static RationingManager Rationing => RationingManager.Instance!;

    public void UpdateFill()
    {
        SetRationingInteractable(_consumable.RuntimeData.Amount > CONSUMABLE_MIN_AMOUNT);
        SetCurrentFill(_consumable.Free());
        SetMoreTextField(_consumable.Free());
        foreach (var toggle in _consumableToggles) toggle.SetScratchVisibility();
        bool isShort = _rationAllButton.Interactable && !GoesRound;
        (_look.Alpha, _strike.Active) = (isShort ? PaleAlpha : 1, isShort);
    }

    public void SetRationingInteractable(bool value)
    {
        _rationAllButton.Interactable = value;
        foreach (var toggle in _consumableToggles) toggle.Toggle.Interactable = value;
    }

    public void SetCurrentFill(float amount)
    {
        for (int i = 0; i < _icons.Length; i++)
        {
            float left = amount - i;
            _icons[i].Fill = left < CONSUMABLE_MIN_AMOUNT ? 0 : left > 1 - CONSUMABLE_MIN_AMOUNT ? 1 : float.Lerp(_foot, _brim, left);
        }
    }

    public void SetMoreTextField(float amount) =>
        _moreTextField.Text = amount > _icons.Length ? "+" + Texts.Number(amount - _icons.Length) : " ";

    public void RationAll()
    {
        bool give = !Rationing.AreAllEligibleCharactersRationed(_consumable) && Rationing.IsThereEnoughRations(_consumable);
        if (give) Rationing.RationAllCharacters(_consumable);
        else Rationing.UnrationAllCharacters(_consumable);
        foreach (var toggle in _consumableToggles) toggle.SetToggleWithoutInvokingValueChange(give);
        UpdateFill();
    }

    protected override void Wake() => _rationingListenerList.Register(UpdateFill);
    protected override void TearDown() => _rationingListenerList.Unregister(UpdateFill);
}
