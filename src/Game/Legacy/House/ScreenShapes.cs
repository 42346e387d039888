using Ostrel.Legacy;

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
        return ResolutionHandler.Is169(ratio) ? ScreenShape.Wide : ResolutionHandler.Is1610(ratio) ? ScreenShape.SixteenToTen
            : ResolutionHandler.Is54(ratio) ? ScreenShape.FiveToFour : ResolutionHandler.Is43(ratio) ? ScreenShape.FourToThree
            : ScreenShape.Other;
    }
}
