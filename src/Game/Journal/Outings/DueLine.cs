namespace Ostrel.MurrelKovrel;

/// <summary>Says on which day somebody comes for the family. Before that day has been announced it takes no room.</summary>
public sealed class DueLine : Component
{
    [Data] Roads _roads;
    [Data] Label _line;

    /// <summary>In one line.</summary>
    [Data] bool _isBrief;

    public bool IsTomorrow => _roads.Due is { Days: 1 };

    public void Refresh()
    {
        _line.Text = _roads.Due is var (full, brief, days) ? new TextJournalContent(_isBrief ? brief : full, 0) { LocalVariablesInts = [days] }.Text : "";
        Object.Active = _line.Text.Length > 0;
    }
}
