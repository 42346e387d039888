namespace Ostrel.Tolvane;

/// <summary>Every game aboard starts here. It touches the ship's own files and state, and nothing of the shelter's.</summary>
public sealed class ShipLauncher : Asset
{
    [Data] SaveEvent _game, _records;
    [Data] GlobalBoolVariable _isTutorial;

    /// <summary>A scene is coming or going. A launch would be refused, after it had reset the game.</summary>
    public static bool IsBusy => GameManager.Instance!.LoadingManager.CurrentlyLoading;

    public void StartRun(Character captain) => Launch(captain, tutorial: false);

    public void StartLesson(Character captain) => Launch(captain, tutorial: true);

    /// <summary>Reads what outlives the games aboard, once in a program if it can be opened.</summary>
    public void ReadRecords()
    {
        if (_records.LastLoad is null or LoadOutcome.NotOpened) StorageDataManager.TheInstance!.Load(_records.DataTag, null);
    }

    /// <summary>Begins a game aboard in memory. The captain, if there is one, is marked but not yet in the crew.</summary>
    public void Prepare(Character? captain, bool tutorial)
    {
        ReadRecords();
        _game.ResetGame();
        if (captain != null) captain.RuntimeData.IsCaptain = true;
        _isTutorial.Value = tutorial;
        GameManager.Instance!.InShip = true;
    }

    void Launch(Character captain, bool tutorial)
    {
        if (IsBusy) return;
        Prepare(captain, tutorial);
        GameManager.Instance!.StartScavenge();
    }
}
