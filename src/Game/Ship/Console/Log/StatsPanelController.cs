/*
 * Writes the headings, names and values of a set of end-game figures into labels matched by index.
 * Start fills them once, and UpdateStatsDisplay fills them again whenever the log asks for it.
 */
namespace Ostrel.Tolvane;

/// <summary>Nine figures of the run under three headings. Labels for which there is no figure stay empty.</summary>
public sealed class StatsPanelController : StarlogPanelController
{
    [Data] Label?[] _statNames = new Label?[EndGameStatSet.STAT_COUNT], _statValues = new Label?[EndGameStatSet.STAT_COUNT];
    [Data] Label?[] _statSections = new Label?[EndGameStatSet.SECTION_COUNT];

    /// <summary>Without it, the figures are those of the current mission.</summary>
    [Data] EndGameStatSet? _statSet;

    EndGameStatSet? Figures
    {
        get
        {
            // An assigned set wins over the mission's. With neither, the result is null and the
            // labels are blanked.
            if (_statSet != null) return _statSet;
            var mission = MissionManager.Instance != null ? MissionManager.Instance.GetCurrentMission() : null;
            return mission != null ? mission.StatSet : null;
        }
    }

    public void UpdateStatsDisplay()
    {
        var set = Figures;
        for (int i = 0; i < _statSections.Length; i++)
            if (_statSections[i] != null) _statSections[i]!.Text = set == null ? "" : set.SectionNames.ElementAtOrDefault(i).Text;
        // Name and value form a pair, so the shorter array sets the limit, and a pair with either
        // label missing is skipped whole.
        for (int i = 0; i < Math.Min(_statNames.Length, _statValues.Length); i++)
        {
            var (name, value, stat) = (_statNames[i], _statValues[i], set == null ? null : set.EndGameStats.ElementAtOrDefault(i));
            if (name != null && value != null) (name.Text, value.Text) = stat == null ? ("", "") : (stat.StatName.Text, stat.StatValue);
        }
    }

    protected override void Start() => UpdateStatsDisplay();
}
