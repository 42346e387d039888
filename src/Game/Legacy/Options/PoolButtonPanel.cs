using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Waits for a key for the row that has opened it. Meanwhile keys work nothing else.</summary>
[Dormant]
public sealed class PoolButtonPanel : Component
{
    /// <summary>Seconds of game time.</summary>
    [Data] float timeout = 5;

    AssignableButtonTemplate? assignableButton;
    float currentTime;
    long _shownIn;

    public void Show(AssignableButtonTemplate sender)
    {
        (assignableButton, currentTime, _shownIn) = (sender, 0, Clock.Frame);
        Object.Active = true;
    }

    protected override void Enable() => Input.KeysTaken = true;

    protected override void Disable() => (Input.KeysTaken, assignableButton) = (false, null);

    protected override void Frame()
    {
        currentTime += Clock.Step;
        if (currentTime > timeout || assignableButton == null) Object.Active = false;
        if (!Object.Active || Clock.Frame == _shownIn || assignableButton == null) return;
        foreach (var key in RawInput.KeysDown)
        {
            // A key that only repeats is the one that opened the panel.
            if (key is Key.None or >= Key.F1 and <= Key.F12 || !RawInput.Down(key)) continue;
            Log.Info("Detected key code: " + key, this);
            assignableButton.Set(key);
            currentTime = timeout;
        }
    }
}
