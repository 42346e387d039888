namespace Murrel;

/// <summary>
/// Asks what stands where. Answers count everything that has moved since the last step. A collider that holds the beginning of a ray
/// is not hit, and triggers only on request. Nothing here allocates.
/// </summary>
public static class Physics
{
    /// <summary>A body is awake, so something may be moving quickly.</summary>
    public static bool IsBusy => PhysicsWorld.Current.IsBusy;

    /// <summary>The first collider of some layers along a ray.</summary>
    public static bool Ray(Vector3 origin, Vector3 direction, float length, Layers layers, out Hit hit, bool triggers = false) =>
        PhysicsWorld.Current.Ray(origin, direction, length, layers, triggers, out hit);

    /// <summary>Whether anything of some layers stands between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, Layers layers, bool triggers = false) => Line(from, to, layers, out _, triggers);

    public static bool Line(Vector3 from, Vector3 to, Layers layers, out Hit hit, bool triggers = false) =>
        Ray(from, to - from, Vector3.Distance(from, to), layers, out hit, triggers);

    /// <summary>All colliders along a ray, from near to far, as many as there is room for. Gives their number.</summary>
    public static int RayAll(Vector3 origin, Vector3 direction, float length, Layers layers, Span<Hit> hits, bool triggers = false) =>
        PhysicsWorld.Current.RayAll(origin, direction, length, layers, triggers, hits);

    /// <summary>The colliders that a sphere touches, in no order, as many as there is room for. Gives their number.</summary>
    public static int InSphere(Vector3 center, float radius, Layers layers, Span<Collider?> found, bool triggers = false) =>
        PhysicsWorld.Current.InSphere(center, radius, layers, triggers, found);

    /// <summary>The point of a collider that is nearest to another point; that point itself where the collider holds it or is off.</summary>
    public static Vector3 Nearest(Collider collider, Vector3 to) => PhysicsWorld.Current.Nearest(collider, to);
}
