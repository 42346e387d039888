namespace Ostrel.Tolvane;

/// <summary>Saves the run every evening.</summary>
public class SaveManager : Component
{
    /// <summary>The run's file, then what outlives the run.</summary>
    public void ChangeSaveGameState() { }

    /// <summary>Only what outlives the run.</summary>
    public void SaveGlobalGameData() { }
}
