namespace Ostrel.Tolvane.Menu;

/// <summary>Declares whether its scene can be paused. A scene of play declares it when the change to it has ended.</summary>
public sealed class SetMenuState : Component
{
    public BasePauseMenu.EGameState GameState;

    protected override void Start() => Run(Declaring());

    IEnumerator<Wait> Declaring()
    {
        var game = GameManager.Instance;
        while (GameState == BasePauseMenu.EGameState.GamePlay && game != null && game.LoadingManager.CurrentlyLoading)
            yield return Wait.Frame;
        if (BasePauseMenu.Instance != null) BasePauseMenu.Instance.currentGameState = GameState;
        else if (game != null) Log.Error($"Trying set menu state to {GameState} but PauseMenu is null", this);
        if (game != null) game.RaycastCatcher.SetCatchingRaycasts(false, null);
    }
}
