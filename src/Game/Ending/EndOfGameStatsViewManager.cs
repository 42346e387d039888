namespace Ostrel.Tolvane;

/// <summary>Fills in the summary once: the days, and the figures of the current mission under their headings.</summary>
public class EndOfGameStatsViewManager : OstrelComponent
{
    [Data] SurvivalData _survivalData;
    [Data] bool _useDayCountValueText = true;
    [Data] Label? _dayCountValueText;
    [Data] Label?[] _statNames = new Label?[EndGameStatSet.STAT_COUNT], _statValues = new Label?[EndGameStatSet.STAT_COUNT];
    [Data] Label[] _sectionNames = [];
    [Data] Localise? _title;

    /// <summary>The question to which the number of days is the answer.</summary>
    [Data] SceneObject? _daysAsked;

    protected override void CustomAwake()
    {
        if (_useDayCountValueText && _dayCountValueText != null) _dayCountValueText.Text = $"{_survivalData.CurrentDay}";
        var mission = MissionManager.Instance == null ? null : MissionManager.Instance.GetCurrentMission();
        var set = mission == null ? null : mission.StatSet;
        if (_title != null && set != null && !set.Title.IsEmpty) _title.Term = set.Title.Term;
        if (_daysAsked != null && set != null) _daysAsked.Active = set.CountsDays;
        foreach (var (row, (name, value)) in _statNames.Zip(_statValues).Index())
        {
            if (name == null || value == null) continue;
            var stat = set == null ? null : set.EndGameStats.ElementAtOrDefault(row);
            (name.Text, value.Text) = stat == null ? ("", "") : (stat.StatName.Text, stat.StatValue);
        }
        foreach (var (section, heading) in _sectionNames.Index())
        {
            var name = set == null ? default : set.SectionNames.ElementAtOrDefault(section);
            heading.Text = name.IsEmpty ? "" : name.Text;
        }
    }
}
