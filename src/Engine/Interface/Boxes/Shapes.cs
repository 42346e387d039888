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

    /// <summary>Corners keep their size, edges are stretched one way, the middle both. In a box too small for them the edges shrink.</summary>
    public static void Panel(List<Corner> corners, Rect place, Sprite sprite, Color color)
    {
        var (border, size) = (sprite.Border, sprite.Size);
        float across = MathF.Min(1, place.Width / MathF.Max(border.Left + border.Right, 0.001f));
        float along = MathF.Min(1, place.Height / MathF.Max(border.Bottom + border.Top, 0.001f));
        ReadOnlySpan<float> x = [place.X, place.X + border.Left * across, place.Right - border.Right * across, place.Right];
        ReadOnlySpan<float> y = [place.Y, place.Y + border.Bottom * along, place.Top - border.Top * along, place.Top];
        ReadOnlySpan<float> u = [0, border.Left / size.X, 1 - border.Right / size.X, 1];
        ReadOnlySpan<float> v = [0, border.Bottom / size.Y, 1 - border.Top / size.Y, 1];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                var part = Rect.Between(new(x[column], y[row]), new(x[column + 1], y[row + 1]));
                if (part.Width > 0 && part.Height > 0)
                    Quad(corners, part, Rect.Between(new(u[column], v[row]), new(u[column + 1], v[row + 1])), color);
            }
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
