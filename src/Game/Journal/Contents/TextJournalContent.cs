using System.Globalization;

namespace Ostrel.MurrelKovrel;

/// <summary>A paragraph, with what fills its parameters.</summary>
public sealed class TextJournalContent : JournalContent, ITextParameters
{
    public const string EXPEDITION_PREFIX = "EXPEDITION";
    public const string EXPEDITION_CHARACTER_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_NAME";
    public const string EXPEDITION_CHARACTER_SURNAME_LOC_PARAM = "EXPEDITION_CHARACTER_SURNAME";
    public const string EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM = "EXPEDITION_CHARACTER_FULL_NAME";
    public const string EXPEDITION_CHARACTER_SEX = "EXPEDITION_CHARACTER_SEX";
    public const string TERM_PARAM = "TERM_";
    public const char DIVIDE_CHAR = '|';

    /// <summary>Of what the report says about somebody's condition: thirsty, hungry, ill, hurt or well again.</summary>
    public const int BodyPriority = -1;

    /// <summary>The same of who is gloomy or silent.</summary>
    public const int MoodPriority = -2;

    string _pureText = "";
    LocalizedText _term;
    HashSet<int>? _termsBeingRead;

    public TextJournalContent(LocalizedText term, int displayPriority) : base(EJournalContentType.TEXT, displayPriority) => _term = term;

    /// <summary>A text that is shown as it stands, in every language.</summary>
    public TextJournalContent(string text, int displayPriority) : base(EJournalContentType.TEXT, displayPriority) => _pureText = text;

    public TextJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public LocalizedText Term => _term;
    public string PureText => _pureText;

    /// <summary>It names a text that the game no longer has.</summary>
    internal bool IsTextGone => _term.Term.Length > 0 && _term.IsEmpty;

    /// <summary>The first member and the first item fill the parameters about "the character" and "the item".</summary>
    public List<Character?>? Characters { get; set; }
    public List<IItem?>? Items { get; set; }

    /// <summary>Fills the parameters that speak of the member who is away.</summary>
    public Character? ExpeditionCharacter { get; set; }

    /// <summary>Texts name them by their places: <c>{[0]}</c> is the first, <c>{[0|no/yes]}</c> the option at its value.</summary>
    public List<int>? LocalVariablesInts { get; set; }

    /// <summary>Texts name them by their places: <c>{[TERM_0]}</c> is the first.</summary>
    public List<LocalizedText>? Terms { get; set; }

    /// <summary>It says what is to come, which the last page of a stay does not. Not saved.</summary>
    public bool IsPromise { get; set; }

    /// <summary>
    /// It is split only when it is longer than a page. If not all of it fits below what stands there, it begins on the next. Not saved.
    /// </summary>
    public bool IsKeptWhole { get; init; }

    /// <summary>The page it stands on. Not saved.</summary>
    public ETolvaneEventPhase EventPhase { get; set; }

    bool HasParameters => ExpeditionCharacter != null || Terms is not null || LocalVariablesInts is not null;

    /// <summary>The finished wording.</summary>
    public string Text
    {
        get
        {
            if (_term.IsEmpty) return _pureText;
            RegisterManagers();
            try
            {
                return _term.Text;
            }
            finally
            {
                UnregisterManagers();
            }
        }
    }

    /// <summary>From here to <see cref="UnregisterManagers"/> every text that is read speaks of this content's people and things.</summary>
    public void RegisterManagers()
    {
        if (First(Characters) is var member && member != null) member.RegisterInLocalisation();
        if (First(Items) is var item && item != null) item.RegisterToLocalisation();
        if (HasParameters) RegisterInLocalisation();
    }

    public void UnregisterManagers()
    {
        if (First(Characters) is var member && member != null) member.UnregisterFromLocalisation();
        if (First(Items) is var item && item != null) item.UnregisterFromLocalisation();
        if (HasParameters) UnregisterFromLocalisation();
    }

    public void RegisterInLocalisation() => Texts.Add(this);
    public void UnregisterFromLocalisation() => Texts.Remove(this);

