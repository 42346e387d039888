namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Sends something past the window now and then, one thing at a time. The wait counts from the end of the last flight.</summary>
public sealed class FlyingVisualsManager : Component
{
    static readonly Vector3 _regularScale = Vector3.One, _invertedScale = new(-1, 1, 1);

    [Data] List<Animator> _flyingObjects = [];

    /// <summary>For each flier: it may come the other way, by mirroring its parent.</summary>
    [Data] List<bool> _canFlierBeFlipped = [];

    /// <summary>How often something flies past the window: seconds before the first, and between two.</summary>
    [Data] float _minTimeBeforeFirstFlier = 20, _maxTimeBeforeFirstFlier = 40;
    [Data] float _minTimeBeforeSubsequentFliers = 12, _maxTimeBeforeSubsequentFliers = 30;
    [Data] GlobalBoolVariable _isObjectInverted;

    bool _fliersShouldBeDisplayed;
    double _lastFlierDisplayTime, _currentFlierCooldown;

    public bool IsAnimationPlaying { get; set; }

    public void EnableFliers() => _fliersShouldBeDisplayed = true;

    protected override void Start() => Later(Dice.Looks.Float(_minTimeBeforeFirstFlier, _maxTimeBeforeFirstFlier), EnableFliers);

    protected override void Frame()
    {
        if (!_fliersShouldBeDisplayed || _flyingObjects.Count == 0) return;
        if (IsAnimationPlaying) _lastFlierDisplayTime = Clock.Time;
        else if (Clock.Time > _lastFlierDisplayTime + _currentFlierCooldown) SendFlier();
    }

    protected override void Check(Report report)
    {
        if (_canFlierBeFlipped.Count != _flyingObjects.Count) report.Fault("Say of each flier whether it can be flipped.");
        foreach (var flier in _flyingObjects.Where(one => !EndsItsFlight(one)))
            report.Fault($"No clip of the flier \"{flier.Object.ObjectName}\" calls NotifyAnimationEnded, so none would follow it.");
    }

    static bool EndsItsFlight(Animator flier) =>
        flier.Controller != null && flier.Controller.Calls(nameof(FlyingVisualsManagerAnimationStateNotifier.NotifyAnimationEnded));

    void SendFlier()
    {
        _lastFlierDisplayTime = Clock.Time;
        _currentFlierCooldown = Dice.Looks.Float(_minTimeBeforeSubsequentFliers, _maxTimeBeforeSubsequentFliers);
        int index = Dice.Looks.Int(0, _flyingObjects.Count);
        var flier = _flyingObjects[index];
        if (_canFlierBeFlipped[index])
        {
            _isObjectInverted.Value = Dice.Looks.Float(0, 1) > 0.5f;
            flier.Object.Parent!.LocalScale = _isObjectInverted.Value ? _invertedScale : _regularScale;
        }
        IsAnimationPlaying = true;
        flier.Trigger("Show");
    }
}

/// <summary>Takes the event at the end of a flier's clip.</summary>
public sealed class FlyingVisualsManagerAnimationStateNotifier : Component
{
    [Data] FlyingVisualsManager _manager;

    public void NotifyAnimationEnded() => _manager.IsAnimationPlaying = false;
}
