using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Makes those of the lasting objects that are missing, so that its scene can be started alone.</summary>
[Dormant]
public sealed class ManagerSpawners : Component
{
    [Data] SceneObject? PauseMenuTemplate, StorageManagerTemplate, NewGameManager;

    protected override void Wake()
    {
        if (BasePauseMenu.Instance == null && PauseMenuTemplate != null) Copy(PauseMenuTemplate);
        if (StorageDataManager.TheInstance == null && StorageManagerTemplate != null) Copy(StorageManagerTemplate);
        if (GameManager.Instance == null && NewGameManager != null) Copy(NewGameManager);
    }
}
