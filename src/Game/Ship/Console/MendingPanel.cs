namespace Ostrel.Tolvane;

/// <summary>
/// The page of a broken system: what it takes to mend it, and a switch. The switch reserves the whole price, which is paid in the
/// evening.
/// </summary>
public abstract class MendingPanel : Component, IRefreshInteractable
{
    const string Outdated = "Warning: As activating system is no longer used this method may not be working anymore!";

    [Data] private protected PlayerResources _playerResources;
    [Data] LocalizedText _insufficientSupplies, _sufficientSupplies;
    [Data] SceneObject _itemIconTemplate, _resourceIconTemplate;
    [Data] SceneObject _requiredSuppliesHolder;
    [Data] Toggle _reActivateButton;
    [Data] Button _acceptButton, _closeButton;
    [Data] Label _hasEnoughSuppliesText;

    private protected abstract IItem[] RequiredItems { get; }
    private protected abstract GameResource[] RequiredResources { get; }
    private protected abstract bool ShouldReactivate { set; }

    public void SetRequiredSupplies()
    {
        IconRow.Empty(_requiredSuppliesHolder);
        foreach (var item in RequiredItems)
            Copy(_itemIconTemplate, _requiredSuppliesHolder).GetBelow<Image>(inactive: true)!.Sprite = item.BaseStaticData.ButtonIcon;
        foreach (var price in RequiredResources) AddResourceIcon(price.Resource, price.Amount, _requiredSuppliesHolder);
    }

    /// <summary>A switch that is on can always be switched off again.</summary>
    public void SetButtonState()
    {
        bool possible = CanActivate() || _reActivateButton.On;
        _acceptButton.Interactable = _reActivateButton.Interactable = possible;
        _hasEnoughSuppliesText.Text = (possible ? _sufficientSupplies : _insufficientSupplies).Text;
    }

    public bool CanActivate()
    {
        Log.Warning(Outdated, this);
        return RequiredResources.All(_playerResources.CanLock)
            && RequiredItems.All(item => item.BaseRuntimeData.IsAvailable && item.IsLockable());
    }

    /// <summary>What the switch calls.</summary>
    public void SetExpeditionReactivated(bool reactivate)
    {
        Log.Warning(Outdated, this);
        ShouldReactivate = reactivate;
        foreach (var price in RequiredResources)
        {
            if (reactivate) _playerResources.Lock(price);
            else _playerResources.Unlock(price);
        }
        foreach (var item in RequiredItems)
        {
            if (reactivate) item.Lock();
            else item.Unlock();
        }
        ShowStore();
    }

    public void RefreshInteractable() => _closeButton.Interactable = true;

    /// <summary>Shows anew what is in the store.</summary>
    private protected abstract void ShowStore();

    /// <summary>Puts the switch back and takes the price. Where something has gone missing, takes nothing and answers false.</summary>
    private protected bool Pay()
    {
        SetExpeditionReactivated(false);
        _reActivateButton.SetSilently(false);
        if (!CanActivate()) return false;
        _playerResources.RemoveResources([.. RequiredResources], safe: true);
        foreach (var item in RequiredItems) item.Remove();
        return true;
    }

    private protected void AddResourceIcon(Resource resource, int amount, SceneObject holder)
    {
        var icon = Copy(_resourceIconTemplate, holder);
        icon.GetBelow<Image>(inactive: true)!.Sprite = resource.Icon;
        icon.GetBelow<Label>(inactive: true)!.Text = Texts.Number(amount);
    }
}
