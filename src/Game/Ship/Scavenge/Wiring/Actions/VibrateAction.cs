/*
 * Turns an event into a pad vibration. Act goes from the event's actor to its player and that
 * player's last controller, and does nothing if this is not a Pad.
 */
namespace Ostrel.Tolvane.Scavenge;

public sealed class VibrationSetting
{
    public float MotorSpeed, Duration;
}

/// <summary>Shakes the pad with which the event's actor is steered, unless it is shaking as hard already.</summary>
public sealed class VibrateAction : EventAction
{
    public VibrationSetting VibrationSetting = new();

    protected override void Act(EventActionArgs? args)
    {
        if (args is null) Log.Info("VibrateAction args are null", this);
        else if (!Alive(args.Actor)) Log.Info("VibrateAction args.Actor is null", this);
        else if (args.Actor.Player is not { } player) Log.Info("VibrateAction args.Actor.Player is null", this);
        else if (player.LastController is Pad pad) Shake(pad);
    }

    void Shake(Pad pad)
    {
        // One motor at or above the wanted speed cancels the whole call: for 0.5, motors at 0.2
        // and 0.6 both stay as they are.
        for (int motor = 0; motor < pad.Motors; motor++)
            if (pad.MotorLevel(motor) >= VibrationSetting.MotorSpeed) return;
        for (int motor = 0; motor < pad.Motors; motor++) pad.SetMotor(motor, VibrationSetting.MotorSpeed, VibrationSetting.Duration);
    }
}
