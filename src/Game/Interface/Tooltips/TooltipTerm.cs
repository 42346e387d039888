namespace Ostrel.Tolvane;

/// <summary>A remark after the text of a tooltip. Events change it for the rest of the run.</summary>
public class TooltipTerm : SavedAsset
{
    public const string TOOLTIP_TERM_PREFIX = "tooltipTerm";

    [Data] LocalizedText _initialTerm;
    LocalizedText _term;

    public LocalizedText Term { get => _term; set => _term = value; }
    public override string GuidPrefix => TOOLTIP_TERM_PREFIX;

    public override string Serialize() => Records.Write(new LocalizedStringWrapper { Term = _term });
    public override void Deserialize(string jsonData) => _term = Records.Read<LocalizedStringWrapper>(jsonData).Term;

    protected override void WithoutChannel() => Log.Info($"Tooltip term {ObjectName} has not set Save Event", this);

    public override void ResetData() => _term = _initialTerm.IsEmpty ? default : _initialTerm;
}
