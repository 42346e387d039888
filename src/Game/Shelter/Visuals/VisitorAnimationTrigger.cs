namespace Ostrel.Tolvane;

/// <summary>Lets a caller knock or fidget now and then, by the first of its triggers on the animator beside it.</summary>
public class VisitorAnimationTrigger : Component
{
    public List<string> AnimationTriggerNames = [];

    /// <summary>How often a caller at the hatch knocks, in seconds.</summary>
    public float MinTriggerInterval = 5;
    public float MaxTriggerInterval = 12;
    double _nextTriggerTime;
    Animator? _animator;

    /// <summary>Fires that trigger, if there is one, and begins the wait anew.</summary>
    public void Trigger(int triggerIndex)
    {
        Schedule();
        if (triggerIndex < AnimationTriggerNames.Count && _animator != null) _animator.Trigger(AnimationTriggerNames[triggerIndex]);
    }

    public void RandomTrigger() => Trigger(Dice.Looks.Int(0, AnimationTriggerNames.Count));

    protected override void Start()
    {
        _animator = Object.Get<Animator>();
        Schedule();
    }

    protected override void Frame()
    {
        if (Clock.Time >= _nextTriggerTime) Trigger(0);
    }

    void Schedule() => _nextTriggerTime = Clock.Time + Dice.Looks.Float(MinTriggerInterval, MaxTriggerInterval);
}
