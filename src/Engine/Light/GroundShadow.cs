namespace Murrel;

/// <summary>
/// Keeps a blob shadow flat on level ground below a parent that tumbles or flies. It lies under the middle of the parent's shape and
/// fades as the shape rises.
/// </summary>
public sealed class GroundShadow : Component
{
    /// <summary>Height of the blob in the world: a little above the floor and its rugs.</summary>
    [Data] float ground = 0.014f;

    /// <summary>With so many metres between shape and ground, nothing of the blob is left.</summary>
    [Data] float fadesWithin = 2;

    SpriteRenderer _blob = null!;
    MeshRenderer _shape = null!;
    int _place = -1;

    protected internal override void Wake() => (_blob, _shape) = (Object.Get<SpriteRenderer>()!, Object.Parent!.GetBelow<MeshRenderer>(inactive: true)!);

    protected internal override void Late()
    {
        var owner = _shape.Object;
        if (_place == owner.PlaceVersion) return;
        _place = owner.PlaceVersion;
        var bounds = _shape.Bounds;
        Position = bounds.Center with { Y = ground };
        Object.WorldAngles = new(90, owner.WorldAngles.Y, 0);
        _blob.Alpha = 1 - Math.Clamp(MathF.Abs(bounds.Min.Y - ground) / fadesWithin, 0, 1);
    }

    protected internal override void Check(Report report)
    {
        if (Object.Get<SpriteRenderer>() == null || Object.Parent == null || Object.Parent.GetBelow<MeshRenderer>(inactive: true) == null)
            report.Fault("A ground shadow needs a SpriteRenderer beside it and a MeshRenderer on its parent or below that.");
    }
}
