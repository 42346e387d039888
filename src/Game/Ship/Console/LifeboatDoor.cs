namespace Ostrel.Tolvane;

/// <summary>
/// Wakes the lifeboat, which is authored inactive. When the program was started in this scene, it wakes nothing and comes back by way
/// of "Startup", with a direct game.
/// </summary>
public sealed class LifeboatDoor : Component
{
    [Data] SceneObject _lifeboat;
    [Data] ConsoleLauncher _launcher;

    protected override void Wake() => _lifeboat.Active = GameManager.Instance != null;

    protected override void Start()
    {
        if (GameManager.Instance == null) PreStartup.GoThroughStartup(_launcher.StartDirectGame);
    }
}
