namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Tells the rules of the house at the moment at which they count, as long as the records have nothing that was ever saved. The drill
/// has its sergeant for that. Whoever gets stuck is told in every run, and in the drill: at somebody who does not fit his hands, and at the
/// hatch or at furniture until he has read twice in one run that he can go round it.
/// </summary>
public sealed class FirstRunSlips : Component
{
    [Data] ScavengeTextController _keys, _outline, _ring, _round, _last;

    /// <summary>What holds him is named, so that nobody takes it for the thing behind it.</summary>
    [Data] LocalizedText _roundHole, _roundFurniture;
    [Data] GlobalIntVariable _thingsSaved;

    /// <summary>How long a slip with a rule stays in the first run, in seconds.</summary>
    [Data] float _seconds = 5;

    /// <summary>Whoever has read in one run so often that he can go round something knows it, also in later runs.</summary>
    const int Learnt = 2;

    static bool _goesRound;

    readonly HashSet<ScavengeTextController> _told = [];
    ScavengeTextController? _shown;
    double _ends;
    bool _isFirstRun, _isHelped;
    int _toldToGoRound;

    GameFlow _run;

    /// <summary>Shown before the siren. Null in later runs.</summary>
    public ScavengeTextController? Keys => _isFirstRun ? _keys : null;

    /// <summary>Also answers a press for something behind furniture.</summary>
    public ScavengeTextController RoundFurniture => Round(_roundFurniture);

    protected override void Start()
    {
        _run = GlobalTools.GetController<GameFlow>()!;
        _isFirstRun = _thingsSaved.Value == 0 && !GameSessionData.Instance!.Setup!.IsTutorialGame();
    }

    protected override void Frame()
    {
        var reach = GlobalTools.GetPlayerInteraction();
        bool canAct = reach != null && reach.CanAct;
        if (_shown != null && (Clock.Time >= _ends || !canAct || !IsTrue(_shown, reach!))) Hide();
        if (reach == null || !canAct) return;
        bool isLast = _run.TheWatch.TimeLeft <= LastSeconds.Length;
        var wayOn = WayOn(reach, isLast);
        if (wayOn != null && _shown == null && !_isHelped)
        {
            reach.GiveWayTo(wayOn);
            Show(wayOn);
        }
        _isHelped = wayOn != null && (_isHelped || _shown == wayOn);
        if (!_isFirstRun || !_run.GameRunning) return;
        if (isLast) Tell(_last);
        else if (reach.IsAtHatchWithLoad) Tell(_ring);
        else if (reach.CurrentTarget != null && IsTrue(_outline, reach)) Tell(_outline);
    }

    /// <summary>Tells somebody who runs on the spot how to get on. At the end, the hatch is where he should be.</summary>
    ScavengeTextController? WayOn(PlayerInteraction reach, bool isLast)
    {
        if (reach.StuckAtUnfit is var unfit && unfit != null) return _run.NoRoomFor(unfit);
        if (reach.IsStuckAtHole && (isLast || reach.IsAtHatchWithLoad)) return reach.IsAtHatchWithLoad ? _ring : null;
        if (_goesRound) return null;
        return reach.IsStuckAtHole ? Round(_roundHole) : reach.IsStuckAtFurniture ? RoundFurniture : null;
    }

    ScavengeTextController Round(LocalizedText what)
    {
        _round.Words = what.Text;
        return _round;
    }

    /// <summary>No hands are free for what has a red outline, and empty ones throw nothing.</summary>
    bool IsTrue(ScavengeTextController rule, PlayerInteraction reach) =>
        rule == _outline ? reach.CurrentTarget == null || _run.HandsController.WillItemFit(reach.CurrentTarget.ScavengeItem)
        : rule != _ring || !_run.HandsController.AreHandsEmpty();

    void Tell(ScavengeTextController rule)
    {
        if (_told.Add(rule)) Show(rule);
    }

    void Show(ScavengeTextController rule)
    {
        Hide();
        rule.ShowText();
        (_shown, _ends) = (rule, Clock.Time + _seconds);
        if (rule == _round && ++_toldToGoRound == Learnt) _goesRound = true;
    }

    void Hide()
    {
        if (_shown != null) _shown.HideText();
        _shown = null;
    }

    [AtStart]
    static void Begin() => _goesRound = false;
}
