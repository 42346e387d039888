namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// A flat thing that faces the way the camera looks while it is in view. On waking it moves below a new object, "GRP_" and its name,
/// which is the one that is turned.
/// </summary>
public sealed class Billboard : Component, ISeen
{
    public bool amActive;

    /// <summary>Sets <see cref="amActive"/> on waking.</summary>
    public bool autoInit = true;

    [Data] SceneObject? _topTransform;

    public SceneObject Transform { get; set; } = null!;
    public SceneObject ContainerTransform { get; set; } = null!;

    /// <summary>It lies on its side when this does.</summary>
    public SceneObject? TopTransform => _topTransform;

    void ISeen.BecameVisible()
    {
        if (BillboardSystem.Exist) BillboardSystem.I!.RegisterBillboard(this);
    }

    void ISeen.BecameInvisible()
    {
        if (BillboardSystem.Exist) BillboardSystem.I!.UnregiterBillboard(this);
    }

    protected override void Wake()
    {
        amActive |= autoInit;
        Transform = Object;
        ContainerTransform = new("GRP_" + Object.ObjectName, Object.Parent) { Position = Position };
        Object.SetParent(ContainerTransform);
    }
}
