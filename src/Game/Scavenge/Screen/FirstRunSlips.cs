namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Tells the rules of the house at the moment at which they count, as long as the records have nothing that was ever saved. The drill
/// has its sergeant for that.
/// </summary>
public sealed class FirstRunSlips : Component
{
    [Data] ScavengeTextController _keys, _outline, _ring, _last;
    [Data] GlobalIntVariable _thingsSaved;

    /// <summary>How long a slip with a rule stays in the first run, in seconds.</summary>
    [Data] float _seconds = 5;

    readonly HashSet<ScavengeTextController> _told = [];
    ScavengeTextController? _shown;
    double _ends;
    bool _isFirstRun;

    GameFlow _run;

    /// <summary>Stays until the siren. Null in later runs.</summary>
    public ScavengeTextController? Keys => _isFirstRun ? _keys : null;

    protected override void Start()
    {
        _run = GlobalTools.GetController<GameFlow>()!;
        _isFirstRun = _thingsSaved.Value == 0 && !GameSessionData.Instance!.Setup!.IsTutorialGame();
    }

    protected override void Frame()
    {
        if (!_isFirstRun) return;
        if (_shown != null && (Clock.Time >= _ends || !_run.GameRunning)) Hide();
        var reach = GlobalTools.GetPlayerInteraction();
        if (!_run.GameRunning || reach == null || !reach.CanAct) return;
        if (_run.TheWatch.TimeLeft <= LastSeconds.Length) Tell(_last);
        else if (reach.IsAtHatchWithLoad) Tell(_ring);
        else if (reach.CurrentTarget != null) Tell(_outline);
    }

    void Tell(ScavengeTextController rule)
    {
        if (!_told.Add(rule)) return;
        Hide();
        rule.ShowText();
        (_shown, _ends) = (rule, Clock.Time + _seconds);
    }

    void Hide()
    {
        if (_shown != null) _shown.HideText();
        _shown = null;
    }
}
