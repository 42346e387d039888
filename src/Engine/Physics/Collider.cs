using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Murrel;

/// <summary>
/// A solid shape. It belongs to the nearest <see cref="Murrel.Body"/> on its object or above and moves with it; without one it stands
/// still, and follows when something else moves the object. As a trigger it stops nothing and only tells who comes and goes.
/// </summary>
public abstract class Collider : Component
{
    [Data] Vector3 center;
    [Data] bool trigger;

    /// <summary>Middle of the shape in the object's own space.</summary>
    public Vector3 Center => center;

    public bool IsTrigger => trigger;

    /// <summary>What it moves with, or null.</summary>
    public Body? Body { get; internal set; }

    /// <summary>The shape at the size of the object, about its middle.</summary>
    internal abstract RigidBodyShape Make(Vector3 scale);

    internal RigidBodyShape? Shape;

    /// <summary>Of its own, when no body carries it.</summary>
    internal RigidBody? Solid;

    /// <summary>When the shape was last put where the object is.</summary>
    internal int PlaceVersion, MadeLayer;
    internal Vector3 MadeScale;

    /// <summary>Who is inside a trigger.</summary>
    internal HashSet<Collider>? Inside;

    protected internal override void Enable() => PhysicsWorld.Current.Add(this);

    protected internal override void Disable() => PhysicsWorld.Current.Remove(this);
}
