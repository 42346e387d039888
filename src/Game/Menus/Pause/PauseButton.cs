/*
 * Passes a click on to the pause menu, if there is one, and moves the button between two places by
 * playing animator states.
 */
using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The pause button on the screen. It can make way for the journal.</summary>
public sealed class PauseButton : Component
{
    const string MOVE_TO_RIGHT_ANIMATION_NAME = "PauseButtonMoveToRight", MOVE_TO_NORMAL_ANIMATION_NAME = "PauseButtonMoveToNormal";

    [Data] Animator? _pauseButtonAnimator;
    /// <summary>
    /// False at first, so MoveToNormalPosition has no effect until MoveToRight has played.
    /// </summary>
    bool isOnRight;

    public void ClickedPause()
    {
        if (BasePauseMenu.Instance != null) BasePauseMenu.Instance.TogglePauseGame();
    }

    public void MoveToRight() => Move(true, MOVE_TO_RIGHT_ANIMATION_NAME);

    public void MoveToNormalPosition() => Move(false, MOVE_TO_NORMAL_ANIMATION_NAME);

    void Move(bool right, string state)
    {
        // Without an animator the side is not recorded either.
        if (_pauseButtonAnimator == null || isOnRight == right) return;
        _pauseButtonAnimator.Play(state);
        isOnRight = right;
    }
}
