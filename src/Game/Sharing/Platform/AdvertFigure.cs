namespace Ostrel.Sharing;

/// <summary>The cardboard salesman behind the carton.</summary>
public sealed class AdvertFigure : Component
{
    const string SHOW_ADVERT_ANIMATION_NAME = "AdvertFigureShow";

    [Data] Animator? _figureAnimator;

    /// <summary>How often he comes up, in seconds.</summary>
    [Data] float _minimumShowTimeInterval = 4, _maximumShowTimeInterval = 10;

    protected override void Enable()
    {
        if (_figureAnimator == null) _figureAnimator = Object.Get<Animator>()!;
        Run(OurGamesCorner.NowAndThen(_figureAnimator, SHOW_ADVERT_ANIMATION_NAME, _minimumShowTimeInterval, _maximumShowTimeInterval));
    }
}
