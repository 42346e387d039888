using Jitter2.LinearMath;

namespace Murrel;

/// <summary>The simulation's numbers are the engine's own under another name; no axis is mirrored.</summary>
internal static class PhysicsNumbers
{
    public static JVector ToJitter(this Vector3 v) => new(v.X, v.Y, v.Z);

    public static JQuaternion ToJitter(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    public static Vector3 ToVector(this JVector v) => new(v.X, v.Y, v.Z);

    public static Quaternion ToRotation(this JQuaternion q) => new(q.X, q.Y, q.Z, q.W);
}
