/*
 * Converts between degrees and quaternions; Of undoes ToRotation up to equivalent angles, so other
 * degrees may come back for the same rotation.
 */
namespace Murrel;

/// <summary>Turns written as degrees about x, y and z, applied in the order z, x, y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Each angle in [0, 360).</summary>
    public static Vector3 Of(Quaternion q)
    {
        // Rounding can push the sine just past 1, where Asin would give NaN.
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float x = MathF.Asin(sinX), y, z;
        // Within about 0.26 degrees of straight up or down, y and z turn about the same axis, so y
        // takes the whole turn.
        if (MathF.Abs(sinX) > 0.99999f)
        {
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Wrap(x), Wrap(y), Wrap(z));
    }

    static float Wrap(float radians)
    {
        float degrees = radians / Degree % 360;
        if (MathF.Abs(degrees) < 0.00001f) return 0;
        if (degrees < 0) degrees += 360;
        // A tiny negative angle plus 360 can round to exactly 360, which is outside the range.
        return degrees >= 360 ? 0 : degrees;
    }
}
