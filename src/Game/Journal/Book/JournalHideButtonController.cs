namespace Ostrel.MurrelKovrel;

/// <summary>The tassel, which folds the book aside and brings it back.</summary>
public sealed class JournalHideButtonController : Component
{
    [Data] JournalController _journalController;

    public void OnClick() => Activate();

    public void Activate()
    {
        if (!Show()) _journalController.PartiallyHide();
    }

    /// <summary>Opens a folded book, and tells whether it was folded.</summary>
    public bool Show()
    {
        if (_journalController.CurrentJournalState != JournalController.JournalState.PARTIALLY_HIDDEN) return false;
        _journalController.Show();
        return true;
    }
}
