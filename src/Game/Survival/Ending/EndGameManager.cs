namespace Ostrel.Tolvane;

/// <summary>Decides each evening whether the run ends, and leads to the ending.</summary>
public class EndGameManager : OstrelComponent
{
    static EndGameManager? _instance;

    [Data] EndGameData _endGameData;

    public static EndGameManager? Instance => _instance;

    public EndGameData GetEndGameData() => _endGameData;

    /// <summary>The run ends this evening.</summary>
    public void EndGame(bool won) { }

    /// <summary>Leaves the shelter for the ending.</summary>
    public void LoadEndGameScene() { }

    [AtStart]
    static void Begin() => _instance = null;
}
