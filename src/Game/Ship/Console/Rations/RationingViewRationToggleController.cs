namespace Ostrel.Tolvane;

/// <summary>A box on the menu card: one item for this member, or for everybody. Each change flips the plan.</summary>
public sealed class RationingViewRationToggleController : ToggleController, IRefreshInteractable
{
    [Data] RationingView _rationingView;
    [Data] IItem _rationingItem;
    [Data] bool _rationToAll;

    /// <summary>Shown while the member will not see the morning without this ration.</summary>
    [Data] SceneObject? _lastEvening;

    public IItem Item => _rationingItem;

    public void OnShow()
    {
        var (card, item) = (_rationingView, _rationingItem);
        Toggle.Interactable = card.CanRationItem(item)
            && (_rationToAll ? card.CanBeRationedToAll(item) : card.CanBeRationedToCharacter(item));
        SetToggleWithoutInvokingValueChange(_rationToAll ? card.WasRationedToAll(item) : card.IsItemRationedForThisCharacter(item));
        if (_lastEvening != null) _lastEvening.Active = !Toggle.On && card.IsLastEveningFor(item);
    }

    /// <summary>The window has decided when it was shown; the gamepad's panel is to leave it so.</summary>
    public void RefreshInteractable() { }

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        if (_rationToAll) _rationingView.RationToAll(_rationingItem);
        else _rationingView.RationItem(_rationingItem);
    }
}
