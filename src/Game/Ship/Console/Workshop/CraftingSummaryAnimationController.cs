namespace Ostrel.Tolvane;

/// <summary>
/// Slides the recipe card in and out, and holds the list meanwhile. One further request is remembered, as the way back: so the card
/// of one entry goes before that of the next comes.
/// </summary>
public class CraftingSummaryAnimationController : Component
{
    public const string VAR_VISIBLE = "Visible";
    public const string STATE_VISIBLE = "CraftingSummary_Visible";
    public const string STATE_HIDDEN = "CraftingSummary_Hidden";

    [Data] CraftingSummaryController _craftingSummary;
    [Data] CanvasGroup _itemSelectionPanel;
    [Data] Animator _animator;

    bool _enabled, _queuedTransition, _forceTransition;
    Routine? _transition;

    public bool Ready => _transition is null || !_queuedTransition;

    public void Show(bool visible)
    {
        if (_transition is not null) _queuedTransition = true;
        else if (Object.ActiveInScene) _transition = Run(Slide(visible));
    }

    /// <param name="force">Without the motion. One that is under way ends.</param>
    public void SetVisible(bool visible, bool force)
    {
        if (force) EndTransition();
        _enabled = visible;
        if (visible) _craftingSummary.SetContent(true);
        if (force) _animator.Play(visible ? STATE_VISIBLE : STATE_HIDDEN);
        _animator.Set(VAR_VISIBLE, visible);
    }

    public void Reset()
    {
        _enabled = false;
        EndTransition();
    }

    /// <summary>The card changes over in the next frame, without motion. An animator that is still off would not listen now.</summary>
    public void SetForceTransition() => _forceTransition = true;

    public bool IsAnimatorInState(string name) => _animator.StateName == name;

    protected override void Frame()
    {
        if (!_forceTransition) return;
        _forceTransition = false;
        SetVisible(!_enabled, true);
    }

    protected override void Check(Report report) =>
        report.Needs(_animator, nameof(_animator), [VAR_VISIBLE], STATE_VISIBLE, STATE_HIDDEN);

    IEnumerator<Wait> Slide(bool visible)
    {
        _itemSelectionPanel.Interactable = false;
        for (; ; visible = !visible)
        {
            // The choice may have been dropped while the old card was leaving.
            bool comes = visible && !_enabled && _craftingSummary.HasPlan;
            SetVisible(comes, false);
            do yield return Wait.Frame;
            while (!IsAnimatorInState(comes ? STATE_VISIBLE : STATE_HIDDEN));
            if (!_queuedTransition) break;
            _queuedTransition = false;
        }
        _transition = null;
        _itemSelectionPanel.Interactable = true;
    }

    void EndTransition()
    {
        _transition?.Stop();
        (_transition, _queuedTransition) = (null, false);
        _itemSelectionPanel.Interactable = true;
    }
}
