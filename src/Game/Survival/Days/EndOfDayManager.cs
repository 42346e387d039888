namespace Ostrel.Tolvane;

/// <summary>Ends one day and begins the next.</summary>
public class EndOfDayManager : Component
{
    public static EndOfDayManager? Instance { get; set; }

    public int AcutalDay { get; set; }

    /// <summary>What the coming day is called. Shown once.</summary>
    public LocalizedText DayTitle { get; set; }

    protected override void Wake() => Instance = this;

    public void EndOfDay() { }
}
