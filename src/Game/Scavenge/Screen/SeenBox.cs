namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The part of the house's picture that a figure or a thing takes up.</summary>
static class SeenBox
{
    /// <summary>Metres before the camera from which on a point has a place on the picture.</summary>
    public const float Nearest = 0.5f;

    /// <summary>In pixels; null when it is not before the camera, as in a quick turn.</summary>
    /// <param name="halfWidth">Metres to each side.</param>
    /// <param name="halfDepth">Metres to the front and to the back.</param>
    public static Rect? Of(Camera camera, Vector3 foot, float halfWidth, float height, float halfDepth = 0)
    {
        Vector3 aside = camera.Object.Right * halfWidth, away = Vector3.Normalize(camera.Object.Forward with { Y = 0 }) * halfDepth;
        Vector3 near = foot - away, far = foot + away + Vector3.UnitY * height;
        Vector3 min = camera.ToPicture(near - aside), max = min;
        foreach (var point in (ReadOnlySpan<Vector3>)[near + aside, far - aside, far + aside])
        {
            var seen = camera.ToPicture(point);
            (min, max) = (Vector3.Min(min, seen), Vector3.Max(max, seen));
        }
        return min.Z < Nearest ? null : Rect.Between(min.AsVector2(), max.AsVector2());
    }

    /// <summary>
    /// The way from one point to another on the picture, in pixels. One that ends behind the camera has no end there, but a beginning.
    /// </summary>
    public static Vector2 Way(Camera camera, Vector3 from, Vector3 to)
    {
        var (way, seen) = (to - from, camera.ToPicture(from));
        float deeper = Vector3.Dot(way, camera.Object.Forward);
        if (seen.Z <= Nearest) return new(Vector3.Dot(way, camera.Object.Right), deeper);
        if (seen.Z + deeper < Nearest) way *= (Nearest - seen.Z) / deeper;
        return (camera.ToPicture(from + way) - seen).AsVector2();
    }
}
