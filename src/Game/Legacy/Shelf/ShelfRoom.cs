using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>Gives the room the older gamma, and a captain to any game that is started from here with nobody in it.</summary>
[Dormant]
public sealed class ShelfRoom : Component
{
    [Data] CharacterList _crew;
    [Data] Character _captain;
    [Data] GlobalBoolVariable _keepRun;
    [Data] GlobalIntVariable _previousCaptain;

    protected override void Start()
    {
        if (Settings.Data != null) Settings.Data.SetGamma();
        if (GameManager.Instance != null) GameManager.Instance.LoadingManager.OnLoadingStarted += CompleteStart;
    }

    protected override void TearDown()
    {
        if (GameManager.Instance != null) GameManager.Instance.LoadingManager.OnLoadingStarted -= CompleteStart;
    }

    void CompleteStart(object? sender, LoadingEventArgs change)
    {
        if (StorageManager.CurrentlyLoadedSceneName is not (StorageManager.ScavengeKey or StorageManager.SurvivalKey)) return;
        _keepRun.Value = true;
        if (_crew.GetCharacterCount() > 0) return;
        _crew.AddCharToList(_captain);
        CadetIcon.Appoint(_captain, _crew, _previousCaptain);
    }
}
