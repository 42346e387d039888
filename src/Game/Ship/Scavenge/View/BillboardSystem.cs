namespace Ostrel.Tolvane.Scavenge;

/// <summary>Turns the billboards that are in view, parallel to the picture of the main camera.</summary>
public sealed class BillboardSystem : Component
{
    readonly HashSet<Billboard> _billboards = [];

    public static BillboardSystem? I { get; private set; }

    public static bool Exist => I != null;

    public void RegisterBillboard(Billboard billboard) => _billboards.Add(billboard);

    public void UnregiterBillboard(Billboard billboard) => _billboards.Remove(billboard);

    protected override void Wake()
    {
        if (Exist)
        {
            Log.Error("More than one BillboardSystem in scene.", this);
            Destroy(this);
        }
        else I = this;
    }

    protected override void Frame()
    {
        if (Camera.Main is var camera && camera == null) return;
        foreach (var billboard in _billboards)
        {
            if (billboard.amActive) billboard.ContainerTransform.Rotation = camera.Object.Rotation;
            // Runs after the camera's rotation is copied, so the roll taken from TopTransform
            // replaces the camera's roll.
            if (billboard.TopTransform != null)
                billboard.Transform.WorldAngles = billboard.Transform.WorldAngles with { Z = billboard.TopTransform.WorldAngles.Z };
        }
    }

    protected override void TearDown()
    {
        // A duplicate destroyed in Wake is not I, so its teardown leaves the first instance
        // registered.
        if (ReferenceEquals(I, this)) I = null;
        _billboards.Clear();
    }

    [AtStart]
    static void Begin() => I = null;
}
