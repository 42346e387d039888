namespace Murrel;

/// <summary>Quads of common forms, as <see cref="Image"/> draws them.</summary>
internal static class Shapes
{
    public static void Quad(List<Corner> corners, Rect place, Rect part, Color color)
    {
        corners.Add(new(place.Min, part.Min, color));
        corners.Add(new(new(place.X, place.Top), new(part.X, part.Top), color));
        corners.Add(new(place.Max, part.Max, color));
        corners.Add(new(new(place.Right, place.Y), new(part.Right, part.Y), color));
    }

    /// <summary>
    /// Corners keep their size, edges are stretched one way, the middle both. In a box too small for them the edges shrink.
    /// </summary>
    public static void Panel(List<Corner> corners, Rect place, Sprite sprite, Color color)
    {
        var (border, size) = (sprite.Border, sprite.Size);
        Span<Stretch> columns = stackalloc Stretch[3], rows = stackalloc Stretch[3];
        Split(columns, place.X, place.Width, border.Left, border.Right, size.X);
        Split(rows, place.Y, place.Height, border.Bottom, border.Top, size.Y);
        foreach (var row in rows)
            foreach (var column in columns)
                if (column.Length > 0 && row.Length > 0)
                    Quad(corners, new(column.Start, row.Start, column.Length, row.Length),
                        new(column.Part, row.Part, column.PartLength, row.PartLength), color);
    }

    /// <summary>A part of an edge: place in the box, and share of the picture.</summary>
    readonly record struct Stretch(float Start, float Length, float Part, float PartLength);

    static void Split(Span<Stretch> parts, float start, float length, float first, float last, float natural)
    {
        float scale = MathF.Min(1, length / MathF.Max(first + last, 0.001f));
        float middle = length - (first + last) * scale;
        parts[0] = new(start, first * scale, 0, first / natural);
        // Cut off rather than squeezed, which would blur it.
        parts[1] = new(start + first * scale, middle, first / natural, MathF.Min(middle, natural - first - last) / natural);
        parts[2] = new(start + length - last * scale, last * scale, 1 - last / natural, last / natural);
    }

    /// <summary>The share of a rectangle that a clock's hand has passed since twelve.</summary>
    public static void Sector(List<Corner> corners, Rect place, float share, Color color)
    {
        // A fan around the middle, bent at the corners.
        ReadOnlySpan<float> bends = [0.125f, 0.375f, 0.625f, 0.875f, 1];
        var middle = At(new(0.5f));
        float from = 0;
        foreach (float bend in bends)
        {
            if (from >= share) break;
            float to = MathF.Min(bend, share);
            corners.Add(middle);
            corners.Add(At(Edge(from)));
            corners.Add(At(Edge(to)));
            corners.Add(middle);
            from = to;
        }

        Corner At(Vector2 point) => new(place.Min + point * place.Size, point, color);

        static Vector2 Edge(float turn)
        {
            var way = new Vector2(MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau));
            return new Vector2(0.5f) + way / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) / 2;
        }
    }
}
