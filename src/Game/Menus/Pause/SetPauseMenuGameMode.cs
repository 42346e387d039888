using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Tells the pause menu what kind of game its scene is.</summary>
public sealed class SetPauseMenuGameMode : Component
{
    [Data] PauseMenuControl.EGameType _gameType;

    protected override void Start()
    {
        if (PauseMenuControl.Present != null) PauseMenuControl.Present.GameType = _gameType;
    }
}
