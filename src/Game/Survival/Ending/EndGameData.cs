namespace Ostrel.Tolvane;

/// <summary>
/// Whether the run has ended, how, and what is told then. It is saved with the run: "continue" leads back to the last entry until the
/// notice of the end has been shown.
/// </summary>
public class EndGameData : SavedAsset
{
    readonly EndGameRuntimeData _runtimeData = new();

    /// <summary>Of the runs that were saved, so many have been counted. It is saved with the progress.</summary>
    [Data] GlobalIntVariable? _countedRuns;

    /// <summary>So many had been counted when this run was saved last. Below 0 nobody knows.</summary>
    int _countedBefore = EndGameWrapper.Unknown;

    public EndGameRuntimeData RuntimeData => _runtimeData;

    /// <summary>The result of this run is among the progress.</summary>
    public bool IsCounted { get; private set; }

    /// <summary>Raised once in a run that has ended, before that is saved: whoever counts or notes something about it does so now.</summary>
    public event Action? Counting;

    /// <summary>Progress that did not open does not say what it has counted.</summary>
    bool IsProgressOpen => _countedRuns != null && _countedRuns.SaveEvent is var progress && progress != null
        && progress.LastLoad != LoadOutcome.NotOpened;

    /// <summary>The only place where a result is counted. Once that has been done for this run, nothing happens.</summary>
    /// <param name="isSaved">The run has a file, from which it may come back.</param>
    public void Count(bool isSaved)
    {
        if (IsCounted) return;
        IsCounted = true;
        if (isSaved && IsProgressOpen)
        {
            _countedBefore = Math.Max(_countedBefore, _countedRuns!.Value);
            _countedRuns.Value = _countedBefore + 1;
        }
        Counting?.Invoke();
    }

    public void Reset()
    {
        _runtimeData.Reset();
        (IsCounted, _countedBefore) = (false, EndGameWrapper.Unknown);
    }

    public override void ResetData() => Reset();

    public override string Serialize()
    {
        bool isOpen = IsProgressOpen;
        return Records.Write(new EndGameWrapper
        {
            CountedBefore = IsCounted || !isOpen ? _countedBefore : Math.Max(_countedBefore, _countedRuns!.Value),
            ShouldEndGame = _runtimeData.ShouldEndGame,
            IsGameWon = _runtimeData.IsGameWon,
            MainQuestSummary = IdOf(_runtimeData.MainQuestSummary),
            CaptainsFate = IdOf(_runtimeData.CaptainsFate),
            SessionSummary = IdOf(_runtimeData.SessionSummary),
            Progress = IsCounted && isOpen ? _countedRuns!.SaveEvent!.CollectData() : "",
        });
    }

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<EndGameWrapper>(jsonData);
        _runtimeData.ShouldEndGame = saved.ShouldEndGame;
        _runtimeData.IsGameWon = saved.IsGameWon;
        _runtimeData.MainQuestSummary = Slide(saved.MainQuestSummary, nameof(saved.MainQuestSummary));
        _runtimeData.CaptainsFate = Slide(saved.CaptainsFate, nameof(saved.CaptainsFate));
        _runtimeData.SessionSummary = Slide(saved.SessionSummary, nameof(saved.SessionSummary));
        _countedBefore = saved.CountedBefore;
        IsCounted = saved.ShouldEndGame && _countedRuns != null && saved.IsKnownTo(_countedRuns.Value);
    }

    protected override void WithoutChannel() { }

    static string IdOf(EndGameCanvas? slide) => slide != null ? slide.Guid : "";

    /// <summary>A name that leads nowhere costs that slide, and not the whole ending.</summary>
    EndGameCanvas? Slide(string id, string field)
    {
        try
        {
            return Channel.FindOrNone<EndGameCanvas>(id);
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidDataException)
        {
            throw RecordFieldException.At($"is \"{id}\", which is no slide.", field);
        }
    }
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

/// <summary>Save record of <see cref="EndGameData"/>. The menu looks at it, too, before it offers the run.</summary>
public sealed class EndGameWrapper
{
    public const int Unknown = -1;

    /// <summary>How many runs had been counted before this one: progress that has counted more knows its result.</summary>
    public int CountedBefore = Unknown;

    public bool ShouldEndGame, IsGameWon;
    public string MainQuestSummary = "", CaptainsFate = "", SessionSummary = "";

    /// <summary>
    /// The progress of the last evening, with the result and all that was won. Its own file is written after the run's, and the program may
    /// end in between.
    /// </summary>
    public string Progress = "";

    /// <param name="countedRuns">What the progress says.</param>
    public bool IsKnownTo(int countedRuns) => CountedBefore >= 0 && CountedBefore < countedRuns;
}
