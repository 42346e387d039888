namespace Ostrel.Tolvane;

/// <summary>
/// The page of a broken system: what it takes to mend it, and a switch. The switch reserves the things and one unit of each resource;
/// the full price is paid in the evening.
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

    /// <summary>The store's entries for the required resources, each with the amount that is required.</summary>
    IEnumerable<(GameResource Held, int Price)> Prices =>
        from required in RequiredResources
        from held in _playerResources.RuntimeResources
        where held.Resource.Equals(required.Resource)
        select (held, required.Amount);

    public void SetRequiredSupplies()
    {
        IconRow.Empty(_requiredSuppliesHolder);
        foreach (var item in RequiredItems)
            Copy(_itemIconTemplate, _requiredSuppliesHolder).GetBelow<Image>(inactive: true)!.Sprite = item.BaseStaticData.ButtonIcon;
        foreach (var required in RequiredResources) AddResourceIcon(required, _requiredSuppliesHolder);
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
        return Prices.All(one => one.Held.Amount >= one.Price && one.Held.CanLock(1))
            && RequiredItems.All(item => item.BaseRuntimeData.IsAvailable && item.IsLockable());
    }

    /// <summary>What the switch calls.</summary>
    public void SetExpeditionReactivated(bool reactivate)
    {
        Log.Warning(Outdated, this);
        ShouldReactivate = reactivate;
        foreach (var (held, _) in Prices)
        {
            if (reactivate) held.Lock(1);
            else held.Unlock(1);
        }
        foreach (var item in RequiredItems)
        {
            if (reactivate) item.Lock();
            else item.Unlock();
        }
    }

    public void RefreshInteractable() => _closeButton.Interactable = true;

    /// <summary>Takes the price, as far as it is there, and puts the switch back.</summary>
    private protected void Pay()
    {
        Log.Warning(Outdated, this);
        var store = _playerResources.RuntimeResources;
        foreach (var (held, price) in Prices.ToArray()) store[store.IndexOf(held)] = new(held.Resource, Math.Max(0, held.Amount - price));
        foreach (var item in RequiredItems)
        {
            item.Unlock();
            item.Remove();
        }
        ShouldReactivate = false;
        _reActivateButton.SetSilently(false);
    }

    private protected void AddResourceIcon(GameResource entry, SceneObject holder)
    {
        var icon = Copy(_resourceIconTemplate, holder);
        icon.GetBelow<Image>(inactive: true)!.Sprite = entry.Resource.Icon;
        icon.GetBelow<Label>(inactive: true)!.Text = Texts.Number(entry.Amount);
    }
}
