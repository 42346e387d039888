namespace Ostrel.Tolvane;

/// <summary>
/// Sees to it that "continue" is offered as long as there is a run. Whenever the progress has been read, or could not be, the run's own
/// file decides; the progress is only asked where that does not say whether the run is over, and whether it knows the result already.
/// </summary>
public sealed class ContinueOffer : Asset
{
    [Data] SaveEvent _run, _progress;
    [Data] GlobalBoolVariable _isGameContinue, _isRunOver;
    [Data] EndGameData _endGameData;
    [Data] GlobalIntVariable _countedRuns;
    bool _isCompleting;

    protected override void Enable() => _progress.LoadEnded += Decide;
    protected override void TearDown() => _progress.LoadEnded -= Decide;

    void Decide()
    {
        string? run = StorageDataManager.TheInstance!.Peek(_run.DataTag, out bool exists);
        if (!exists) return;
        bool? isOver = JSONUtilities.Look<BoolWrapper>(run, _isRunOver.ID)?.Value;
        var ending = JSONUtilities.Look<EndGameWrapper>(run, _endGameData.ID) ?? new();
        if (!ending.IsKnownTo(_countedRuns.Value) && Complete(ending.Progress, isOver is true)) return;

        // An evening that the disk has refused: the result is known, and the file older. Nobody gets another day in that game.
        if (!ending.ShouldEndGame && ending.IsKnownTo(_countedRuns.Value)) isOver = true;

        // When the run does not say it, the progress is asked. Whoever continues a damaged run is told so then.
        _isGameContinue.Value = isOver is { } known
            ? !known
            : _isGameContinue.Value || !_progress.HasRestored(_isGameContinue, nameof(BoolWrapper.Value));
    }

    /// <summary>
    /// The program has ended after the run of the last evening was written, and before its progress was. That is in the run, too, and takes
    /// its place. The load of it decides anew.
    /// </summary>
    bool Complete(string progress, bool isOver)
    {
        if (progress.Length == 0 || _isCompleting || _progress.LastLoad == LoadOutcome.NotOpened) return false;
        // Damaged progress may be newer than a run that has been over for long.
        if (isOver && _progress.LastLoad == LoadOutcome.Damaged) return false;
        _isCompleting = true;
        StorageDataManager.TheInstance!.Replace(_progress.DataTag, progress);
        _isCompleting = false;
        return true;
    }
}
