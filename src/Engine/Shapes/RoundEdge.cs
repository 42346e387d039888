namespace Murrel;

/// <summary>A line round a turned form, at which its foot is cut off: as the hair ends on a forehead and in a neck.</summary>
/// <param name="points">Degrees, from the front over the right, and height; in any order.</param>
internal sealed class RoundEdge(float[][] points)
{
    readonly (float Degrees, float Height)[] _points = [.. points.Select(p => (Turned(p[0]), p[1])).OrderBy(p => p.Item1)];

    /// <summary>What is left of the profile on that side, with as many points as before.</summary>
    /// <param name="angle">In radians, from the right over the front.</param>
    public Vector2[] Cut(IReadOnlyList<Vector2> profile, float angle)
    {
        float foot = profile[0].Y, top = profile[^1].Y, from = HeightAt(Turned(90 - float.RadiansToDegrees(angle)));
        var left = new Vector2[profile.Count];
        for (int i = 0; i < left.Length; i++)
        {
            float height = float.Lerp(from, top, (profile[i].Y - foot) / (top - foot));
            left[i] = new(RadiusAt(profile, height), height);
        }
        return left;
    }

    float HeightAt(float degrees)
    {
        int next = Array.FindIndex(_points, p => p.Degrees > degrees);
        var (low, high) = (_points[next > 0 ? next - 1 : ^1], _points[Math.Max(0, next)]);
        float gap = Turned(high.Degrees - low.Degrees);
        float share = gap == 0 ? 0 : Turned(degrees - low.Degrees) / gap;
        return float.Lerp(low.Height, high.Height, (1 - MathF.Cos(share * MathF.PI)) / 2);
    }

    static float RadiusAt(IReadOnlyList<Vector2> profile, float height)
    {
        int i = 1;
        while (i < profile.Count - 1 && profile[i].Y < height) i++;
        var (low, high) = (profile[i - 1], profile[i]);
        return float.Lerp(low.X, high.X, Math.Clamp((height - low.Y) / (high.Y - low.Y), 0, 1));
    }

    static float Turned(float degrees) => (degrees % 360 + 360) % 360;
}
