namespace Ostrel.MurrelKovrel;

/// <summary>What a card stands for: a member, an item or an action; and why it cannot be picked, while that is so.</summary>
public sealed class ActionChoiceTooltipContent : TooltipContent
{
    [Data] LocalizedText _itemRefusal, _characterRefusal;
    LocalizedText _refusal;

    public Character? Character { get; private set; }
    public IItem? Item { get; private set; }
    public LocalizedText Term { get; private set; }

    /// <summary>What stands on the tag.</summary>
    public LocalizedText Name => Character != null ? Character.StaticData.Name : Item != null ? Item.BaseStaticData.Name : Term;

    /// <summary>Empty while the control beside it can be used.</summary>
    public LocalizedText Refusal => Object.Get<Control>() is var card && card != null && !card.Interactable ? _refusal : default;

    public void SetCharacterContent(Character character) =>
        (Character, Item, Term, _refusal) = (character, null, default, _characterRefusal);
    public void SetItemContent(IItem item) => (Character, Item, Term, _refusal) = (null, item, default, _itemRefusal);
    public void SetTermContent(LocalizedText term, LocalizedText refusal) =>
        (Character, Item, Term, _refusal) = (null, null, term, refusal);

    public override bool IsValid() => !Name.IsEmpty;
}
