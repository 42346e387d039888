namespace Ostrel.Core;

/// <summary>The splash in front of the first change to the menu, which waits for its end.</summary>
public sealed class SplashManager : Component
{
    [Data, SoundEvent] string? _backgroundMusic;
    [Data] SceneObject _splashScreen;
    [Data] SceneObject _loadingScreen;

    /// <summary>Belongs to no bundle: it is only here, and goes with the first sweep after the splash.</summary>
    [Data] Atlas? _pictures;
    [Data] bool _useTimeout;
    [Data] float _timeout = 1;
    [Data] bool _allowClickAway = true;
    [Data] bool _useSplashScreenTimeOut;
    [Data] float _splashScreenTimeout = 10;
    double _startTime;
    SoundInstance _music;

    /// <summary>The one that woke last.</summary>
    public static SplashManager? Instance { get; private set; }

    public bool SplashVisible { get; set; }

    /// <summary>The music fades, so that the menu's own finds room.</summary>
    public void FinishSplash()
    {
        SplashVisible = false;
        AudioManager.StopSound(_music, StopMode.AllowFadeOut);
    }

    protected override void Wake()
    {
        Instance = this;
        SplashVisible = true;
        _startTime = Clock.Time;
        if (!string.IsNullOrEmpty(_backgroundMusic)) _music = Sound.Play(_backgroundMusic);
        if (_useSplashScreenTimeOut) Later(_splashScreenTimeout, FinishSplash);
        if (_pictures != null) _pictures.Load();
    }

    protected override void Frame()
    {
        if (!_allowClickAway) return;
        if (!Input.AnythingDown && !(_useTimeout && Clock.Time - _startTime > _timeout)) return;
        if (!GameManager.Instance!.LoadingManager.LevelsLoaded)
        {
            _splashScreen.Active = false;
            _loadingScreen.Active = true;
        }
        FinishSplash();
    }

    protected override void Check(Report report)
    {
        if (!_allowClickAway && !_useSplashScreenTimeOut)
            report.Fault("Nothing ends this splash: set _allowClickAway or _useSplashScreenTimeOut.");
    }

    [AtStart]
    static void Begin() => Instance = null;
}
