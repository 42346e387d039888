/*
 * Builds the text of one term in the current language, with names and numbers filled in.
 * GetTranslatedText registers the member, the item and this object as sources of parameters, reads
 * the term and takes them away again. GetParameterValue answers for this object: a leading digit
 * leads to the local variables, other names to the member on the expedition.
 */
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

/// <summary>One thing that an event tells, with whom and what it speaks of. Builds the text that the player reads.</summary>
public class EventContentData(EEventContentType contentType, LocalizedText term) : ITextParameters
{
    public const string EXPEDITION_PREFIX = "EXPEDITION";
    public const string EXPEDITION_CHARACTER_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_NAME";
    public const string EXPEDITION_CHARACTER_SURNAME_LOC_PARAM = "EXPEDITION_CHARACTER_SURNAME";
    public const string EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_FULL_NAME";
    public const string EXPEDITION_CHARACTER_SEX = "EXPEDITION_CHARACTER_SEX";

    public EEventContentType ContentType => contentType;
    public LocalizedText Text => term;
    public Character? Character { get; set; }
    public Character? ExpeditionCharacter { get; set; }
    public IItem? Item { get; set; }

    /// <summary>Texts name them by their places: <c>{[0]}</c> is the first, <c>{[0|no/yes]}</c> the option at its value.</summary>
    public List<int>? LocalVariablesInts { get; set; }

    /// <summary>
    /// Asked once before the text is built and once after, so what it reads must not change in
    /// between, or Add and Remove would not match. An empty list counts as well.
    /// </summary>
    bool HasParameters => LocalVariablesInts is not null || ExpeditionCharacter != null;

    public string GetTranslatedText()
    {
        if (Character != null) Character.RegisterInLocalisation();
        if (Item != null) Item.RegisterToLocalisation();
        if (HasParameters) Texts.Add(this);
        try
        {
            // Read inside the try, so the text is finished before the sources go, and they go even
            // if reading throws.
            return term.Text;
        }
        finally
        {
            if (Item != null) Item.UnregisterFromLocalisation();
            if (Character != null) Character.UnregisterFromLocalisation();
            if (HasParameters) Texts.Remove(this);
        }
    }

    public string? GetParameterValue(string parameter)
    {
        // IsNumber also accepts signs such as "½"; Variable cannot parse those and returns null.
        if (parameter.Length > 0 && char.IsNumber(parameter[0])) return Variable(parameter);
        // The full names are compared first; only then does the beginning decide, as the parameter
        // for the sex may carry its options behind it.
        return ExpeditionCharacter == null ? null : parameter switch
        {
            EXPEDITION_CHARACTER_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.Name.Text,
            EXPEDITION_CHARACTER_SURNAME_LOC_PARAM => ExpeditionCharacter.StaticData.Surname.Text,
            EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.FullName,
            _ when parameter.StartsWith(EXPEDITION_CHARACTER_SEX, StringComparison.Ordinal) => TextOptions.BySex(parameter, ExpeditionCharacter),
            _ => null,
        };
    }

    string? Variable(string parameter)
    {
        int bar = parameter.IndexOf('|');
        // NumberStyles.None allows digits only, without sign or spaces, so the place is never
        // negative and only the upper bound needs a test. From "0|no/yes" the part before the bar
        // gives place 0.
        if (!int.TryParse(bar < 0 ? parameter : parameter[..bar], NumberStyles.None, CultureInfo.InvariantCulture, out int place)) return null;
        if (LocalVariablesInts is null || place >= LocalVariablesInts.Count) return null;
        int value = LocalVariablesInts[place];
        // With the values 1 and 7, "1" gives "7", while "0|no/yes" hands the whole parameter and
        // the value 1 to Pick, which chooses "yes".
        return bar < 0 ? value.ToString(CultureInfo.InvariantCulture) : TextOptions.Pick(parameter, value);
    }
}
