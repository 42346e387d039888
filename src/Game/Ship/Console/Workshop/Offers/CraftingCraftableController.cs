/*
 * Holds what the entries for items and for systems share. Show lets the subclass decide in OnShow
 * whether the entry is active and whether it can be toggled, through OfferIf or Refuse, and then
 * paints the result. A click comes in through SetCraftingElement and reaches the subclass's
 * Choose, unless the change was made silently from code.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// One entry of the workshop's list. It is there when the chosen kind of work applies to it, and can be chosen when the store allows.
/// </summary>
public abstract class CraftingCraftableController : Component
{
    public PlayerResources AvailableResources;
    public CraftingContentPanelController CraftingContentPanelController;
    public CraftingData CraftingData;
    public LocalizedText NoResourcesTerm, LevelTerm;

    [Data] NavigationOverrideToggle _toggle;
    [Data] Image _background, _icon;
    [Data] SceneObject _disabled;
    [Data] Label _disabledText;
    [Data] CraftingItemUITooltipContent _craftingItemUiTooltipContent;

    /// <summary>
    /// False only while SetIsOnWithoutInvokingOnValueChange assigns IsOn, so that the toggle's
    /// callback during that assignment does not change the plan.
    /// </summary>
    bool _invokeOnValueChange = true;

    /// <summary>The item or the system.</summary>
    public abstract OstrelDataAsset Subject { get; }

    public bool Togglable { get => _toggle.Togglable; set => _toggle.Togglable = value; }
    public bool IsOn { get => _toggle.On; set => _toggle.On = value; }
    public string DisabledReason { get; private set; } = "";

    public void Show(EPlannedCraftingAction plannedAction)
    {
        _craftingItemUiTooltipContent.SetCraftingAction(plannedAction);
        _toggle.Interactable = true;
        // OnShow has to run before SetDisabled, which reads the Togglable and DisabledReason that
        // it leaves behind.
        OnShow(plannedAction);
        SetDisabled();
    }

    public void SetDisabled()
    {
        _disabled.Active = !Togglable;
        _disabledText.Text = DisabledReason;
        _icon.Alpha = _background.Alpha = Togglable ? 1 : 0.5f;
    }

    public void SetIsOnWithoutInvokingOnValueChange(bool isOn)
    {
        _invokeOnValueChange = false;
        IsOn = isOn;
        _invokeOnValueChange = true;
    }

    /// <summary>What the toggle calls.</summary>
    public void SetCraftingElement(bool isOn)
    {
        if (_invokeOnValueChange) Choose(isOn);
    }

    protected abstract void OnShow(EPlannedCraftingAction plannedAction);

    /// <summary>Gives the entry's picture.</summary>
    protected abstract Sprite? SetSprite();

    protected abstract void Choose(bool isOn);

    protected override void Wake() => _icon.Sprite = SetSprite();

    /// <summary>
    /// A cost bound to its level fits that level alone, any other fits from its level upwards. With
    /// a required level of 2 and a workshop at 3, the first is refused and the second accepted.
    /// </summary>
    protected bool FitsLevel(CraftingOperation cost) => cost.AvailableOnlyOnRequiredSystemLevel
        ? CraftingData.SystemLevel == cost.RequiredSystemLevel
        : CraftingData.SystemLevel >= cost.RequiredSystemLevel;

    protected void Refuse(string reason) => (Togglable, DisabledReason) = (false, reason);

    protected void OfferIf(bool affordable)
    {
        if (affordable) Togglable = true;
        else Refuse(NoResourcesTerm.Text);
    }
}
