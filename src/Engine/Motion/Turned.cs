using System.Runtime.CompilerServices;

namespace Murrel;

/// <summary>The degrees about each axis that clips have written to an object, so that one axis can go on where the others stand.</summary>
internal static class Turned
{
    static readonly ConditionalWeakTable<SceneObject, Written> Known = [];

    public static Vector3 Of(SceneObject o) =>
        Known.TryGetValue(o, out var last) && last.Rotation == o.LocalRotation ? last.Degrees : o.LocalAngles;

    public static void Set(SceneObject o, Vector3 degrees)
    {
        o.LocalRotation = Angles.ToRotation(degrees);
        var last = Known.GetOrCreateValue(o);
        (last.Degrees, last.Rotation) = (degrees, o.LocalRotation);
    }

    sealed class Written
    {
        public Vector3 Degrees;
        public Quaternion Rotation;
    }
}
