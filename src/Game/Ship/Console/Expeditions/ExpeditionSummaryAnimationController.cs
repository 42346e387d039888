/*
 * Keeps the state of the summary card and brings the animator, the card's contents and the
 * window's input in line with it. SetSummaryState locks the input and starts a coroutine if the
 * card is on the screen; otherwise the card jumps to its state at once. A request that comes
 * during a transition waits for its end, and that transition then leaves the input locked.
 */
namespace Ostrel.Tolvane;

/// <summary>Slides the postcard out by thirds as the plan grows. The window takes no input while the card moves.</summary>
public class ExpeditionSummaryAnimationController : Component
{
    /// <summary>The numbers are the values of the animator's parameter.</summary>
    public enum ESummaryState { HIDDEN = 0, DESTINATION = 1, CHARACTER = 2, EQUIPMENT = 3 }

    const string Visible = "Visible";
    /// <summary>
    /// The order follows the values of ESummaryState, which serve as the index: CHARACTER is 2 and
    /// gives Summary_Visible_Two.
    /// </summary>
    static readonly string[] States = ["Summary_Hidden", "Summary_Visible_One", "Summary_Visible_Two", "Summary_Visible_Three"];

    [Data] ExpeditionSummaryController _expeditionSummaryController;
    [Data] CanvasGroup _expeditionCanvasGroup;
    [Data] SceneObject _expeditionView;
    [Data] Animator _animator;

    ESummaryState _currentState;
    bool _isInTransition, _queuedAnimation;

    public void SetSummaryState(ESummaryState state)
    {
        _expeditionCanvasGroup.Interactable = false;
        _currentState = state;
        if (_expeditionView.Active && Object.ActiveInScene) Run(SetState());
        else SetStateWithoutAnim();
    }

    public void ResetSummary()
    {
        // Set first, because SetStateWithoutAnim reads the state from this field.
        _currentState = ESummaryState.HIDDEN;
        SetStateWithoutAnim();
    }

    public void SetStateWithoutAnim()
    {
        _animator.Play(States[(int)_currentState]);
        ShowState();
        _expeditionCanvasGroup.Interactable = true;
    }

    /// <summary>A transition ends unfinished when the card is switched off, and leaves its flags behind.</summary>
    protected override void Enable()
    {
        (_isInTransition, _queuedAnimation) = (false, false);
        SetStateWithoutAnim();
    }

    protected override void Check(Report report) => report.Needs(_animator, nameof(_animator), [Visible], States);

    IEnumerator<Wait> SetState()
    {
        if (_isInTransition)
        {
            // The running transition looks at this flag when it ends, and leaves the input locked
            // for the one that waits here.
            _queuedAnimation = true;
            while (_isInTransition) yield return Wait.Frame;
            _queuedAnimation = false;
        }
        else _isInTransition = true;
        ShowState();
        // Gives a blend time to begin before Blending is asked; otherwise the wait could end at
        // once.
        yield return Wait.Seconds(0.1f);
        while (_animator.Blending) yield return Wait.Frame;
        _isInTransition = false;
        if (!_queuedAnimation) _expeditionCanvasGroup.Interactable = true;
    }

    void ShowState()
    {
        // HIDDEN fills in nothing and only sets the parameter to 0.
        if (_currentState == ESummaryState.DESTINATION) _expeditionSummaryController.SetExpeditionDestination(true);
        else if (_currentState == ESummaryState.CHARACTER) _expeditionSummaryController.SetExpeditionCharacter(true);
        else if (_currentState == ESummaryState.EQUIPMENT) _expeditionSummaryController.SetExpeditionEquipment(true);
        _animator.Set(Visible, (int)_currentState);
    }
}
