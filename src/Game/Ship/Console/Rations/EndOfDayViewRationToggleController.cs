namespace Ostrel.Tolvane;

/// <summary>A box on the clipboard: one item for one member. It mirrors the plan, and can be ticked only while there is enough.</summary>
public sealed class EndOfDayViewRationToggleController : ToggleController, IRefreshInteractable
{
    [Data] EndOfDayRationingBarView _rationingBar;
    [Data] EndOfDayView _endOfDayView;
    [Data] RationingListenerList _rationingListenerList;
    [Data] IItem _rationingItem;

    /// <summary>Shown while the member will not see the morning without this ration.</summary>
    [Data] SceneObject? _lastEvening;

    public IItem Item => _rationingItem;

    RationingManager Manager => _endOfDayView.RationingManager;
    bool IsRationed => Manager.RationingData.IsItemRationedForCharacter(_rationingBar.CharacterIndex, _rationingItem.BaseStaticData.ItemId);

    public void RefreshDisplay()
    {
        SetToggleWithoutInvokingValueChange(IsRationed);
        RefreshInteractable();
    }

    public void RefreshInteractable()
    {
        int index = _rationingBar.CharacterIndex;
        bool canEat = _rationingBar.HasMember && Manager.CanItemBeRationedToCharacter(_rationingItem, index);
        Toggle.Interactable = canEat && (IsRationed || Manager.IsItemAvailableForRationing(_rationingItem));
        if (_lastEvening != null) _lastEvening.Active = canEat && !IsRationed && Manager.IsLastEveningFor(_rationingItem, index);
    }

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        Manager.CharacterRationed(_rationingBar.CharacterIndex, _rationingItem);
        RefreshInteractable();
    }

    protected override void Enable() => RefreshDisplay();
    protected override void Start() => _rationingListenerList.Register(RefreshDisplay);
    protected override void TearDown() => _rationingListenerList.Unregister(RefreshDisplay);
}
