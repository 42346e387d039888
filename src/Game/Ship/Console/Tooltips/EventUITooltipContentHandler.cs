/*
 * Turns whatever a choice card stands for into tooltip text. Card contents go through Describe,
 * which branches on the card's choice type and hands attributes, characters and resources to
 * helpers of their own. Other contents that the base class accepts are written plainly, together
 * with the confirm button.
 */
namespace Ostrel.Tolvane;

/// <summary>Explains the cards and the button of the event window.</summary>
public sealed class EventUITooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data] LocalizedText _yesDecisionName, _noDecisionName, _noChoiceName, _crewAttributeTerm, _captainAttributeTerm;

    /// <summary>Its text is a colour.</summary>
    [Data] LocalizedText _negativeColor;
    [Data] Button? _confirmButton;

    public override bool Fills(TooltipContent content) => content is EventCardsUITooltipContent || base.Fills(content);

    public override void HandleContent(TooltipContent content)
    {
        if (content is EventCardsUITooltipContent card) Write(_text, Describe(card.Choice!), card.EventCardsUITooltipTerm);
        else WritePlain(content, _confirmButton);
    }

    /// <summary>
    /// The choice type decides which value is read from the card, so a getter is called only for
    /// its own type. A type without a case gives an empty text.
    /// </summary>
    string Describe(ChoiceCardController card) => card.GetChoiceType() switch
    {
        EPlayerChoice.ITEM => card.GetItemValue().BaseStaticData.Name.Text,
        EPlayerChoice.ATTRIBUTE => Describe(card.GetAttributeValue(), card.Character),
        EPlayerChoice.CHARACTER => Describe(card.GetCharacterValue()),
        EPlayerChoice.NO_CHOICE => _noChoiceName.Text,
        EPlayerChoice.NO => _noDecisionName.Text,
        EPlayerChoice.YES => _yesDecisionName.Text,
        EPlayerChoice.RESOURCE => DescribeAmount(card),
        EPlayerChoice.SPRITE => (card.Interactable ? card.ActionCondition!.SelectableTerm : card.ActionCondition!.NotSelectableTerm).Text,
        _ => "",
    };

    /// <summary>
    /// With no member the crew's value is calculated and the crew term goes in front. With a member
    /// their own value is rated, and the captain term is added only for the first character in the
    /// game's list, so the order of that list matters.
    /// </summary>
    string Describe(CharacterAttribute attribute, Character? member)
    {
        float value = member == null
            ? CharacterAttribute.CalculateTeamAttributeValue(attribute.Id)
            : member.RuntimeData.GetAttributeById(attribute.Id)!.Value;
        string rated = $"{attribute.Name.Text} ({attribute.GetAttributeLevel(value).Name.Text})";
        if (member == null) return $"{_crewAttributeTerm.Text} {rated}";
        return member == CharacterManager.Instance!.GetCharacterList().CharactersInGame[0]
            ? $"{_captainAttributeTerm.Text} {rated}"
            : rated;
    }

    /// <summary>What keeps the member from being chosen, or else what they are good at.</summary>
    string Describe(Character member)
    {
        // A single barring status is enough to replace the attributes. Statuses that still allow
        // selection are then left out of the list.
        var state = member.RuntimeData;
        var lines = state.HasStatusPreventingSelectionInEventChoices()
            ? state.CurrentStatuses.Where(status => !status.AllowsSelectionInEventChoice)
                .Select(status => $"<color={_negativeColor.Text}>{status.Name.Text}</color>")
            : state.CurrentAttributes.Select(own => $"{own.Attribute.Name.Text}: {own.Attribute.GetAttributeLevel(own.Value).Name.Text}");
        return string.Join(NL, [$"<b>{member.StaticData.FullName}</b>", "", .. lines]);
    }

    static string DescribeAmount(ChoiceCardController card)
    {
        var asked = card.GetResourceValue();
        // A card that uses no resource, or asks for none, shows the bare name. Otherwise an
        // interactable card asking for 3 reads 3/3 in green, whatever the stock, and a blocked one
        // with 1 left reads 1/3 in red.
        if (!card.UseResource || asked.Amount <= 0) return asked.Resource.Name.Text;
        var (colour, atHand) = card.Interactable ? (Green, asked.Amount) : (Red, card.AmountLeft);
        return $"{asked.Resource.Name.Text}: <color={colour}>{atHand}/{asked.Amount}</color>";
    }
}
