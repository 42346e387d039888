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
    [Data] SurvivalData _data;

    /// <summary>On the card for choosing nothing. Without it the console's is taken.</summary>
    [Data] Sprite? _noChoicePicture;
    [Data] bool _useGamepadButton = true;

    ChoiceCardController? _currentChoice;

    public IReadOnlyList<ChoiceCardController> ChoiceCards => _choiceCards;

    bool CanPick => Array.Exists(_choiceCards, card => card.Enabled && card.Interactable);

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
        foreach (var card in _choiceCards)
            if (card.Enabled && card != choiceCard && !card.Visible) card.Show(true);
    }

    /// <summary>The day's question is settled. Refused while none is chosen and a card could be picked.</summary>
    public bool AcceptChoice()
    {
        if (_currentChoice == null && CanPick) return false;
        _data.DailyEventResolved = true;
        if (_leverPanelAnimator != null) _leverPanelAnimator.Set(Open, true);
        if (_currentChoice != null) TolvaneEventManager.SetDaysChoiceForStarlog(PlaceInSummary(_currentChoice));
        return true;
    }

    /// <summary>Empties the row for the next question.</summary>
    public void ResetCardsController()
    {
        SetAllCardsDisabled();
        foreach (var card in _choiceCards)
            if (card.Object.Get<ToggleController>() is var toggle && toggle != null) toggle.SetToggleWithoutInvokingValueChange(false);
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
        if (_currentChoice == null) SetAcceptable(!CanPick);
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
        report.Needs(_leverPanelAnimator, nameof(_leverPanelAnimator), ["Open"]);
        report.Needs(_choiceCardAnimation, nameof(_choiceCardAnimation), ["Spin"]);
    }

    /// <summary>The log shows the options without gaps, at the end of its four places. Actions lie on the cards in reverse.</summary>
    int PlaceInSummary(ChoiceCardController chosen)
    {
        var offered = Array.FindAll(_choiceCards, card => card.Enabled);
        if (chosen.GetChoiceType() == EPlayerChoice.SPRITE) Array.Reverse(offered);
        return Cards - offered.Length + Array.IndexOf(offered, chosen);
    }

    void SetAcceptable(bool acceptable)
    {
        if (_acceptButton != null) _acceptButton.Interactable = acceptable;
    }
}
