using static Ostrel.Tolvane.SystemView.Lamps;

namespace Ostrel.Tolvane;

/// <summary>The teleprinter, which opens the log. It does so on the last day too, since closing the log leads to the ending.</summary>
public sealed class StarlogComputerController : DailyDisplayView
{
    protected override ELampState WantedLampState => _survivalData.StarlogOpened ? ELampState.GREEN : ELampState.YELLOW_BLINKING;

    public override void ShowWindowView()
    {
        if (_windowView != null && !HandCursor.IsOverInterface) _windowView.Show();
    }
}
