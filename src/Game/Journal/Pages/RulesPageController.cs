namespace Ostrel.MurrelKovrel;

/// <summary>The rules of the challenge that is being played, before the notes for guests. In other games there is no such page.</summary>
public sealed class RulesPageController : PageController
{
    [Data] Localise _title;

    /// <summary>One for each rule. Those that are left over take no room.</summary>
    [Data] Localise[] _lines = [];

    /// <summary>How many rules it has room for.</summary>
    public int Places => _lines.Length;

    static Mission? Mission => MissionManager.Instance == null ? null : MissionManager.Instance.GetCurrentMission();

    public override bool CanBeDisplayed() => Mission is var mission && mission != null && mission.Rules.Count > 0;

    public override void SetPageData(bool visible)
    {
        var mission = Mission;
        if (!visible || mission == null) return;
        Attention = false;
        _title.Term = mission.Name.Term;
        foreach (var (i, line) in _lines.Index())
        {
            line.Object.Active = i < mission.Rules.Count;
            if (line.Object.Active) line.Term = mission.Rules[i].Term;
        }
    }
}
