namespace Ostrel.MurrelKovrel;

/// <summary>An amount line: what came or went, and how much of it.</summary>
public sealed class TextIconJournalContent : JournalContent
{
    string _sign = "";
    LocalizedText _iconTerm;
    ETextIconContentType _iconType;
    int _amount;

    public TextIconJournalContent(LocalizedText iconTerm, int amount, ETextIconContentType iconType, int displayPriority)
        : base(EJournalContentType.TEXT_ICON, displayPriority) => (_iconTerm, _amount, _iconType) = (iconTerm, amount, iconType);

    public TextIconJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public ETextIconContentType IconType => _iconType;

    /// <summary>Its text is the picture that follows the amount.</summary>
    public LocalizedText IconTerm => _iconTerm;
    public int Amount => _amount;

    public override string Serialize() =>
        Records.Write(
            Begin(new TextIconJournalContentWrapper { Sign = _sign, IconTerm = _iconTerm, IconType = _iconType, Amount = _amount }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<TextIconJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_sign, _iconTerm, _iconType, _amount) = (record.Sign, record.IconTerm, record.IconType, record.Amount);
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
