namespace Ostrel.Tolvane;

/// <summary>Whether the game ends today, how, and what is told then. Not saved.</summary>
public class EndGameData : OstrelDataAsset
{
    readonly EndGameRuntimeData _runtimeData = new();

    public EndGameRuntimeData RuntimeData => _runtimeData;

    public void Reset() => _runtimeData.Reset();
}

public class EndGameRuntimeData
{
    bool _shouldEndGame;
    bool _isGameWon;
    EndGameCanvas? _mainQuestSummary;
    EndGameCanvas? _captainsFate;
    EndGameCanvas? _sessionSummary;

    /// <summary>At the end of this day.</summary>
    public bool ShouldEndGame { get => _shouldEndGame; set => _shouldEndGame = value; }
    public bool IsGameWon { get => _isGameWon; set => _isGameWon = value; }
    public EndGameCanvas? MainQuestSummary { get => _mainQuestSummary; set => _mainQuestSummary = value; }
    public EndGameCanvas? CaptainsFate { get => _captainsFate; set => _captainsFate = value; }
    public EndGameCanvas? SessionSummary { get => _sessionSummary; set => _sessionSummary = value; }

    public void Reset()
    {
        _shouldEndGame = _isGameWon = false;
        _mainQuestSummary = _captainsFate = _sessionSummary = null;
    }
}
