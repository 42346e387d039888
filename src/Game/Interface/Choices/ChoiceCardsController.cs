namespace Ostrel.Tolvane;

/// <summary>
/// The row of four cards on which the player answers the day's event. The chosen card leaves the row and reserves what it stands
/// for; another pick or a withdrawal gives that back.
/// </summary>
public partial class ChoiceCardsController : Component, IRefreshInteractable
{
    public const int Cards = 4;

    static readonly ParameterId Open = "Open", Spin = "Spin";

    [Data] ChoiceCardController[] _choiceCards = [];
    [Data] Image? _currentChoiceComputer;
    [Data] Animator? _leverPanelAnimator;
    [Data] Animator? _choiceCardAnimation;
    [Data] Button? _acceptButton;
    [Data(Required = true)] SurvivalData _data;
    [Data] bool _useGamepadButton = true;

    int _currentAmountOfEnabledCards;
    int _currentChoiceNumber;
    ChoiceCardController? _currentChoice;

    public IReadOnlyList<ChoiceCardController> ChoiceCards => _choiceCards;

    /// <summary>The chosen card, none when nothing is chosen.</summary>
    public ChoiceCardController? GetPlayerChoice() => _currentChoice;

    /// <summary>The player picks a card, or takes the pick back with none.</summary>
    public void SetCurrentChoice(ChoiceCardController? choiceCard)
    {
        if (choiceCard == _currentChoice) return;
        SetAcceptable(true);
        if (_currentChoice != null) _currentChoice.Unlock();
        if (choiceCard != null) choiceCard.Hide(true);
        if (_currentChoiceComputer != null)
        {
            _currentChoiceComputer.SwitchedOn = true;
            if (choiceCard != null) _currentChoiceComputer.Sprite = choiceCard.GetCurrentImage();
        }
        _currentChoice = choiceCard;
        if (choiceCard != null) choiceCard.Lock();
        if (_choiceCardAnimation != null) _choiceCardAnimation.Trigger(Spin);
        for (int i = 0; i < _choiceCards.Length; i++)
        {
            if (!_choiceCards[i].Enabled) continue;
            if (_choiceCards[i] == choiceCard) _currentChoiceNumber = i;
            else if (!_choiceCards[i].Visible) _choiceCards[i].Show(true);
        }
    }

    /// <summary>The day's question is settled. Refused while there are cards and none is chosen.</summary>
    public bool AcceptChoice()
    {
        if (_currentChoice == null && _currentAmountOfEnabledCards != 0) return false;
        _data.DailyEventResolved = true;
        if (_leverPanelAnimator != null) _leverPanelAnimator.Set(Open, true);
        if (_currentChoice != null) TolvaneEventManager.SetDaysChoiceForStarlog(_currentChoiceNumber);
        return true;
    }

    /// <summary>Empties the row for the next question.</summary>
    public void ResetCardsController()
    {
        SetAllCardsDisabled();
        if (_currentChoiceComputer != null)
        {
            _currentChoiceComputer.SwitchedOn = false;
            _currentChoiceComputer.Sprite = null;
        }
        _data.DailyEventResolved = false;
    }

    /// <summary>Looks again at who and what can be chosen now. The chosen card holds its own reservation, and stays usable.</summary>
    public void RefreshCardsController()
    {
        foreach (var card in _choiceCards)
            if (card.Object.Active && card != _currentChoice) card.RefreshCard();
    }

    public void RefreshInteractable()
    {
        RefreshCardsController();
        if (_currentChoice != null && _useGamepadButton) SetAcceptable(true);
    }

    protected override void Check(Report report)
    {
        if (_choiceCards.Length != Cards)
            report.Fault($"A row has {Cards} cards, and this one has {_choiceCards.Length}.", nameof(_choiceCards));
    }

    void SetAcceptable(bool acceptable)
    {
        if (_acceptButton != null) _acceptButton.Interactable = acceptable;
    }
}
