namespace Ostrel.MurrelKovrel;

/// <summary>What was worth remembering in this run, each entry with its day.</summary>
public class HistoryRecord : SavedAsset
{
    readonly List<LocalizedText> _entries = [];
    readonly List<int> _days = [];
    [Data] LocalizedText _dayTerm;
    [Data] LocalizedText _dayTitleSeparatorTerm;

    public List<LocalizedText> Entries => _entries;

    /// <summary>One for each entry, at the same place.</summary>
    public List<int> Days => _days;

    /// <summary>The heading of a day, with {0} where its number stands.</summary>
    public LocalizedText DayTerm => _dayTerm;

    /// <summary>Stands between a day and its entry.</summary>
    public LocalizedText DayTitleSeparatorTerm => _dayTitleSeparatorTerm;

    /// <summary>An earlier day than that of the last entry goes in front of it, and no further.</summary>
    public void AddEntry(LocalizedText entry, int day)
    {
        int place = _days.Count > 0 && day < _days[^1] ? _days.Count - 1 : _days.Count;
        _entries.Insert(place, entry);
        _days.Insert(place, day);
    }

    public void Reset()
    {
        _entries.Clear();
        _days.Clear();
    }

    public bool HasValidSetup() => !_dayTerm.IsEmpty && !_dayTitleSeparatorTerm.IsEmpty;

    protected override void Check(Report report)
    {
        foreach (var language in Texts.Languages)
        {
            if (!language.Written(_dayTerm.Term).Contains("{0}", StringComparison.Ordinal))
                report.Fault($"The {language.Name} text \"{_dayTerm.Term}\" has no {{0}}, where the number of the day stands.",
                    nameof(_dayTerm));
            if (language.Written(_dayTitleSeparatorTerm.Term).Length == 0)
                report.Fault($"Between a day and what happened stands something, and the {language.Name} text "
                    + $"\"{_dayTitleSeparatorTerm.Term}\" is empty.", nameof(_dayTitleSeparatorTerm));
        }
    }

    public override void ResetData() => Reset();

    protected override void WithoutChannel() { }

    public override string Serialize() => Records.Write(new HistoryRecordWrapper { Entries = _entries, Days = _days });

    /// <summary>An entry whose text is gone takes its day along.</summary>
    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<HistoryRecordWrapper>(jsonData);
        Reset();
        for (int i = 0; i < saved.Entries.Count; i++)
        {
            if (saved.Entries[i].IsEmpty)
            {
                Channel.ReportUnused($"Current HistoryRecord entry is null or empty - index {i}", this);
                continue;
            }
            _entries.Add(saved.Entries[i]);
            _days.Add(saved.Days[i]);
        }
    }
}

/// <summary>Save record of the history.</summary>
public sealed class HistoryRecordWrapper
{
    public List<LocalizedText> Entries = [];
    public List<int> Days = [];
}
