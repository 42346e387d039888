namespace Ostrel.Tolvane;

/// <summary>Who may pick the card, and what picking it reserves.</summary>
public partial class ChoiceCardController
{
    /// <summary>Gives back what the card holds now, none when it holds nothing.</summary>
    Action? _giveBack;
    bool _holdsResource;

    /// <summary>How much of the asked resource no other plan has reserved.</summary>
    public int AmountLeft => _playerResources!.GetGameResourceById(_gameResource!.Resource.ID)!.CurrentAmount + HeldByChosenCard();

    /// <summary>Reserves what the card stands for, unless somebody else has done so since it was offered.</summary>
    public void Lock()
    {
        (_giveBack, _holdsResource) = (null, false);
        switch (_choiceType)
        {
            case EPlayerChoice.ITEM when _item!.IsLockable():
                _item.Lock();
                _giveBack = _item.Unlock;
                break;
            case EPlayerChoice.CHARACTER when _character!.CanLock():
                _character.Lock();
                _giveBack = _character.Unlock;
                break;
            case EPlayerChoice.RESOURCE when _useResource && _playerResources!.CanLock(_gameResource!):
                var (store, amount) = (_playerResources, _gameResource!.Clone());
                store.Lock(amount);
                (_giveBack, _holdsResource) = (() => store.Unlock(amount), true);
                break;
            case EPlayerChoice.SPRITE when _actionCondition!.CanSelect():
                _actionCondition.OnSelect();
                _giveBack = _actionCondition.OnDeselect;
                break;
        }
    }

    /// <summary>Gives back exactly what <see cref="Lock"/> reserved, once.</summary>
    public void Unlock()
    {
        GiveBack();
        RefreshCard();
    }

    /// <summary>
    /// The question is over: gives the reservation back. An amount of a resource stays reserved for the node that spends it.
    /// </summary>
    public void Release()
    {
        if (_holdsResource) _giveBack = null;
        GiveBack();
    }

    public void RefreshCard() => Interactable = _choiceType switch
    {
        EPlayerChoice.CHARACTER => _character!.CanLock() && !_character.RuntimeData.HasStatusPreventingSelectionInEventChoices(),
        EPlayerChoice.ITEM => _item!.IsLockable() && _item.BaseRuntimeData.IsAvailable,
        EPlayerChoice.SPRITE => _actionCondition!.CanSelect(),
        EPlayerChoice.RESOURCE when _useResource => AmountLeft >= _gameResource!.Amount,
        _ => true,
    };

    /// <summary>Of the same resource: going over from one amount to a larger one takes only the difference.</summary>
    int HeldByChosenCard()
    {
        var chosen = _choiceCardsController.GetPlayerChoice();
        return chosen != null && chosen != this && chosen._choiceType == EPlayerChoice.RESOURCE
            && chosen._gameResource!.Resource == _gameResource!.Resource
            ? chosen._gameResource.Amount : 0;
    }

    protected override void TearDown() => GiveBack();

    void GiveBack()
    {
        var giveBack = _giveBack;
        _giveBack = null;
        giveBack?.Invoke();
    }
}
