/*
 * Holds what one card offers: a kind and the payload that belongs to it. The SetCurrentChoiceType
 * overloads write them together, and callers read the kind first, then the payload as a nullable
 * property or through a getter that throws on null. Payloads of other kinds stay when the card is
 * filled again, so a payload that is not null does not prove the kind.
 */
namespace Ostrel.Tolvane;

/// <summary>What a choice card stands for.</summary>
public enum EPlayerChoice { NONE, NO_CHOICE, YES, NO, ATTRIBUTE, ITEM, CHARACTER, RESOURCE, SPRITE }

/// <summary>One of the cards among which the player chooses.</summary>
public class ChoiceCardController : Component
{
    [Data] int _cardId;

    /// <summary>
    /// NONE, the enum's zero value, until a setter runs.
    /// </summary>
    EPlayerChoice _choiceType;
    IItem? _item;
    GameResource? _gameResource;
    /// <summary>
    /// Serves two kinds: the character on offer for CHARACTER, the attribute's owner for ATTRIBUTE,
    /// where null means the whole crew.
    /// </summary>
    Character? _character;
    CharacterAttribute? _characterAttribute;

    public Character? Character => _character;
    public IItem? Item => _item;
    public GameResource? GameResource => _gameResource;

    public EPlayerChoice GetChoiceType() => _choiceType;
    public int GetCardId() => _cardId;

    /// <summary>
    /// Tests the field and not the kind, so an ATTRIBUTE card for one member returns that member
    /// here, while one for the crew throws.
    /// </summary>
    public Character GetCharacterValue() => _character != null
        ? _character : throw new InvalidOperationException("This choice character is null. Are you sure this card is CHARACTER type?");
    public IItem GetItemValue() => _item != null
        ? _item : throw new InvalidOperationException("This choice item is null. Are you sure this card is ITEM type?");
    public CharacterAttribute GetAttributeValue() => _characterAttribute != null
        ? _characterAttribute : throw new InvalidOperationException("This choice character is null. Are you sure this card is ATTRIBUTE type?");

    /// <summary>For the kinds that carry nothing: yes, no, and no choice.</summary>
    public void SetCurrentChoiceType(EPlayerChoice choice) => _choiceType = choice;

    public void SetCurrentChoiceType(IItem item)
    {
        _choiceType = EPlayerChoice.ITEM;
        _item = item;
    }

    public void SetCurrentChoiceType(Character character)
    {
        _choiceType = EPlayerChoice.CHARACTER;
        _character = character;
    }

    public void SetCurrentChoiceType(GameResource resource)
    {
        _choiceType = EPlayerChoice.RESOURCE;
        _gameResource = resource;
    }

    /// <summary>An attribute of one member, or of the whole crew.</summary>
    public void SetCurrentChoiceType(CharacterAttribute characterAttribute, Character? character)
    {
        _choiceType = EPlayerChoice.ATTRIBUTE;
        _characterAttribute = characterAttribute;
        // Stored even when null; otherwise a crew attribute would seem to belong to the character
        // of an earlier fill.
        _character = character;
    }
}
