/*
 * Runs the button through which a day's journal is reached. Waking locks it, and Start and Show
 * both wait out a delay before ShowDelayed unlocks it, plays its coming and gives it the gamepad's
 * selection. A click locks it again, goes to the journal or the ending by the value of
 * _showJournal, and plays its leaving.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The shut book on its crate. It comes each morning and opens the journal; in a run without one it leads to the ending.</summary>
public sealed class JournalButtonController : Component, IRefreshInteractable
{
    const string SHOW_TRIGGER_NAME = "Show", HIDE_TRIGGER_NAME = "Hide";

    [Data] JournalController _journalController;

    /// <summary>How long the book takes to come in the morning, in seconds: on any day, and on the first.</summary>
    [Data] float _journalShowDelay = 1.5f, _journalFirstDayShowDelay = 4.5f;
    [Data] Animator _animator;
    [Data] EndGameData _endGameData;
    [Data] GlobalBoolVariable _showJournal;
    [Data] SceneObject[] _normalJournalButtonObjects = [], _destroyedJournalButtonObjects = [];
    [Data] GlobalBoolVariable? _displayJournalDestroyed;
    [Data] Button _button;
    [Data] GamepadButton _gamepadButton;
    [Data] CanvasGroup _group;
    /// <summary>
    /// Only SetInteractable changes it. RefreshInteractable copies it to the button and the group,
    /// and can do so again without losing it.
    /// </summary>
    bool _isInteractable;

    public Button Button => _button;

    public void Show() => ShowAfter(_journalShowDelay);

    public void ShowDelayed()
    {
        SetInteractable(true);
        _animator.Trigger(SHOW_TRIGGER_NAME);
        _gamepadButton.SelectThisSelectable();
    }

    public void Hide() => _animator.Trigger(HIDE_TRIGGER_NAME);

    public void OnClick()
    {
        // Locked before the journal or the ending is called, and it stays so until ShowDelayed
        // runs again.
        SetInteractable(false);
        Events.Select(null);
        GamepadPointerInputModule.Settle();
        if (_showJournal.Value) _journalController.Show();
        else
        {
            _endGameData.RuntimeData.ShouldEndGame = true;
            EndGameManager.Instance!.LoadEndGameScene();
            _journalController.HidePauseButton();
        }
        Hide();
    }

    public void SetJournalGraphics(bool isDestroyed)
    {
        foreach (var look in _normalJournalButtonObjects) look.Active = !isDestroyed;
        foreach (var look in _destroyedJournalButtonObjects) look.Active = isDestroyed;
    }

    public void RefreshInteractable()
    {
        _button.Interactable = _group.Hits = _isInteractable;
        _gamepadButton.SetInteractable();
    }

    protected override void Wake() => SetInteractable(false);

    protected override void Start() => ShowAfter(_journalFirstDayShowDelay);

    void ShowAfter(float seconds)
    {
        // The look is chosen when the wait begins, so a flag that changes during the delay counts
        // only at the next call.
        if (_displayJournalDestroyed != null) SetJournalGraphics(_displayJournalDestroyed.Value);
        Later(seconds, ShowDelayed);
    }

    void SetInteractable(bool value)
    {
        _isInteractable = value;
        RefreshInteractable();
    }
}
