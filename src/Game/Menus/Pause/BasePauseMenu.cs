namespace Ostrel.Tolvane.Menu;

/// <summary>Stops the game for a while. Each scene declares whether it may. There is one, which outlives its scene.</summary>
public abstract class BasePauseMenu : Component
{
    public enum EGameState { Menu, GamePlay }

    public static BasePauseMenu? Instance { get; protected internal set; }

    /// <summary>What the current scene has declared.</summary>
    public EGameState currentGameState;

    public abstract void TogglePauseGame();
    public abstract void SetPause(bool paused);

    protected override void Wake()
    {
        if (Instance != null)
        {
            Log.Error("Other pause menu on scene", this);
            Destroy(Object);
            return;
        }
        Instance = this;
        Scenes.Keep(this);
    }

    [AtStart]
    static void Begin() => Instance = null;
}
