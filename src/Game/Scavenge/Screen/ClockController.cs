namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The face of the watch. Its hand goes round once in a run, and a red sector follows it.</summary>
public sealed class ClockController : Component
{
    public const string PULSE_PARAMETER_NAME = "Pulse";

    [Data] SceneObject _watchHand, _alarm, _hands;
    [Data] Animator _watchAnimator;
    [Data] Image _redFill;

    /// <summary>How far the watch shakes when the time is up, and for how many seconds.</summary>
    [Data] Vector3 _shakeAmount = new(10, 1, 0);
    [Data] float _shakeLength = 5;
    [Data, SoundEvent] string _tickSoundName = "", _watchRingSoundName = "";

    float _alarmTime = 20, _watchPulseTime = 40, _scavengeTime = 60;
    bool _watchPulsing;

    /// <summary>The length of the run, and the seconds that are left when the alarm shows and when the face begins to beat.</summary>
    public void Initialize(float scavengeTime, float alarmTime, float watchPulseTime)
    {
        (_scavengeTime, _alarmTime, _watchPulseTime, _watchPulsing) = (scavengeTime, alarmTime, watchPulseTime, false);
        _watchAnimator.SwitchedOn = true;
    }

    /// <summary>One tick.</summary>
    public void UpdateHandPosition(float currentTimeLeft)
    {
        AudioManager.PlaySound(_tickSoundName, 1, 1, 0);
        float gone = 1 - currentTimeLeft / _scavengeTime;
        if (gone >= 0)
        {
            _redFill.Object.Active = _hands.Active = true;
            _redFill.Fill = gone;
        }
        if (currentTimeLeft <= _alarmTime) _alarm.Active = true;
        if (!_watchPulsing && currentTimeLeft <= _watchPulseTime) PulseClock(true);
        _watchHand.LocalAngles = new(0, 0, gone * -360);
        if (currentTimeLeft > 0) return;

        PulseClock(false);
        _alarm.Active = false;
        Tween.Shake(Object, _shakeAmount, _shakeLength);
        AudioManager.PlaySound(_watchRingSoundName, 1, 1, 0);
    }

    public void PulseClock(bool pulse) => _watchAnimator.Set(PULSE_PARAMETER_NAME, _watchPulsing = pulse);

    public void ResetRedFill() => _redFill.Fill = 0;

    public void HideClock() => GUIHelper.HideImages(Object);
}
