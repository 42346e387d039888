namespace Ostrel.Sharing;

/// <summary>Something in the carton wants out.</summary>
public sealed class OurGamesBoxController : Component
{
    const string SHAKE_ANIMATION_NAME = "OurGamesBoxShake";

    /// <summary>How often the carton shakes, in seconds.</summary>
    [Data] Vector2 _timeRangeToShake = new(4, 7);

    protected override void Enable() =>
        Run(OurGamesCorner.NowAndThen(Object.Get<Animator>()!, SHAKE_ANIMATION_NAME, _timeRangeToShake.X, _timeRangeToShake.Y));
}
