using static Ostrel.Tolvane.SystemView.Lamps;

namespace Ostrel.Tolvane;

/// <summary>The screen with the day's question. On the first day it waits until the log has been read.</summary>
public sealed class EventComputerController : DailyDisplayView
{
    protected override ELampState WantedLampState =>
        IsGameEnding ? ELampState.RED
        : _survivalData.DailyEventResolved ? ELampState.GREEN
        : _survivalData.StarlogOpenedOnFirstDay ? ELampState.YELLOW_BLINKING
        : ELampState.RED;

    public override void ShowWindowView()
    {
        if (_survivalData.StarlogOpenedOnFirstDay) base.ShowWindowView();
    }
}
