namespace Ostrel.MurrelKovrel;

/// <summary>A portrait on the sending page. While it is on, its member is the one who goes.</summary>
public sealed class SendExpeditionCharacterToggle : ToggleController
{
    [Data] Character _character;
    [Data] SendExpeditionPageController _sendExpeditionPageController;
    [Data] OnUIClickedSoundPlayer? _onUiClickedSoundPlayer;

    public Character Character => _character;

    /// <summary>A new day on which nobody has been chosen.</summary>
    public void Reset()
    {
        SetToggleWithoutInvokingValueChange(false);
        // Without the captain the stay is over, so the arrows lead to all others first.
        Object.Get<GamepadButton>()!.SelectionPriority = _character.RuntimeData.IsCaptain ? -1 : 0;
    }

    public void SetToggleInteractable(bool value) => Toggle.Interactable = value;

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        _sendExpeditionPageController.SetExpedtionCharacter(toggleValue ? _character : null);
        _sendExpeditionPageController.Hands.SetHandsInteractable();
        if (_onUiClickedSoundPlayer != null && !IsReplaced) _onUiClickedSoundPlayer.PlaySound();
    }
}