    public string? GetParameterValue(string parameter)
    {
        if (parameter.Length == 0) return null;
        if (char.IsAsciiDigit(parameter[0])) return Variable(parameter);
        if (parameter.StartsWith(EXPEDITION_PREFIX, StringComparison.Ordinal)) return OfExpedition(parameter);
        return parameter.StartsWith(TERM_PARAM, StringComparison.Ordinal) ? TermAt(parameter[TERM_PARAM.Length..]) : null;
    }

    /// <summary>The first option is hers, the second his. None when there is nobody, or no choice between two.</summary>
    public string? GetOptionBySex(string parameter)
    {
        var options = parameter[(parameter.IndexOf(DIVIDE_CHAR) + 1)..].Split('/');
        return ExpeditionCharacter == null || options.Length < 2 ? null : options[ExpeditionCharacter.StaticData.Female ? 0 : 1];
    }

    string? OfExpedition(string parameter) => ExpeditionCharacter == null ? null : parameter switch
    {
        EXPEDITION_CHARACTER_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.Name.Text,
        EXPEDITION_CHARACTER_SURNAME_LOC_PARAM => ExpeditionCharacter.StaticData.Surname.Text,
        EXPEDITION_CHARACTER_FULL_NAME_LOC_PARAM => ExpeditionCharacter.StaticData.FullName,
        _ when parameter.StartsWith(EXPEDITION_CHARACTER_SEX, StringComparison.Ordinal) => GetOptionBySex(parameter),
        _ => null,
    };

    string? Variable(string parameter)
    {
        int divide = parameter.IndexOf(DIVIDE_CHAR);
        if (!IsPlace(divide < 0 ? parameter : parameter[..divide], out int place)) return null;
        if (LocalVariablesInts is null)
            return Missing(
                $"This term {_term.Term} is trying to set int variable {place} but Variables connection is not connected in node.");
        if (place >= LocalVariablesInts.Count)
            return Missing($"This term {_term.Term} is trying to set int variable {place} which was not provided in node");
        int value = LocalVariablesInts[place];
        if (divide < 0) return value.ToString(CultureInfo.InvariantCulture);
        var options = parameter[(divide + 1)..].Split('/');
        return value >= 0 && value < options.Length
            ? options[value]
            : Missing($"This term {_term.Term} is trying to set option {value} which was not provided in node");
    }

    string? TermAt(string number)
    {
        if (!IsPlace(number, out int place)) return null;
        if (Terms is null)
            return Missing($"This term {_term.Term} is trying to set term {place} but Terms connection is not connected in node");
        if (Terms.Count == 0) return null;
        if (place >= Terms.Count) return Missing($"This term {_term.Term} is trying to set term {place} which was not provided in node");
        if (!(_termsBeingRead ??= []).Add(place)) return Missing($"The term {Terms[place].Term} in {_term.Term} contains itself.");
        try
        {
            return Terms[place].Text;
        }
        finally
        {
            _termsBeingRead.Remove(place);
        }
    }

    static bool IsPlace(string number, out int place) => int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out place);

    static string? Missing(string what)
    {
        Log.Error(what);
        return null;
    }

    static T? First<T>(List<T?>? list) where T : OstrelDataAsset => list is { Count: > 0 } ? list[0] : null;

    public override string Serialize() => Records.Write(Begin(new TextJournalContentWrapper
    {
        PureText = _pureText,
        Term = _term,
        Characters = GuidsOf(Characters),
        ExpeditionCharacter = GuidOf(ExpeditionCharacter),
        Items = GuidsOf(Items),
        LocalVariablesInts = LocalVariablesInts,
        Terms = Terms,
    }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<TextJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_pureText, _term, Terms, LocalVariablesInts) = (record.PureText, record.Term, record.Terms, record.LocalVariablesInts);
        ExpeditionCharacter = Found<Character>(record.ExpeditionCharacter, channel);
        Characters = Found<Character>(record.Characters, channel);
        Items = Found<IItem>(record.Items, channel);
    }
}

/// <summary>Save record of a paragraph.</summary>
public sealed class TextJournalContentWrapper : JournalContentWrapper
{
    public string PureText = "";
    public LocalizedText Term;
    public List<string> Characters = [];
    public string ExpeditionCharacter = "";
    public List<string> Items = [];
    public List<int>? LocalVariablesInts;
    public List<LocalizedText>? Terms;
}
