namespace Ostrel.Tolvane.Scavenge;

/// <summary>Turns its object once, parallel to the picture of the main camera.</summary>
public sealed class BillboardRotateSetup : Component
{
    protected override void Start()
    {
        if (Camera.Main is var camera && camera != null) Object.Rotation = camera.Object.Rotation;
    }
}
