namespace Ostrel.MurrelKovrel;

/// <summary>An amount line: what came or went, and how much of it.</summary>
public sealed class TextIconJournalContent : JournalContent
{
    string _sign = "";
    LocalizedText _iconTerm;
    ETextIconContentType _iconType;
    float _exactly;

    public TextIconJournalContent(LocalizedText iconTerm, float amount, ETextIconContentType iconType, int displayPriority)
        : base(EJournalContentType.TEXT_ICON, displayPriority) => (_iconTerm, _exactly, _iconType) = (iconTerm, amount, iconType);

    public TextIconJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public ETextIconContentType IconType => _iconType;

    /// <summary>Its text is the picture that follows the amount.</summary>
    public LocalizedText IconTerm => _iconTerm;

    /// <summary>Whole units, as the journal tells it.</summary>
    public int Amount => (int)_exactly;
    public float Exactly => _exactly;

    public override string Serialize() =>
        Records.Write(
            Begin(new TextIconJournalContentWrapper { Sign = _sign, IconTerm = _iconTerm, IconType = _iconType, Amount = Amount }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<TextIconJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_sign, _iconTerm, _iconType, _exactly) = (record.Sign, record.IconTerm, record.IconType, record.Amount);
    }
}

/// <summary>Save record of an amount line.</summary>
public sealed class TextIconJournalContentWrapper : JournalContentWrapper
{
    public string Sign = "";
    public LocalizedText IconTerm;
    public ETextIconContentType IconType;
    public int Amount;
}
