namespace Ostrel.Tolvane;

/// <summary>The day counter of the console.</summary>
public class DayDisplayView : Component
{
    public virtual void UpdateClockBack() { }
    public virtual void SpinClocks() { }
}
