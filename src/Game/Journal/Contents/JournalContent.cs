namespace Ostrel.MurrelKovrel;

public enum EJournalContentType { TEXT, TEXT_ICON, SPRITE, YESNO_CHOICE, ITEM_CHOICE, CHARACTER_CHOICE, CUSTOM_CHOICE, GOAL }

/// <summary>
/// One entry of a journal page: made by whoever has something to say, filed once, shown once. Higher priorities stand further up,
/// equal ones in the order in which they were filed.
/// </summary>
public abstract class JournalContent
{
    public const int MIN_DISPLAY_PRIORITY = int.MinValue;
    public const int MAX_DISPLAY_PRIORITY = int.MaxValue;

    protected JournalContent(EJournalContentType type, int displayPriority) => (Type, DisplayPriority) = (type, displayPriority);

    /// <summary>For a content whose record is read next.</summary>
    protected JournalContent(SaveEvent? channel)
    {
        if (channel == null) Log.Error("This constructor can be used only for deserialization from SaveEvent");
    }

    public EJournalContentType Type { get; private set; }
    public int DisplayPriority { get; private set; }

    /// <summary>Its number in the list that holds it.</summary>
    public int DisplayOrder { get; set; }

    /// <summary>Contents of one group stand together.</summary>
    public TextJournalGroupId? GroupId { get; set; }

    /// <summary>What shows it now, none before its page is laid out.</summary>
    public JournalContentDisplayer? Displayer { get; set; }

    public virtual string Serialize() => Records.Write(Begin(new JournalContentWrapper()));

    public virtual void Deserialize(string json, SaveEvent channel) =>
        DeserializeBaseWrapper(Records.Read<JournalContentWrapper>(json), channel);

    protected void DeserializeBaseWrapper(JournalContentWrapper record, SaveEvent channel)
    {
        DisplayOrder = record.DisplayOrder;
        DisplayPriority = record.DisplayPriority;
        GroupId = Found<TextJournalGroupId>(record.GroupId, channel);
        Type = record.Type;
    }

    /// <summary>Writes what all kinds have in common into the record of one kind.</summary>
    private protected T Begin<T>(T record) where T : JournalContentWrapper
    {
        (record.Type, record.DisplayPriority, record.DisplayOrder, record.GroupId) = (Type, DisplayPriority, DisplayOrder, GuidOf(GroupId));
        return record;
    }

    private protected static string GuidOf(OstrelDataAsset? asset) => asset == null ? "" : asset.Guid;

    /// <summary>Empty places are left out.</summary>
    private protected static List<string> GuidsOf(IEnumerable<OstrelDataAsset?>? assets)
    {
        var guids = new List<string>();
        foreach (var asset in assets ?? [])
            if (asset != null) guids.Add(asset.Guid);
        return guids;
    }

    private protected static T? Found<T>(string guid, SaveEvent channel) where T : OstrelDataAsset =>
        channel.FindOrNone<T>(guid);

    private protected static List<T?> Found<T>(List<string> guids, SaveEvent channel) where T : OstrelDataAsset
    {
        var assets = new List<T?>(guids.Count);
        foreach (string guid in guids)
            if (Found<T>(guid, channel) is var asset && asset != null) assets.Add(asset);
        return assets;
    }
}

/// <summary>Save record of what all contents have.</summary>
public class JournalContentWrapper
{
    public EJournalContentType Type;
    public int DisplayPriority;
    public int DisplayOrder;
    public string GroupId = "";
}
