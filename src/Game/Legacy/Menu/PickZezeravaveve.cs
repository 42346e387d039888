/*
 * Keeps one mode, which SetGameMode takes as a number and StartGame turns into the event for
 * survival or for a new game.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Shows the chosen mode's title and starts that mode.</summary>
[Dormant]
public sealed class PickZezeravaveve : Component
{
    public enum EGameModes { Classic = 10, Survival = 20, Tutorial = 30 }

    const string WrongMode = "Wrong game mode selected";

    [Data] LocalizedText normal, survival, tutorial;
    [Data] Calls onStartSurvival = new(), onStartNewGame = new();
    [Data] EGameModes _mode = EGameModes.Classic;
    [Data] Label title;

    public void SetGameMode(int mode)
    {
        _mode = (EGameModes)mode;
        // The mode is stored before it is checked. An undefined number such as 15 is logged,
        // leaves the old title standing, and makes StartGame log an error too.
        if (!Enum.IsDefined(_mode)) Log.Error(WrongMode, this);
        else title.Text = (_mode == EGameModes.Tutorial ? tutorial : _mode == EGameModes.Survival ? survival : normal).Text;
    }

    /// <summary>The tutorial is not started from here.</summary>
    public void StartGame()
    {
        if (_mode == EGameModes.Survival) onStartSurvival.Raise();
        else if (_mode == EGameModes.Classic) onStartNewGame.Raise();
        else Log.Error(WrongMode, this);
    }
}
