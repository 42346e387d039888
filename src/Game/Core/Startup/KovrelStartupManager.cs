namespace Ostrel.Core;

/// <summary>Leads from the start-up scene to the menu, by way of the pictures that all modes share.</summary>
public sealed class KovrelStartupManager : Component
{
    public void StartLoadingGame()
    {
        GameManager.Instance!.FirstMenuEnter = true;
        Run(StartupLogoManager.LoadGame());
    }
}

/// <summary>The same without the menu's intro.</summary>
public sealed class StartupLogoManager : Component
{
    public void StartLoadingGame() => Run(LoadGame());

    internal static IEnumerator<Wait> LoadGame()
    {
        var game = GameManager.Instance!;
        yield return game.Run(game.ContentManager.LoadCommonAsset());
        if (PreStartup.InPlaceOfMenu is { } launch) launch();
        else game.LoadMenuWithOpening();
    }
}
