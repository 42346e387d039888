namespace Ostrel.MurrelKovrel.Scavenge;

enum ScreenShape { Other, Wide, SixteenToTen, FourToThree, FiveToFour }

/// <summary>The shapes of screen for which the older layouts were drawn.</summary>
static class ScreenShapes
{
    public const float FiveToFour = 1.25f;

    /// <summary>That of the scene's <see cref="ResolutionHandler"/>; without one, none of the known ones.</summary>
    public static ScreenShape Selected()
    {
        var screen = Find.First<ResolutionHandler>();
        float ratio = screen != null ? screen.SelectedAspectRatio.AspectRatio : 0;
        bool Is(float known) => Math.Abs(ratio - known) < 0.01f;
        return Is(1.77f) ? ScreenShape.Wide : Is(1.6f) ? ScreenShape.SixteenToTen : Is(1.33f) ? ScreenShape.FourToThree
            : Is(FiveToFour) ? ScreenShape.FiveToFour : ScreenShape.Other;
    }
}
