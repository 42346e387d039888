using static Ostrel.Tolvane.SystemView.Lamps;

namespace Ostrel.Tolvane;

/// <summary>
/// The teleprinter, which opens the log. It does so on the last day too, since closing the log leads to the ending; until then it calls.
/// </summary>
public sealed class StarlogComputerController : DailyDisplayView
{
    /// <summary>Shown while the last entry waits to be read.</summary>
    [Data] SceneObject _call;

    protected override ELampState WantedLampState => _survivalData.StarlogOpened ? ELampState.GREEN : ELampState.YELLOW_BLINKING;

    protected override void Frame() =>
        _call.Active = IsGameEnding && !_survivalData.StarlogOpened && (_windowView == null || !_windowView.IsShown);

    public override void ShowWindowView()
    {
        if (_windowView != null && !HandCursor.IsOverInterface) _windowView.Show();
    }
}
