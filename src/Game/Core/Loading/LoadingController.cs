namespace Ostrel.Core;

/// <summary>Also shows the third line of a loading screen, where there is a label for it.</summary>
public sealed class LoadingController : PosterController
{
    [Data] Label? _middleText;

    public void SetLoadingScreen(LoadingScreen screen)
    {
        SetPoster(screen);
        if (_middleText != null && screen.MiddleText.Term.Length > 0) Write(_middleText, screen.MiddleText, force: false);
    }

    protected override void Check(Report report)
    {
        base.Check(report);
        CheckLabel(report, _middleText, nameof(_middleText));
    }
}
