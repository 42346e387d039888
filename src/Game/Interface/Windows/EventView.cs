/*
 * Collects the day's widgets and passes the possible choices on to the row of cards, which knows
 * the picked one. PrepareEventView clears the old day, AddContent and a SetChoiceContent method
 * fill the new one, and showing the window refreshes the cards. The buttons and a click beside the
 * window all end in HideWindow, which accepts before it hides. The lights and the ticket change
 * only with these two steps, clearing and accepting.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// The console's window for the day's event: what it tells, and the row of cards below. However it is closed, a picked card is accepted.
/// </summary>
public sealed class EventView : WindowView
{
    [Data] ChoiceCardsController _choiceCardsController;
    [Data] SceneObject _contentHolder;
    [Data] Slider? _scrollSlider;
    public SceneObject? RedLightEndOfDay, YellowLightOfEndDay;
    [Data] SceneObject? _yellowLightEvent, _greenLightEvent;

    /// <summary>The ticket that is printed for an accepted card.</summary>
    [Data] SceneObject? _eventPaper;

    readonly List<EventContent> _currentContent = [];
    ChoiceCardController? _yesterdayPlayerChoice;

    public ChoiceCardsController Cards => _choiceCardsController;

    /// <summary>
    /// From here on the window owns the widget: the next PrepareEventView destroys its whole
    /// object.
    /// </summary>
    public void AddContent(EventContent content)
    {
        content.SetParent(_contentHolder);
        _currentContent.Add(content);
    }

    /// <summary>Yes or no.</summary>
    public void SetChoiceContent() => _choiceCardsController.SetYesNoCards(TolvaneEventManager.YesIcon, TolvaneEventManager.NoIcon);

    public void SetChoiceContent(Character? character, CharacterAttribute? attribute1, CharacterAttribute? attribute2,
        CharacterAttribute? attribute3, CharacterAttribute? attribute4) =>
        _choiceCardsController.SetCharacterCards(character, attribute1, attribute2, attribute3, attribute4);

    public void SetChoiceContent(bool useResource, GameResource? resource1, GameResource? resource2, GameResource? resource3) =>
        _choiceCardsController.SetResourceCards(useResource, resource1, resource2, resource3, true);

    /// <summary>
    /// Which kind of cards is laid out depends on the declared types of the arguments, not on what
    /// they hold, so a null still needs a typed variable.
    /// </summary>
    public void SetChoiceContent(IItem? item1, IItem? item2, IItem? item3, IItem? item4) =>
        _choiceCardsController.SetItemCards(item1, item2, item3, item4, true);

    public void SetChoiceContent(Character? character1, Character? character2, Character? character3, Character? character4) =>
        _choiceCardsController.SetCharacterCards(character1, character2, character3, character4);

    public void SetChoiceContent(BaseActionCondition? choice1, BaseActionCondition? choice2, BaseActionCondition? choice3,
        BaseActionCondition? choice4) =>
        _choiceCardsController.SetSpriteCards(choice1, choice2, choice3, choice4);

    /// <summary>The card that was chosen on the day that just ended.</summary>
    public ChoiceCardController? GetPlayerChoice() => _yesterdayPlayerChoice;

    /// <summary>
    /// Keeps the card that is picked at the moment of the call. GetPlayerChoice returns this one
    /// until the next call, whatever is picked meanwhile, and null before the first.
    /// </summary>
    public void SetPlayerChoice() => _yesterdayPlayerChoice = _choiceCardsController.GetPlayerChoice();

    /// <summary>Empties the window for the next day.</summary>
    public void PrepareEventView()
    {
        ScrollToTop();
        _choiceCardsController.ResetCardsController();
        foreach (var content in _currentContent) Destroy(content.Object);
        _currentContent.Clear();
        ShowLights(resolved: false);
    }

    public void OnAcceptButtonPressed() => HideWindow();
    public void OnCloseWindowButtonPressed() => HideWindow();

    /// <summary>Accepts what can be accepted, and closes in any case.</summary>
    public new void HideWindow()
    {
        // When nothing is accepted the lights stay as they are, so closing without a pick does not
        // mark the day as resolved.
        if (_choiceCardsController.AcceptChoice()) ShowLights(resolved: true);
        Hide(true);
        ScrollToTop();
    }

    protected override void OnShow() => _choiceCardsController.RefreshCardsController();
    protected override void OnClickAway() => HideWindow();

    protected override void Check(Report report)
    {
        base.Check(report);
        // The sequence must match in length as well as in order: 3, 2, 1 alone is a fault too.
        if (_choiceCardsController != null && !_choiceCardsController.ChoiceCards.Select(card => card.GetCardId())
            .SequenceEqual([3, 2, 1, 0]))
            report.Fault("Graphs read the answer from the card's number: from left to right the \"_cardId\"s must be 3, 2, 1, 0.",
                nameof(_choiceCardsController));
    }

    void ShowLights(bool resolved)
    {
        YellowLightOfEndDay.SetActiveIfPresent(resolved);
        RedLightEndOfDay.SetActiveIfPresent(!resolved);
        _greenLightEvent.SetActiveIfPresent(resolved);
        _yellowLightEvent.SetActiveIfPresent(!resolved);
        // Needs both: an unresolved day hides the ticket even if a card is picked, and a resolved
        // one shows it only while the row still reports a choice.
        _eventPaper.SetActiveIfPresent(resolved && _choiceCardsController.GetPlayerChoice() != null);
    }

    void ScrollToTop()
    {
        if (_scrollSlider != null) _scrollSlider.Value = 0;
    }
}
