using System.Globalization;

namespace Ostrel.Tolvane;

public enum EEventContentType
{
    TEXT = 0,
    TEXT_ICON = 1,
    SPRITE = 2,
    CHOICE = 3,
    TOP_TEXT = 4,
}

/// <summary>
/// One thing that an event tells, with whom and what it speaks of. It keeps terms, not texts, and builds the text in the language that
/// is current when somebody reads it.
/// </summary>
public partial class EventContentData(EEventContentType contentType) : ITextParameters
{
    public const string EXPEDITION_PREFIX = "EXPEDITION";
    public const string EXPEDITION_CHARACTER_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_NAME";
    public const string EXPEDITION_CHARACTER_SURNAME_LOC_PARAM = "EXPEDITION_CHARACTER_SURNAME";
    public const string EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_FULL_NAME";
    public const string EXPEDITION_CHARACTER_SEX = "EXPEDITION_CHARACTER_SEX";

    /// <summary>A row has so many cards.</summary>
    const int Choices = 4;

    readonly List<LocalizedText> _texts = [], _variableValues = [];
    readonly List<string> _variableNames = [];

    public EventContentData(EEventContentType contentType, LocalizedText term) : this(contentType) => _texts.Add(term);

    public EventContentData(EEventContentType contentType, LocalizedText term, string variableName, LocalizedText variableValue)
        : this(contentType) =>
        AddTextLine(term, variableName, variableValue);

    public EventContentData(EEventContentType contentType, LocalizedText term, Sprite? sprite) : this(contentType, term) => Sprite = sprite;

    /// <summary>A text that is not translated.</summary>
    public EventContentData(EEventContentType contentType, string pureText) : this(contentType) => PureText = pureText;

    public EventContentData(EEventContentType contentType, Sprite? sprite, ESpriteAlign align = ESpriteAlign.LEFT) : this(contentType) =>
        (Sprite, SpriteAlign) = (sprite, align);

    public EventContentData(EEventContentType contentType, ETextIconContentType iconType, float amount, IItem item) : this(contentType) =>
        (TextIconType, Amount, Item) = (iconType, amount, item);

    public EventContentData(EEventContentType contentType, ETextIconContentType iconType, bool damaged, IItem item) : this(contentType) =>
        (TextIconType, Damaged, Item) = (iconType, damaged, item);

    public EventContentData(EEventContentType contentType, ETextIconContentType iconType, float amount, Resource resource)
        : this(contentType) =>
        (TextIconType, Amount, Resource) = (iconType, amount, resource);

    /// <summary>The pictures of what can be chosen. Those that are there stand after the empty places, in their order.</summary>
    public EventContentData(EEventContentType contentType, IReadOnlyList<Sprite?> choices) : this(contentType)
    {
        var there = choices.Where(one => one != null).ToArray();
        ChoiceSprites = [.. new Sprite?[choices.Count - there.Length], .. there];
    }

    public EEventContentType ContentType => contentType;

    /// <summary>Empty for everything but a choice.</summary>
    public Sprite?[] ChoiceSprites { get; } = [];
    public Sprite? Sprite { get; }
    public ESpriteAlign SpriteAlign { get; set; }
    public string PureText { get; } = "";

    /// <summary>NONE tells of something damaged.</summary>
    public ETextIconContentType TextIconType { get; }
    public float Amount { get; }
    public bool Damaged { get; }
    public Character? Character { get; set; }

    /// <summary>Texts name this member by the parameters that begin with "EXPEDITION".</summary>
    public Character? ExpeditionCharacter { get; set; }
    public IItem? Item { get; set; }
    public Resource? Resource { get; }

    /// <summary>Texts name them by their places: <c>{[0]}</c> is the first, <c>{[0|no/yes]}</c> the option at its value.</summary>
    public List<int>? LocalVariablesInts { get; set; }

    /// <summary>The first line.</summary>
    public LocalizedText Text => _texts.Count > 0 ? _texts[0] : default;
    public IReadOnlyList<LocalizedText> Texts => _texts;

    bool HasParameters => LocalVariablesInts is not null || ExpeditionCharacter != null;

    /// <summary>One more line. The value stands in for the variable's name there and in all lines before.</summary>
    public void AddTextLine(LocalizedText term, string variableName, LocalizedText variableValue)
    {
        _texts.Add(term);
        _variableNames.Add(variableName);
        _variableValues.Add(variableValue);
    }

    public string GetTranslatedText()
    {
        if (Character != null) Character.RegisterInLocalisation();
        if (Item != null) Item.RegisterToLocalisation();
        if (HasParameters) Murrel.Texts.Add(this);
        try
        {
            string text = "";
            for (int i = 0; i < _texts.Count; i++)
            {
                text += _texts[i].Text;
                if (i < _variableNames.Count && _variableNames[i].Length > 0)
                    text = text.Replace(_variableNames[i], _variableValues[i].Text, StringComparison.Ordinal);
            }
            return text;
        }
        finally
        {
            if (Item != null) Item.UnregisterFromLocalisation();
            if (Character != null) Character.UnregisterFromLocalisation();
            if (HasParameters) Murrel.Texts.Remove(this);
        }
    }

    public string? GetParameterValue(string parameter)
    {
        if (parameter.Length > 0 && char.IsNumber(parameter[0])) return Variable(parameter);
        return ExpeditionCharacter == null ? null : parameter switch
        {
            EXPEDITION_CHARACTER_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.Name.Text,
            EXPEDITION_CHARACTER_SURNAME_LOC_PARAM => ExpeditionCharacter.StaticData.Surname.Text,
            EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.FullName,
            _ when parameter.StartsWith(EXPEDITION_CHARACTER_SEX, StringComparison.Ordinal) =>
                TextOptions.BySex(parameter, ExpeditionCharacter),
            _ => null,
        };
    }

    string? Variable(string parameter)
    {
        int bar = parameter.IndexOf('|');
        if (!int.TryParse(bar < 0 ? parameter : parameter[..bar], NumberStyles.None, CultureInfo.InvariantCulture, out int place))
            return null;
        if (LocalVariablesInts is null || place >= LocalVariablesInts.Count) return null;
        int value = LocalVariablesInts[place];
        return bar < 0 ? value.ToString(CultureInfo.InvariantCulture) : TextOptions.Pick(parameter, value);
    }
}
