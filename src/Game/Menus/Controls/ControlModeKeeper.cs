namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Decides what the player steers with, in every scene and before anything else in the frame reads an action: a pad for as long as one is
/// in use, else what has been chosen on the controls page. Nobody else writes the control mode.
/// </summary>
public sealed class ControlModeKeeper : Component
{
    [Data] GlobalIntVariable _controlModeVariable, _deskModeVariable;

    protected override void Enable() => Input.BeforeActions += Follow;

    protected override void Disable() => Input.BeforeActions -= Follow;

    void Follow()
    {
        var (player, stored) = (ControlModes.Player, (EPlayerInput)_controlModeVariable.Value);
        var mode = player.LastController switch
        {
            Pad => EPlayerInput.GAMEPAD,
            // Until something is used, the mode of the last time holds.
            null when stored == EPlayerInput.GAMEPAD && player.Pads.Count > 0 && !player.HasLostPad => stored,
            _ => (EPlayerInput)_deskModeVariable.Value,
        };
        if (mode == stored) return;
        _controlModeVariable.Value = (int)mode;
        ControlModes.Apply(mode);
    }
}
