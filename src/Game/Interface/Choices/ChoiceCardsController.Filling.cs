namespace Ostrel.Tolvane;

/// <summary>Puts the options of a question on the cards. A question without any leaves all cards out and can be accepted at once.</summary>
public partial class ChoiceCardsController
{
    const string NoCharacter = "You're not setting any character in Choose Character type event. Fallbacks to no character event";
    const string NoItem = "You're not setting any item in Choose Item type event. Fallbacks to no choice event";
    const string NoResource = "You're not setting any resource in Choose Resource type event. Fallbacks to no choice event";
    const string NoSprite = "You're not setting any sprite choice in Choose Sprite type event. Fallbacks to no choice event";

    /// <summary>Yes lies on the third card, no on the last.</summary>
    public void SetYesNoCards(Sprite? yesIcon, Sprite? noIcon)
    {
        _choiceCards[0].DisableCard();
        _choiceCards[1].DisableCard();
        _choiceCards[2].SetCurrentChoiceType(EPlayerChoice.YES, yesIcon);
        _choiceCards[3].SetCurrentChoiceType(EPlayerChoice.NO, noIcon);
        Ask();
    }

    public void SetCharacterCards(Character? character1, Character? character2, Character? character3, Character? character4) =>
        Fill([character4, character3, character2, character1], NoCharacter, (card, character) => card.SetCurrentChoiceType(character));

    /// <summary>Attributes of one member, or of the whole crew.</summary>
    public void SetCharacterCards(Character? character, CharacterAttribute? attribute1, CharacterAttribute? attribute2,
        CharacterAttribute? attribute3, CharacterAttribute? attribute4) =>
        Fill([attribute4, attribute3, attribute2, attribute1], NoCharacter, (card, attribute) =>
            card.SetCurrentChoiceType(attribute, character));

    /// <param name="useCardAsNoChoice">The last card offers to choose nothing, unless there is a fourth item.</param>
    public void SetItemCards(IItem? item1, IItem? item2, IItem? item3, IItem? item4, bool useCardAsNoChoice) =>
        Fill([item4, item3, item2, item1], NoItem, (card, item) => card.SetCurrentChoiceType(item), useCardAsNoChoice && item4 == null);

    /// <summary>Every resource has its own place, and the last card is for choosing nothing.</summary>
    public void SetResourceCards(bool useResource, GameResource? resource1, GameResource? resource2, GameResource? resource3,
        bool useCardAsNoChoice)
    {
        GameResource?[] resources = [resource1, resource2, resource3];
        int filled = 0;
        for (int i = 0; i < resources.Length; i++)
        {
            if (resources[i] is { } resource && resource.Resource != null)
            {
                _choiceCards[i].SetCurrentChoiceType(resource, useResource);
                filled++;
            }
            else _choiceCards[i].DisableCard();
        }
        if (filled == 0)
        {
            AskNothing(NoResource);
            return;
        }
        if (useCardAsNoChoice) OfferNoChoice(resources.Length);
        else _choiceCards[^1].DisableCard();
        Ask();
    }

    /// <summary>The first action lies on the last card, the others before it.</summary>
    public void SetSpriteCards(BaseActionCondition? choice1, BaseActionCondition? choice2, BaseActionCondition? choice3,
        BaseActionCondition? choice4) =>
        Fill([choice1, choice2, choice3, choice4], NoSprite, (card, choice) => card.SetCurrentChoiceType(choice));

    /// <summary>
    /// When none of the options can be picked, one more card settles the question without them. It lies behind them, and in a full row
    /// in place of the last one.
    /// </summary>
    /// <returns>That card, none when there is an option to pick, or none at all.</returns>
    public ChoiceCardController? OfferNoChoiceInVain()
    {
        RefreshCardsController();
        if (CanPick || !Array.Exists(_choiceCards, card => card.Enabled)) return null;
        int place = Array.FindLastIndex(_choiceCards, card => !card.Enabled);
        if (place < 0) place = Array.IndexOf(_choiceCards, _choiceCards.MaxBy(card => card.Object.SiblingIndex));
        OfferNoChoice(place);
        _choiceCards[place].Object.SiblingIndex = Cards - 1;
        return _choiceCards[place];
    }

    /// <summary>A question without options, which can be accepted at once.</summary>
    public void SetAllCardsDisabled()
    {
        if (_currentChoice != null) _currentChoice.Release();
        _currentChoice = null;
        SetAcceptable(true);
        foreach (var card in _choiceCards) card.DisableCard();
    }

    /// <summary>Lays the options that are there from the last card to the first, in the order given.</summary>
    void Fill<T>(T?[] options, string noneGiven, Action<ChoiceCardController, T> fill, bool offerNoChoice = false) where T : OstrelDataAsset
    {
        if (Array.TrueForAll(options, option => option == null))
        {
            AskNothing(noneGiven);
            return;
        }
        int place = _choiceCards.Length;
        if (offerNoChoice) OfferNoChoice(--place);
        foreach (var option in options)
            if (option != null) fill(_choiceCards[--place], option);
        Ask();
        while (place > 0) _choiceCards[--place].DisableCard();
    }

    void OfferNoChoice(int place) => _choiceCards[place].SetCurrentChoiceType(EPlayerChoice.NO_CHOICE,
        _noChoicePicture != null ? _noChoicePicture : TolvaneEventManager.NoChoiceIcon);

    void Ask() => SetAcceptable(false);

    void AskNothing(string warning)
    {
        Log.Warning(warning, this);
        SetAllCardsDisabled();
    }
}
