/*
 * Writes the summary in one pass in CustomAwake and does not follow later changes. The mission's
 * StatSet supplies title, headline, rows and section names. Without a mission or a set, title and
 * headline keep what they had, the large figure shows the current day, and rows and headings are
 * emptied.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Fills in the summary once: the large figure, and the figures of the current mission under their headings. Lines without a figure are
/// left out.
/// </summary>
public class EndOfGameStatsViewManager : OstrelComponent
{
    [Data] SurvivalData _survivalData;
    [Data] bool _useDayCountValueText = true;
    [Data] Label? _dayCountValueText;
    [Data] Label?[] _statNames = new Label?[EndGameStatSet.STAT_COUNT], _statValues = new Label?[EndGameStatSet.STAT_COUNT];
    [Data] Label[] _sectionNames = [];
    [Data] Localise? _title;

    /// <summary>What the large figure counts.</summary>
    [Data] Localise? _headline;

    protected override void CustomAwake()
    {
        var mission = MissionManager.Instance == null ? null : MissionManager.Instance.GetCurrentMission();
        var set = mission == null ? null : mission.StatSet;
        if (_title != null && set != null && !set.Title.IsEmpty) _title.Term = set.Title.Term;
        var headline = set == null ? null : set.Headline;
        if (_headline != null && headline != null) _headline.Term = headline.StatName.Term;
        if (_useDayCountValueText && _dayCountValueText != null)
            _dayCountValueText.Text = headline == null ? $"{_survivalData.CurrentDay}" : headline.StatValue;
        // Names and values are paired by position, ending with the shorter array. With 5 figures
        // and 8 rows, rows 0 to 4 are filled; 5 to 7 are blanked and their names switched off.
        foreach (var (row, (name, value)) in _statNames.Zip(_statValues).Index())
        {
            if (name == null || value == null) continue;
            var stat = set == null ? null : set.EndGameStats.ElementAtOrDefault(row);
            (name.Text, value.Text) = stat == null ? ("", "") : (stat.StatName.Text, stat.StatValue);
            name.Object.Active = stat != null;
        }
        foreach (var (section, heading) in _sectionNames.Index())
        {
            // A section beyond the set's names gets the default value and not an exception.
            var name = set == null ? default : set.SectionNames.ElementAtOrDefault(section);
            heading.Text = name.IsEmpty ? "" : name.Text;
        }
    }
}
