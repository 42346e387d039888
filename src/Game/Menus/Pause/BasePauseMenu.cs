namespace Ostrel.Tolvane.Menu;

/// <summary>Stops the game for a while. Each scene declares whether it may.</summary>
public abstract class BasePauseMenu : Component
{
    public enum EGameState { Menu, GamePlay }

    public static BasePauseMenu? Instance { get; protected internal set; }

    /// <summary>What the current scene has declared.</summary>
    public EGameState currentGameState;

    public abstract void TogglePauseGame();
    public abstract void SetPause(bool paused);

    [AtStart]
    static void Begin() => Instance = null;
}
