using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>
/// Sets the game's pause menu aside for as long as its scene lasts, since only one can be the single one. It has to wake before
/// the scene's <see cref="ManagerSpawners"/>.
/// </summary>
[Dormant]
public sealed class PauseSwap : Component
{
    BasePauseMenu? _aside;

    public void TogglePause()
    {
        if (!MenuManager.IsChangingScene) BasePauseMenu.Instance!.TogglePauseGame();
    }

    protected override void Wake()
    {
        _aside = BasePauseMenu.Instance;
        if (_aside != null) (_aside.SwitchedOn, _aside.currentGameState) = (false, BasePauseMenu.EGameState.Menu);
        BasePauseMenu.Instance = null;
    }

    protected override void TearDown()
    {
        if (BasePauseMenu.Instance != null) Destroy(BasePauseMenu.Instance.Object);
        MCTime.ResetTimeScale();
        BasePauseMenu.Instance = _aside;
        if (_aside != null) _aside.SwitchedOn = true;
    }
}
