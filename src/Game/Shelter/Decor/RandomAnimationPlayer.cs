/*
 * Fires a random trigger on its animator, then draws a new waiting time, over and over.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>A small habit: fires one of its triggers from time to time.</summary>
public class RandomAnimationPlayer : Component
{
    [Data] Animator? _animator;
    [Data] List<string> _animationTriggerNames = [];
    [Data] float _minCooldown = 10, _maxCooldown = 60;
    double _nextTriggerTime;

    protected override void Start()
    {
        // Faults in the setup are only logged; without an animator or names, Frame fires nothing
        // and just draws the next time.
        if (_animator == null) Complain("Animator");
        if (_animationTriggerNames.Count == 0 || _animationTriggerNames.Exists(string.IsNullOrEmpty)) Complain("Animation Trigger Names");
        if (_minCooldown < 0 || _maxCooldown < _minCooldown) Complain("Cooldown times");
        Schedule();
    }

    protected override void Frame()
    {
        if (Clock.Time <= _nextTriggerTime) return;
        if (_animator != null && _animationTriggerNames.Count > 0)
            _animator.Trigger(_animationTriggerNames[Dice.Looks.Int(0, _animationTriggerNames.Count)]);
        Schedule();
    }

    /// <summary>
    /// Start calls this too, so nothing fires at once: with 10 and 60, the first trigger comes 10
    /// to 60 seconds in.
    /// </summary>
    void Schedule() => _nextTriggerTime = Clock.Time + Dice.Looks.Float(_minCooldown, _maxCooldown);

    void Complain(string what) => Log.Error($"{what} not set up properly in {Object.ObjectName}", this);
}
