namespace Ostrel.MurrelKovrel;

/// <summary>One ration for one member. It plans and cancels it, and snaps back when there is none to give.</summary>
public sealed class RationingToggle : ToggleController
{
    [Data] RationingData _rationingData;
    [Data] IItem _item;
    [Data] OnUIClickedSoundPlayer? _onUiClickedSoundPlayer;
    [Data] SceneObject? _scratch;

    /// <summary>Shown while the member will not see the morning without this ration.</summary>
    [Data] SceneObject? _lastEvening;
    int _characterIndex = JournalRationingHeadController.NO_CHARACTER_INDEX;
    bool _isQuiet;

    public IItem Item => _item;

    bool IsGiven => _rationingData.IsItemRationedForCharacter(_characterIndex, _item.BaseStaticData.ItemId);

    /// <summary>The ration is planned, or there is one left.</summary>
    public bool CanChange => IsGiven || RationingManager.Instance!.IsItemAvailableForRationing(_item);

    public void SetCharacterIndex(int index) => _characterIndex = index;

    /// <summary>As if the player had switched it.</summary>
    public void Set(bool on, bool withSound)
    {
        _isQuiet = !withSound;
        Toggle.On = on;
        _isQuiet = false;
    }

    public void SetScratchVisibility()
    {
        if (_scratch != null) _scratch.Active = !CanChange || !_item.BaseRuntimeData.IsAvailable;
        if (_lastEvening != null)
            _lastEvening.Active = _characterIndex != JournalRationingHeadController.NO_CHARACTER_INDEX && !IsGiven
                && RationingManager.Instance!.IsLastEveningFor(_item, _characterIndex);
    }

    /// <summary>A remedy that is planned for somebody is locked, but stays usable so that it can be taken back.</summary>
    public void UpdateRemediumScratchVisibility()
    {
        if (_scratch == null) return;
        Toggle.Interactable = _item.BaseRuntimeData.IsAvailable && (_item.IsLockable() || IsItemRationedForAnyCharacter());
        _scratch.Active = !Toggle.Interactable;
    }

    public bool IsItemRationedForAnyCharacter() => _item is Remedium && _rationingData.IsItemRationedForAnyone(_item.BaseStaticData.ItemId);

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        if (CanChange) RationingManager.Instance!.CharacterRationed(_characterIndex, _item);
        else SetToggleWithoutInvokingValueChange(false);
        if (!_isQuiet && _onUiClickedSoundPlayer != null) _onUiClickedSoundPlayer.PlaySound();
    }
}
