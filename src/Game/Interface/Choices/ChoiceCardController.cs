namespace Ostrel.Tolvane;

/// <summary>
/// One of the cards among which the player chooses. Filling it sets the kind and what belongs to it; what earlier fills left for
/// other kinds stays. While it is the chosen card it reserves what it stands for.
/// </summary>
public partial class ChoiceCardController : Component
{
    const string VisibleState = "Visible", HiddenState = "Hidden";
    static readonly ParameterId VisibleParameter = "Visible";

    [Data] Image _imageRenderer;
    [Data] Animator? _animatorController;

    /// <summary>Tells how much of a resource the card stands for.</summary>
    [Data] Label? _amount;
    [Data] Control _selectable;
    [Data] PlayerResources? _playerResources;
    [Data] int _cardId;
    [Data] ChoiceCardsController _choiceCardsController;

    EPlayerChoice _choiceType;
    IItem? _item;
    GameResource? _gameResource;
    bool _useResource;
    Character? _character;
    BaseActionCondition? _actionCondition;
    CharacterAttribute? _characterAttribute;

    /// <summary>Stands in the row. The chosen card does not.</summary>
    public bool Visible { get; private set; }

    /// <summary>Holds an option of the present question.</summary>
    public bool Enabled { get; private set; }

    public Box Picture => _imageRenderer.Box;
    public Character? Character => _character;
    public IItem? Item => _item;
    public GameResource? GameResource => _gameResource;
    public bool UseResource => _useResource;
    public BaseActionCondition? ActionCondition => _actionCondition;

    /// <summary>The player may pick it.</summary>
    public bool Interactable { get => _selectable.Interactable; set => _selectable.Interactable = value; }

    public EPlayerChoice GetChoiceType() => _choiceType;
    public int GetCardId() => _cardId;
    public Sprite? GetCurrentImage() => _imageRenderer.Sprite;

    public IItem GetItemValue() => _item != null
        ? _item : throw new InvalidOperationException("This choice item is null. Are you sure this card is ITEM type?");
    public GameResource GetResourceValue() =>
        _gameResource ?? throw new InvalidOperationException("This choice resource is null. Are you sure this card is RESOURCE type?");
    public Character GetCharacterValue() => _character != null
        ? _character : throw new InvalidOperationException("This choice character is null. Are you sure this card is CHARACTER type?");
    public CharacterAttribute GetAttributeValue() => _characterAttribute != null
        ? _characterAttribute
        : throw new InvalidOperationException("This choice character is null. Are you sure this card is ATTRIBUTE type?");

    public void SetCurrentChoiceType(IItem item)
    {
        _item = item;
        Offer(EPlayerChoice.ITEM, item.BaseStaticData.IconJournal);
    }

    /// <param name="useResource">Choosing the card reserves the amount.</param>
    public void SetCurrentChoiceType(GameResource resource, bool useResource)
    {
        (_gameResource, _useResource) = (resource, useResource);
        Offer(EPlayerChoice.RESOURCE, resource.Resource.Icon);
    }

    public void SetCurrentChoiceType(Character character)
    {
        _character = character;
        Offer(EPlayerChoice.CHARACTER, character.StaticData.Icons.JournalIcon);
    }

    public void SetCurrentChoiceType(BaseActionCondition actionCondition)
    {
        _actionCondition = actionCondition;
        Offer(EPlayerChoice.SPRITE, actionCondition.Sprite);
    }

    /// <summary>An attribute of one member, or of the whole crew.</summary>
    public void SetCurrentChoiceType(CharacterAttribute characterAttribute, Character? character)
    {
        (_characterAttribute, _character) = (characterAttribute, character);
        Offer(EPlayerChoice.ATTRIBUTE, character == null
            ? characterAttribute.GetAttributeLevel(CharacterAttribute.CalculateTeamAttributeValue(characterAttribute.Id)).TeamIcon
            : characterAttribute.GetAttributeLevel(character.RuntimeData.GetAttributeById(characterAttribute.Id)!.Value).Icon);
    }

    /// <summary>For the kinds that carry nothing: yes, no, and no choice. Without a picture the card keeps the one it has.</summary>
    public void SetCurrentChoiceType(EPlayerChoice choice, Sprite? sprite)
    {
        string? own = choice switch
        {
            EPlayerChoice.ATTRIBUTE => "CharacterAttribute characterAttribute",
            EPlayerChoice.ITEM => "Item item",
            EPlayerChoice.CHARACTER => "Character character",
            EPlayerChoice.RESOURCE => "GameResource resource",
            _ => null,
        };
        if (own is not null) throw new ArgumentException($"You should use SetCurrentChoice({own}) method.");
        Offer(choice, sprite != null ? sprite : GetCurrentImage());
    }

    /// <summary>The card has no part in the present question.</summary>
    public void DisableCard()
    {
        Visible = Enabled = false;
        _imageRenderer.SwitchedOn = false;
        Object.Active = false;
    }

    public void Show(bool animate)
    {
        Object.Active = true;
        Move(true, animate, VisibleState);
    }

    /// <summary>Takes the card out of the row; its object stays active.</summary>
    public void Hide(bool animate) => Move(false, animate, HiddenState);

    protected override void Enable()
    {
        if (Visible) Show(true);
        else Hide(false);
    }

    protected override void Check(Report report) =>
        report.Needs(_animatorController, nameof(_animatorController), ["Visible"], VisibleState, HiddenState);

    void Offer(EPlayerChoice choice, Sprite? picture)
    {
        Visible = Enabled = true;
        _choiceType = choice;
        Object.Active = true;
        _imageRenderer.SwitchedOn = true;
        _imageRenderer.Sprite = picture;
        if (_amount != null) _amount.Text = choice == EPlayerChoice.RESOURCE ? Texts.Number(_gameResource!.Amount) : "";
    }

    void Move(bool visible, bool animate, string state)
    {
        Visible = visible;
        if (_animatorController == null) return;
        if (!animate) _animatorController.Play(state);
        _animatorController.Set(VisibleParameter, visible);
    }
}
