namespace Ostrel.Tolvane;

/// <summary>The console's window for the day's event: what it tells, and the row of cards below.</summary>
public class EventView : WindowView
{
    [Data] ChoiceCardsController? _choiceCardsController;
    ChoiceCardController? _yesterdayPlayerChoice;

    public virtual void AddContent(EventContent content) { }

    /// <summary>Yes or no.</summary>
    public virtual void SetChoiceContent()
    {
        if (_choiceCardsController != null) _choiceCardsController.SetYesNoCards(TolvaneEventManager.YesIcon, TolvaneEventManager.NoIcon);
    }

    public virtual void SetChoiceContent(Character? character, CharacterAttribute? attribute1, CharacterAttribute? attribute2,
        CharacterAttribute? attribute3, CharacterAttribute? attribute4)
    {
        if (_choiceCardsController != null)
            _choiceCardsController.SetCharacterCards(character, attribute1, attribute2, attribute3, attribute4);
    }

    public virtual void SetChoiceContent(bool useResource, GameResource? resource1, GameResource? resource2, GameResource? resource3)
    {
        if (_choiceCardsController != null) _choiceCardsController.SetResourceCards(useResource, resource1, resource2, resource3, true);
    }

    public virtual void SetChoiceContent(IItem? item1, IItem? item2, IItem? item3, IItem? item4)
    {
        if (_choiceCardsController != null) _choiceCardsController.SetItemCards(item1, item2, item3, item4, true);
    }

    public virtual void SetChoiceContent(Character? character1, Character? character2, Character? character3, Character? character4)
    {
        if (_choiceCardsController != null) _choiceCardsController.SetCharacterCards(character1, character2, character3, character4);
    }

    public virtual void SetChoiceContent(BaseActionCondition? choice1, BaseActionCondition? choice2, BaseActionCondition? choice3,
        BaseActionCondition? choice4)
    {
        if (_choiceCardsController != null) _choiceCardsController.SetSpriteCards(choice1, choice2, choice3, choice4);
    }

    /// <summary>The card that was chosen on the day that just ended.</summary>
    public virtual ChoiceCardController? GetPlayerChoice() => _yesterdayPlayerChoice;

    public virtual void SetPlayerChoice()
    {
        if (_choiceCardsController != null) _yesterdayPlayerChoice = _choiceCardsController.GetPlayerChoice();
    }

    /// <summary>Empties the window for the next day.</summary>
    public virtual void PrepareEventView()
    {
        if (_choiceCardsController != null) _choiceCardsController.ResetCardsController();
    }
}
