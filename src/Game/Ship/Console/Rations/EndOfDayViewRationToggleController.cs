namespace Ostrel.Tolvane;

/// <summary>A box on the clipboard: one item for one member. It mirrors the plan, and can be ticked only while there is enough.</summary>
public sealed class EndOfDayViewRationToggleController : ToggleController, IRefreshInteractable
{
    [Data] EndOfDayRationingBarView _rationingBar;
    [Data] EndOfDayView _endOfDayView;
    [Data] RationingListenerList _rationingListenerList;
    [Data] IItem _rationingItem;

    public IItem Item => _rationingItem;

    RationingManager Manager => _endOfDayView.RationingManager;
    bool IsRationed => Manager.RationingData.IsItemRationedForCharacter(_rationingBar.CharacterIndex, _rationingItem.BaseStaticData.ItemId);

    public void RefreshDisplay()
    {
        SetToggleWithoutInvokingValueChange(IsRationed);
        RefreshInteractable();
    }

    public void RefreshInteractable() => Toggle.Interactable = _rationingBar.HasMember
        && (IsRationed || Manager.IsItemAvailableForRationing(_rationingItem))
        && Manager.CanItemBeRationedToCharacter(_rationingItem, _rationingBar.CharacterIndex);

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        Manager.CharacterRationed(_rationingBar.CharacterIndex, _rationingItem);
        RefreshInteractable();
    }

    protected override void Enable() => RefreshDisplay();
    protected override void Start() => _rationingListenerList.Register(RefreshDisplay);
    protected override void TearDown() => _rationingListenerList.Unregister(RefreshDisplay);
}
