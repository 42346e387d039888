/*
 * Answers rays, sphere queries and nearest points from the simulation's tree of shapes, and takes
 * back steps that would carry a body into something fixed. Each question settles the world first,
 * so that the tree holds what came or moved since the last step. Ray, RayAll and InSphere then put
 * their layers and trigger wish into fields, which IsAsked reads for each candidate. These fields
 * and lists are shared, so a question must be over before the next begins. KeepOutOfWalls runs
 * within Step, after the simulation has moved, and casts with a filter of its own.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Murrel;

/// <summary>Rays and spheres. One question at a time, so what it is about stands in fields and nothing is allocated.</summary>
internal sealed partial class PhysicsWorld
{
    /// <summary>Longer rays are as good as endless.</summary>
    const float Endless = 100_000;

    readonly List<Hit> _hits = [];
    readonly List<IDynamicTreeProxy> _near = [];
    /// <summary>
    /// Made at first use and kept, since a new delegate for each ray would allocate.
    /// </summary>
    DynamicTree.RayCastFilterPre? _asked, _inItsWay;
    Collider? _mover;
    DynamicTree.RayCastFilterPost? _outside, _collect;
    Layers _layers;
    bool _withTriggers;
    Vector3 _origin, _direction;

    public bool Ray(Vector3 origin, Vector3 direction, float length, Layers layers, bool triggers, out Hit hit)
    {
        hit = default;
        if (!Ask(origin, direction, layers, triggers)) return false;
        // Ask has normalised the direction, so the distance that comes back is in world units
        // whatever length the caller's vector had.
        if (!Tree.RayCast(_origin.ToJitter(), _direction.ToJitter(), Math.Min(length, Endless), _asked, _outside, out var proxy,
            out var normal, out float distance)) return false;
        hit = new(((ISolidShape)proxy!).Owner, _origin + _direction * distance, normal.ToVector(), distance);
        return true;
    }

    public int RayAll(Vector3 origin, Vector3 direction, float length, Layers layers, bool triggers, Span<Hit> hits)
    {
        _hits.Clear();
        if (!Ask(origin, direction, layers, triggers)) return 0;
        // The collector refuses each hit, so the tree goes on to the next and its own results mean
        // nothing.
        Tree.RayCast(_origin.ToJitter(), _direction.ToJitter(), Math.Min(length, Endless), _asked, _collect, out _, out _, out _);
        // Sorted before the cut: with five hits and room for two, the nearest two are kept.
        _hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        int count = Math.Min(hits.Length, _hits.Count);
        for (int i = 0; i < count; i++) hits[i] = _hits[i];
        return count;
    }

    public int InSphere(Vector3 center, float radius, Layers layers, bool triggers, Span<Collider?> found)
    {
        Settle();
        (_layers, _withTriggers) = (layers, triggers);
        _near.Clear();
        var reach = new Vector3(radius);
        // The tree only compares boxes. With radius 1 a corner of this cube lies 1.73 from the
        // center, so the exact overlap is tested below.
        Tree.Query(_near, new((center - reach).ToJitter(), (center + reach).ToJitter()));
        var sphere = SupportPrimitives.CreateSphere(radius);
        int count = 0;
        foreach (var proxy in _near)
        {
            if (count == found.Length) break;
            var shape = (RigidBodyShape)proxy;
            if (IsAsked(proxy) && NarrowPhase.Overlap(sphere, shape, Jitter2.LinearMath.JQuaternion.Identity, shape.RigidBody!.Orientation,
                center.ToJitter(), shape.RigidBody.Position))
                found[count++] = ((ISolidShape)proxy).Owner;
        }
        return count;
    }

    public Vector3 Nearest(Collider collider, Vector3 to)
    {
        Settle();
        // Distance gives false when the point lies in the shape, and a collider without a shape or
        // solid fails the pattern; both give the point itself.
        return collider.Shape is { RigidBody: { } solid } shape && NarrowPhase.Distance(SupportPrimitives.CreatePoint(), shape,
            Jitter2.LinearMath.JQuaternion.Identity, solid.Orientation, to.ToJitter(), solid.Position, out _, out var nearest, out _, out _)
            ? nearest.ToVector() : to;
    }

    /// <summary>
    /// A small body between a heavy one and a wall is pressed into the wall and comes out on the other side. So a step that would take
    /// its middle into anything fixed is taken back.
    /// </summary>
    void KeepOutOfWalls(Body body)
    {
        var solid = body.Solid!;
        var from = body.MiddleBefore.ToJitter();
        // Not normalised, so a ray of length 1 covers just this step. The limit below is a squared
        // length: moves under 0.00001 are passed over.
        var way = solid.Position - from;
        if (!solid.IsActive || way.LengthSquared() < 1e-10f || body.Colliders.Count == 0) return;
        // The first collider's layer speaks for the whole body when Meet is asked.
        _mover = body.Colliders[0];
        _inItsWay ??= IsInItsWay;
        _outside ??= IsOutside;
        if (!Tree.RayCast(from, way, 1, _inItsWay, _outside, out _, out _, out _)) return;
        // The velocity goes too, or the next step would press the same way again.
        solid.Position = from;
        solid.Velocity = default;
    }

    bool IsInItsWay(IDynamicTreeProxy proxy)
    {
        var other = ((ISolidShape)proxy).Owner;
        return other.Body == null && !other.IsTrigger && Meet(_mover!, other);
    }

    /// <summary>What holds the origin is reported at 0; left out, it does not hide what lies behind.</summary>
    static bool IsOutside(DynamicTree.RayCastResult result) => result.Lambda > 0;

    bool Ask(Vector3 origin, Vector3 direction, Layers layers, bool triggers)
    {
        // A zero vector can't be normalised; it would give NaN.
        if (direction == default) return false;
        Settle();
        (_origin, _direction, _layers, _withTriggers) = (origin, Vector3.Normalize(direction), layers, triggers);
        _asked ??= IsAsked;
        _outside ??= IsOutside;
        _collect ??= result =>
        {
            if (result.Lambda > 0)
                _hits.Add(new(((ISolidShape)result.Entity!).Owner, _origin + _direction * result.Lambda, result.Normal.ToVector(),
                    result.Lambda));
            // The hit is already noted; accepting it would let the tree leave out those farther
            // away.
            return false;
        };
        return true;
    }

    bool IsAsked(IDynamicTreeProxy proxy)
    {
        var collider = ((ISolidShape)proxy).Owner;
        return _layers.Has(collider.Object.Layer) && (_withTriggers || !collider.IsTrigger);
    }
}
