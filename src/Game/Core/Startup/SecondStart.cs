namespace Ostrel.Core;

/// <summary>The picture of a start that waits for another one. Escape closes it, since a full screen has no button for that.</summary>
public sealed class SecondStart : Component
{
    protected override void Frame()
    {
        if (RawInput.Down(Key.Escape)) App.Quit();
    }
}
