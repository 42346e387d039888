namespace Ostrel.Tolvane.Menu;

/// <summary>An image drawn as a leaning quadrilateral. The skews are in the units of its box.</summary>
public sealed class SkewedImage : Image
{
    public float skewX, skewY;

    protected override void Shape(List<Corner> corners)
    {
        var (place, part) = (Place, Rect.Unit);
        corners.Add(new(new(place.X - skewX, place.Y - skewY), part.Min, Color));
        corners.Add(new(new(place.X + skewX, place.Top - skewY), new(0, 1), Color));
        corners.Add(new(new(place.Right + skewX, place.Top + skewY), part.Max, Color));
        corners.Add(new(new(place.Right - skewX, place.Y + skewY), new(1, 0), Color));
    }
}
