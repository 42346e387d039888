namespace Ostrel.Tolvane;

/// <summary>Leads the survival scene from day to day.</summary>
public class SchedulerManager : Component
{
    /// <summary>The game goes on from a save file, so nothing is prepared anew.</summary>
    public bool FromSave;
}
