namespace Ostrel.MurrelKovrel;

/// <summary>The fan. It runs from the start; a click lets it run down or up again, and then it takes no click for a while.</summary>
public class FanRotation : Component, IMouseClick
{
    const string ROTATION_SPPED_CHANGE = "SpeedRotation";
    const float Nearly = 0.0001f;

    [Data] Animator _animator;

    /// <summary>How much of a change is done, over time. It has to reach 1.</summary>
    [Data] Curve _lerpCurve = new Curve().Add(0, 0).Add(1, 1);
    [Data] float _lerpSpeed = 1;
    [Data] float _delayBetweenOperations = 10;
    [Data, SoundEvent] string _fanEvent = "";
    bool _animationInProgress;
    SoundInstance _eventInstance;

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) Switch();
    }

    /// <summary>What a click does.</summary>
    public void Switch()
    {
        if (_animationInProgress) return;
        bool stands = _animator.Float(ROTATION_SPPED_CHANGE) < Nearly;
        if (stands) StartSound();
        else StopSound();
        Run(stands ? ChangeSpeed(0, 1) : ChangeSpeed(1, 0));
    }

    public void StopSound() => AudioManager.StopSound(_eventInstance, StopMode.AllowFadeOut);

    protected override void Start() => StartSound();

    protected override void TearDown() => StopSound();

    void StartSound() => _eventInstance = AudioManager.PlaySoundAndReturnInstance(_fanEvent, 1, 1, 0);

    IEnumerator<Wait> ChangeSpeed(float from, float to)
    {
        _animationInProgress = true;
        for (float time = 0, done = 0; done < 1 - Nearly;)
        {
            yield return Wait.EndOfFrame;
            time += _lerpSpeed * Clock.Step;
            done = Math.Clamp(_lerpCurve.At(time), 0, 1);
            _animator.Set(ROTATION_SPPED_CHANGE, float.Lerp(from, to, done));
        }
        _animator.Set(ROTATION_SPPED_CHANGE, to);
        yield return Wait.Seconds(_delayBetweenOperations);
        _animationInProgress = false;
    }

    protected override void Check(Report report)
    {
        if (_lerpCurve.At(_lerpCurve.End) < 1) report.Fault("The curve must end at 1, or the change never ends.", nameof(_lerpCurve));
    }
}
