namespace Ostrel.Tolvane;

/// <summary>
/// Sees to it that "continue" is offered as long as there is a run. Whenever the progress has been read, or could not be, the run's own
/// file decides; the progress is only asked where that does not say whether the run has ended.
/// </summary>
public sealed class ContinueOffer : Component
{
    [Data] SaveEvent _run, _progress;
    [Data] GlobalBoolVariable _isGameContinue, _isRunOver;

    protected override void Enable() => _progress.LoadEnded += Decide;
    protected override void Disable() => _progress.LoadEnded -= Decide;

    void Decide()
    {
        string? run = StorageDataManager.TheInstance!.Peek(_run.DataTag, out bool exists);
        if (!exists) return;
        // When the run does not say it, the progress is asked. Whoever continues a damaged run is told so then.
        _isGameContinue.Value = JSONUtilities.Look<BoolWrapper>(run, _isRunOver.ID)?.Value is { } isOver
            ? !isOver
            : _isGameContinue.Value || !_progress.HasRestored(_isGameContinue, nameof(BoolWrapper.Value));
    }
}
