namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Leads from the main menu to the developers' one.</summary>
public sealed class DeveloperMenuKey : Component
{
    protected override void Frame()
    {
        var game = GameManager.Instance!;
        if (Input.Ready && ControlModes.Player.Down(OlderInput.Action.DeveloperMenu) && Scenes.Active?.Name == game.MenuSceneName
            && !game.LoadingManager.CurrentlyLoading) game.LoadDeveloperMenu();
    }
}
