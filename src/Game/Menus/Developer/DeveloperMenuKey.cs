namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Leads from the main menu to the developers' one.</summary>
public sealed class DeveloperMenuKey : Component
{
    protected override void Frame()
    {
        var game = GameManager.Instance!;
        if (!Input.Ready || Input.IsListening || !ControlModes.Player.Down(OlderInput.Action.DeveloperMenu)) return;
        if (Scenes.Active?.Name == game.MenuSceneName && !game.LoadingManager.CurrentlyLoading) game.LoadDeveloperMenu();
    }
}
