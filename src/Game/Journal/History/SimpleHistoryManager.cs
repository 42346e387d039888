using System.Text;

namespace Ostrel.MurrelKovrel;

/// <summary>Keeps the history of the run, and tells it.</summary>
public class SimpleHistoryManager : OstrelComponent
{
    static SimpleHistoryManager? _instance;

    [Data] HistoryRecord? _historyRecord;
    [Data] SurvivalData? _survivalData;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static SimpleHistoryManager? Instance => Find.Known(ref _instance);

    /// <summary>Adds an entry for that day, or for the one that the player sees now. An empty text is left out.</summary>
    public void AddEntry(LocalizedText entry, int day, bool useCurrentDay)
    {
        if (entry.IsEmpty)
        {
            Log.Warning("Empty entry term - was not added to HistoryRecord.", this);
            return;
        }
        if (useCurrentDay)
        {
            if (_survivalData == null)
            {
                Log.Warning("No SurvivalData set in SimpleHistoryManager, no entry added.", this);
                return;
            }
            day = _survivalData.DisplayDay;
        }
        _historyRecord!.AddEntry(entry, day);
    }

    /// <summary>A line for each entry.</summary>
    public string RenderHistoryToString()
    {
        if (_historyRecord == null || !_historyRecord.HasValidSetup())
        {
            Log.Error(_historyRecord == null
                ? "No HistoryRecord set up in SimpleHistoryManager!"
                : "HistoryRecord used in SimpleHistoryManager has invalid setup!", this);
            return "";
        }
        var text = new StringBuilder();
        for (int i = 0; i < _historyRecord.Entries.Count; i++)
            text.Append(_historyRecord.DayTerm.Format(_historyRecord.Days[i])).Append(_historyRecord.DayTitleSeparatorTerm.Text)
                .Append(_historyRecord.Entries[i].Text).Append('\n');
        return text.ToString();
    }

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
        if (_instance == this) return;
        Log.Warning("Duplicate instance of SimpleHistoryManager detected! Removing " + Object.ObjectName, this);
        Destroy(this);
    }

    [AtStart]
    static void Begin() => _instance = null;
}
