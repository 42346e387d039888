/*
 * Lets several owners slow or stop the clock without overwriting one another. Each setter stores
 * its factor and writes the product to the clock, so a pause of 0 holds whatever the others are,
 * and 0.5 with 0.5 gives 0.25.
 */
namespace Ostrel.Tolvane;

/// <summary>The older pause menu's time scale: the product of three factors, each with an owner of its own.</summary>
public static class MCTime
{
    /// <summary>
    /// Static floats begin at 0, so Begin has to run before a setter, or the product stays 0.
    /// </summary>
    static float _pauseTimeScale, _introductionTimeScale, _bulletTimeScale;

    public static float PauseTimeScale { get => _pauseTimeScale; set => Set(ref _pauseTimeScale, value); }
    public static float IntroductionTimeScale { get => _introductionTimeScale; set => Set(ref _introductionTimeScale, value); }
    public static float BulletTimeScale { get => _bulletTimeScale; set => Set(ref _bulletTimeScale, value); }
    public static float timeScale => Clock.Scale;

    public static void ResetTimeScale()
    {
        // Begin writes the fields without touching the clock, which is therefore set separately.
        Begin();
        Clock.Scale = 1;
    }

    static void Set(ref float factor, float value)
    {
        factor = value;
        Clock.Scale = _pauseTimeScale * _introductionTimeScale * _bulletTimeScale;
    }

    [AtStart]
    static void Begin() => _pauseTimeScale = _introductionTimeScale = _bulletTimeScale = 1;
}
