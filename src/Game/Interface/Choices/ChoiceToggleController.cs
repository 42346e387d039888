/*
 * Reports every change of the toggle to the row of cards, and on enabling refreshes the card if
 * the toggle is off.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Makes a card the row's choice while its toggle is on.</summary>
public sealed class ChoiceToggleController : ToggleController
{
    [Data] ChoiceCardController _choiceCardController;
    [Data] ChoiceCardsController _choiceCardsController;
    [Data] OnUIClickedSoundPlayer? _onUiClickedSoundPlayer;

    public void RefreshToggle()
    {
        if (!Toggle.On) _choiceCardController.RefreshCard();
    }

    protected override void Enable() => RefreshToggle();

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        // Switching off passes null, so the row isn't told which card was left.
        _choiceCardsController.SetCurrentChoice(toggleValue ? _choiceCardController : null);
        // Plays for off as well as on.
        if (_onUiClickedSoundPlayer != null && !IsReplaced) _onUiClickedSoundPlayer.PlaySound();
    }
}
