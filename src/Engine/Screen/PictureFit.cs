namespace Murrel;

/// <summary>
/// How the picture lies in the window: as large as fits, with black bars. The graphics card counts the window's pixels and the pointer
/// its points; on some displays a point is several pixels.
/// </summary>
readonly record struct PictureFit(Vector2 Picture, Vector2 Pixels, Vector2 Points)
{
    /// <summary>In the window's pixels, from the lower left.</summary>
    public Rect Place
    {
        get
        {
            float scale = MathF.Min(Pixels.X / Picture.X, Pixels.Y / Picture.Y);
            var size = Vector2.Max(Vector2.One, new(MathF.Round(Picture.X * scale), MathF.Round(Picture.Y * scale)));
            return new(MathF.Floor((Pixels.X - size.X) / 2), MathF.Floor((Pixels.Y - size.Y) / 2), size.X, size.Y);
        }
    }

    /// <summary>The pixel of the picture, from its lower left, at a point of the window, from its upper left.</summary>
    public Vector2 At(Vector2 point)
    {
        var (place, pixel) = (Place, point * Pixels / Points);
        return new Vector2(pixel.X - place.X, Pixels.Y - pixel.Y - place.Y) * Picture.X / place.Width;
    }

    /// <summary>The point of the window, from its upper left, that shows a pixel of the picture, from its lower left.</summary>
    public Vector2 PointOf(Vector2 pixel)
    {
        var (place, scaled) = (Place, pixel * Place.Width / Picture.X);
        return new Vector2(place.X + scaled.X, Pixels.Y - place.Y - scaled.Y) * Points / Pixels;
    }

    /// <summary>The way in the picture of a way in the window.</summary>
    public Vector2 Way(Vector2 points) => new Vector2(points.X, -points.Y) * Pixels / Points * Picture.X / Place.Width;
}
