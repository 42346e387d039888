/*
 * Plays a panel's entrance on an optional animator and lets whoever runs the routine wait for its
 * end; the panel can also start it by itself when it is enabled.
 */
namespace Ostrel.Tolvane;

/// <summary>The way in which a panel of the summary comes in.</summary>
public class SummaryPanelAnimationController : Component
{
    [Data] string _showAnimationName = "Show";
    [Data] string _visibleStateName = "Visible";
    [Data] Animator? _animator;
    [Data] bool _showOnEnable;

    /// <summary>Ends when the panel has reached its visible state.</summary>
    public IEnumerator<Wait> RunShowAnimation()
    {
        // Without an animator the routine ends at once, so a caller waiting on it goes straight
        // on.
        if (_animator == null) yield break;
        _animator.Play(_showAnimationName);
        // The wait has no time limit: it ends only in a state of exactly this name, which is why
        // Check tests the way there.
        yield return Wait.Until(() => _animator.StateName == _visibleStateName);
    }

    protected override void Enable()
    {
        if (_showOnEnable) Run(RunShowAnimation());
    }

    protected override void Check(Report report)
    {
        if (_animator != null && (_animator.Controller == null || !_animator.Controller.Leads(_showAnimationName, _visibleStateName)))
            report.Fault($"The animator does not get from \"{_showAnimationName}\" to \"{_visibleStateName}\" by itself, so the summary "
                + "would stop here.", nameof(_animator));
    }
}
