namespace Ostrel.Tolvane.Scavenge;

/// <summary>The red corners of the screen. Handlers in the scene start their clips.</summary>
public sealed class AlertPanel : Component
{
    public List<AlerPanelCorner> Corners = [];

    public void Stop()
    {
        foreach (var corner in Corners)
        {
            corner.Animation.Stop();
            corner.Image.Alpha = 0;
        }
    }
}

public sealed class AlerPanelCorner
{
    [Data(Required = true)] public Image Image;
    [Data(Required = true)] public ClipPlayer Animation;
}
