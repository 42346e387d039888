namespace Murrel;

/// <summary>
/// Base of what can be seen in a box. Switched off it is not drawn and takes no hits. Later components and objects lie in front of
/// earlier ones, children in front of their parents.
/// </summary>
public abstract class Graphic : Widget
{
    [Data] Color color = Color.White;

    /// <summary>Never costs a new painting.</summary>
    public Color Color { get => color; set => color = value; }

    public float Alpha { get => color.A; set => color = color.WithAlpha(value); }

    /// <summary>The pointer finds this. What only decorates lets it through.</summary>
    public abstract bool Hits { get; set; }

    /// <param name="alpha">Of all groups above.</param>
    internal abstract void Draw(Overlay overlay, float alpha);

    /// <summary>Whether a point, in the box's own space, lies on it.</summary>
    protected internal virtual bool Covers(Vector2 point) => Box.Area.Contains(point);
}
