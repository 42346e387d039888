/*
 * Turns an event content into a plain record for a save file and back. Save writes ids for the
 * things it refers to and names for sprites; the constructor looks them up again through the save
 * channel and ContentManager. A new value has to be added to the record, to Save and to the
 * constructor, or it is lost on the way.
 */
namespace Ostrel.Tolvane;

/// <summary>A content in a save file.</summary>
public sealed class EventContentDataWrapper
{
    public EEventContentType ContentType;
    public string[] ChoiceSprites = [];
    public string Sprite = "", PureText = "";
    public ETextIconContentType IconType;
    public float Amount;
    public string CharacterID = "", ExpeditionCharacterID = "", ItemID = "";

    /// <summary>The only line of files before version 3.</summary>
    public LocalizedText Text;
    public List<LocalizedText> Texts = [];
    public List<string> VariableNames = [];
    public List<LocalizedText> VariableValues = [];
    public List<int> Variables = [];
    public string ResourceID = "";
    public ESpriteAlign SpriteAlign;
    public bool Damaged;
}

public partial class EventContentData
{
    /// <summary>
    /// Files from this save version on hold lists of lines; older ones are read through the single
    /// Text.
    /// </summary>
    const int SeveralLines = 3;
    /// <summary>
    /// Keeps an empty place among the choices, so that the pictures after it do not move up. A
    /// missing single Sprite is saved as an empty string instead.
    /// </summary>
    const string NoSprite = "null";

    public EventContentData(EventContentDataWrapper saved, SaveEvent channel) : this(saved.ContentType)
    {
        if (saved.ChoiceSprites.Length > 0)
        {
            // A short saved list leaves the last places null and a long one is cut off. With four
            // places, "null", "null", "a", "b" puts the pictures at 2 and 3.
            ChoiceSprites = new Sprite?[Choices];
            for (int i = 0; i < Math.Min(Choices, saved.ChoiceSprites.Length); i++)
                if (saved.ChoiceSprites[i] != NoSprite) ChoiceSprites[i] = Picture(saved.ChoiceSprites[i]);
        }
        if (saved.Sprite.Length > 0) Sprite = Picture(saved.Sprite);
        (PureText, TextIconType, Amount) = (saved.PureText, saved.IconType, saved.Amount);
        if (channel.SaveVersion >= SeveralLines)
        {
            // The three lists are read side by side by index when the text is built, so their
            // order must be kept.
            _texts.AddRange(saved.Texts);
            _variableNames.AddRange(saved.VariableNames);
            _variableValues.AddRange(saved.VariableValues);
        }
        else if (!saved.Text.IsEmpty)
        {
            _texts.Add(saved.Text);
        }
        Character = channel.FindOrNone<Character>(saved.CharacterID);
        ExpeditionCharacter = channel.FindOrNone<Character>(saved.ExpeditionCharacterID);
        Item = channel.FindOrNone<IItem>(saved.ItemID);
        Resource = channel.FindOrNone<Resource>(saved.ResourceID);
        (LocalVariablesInts, SpriteAlign, Damaged) = (saved.Variables, saved.SpriteAlign, saved.Damaged);
    }

    /// <summary>
    /// The record holds this content's own lists, not copies, so a line added later shows up in it
    /// as well.
    /// </summary>
    public EventContentDataWrapper Save() => new()
    {
        ContentType = ContentType,
        ChoiceSprites = Array.ConvertAll(ChoiceSprites, sprite => sprite == null ? NoSprite : NameOf(sprite)),
        Sprite = Sprite == null ? "" : NameOf(Sprite),
        PureText = PureText,
        IconType = TextIconType,
        Amount = Amount,
        CharacterID = Character == null ? "" : Character.ID,
        ExpeditionCharacterID = ExpeditionCharacter == null ? "" : ExpeditionCharacter.ID,
        ItemID = Item == null ? "" : Item.BaseStaticData.ItemId,
        Texts = _texts,
        VariableNames = _variableNames,
        VariableValues = _variableValues,
        Variables = LocalVariablesInts ?? [],
        ResourceID = Resource == null ? "" : Resource.ID,
        SpriteAlign = SpriteAlign,
        Damaged = Damaged,
    };

    /// <summary>
    /// "Axe(Clone)" is saved as "Axe", the name that Picture then asks for.
    /// </summary>
    static string NameOf(Sprite sprite) => sprite.ObjectName.Replace("(Clone)", "", StringComparison.Ordinal);

    static Sprite? Picture(string name)
    {
        var sprite = ContentManager.GetSprite(name);
        // A sprite that is not found is logged and left null, so loading goes on without it.
        if (sprite == null) Log.Error($"Cannot find sprite {name} in asset bundle");
        return sprite;
    }
}
