/*
 * Turns authored boxes, spheres, capsules and hulls into shapes of the physics library at the
 * object's scale. Body.Build calls Make, then wraps the result in a PlacedShape if it stands away
 * from the middle of the mass or is turned against the body. Each shape carries its collider as
 * Owner, by which Contacts finds the way back from a touching shape.
 */
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Murrel;

public sealed class BoxCollider : Collider
{
    [Data] Vector3 size = Vector3.One;

    public Vector3 Size => size;

    /// <summary>
    /// A mirrored object still gets positive sides, and none falls below 0.001: size (1, 2, 1) at
    /// scale (-2, 1, 0) gives (2, 2, 0.001).
    /// </summary>
    internal override RigidBodyShape Make(Vector3 scale) =>
        new SolidBox(this, Vector3.Max(Vector3.Abs(size * scale), new(0.001f)).ToJitter());

    protected internal override void Check(Report report)
    {
        if (size.X <= 0 || size.Y <= 0 || size.Z <= 0) report.Fault("A box has a size above 0 along each axis.", nameof(size));
    }
}

public sealed class SphereCollider : Collider
{
    [Data] float radius = 0.5f;

    /// <summary>As authored, whatever the object's scale.</summary>
    public float Radius => radius;

    internal override RigidBodyShape Make(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        // A sphere stays round, so the largest axis counts: radius 0.5 at scale (1, 3, 2) gives
        // 1.5.
        return new SolidSphere(this, Math.Max(radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)), 0.001f));
    }

    protected internal override void Check(Report report)
    {
        if (radius <= 0) report.Fault("A sphere has a radius above 0.", nameof(radius));
    }
}

/// <summary>An upright pill.</summary>
public sealed class CapsuleCollider : Collider
{
    [Data] float radius = 0.5f;
    [Data] float height = 2;

    public float Radius => radius;

    /// <summary>With both round ends.</summary>
    public float Height => height;

    internal override RigidBodyShape Make(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        float wide = Math.Max(radius * Math.Max(scale.X, scale.Z), 0.001f);
        // The library wants the straight part without the round ends: radius 0.5 and height 2 at
        // scale 1 leave 1. At scale (3, 1, 1) the ends alone are 3 high, so the straight part
        // stays at 0.001 and the pill is higher than its scaled height.
        return new SolidCapsule(this, wide, Math.Max(height * scale.Y - 2 * wide, 0.001f));
    }

    protected internal override void Check(Report report)
    {
        if (radius <= 0) report.Fault("A capsule has a radius above 0.", nameof(radius));
        if (height < 2 * radius) report.Fault("A capsule is at least as high as its two ends.", nameof(height));
    }
}

/// <summary>The tightest shape without dents round some points.</summary>
public sealed class HullCollider : Collider
{
    [Data(Required = true)] List<Vector3> points = [];

    /// <summary>
    /// The sign of the scale is kept, so a mirrored object mirrors its points.
    /// </summary>
    internal override RigidBodyShape Make(Vector3 scale) => new SolidHull(this, points.Select(p => (p * scale).ToJitter()));

    protected internal override void Check(Report report)
    {
        if (points.Count < 4) report.Fault("A hull needs at least four points.", nameof(points));
    }
}

/// <summary>A shape of the simulation that knows its collider.</summary>
internal interface ISolidShape
{
    Collider Owner { get; }
}

internal sealed class SolidBox(Collider owner, JVector size) : BoxShape(size), ISolidShape
{
    public Collider Owner => owner;
}

internal sealed class SolidSphere(Collider owner, float radius) : SphereShape(radius), ISolidShape
{
    public Collider Owner => owner;
}

internal sealed class SolidCapsule(Collider owner, float radius, float length) : CapsuleShape(radius, length), ISolidShape
{
    public Collider Owner => owner;
}

internal sealed class SolidHull(Collider owner, IEnumerable<JVector> points) : PointCloudShape(points), ISolidShape
{
    public Collider Owner => owner;
}

/// <summary>A shape that stands elsewhere on its body.</summary>
internal sealed class PlacedShape(Collider owner, RigidBodyShape shape, JVector place, JMatrix turn) : TransformedShape(shape, place, turn),
    ISolidShape
{
    /// <summary>
    /// The body holds this outer shape, not the one within, so it must name the collider itself or
    /// its touches would be passed over.
    /// </summary>
    public Collider Owner => owner;
}
