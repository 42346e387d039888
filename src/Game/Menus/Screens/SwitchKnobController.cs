namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The television's knob: turns some way to the left or the right, and brings a moment of snow.</summary>
public sealed class SwitchKnobController : Component
{
    const int LEFT = -1, RIGHT = 1;
    const string SHOW_NOISE_PARAM_NAME = "Show";

    [Data] SceneObject _knobTransform;

    /// <summary>Whole turns a second, and the degrees that may be missing at the end.</summary>
    [Data] float _smoothness = 5, _accuracy = 1;
    [Data] float _minimumRotation = 40, _maximumRotation = 140;
    [Data] Animator _staticNoiseAnimator;

    bool _rotationOngoing;

    public void SetRandomRotation()
    {
        if (_rotationOngoing) return;
        _staticNoiseAnimator.Trigger(SHOW_NOISE_PARAM_NAME);
        _rotationOngoing = true;
        Run(Turning(Dice.Looks.Int(0, 2) == 1 ? LEFT : RIGHT, Dice.Looks.Float(_minimumRotation, _maximumRotation)));
    }

    IEnumerator<Wait> Turning(int direction, float total)
    {
        float step = total * _smoothness * Clock.Step;
        for (float rotated = 0; step > 0 && total >= rotated + _accuracy; rotated += step)
        {
            _knobTransform.LocalRotation *= Angles.ToRotation(new(0, 0, direction * step));
            yield return Wait.Frame;
        }
        _rotationOngoing = false;
    }
}
