namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Lets whoever starts a game with a gamepad steer with it: in the menu the control mode follows the controller that was used last.
/// It rests while the controls panel is open, and from the launch on, when the maps have been switched.
/// </summary>
public sealed class ControlModeKeeper : Component
{
    [Data(Required = true)] GlobalIntVariable _controlModeVariable, _deskModeVariable;
    [Data(Required = true)] ControlsPanelController _panel;

    protected override void Frame()
    {
        if (!Input.Ready || _panel.IsEnabled || GameManager.Instance == null || GameManager.Instance.LoadingManager.CurrentlyLoading)
            return;
        _controlModeVariable.Value = ControlModes.Player.LastController is Pad ? (int)EPlayerInput.GAMEPAD : _deskModeVariable.Value;
    }
}
