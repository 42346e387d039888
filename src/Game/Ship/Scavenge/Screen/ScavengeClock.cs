namespace Ostrel.Tolvane.Scavenge;

/// <summary>The timer of the run, on the screen and in earnest.</summary>
public sealed class ScavengeClock() : HubOwner<ScavengeClock, ClockEvents>(new ClockEventsComparer())
{
    const int TicksPerTurn = 60;

    static readonly Wait Second = Wait.Seconds(1);

    [Data] SceneObject handTransform;
    [Data] Image redIndicator;

    /// <summary>Ticks that are still to come.</summary>
    public int currentTime { get; private set; }

    /// <summary>Ticks at once and then each second, and ends a second after the last tick. The caller runs it.</summary>
    /// <param name="startPosition">Ticks from the top of the dial. A count that begins before the top also says tick and tock.</param>
    public IEnumerator<Wait> StartCount(int startPosition, int length, bool withRedIndicator)
    {
        currentTime = length;
        redIndicator.Fill = 0;
        PointAt(startPosition);
        Object.Active = true;
        for (int ticks = 1; currentTime >= 1; ticks++)
        {
            currentTime--;
            PointAt(startPosition + ticks);
            if (withRedIndicator) redIndicator.Fill = (float)ticks / TicksPerTurn;
            SendEvent(ClockEvents.Tick);
            if (startPosition < 0) SendEvent(ticks % 2 == 1 ? ClockEvents.TickAExploration : ClockEvents.TickBExploration);
            yield return Second;
        }
    }

    /// <summary>Until the next count.</summary>
    public void Hide() => Object.Active = false;

    void PointAt(int tick) => handTransform.LocalAngles = new(0, 0, -360f / TicksPerTurn * tick);
}
