/*
 * Holds a tooltip's current remark apart from its initial one, so that a run can change it without
 * touching the asset's own data. Enabling registers it with the save event and teardown
 * unregisters it; only the current remark goes into the saved record.
 */
namespace Ostrel.Tolvane;

/// <summary>A remark behind the text of a tooltip. Events change it for the rest of the run.</summary>
public class TooltipTerm : OstrelDataAsset, ISaveable
{
    public const string TOOLTIP_TERM_PREFIX = "tooltipTerm";

    [Data] SaveEvent? _saveEvent;
    [Data] LocalizedText _initialTerm;
    LocalizedText _term;

    /// <summary>
    /// Setting this moves no registration, since Register and Unregister use whichever event is set
    /// when they run: unregister before a swap, register after it.
    /// </summary>
    public SaveEvent? SaveEvent { get => _saveEvent; set => _saveEvent = value; }
    public LocalizedText Term { get => _term; set => _term = value; }
    public override string GuidPrefix => TOOLTIP_TERM_PREFIX;

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(new LocalizedStringWrapper { Term = _term });
    public virtual void Deserialize(string jsonData) => _term = Records.Read<LocalizedStringWrapper>(jsonData).Term;

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
        else Log.Info($"Tooltip term {ObjectName} has not set Save Event", this);
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public virtual string ID => Guid;
    /// <summary>
    /// Enabling does not copy the initial remark; it becomes the current one only here.
    /// </summary>
    public virtual void ResetData() => _term = _initialTerm.IsEmpty ? default : _initialTerm;
}
