namespace Ostrel.Legacy;

/// <summary>What both older intros share: they end by setting, by a held key or by themselves, and only once.</summary>
[Dormant]
public abstract class SkippableIntro : Component
{
    /// <summary>Without <c>_skipPress</c> it ends by itself after the timeout.</summary>
    [Data] bool _canSkip = true, _skipPress = true;
    [Data] float _skipTimeout = 0.05f;

    double? _skipInvokeTime;
    bool _ended;

    protected abstract void Play();

    protected abstract void Leave();

    protected void EndOnce()
    {
        if (_ended) return;
        _ended = true;
        Leave();
    }

    protected override void Start()
    {
        var settings = Settings.Data;
        if (settings != null) (settings.ShowCursor, settings.LockCursor) = (false, ECursorLock.Locked);
        if (settings != null && settings.SkipIntro) EndOnce();
        else Play();
    }

    protected override void Frame()
    {
        if (_canSkip && (_skipPress ? RawInput.AnythingHeld : Clock.Time >= (_skipInvokeTime ??= Clock.Time + _skipTimeout))) EndOnce();
    }
}
